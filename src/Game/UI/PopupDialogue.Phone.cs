using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

public sealed partial class PopupDialogue : IPhoneLayout
{
    public void LayOut(MobileViewport viewport) => Node.Find("Panel")!.Rect!.Size = new Vector2(MathF.Min(Width, viewport.Safe.Width - 32), 0);
}
