using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>One card on the altar: it is branded, and the fire eats it from below.</summary>
public sealed class DescentOfferingBurn : IDisposable
{
    /// <summary>Seconds from one card to the next, of one fire, and until it has paid.</summary>
    public const float Stagger = 0.12f, Duration = 1.9f, RewardTime = 1.55f;

    /// <summary>Room for flames, on each side and above.</summary>
    private const float Aside = 16, Below = 8, Above = 40;

    private readonly Image _fire;
    private readonly Sprite _picture;
    private readonly Material _material = new("UI/DescentCardBurn");
    private readonly Node _face;
    private readonly float _tilt;

    /// <param name="face">Its picture burns in its place.</param>
    public DescentOfferingBurn(Rect face)
    {
        _face = face.Node;
        _tilt = _face.LocalRotation;
        _picture = face.Capture();
        var whole = face.Size + new Vector2(2 * Aside, Above + Below);
        _material.Values.Set("_SealTex", Resources.Texture("UI/MobileArt/DescentSacrificeSeal"));
        _material.Values.Set("_CardRect", new Vector4(Aside / whole.X, Above / whole.Y, face.Width / whole.X, face.Height / whole.Y));
        _material.Values.Set("_CardSize", face.Size / Image.UnitsPerTexel);
        _fire = _face.Parent!.AddImage("Burning card");
        (_fire.Texture, _fire.Material, _fire.TakesHits) = (_picture.Texture, _material, false);
        _fire.Rect.Pin(Alignment.Center, size: whole);
        _face.Active = false;
        Settle(0, 0);
    }

    /// <summary>It turns level, and sinks into the frame as it gets less.</summary>
    private void Settle(float elapsed, float burnt)
    {
        var settled = Ease.SmoothStep(elapsed / 0.22f);
        _fire.Node.LocalRotation = (1 - settled) * _tilt;
        _fire.Rect.AnchoredPosition = new Vector2(0, (Above - Below) / 2 - Image.UnitsPerTexel * MathF.Round((2 * settled + 5 * burnt) / Image.UnitsPerTexel));
    }

    public static float BurnAmount(float elapsed) => Ease.SmoothStep((elapsed - 0.3f) / 1.1f);

    public void Tick(float elapsed)
    {
        var (values, burnt) = (_material.Values, BurnAmount(elapsed));
        Settle(elapsed, burnt);
        values.Set("_Burn", burnt);
        values.Set("_Clock", MathF.Max(0, elapsed));
        values.Set("_Brand", Math.Clamp((elapsed - 0.08f) / 0.16f, 0, 1) * (1 - Math.Clamp((elapsed - 0.38f) / 0.24f, 0, 1)));
    }

    public void Dispose()
    {
        if (_fire.Exists()) _fire.Node.Destroy();
        (_picture.Texture as IDisposable)?.Dispose();
    }
}
