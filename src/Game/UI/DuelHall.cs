using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>The hall of the two kings behind a page. In an upright window they stand below the text instead of beside it.</summary>
public sealed class DuelHall : TurningPicture
{
    /// <summary>Points of the upright picture that lie below the window.</summary>
    private const float Sunk = 60;

    private const float KingsHeight = 300, CrownHeight = 96, Margin = 24;

    /// <summary>One of them will be crowned while the page is open: the crown needs its room from the start.</summary>
    public bool AwaitsCrown { get; set; }

    private Image _image = null!;
    private float _sunk;

    /// <summary>How high the kings stand, with the crown once one of them has won.</summary>
    private float Reach => KingsHeight + (Picture == "Scenes/Duel" && !AwaitsCrown ? 0 : CrownHeight);

    /// <summary>Parts an upright window among a page and the kings, who sink where there is no room for them.</summary>
    /// <returns>How far above the middle the page belongs.</returns>
    public float LiftOver(float pageHeight, MobileViewport viewport)
    {
        // The page may be laid out before its hall is.
        Upright = !viewport.Expanded;
        if (!Upright) return 0;
        var left = Math.Clamp(viewport.Safe.Height - pageHeight - Margin, 0, Reach);
        _sunk = Reach - left;
        Show();
        return left / 2;
    }

    protected override void OnCreated()
    {
        _image = Node.AddImage("Wallpaper");
        Show();
    }

    protected override void Show()
    {
        _image.Sprite = Sprite;
        if (Upright) _image.Rect.Pin(Alignment.Bottom, new Vector2(0, -Sunk - _sunk), _image.NativeSize);
        else _image.Rect.Pin(Alignment.Center, size: _image.NativeSize);
    }
}
