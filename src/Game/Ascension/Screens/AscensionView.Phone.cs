using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Ascension;

public sealed partial class AscensionView : IPhoneLayout
{
    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        Node.Find("Panel/Title")!.Get<Label>()!.MinimumSize = 20;
        var panel = Node.Find("Panel")!.Rect!;
        panel.Width = MathF.Min(PanelWidth, viewport.Safe.Width - 24);
        panel.LayOutNow();
        panel.AnchoredPosition = new Vector2(0, _hall.LiftOver(panel.Height, viewport));
    }
}
