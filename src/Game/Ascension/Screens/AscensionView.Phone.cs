using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Ascension;

public sealed partial class AscensionView : IPhoneLayout
{
    void IPhoneLayout.LayOut(MobileViewport viewport) => Apply(viewport);

    public void Apply(MobileViewport viewport)
    {
        Node.Find("Panel/Title")!.Get<Label>()!.MinimumSize = 20;
        var panel = Node.Find("Panel")!.Rect!;
        panel.Width = MathF.Min(PanelWidth, viewport.Safe.Width - 24);
        var emblem = panel.Node.Find("Emblem")!;
        emblem.Active = true;
        panel.LayOutNow();
        // A phone that lies down has room for the words.
        if (panel.Height > viewport.Safe.Height - 16)
        {
            emblem.Active = false;
            panel.LayOutNow();
        }
        panel.AnchoredPosition = new Vector2(0, _hall.LiftOver(panel.Height, viewport));
    }
}
