using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>The hall of the two kings behind a page. In an upright window they stand below the text instead of beside it.</summary>
public sealed class DuelHall : Component, IPhoneLayout
{
    /// <summary>Points of the upright picture that lie below the window.</summary>
    private const float Sunk = 60;

    private const float KingsHeight = 300, CrownHeight = 96, Margin = 24;

    private Image _image = null!;
    private bool _upright;
    private float _sunk;

    /// <summary>"Scenes/Duel", or who has won it.</summary>
    public required string Picture
    {
        get;
        set
        {
            field = value;
            if (_image.Exists()) Show();
        }
    }

    private float Reach => KingsHeight + (Picture == "Scenes/Duel" ? 0 : CrownHeight);

    /// <summary>Parts an upright window among a page and the kings, who sink where there is no room for them.</summary>
    /// <returns>How far above the middle the page belongs.</returns>
    public float LiftOver(float pageHeight, MobileViewport viewport)
    {
        // The page may be laid out before its hall is.
        _upright = !viewport.Expanded;
        if (!_upright) return 0;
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

    private void Show()
    {
        _image.Sprite = Resources.Sprite(_upright ? Picture + "Tall" : Picture);
        if (_upright) _image.Rect.Pin(Alignment.Bottom, new Vector2(0, -Sunk - _sunk), _image.NativeSize);
        else _image.Rect.Pin(Alignment.Center, size: _image.NativeSize);
    }

    public void LayOut(MobileViewport viewport) => Turn(upright: !viewport.Expanded);

    public void LayOutWide() => Turn(upright: false);

    private void Turn(bool upright)
    {
        _upright = upright;
        Show();
    }
}
