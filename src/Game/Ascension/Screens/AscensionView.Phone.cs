using System.Numerics;
using Engine;
using Game.Mobile;
using Game.UI;

namespace Game.Ascension;

public sealed partial class AscensionView : IPhoneLayout
{
    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        var panel = Node.Find("Court panel")!;
        panel.Rect!.Width = MathF.Min(Width, viewport.Safe.Width - 24);
        panel.Find("Title")!.Get<Label>()!.MinimumSize = 20;
    }
}
