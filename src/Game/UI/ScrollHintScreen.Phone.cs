using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>Its lines wrap, and stand further apart.</summary>
public sealed partial class ScrollHintScreen : IPhoneLayout
{
    public void LayOut(MobileViewport viewport)
    {
        const float between = 110;
        for (var i = 0; i < hintTexts.Count; i++)
        {
            hintTexts[i].Rect.Pin(Alignment.Center, new Vector2(0, ((hintTexts.Count - 1) / 2f - i) * between), new Vector2(viewport.Safe.Width - 48, between));
        }
    }
}
