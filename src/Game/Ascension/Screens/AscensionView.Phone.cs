using Engine;
using Game.Mobile;

namespace Game.Ascension;

public sealed partial class AscensionView : IPhoneLayout
{
    void IPhoneLayout.LayOut(MobileViewport viewport) => Node.Find("Panel/Title")!.Get<Label>()!.MinimumSize = 20;
}
