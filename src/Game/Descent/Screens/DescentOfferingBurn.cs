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

    /// <param name="face">Its picture burns in its place.</param>
    public DescentOfferingBurn(Rect face)
    {
        _face = face.Node;
        _picture = face.Capture();
        var whole = face.Size + new Vector2(2 * Aside, Above + Below);
        _material.Values.Set("_SealTex", Resources.Texture("UI/MobileArt/DescentSacrificeSeal"));
        _material.Values.Set("_CardRect", new Vector4(Aside / whole.X, Above / whole.Y, face.Width / whole.X, face.Height / whole.Y));
        _material.Values.Set("_CardSize", face.Size / Image.UnitsPerTexel);
        _fire = _face.Parent!.AddImage("Burning card");
        (_fire.Texture, _fire.Material, _fire.TakesHits) = (_picture.Texture, _material, false);
        _fire.Rect.Pin(Alignment.Center, new Vector2(0, (Above - Below) / 2), whole);
        _face.Active = false;
    }

    public static float BurnAmount(float elapsed) => Ease.SmoothStep((elapsed - 0.3f) / 1.1f);

    public void Tick(float elapsed)
    {
        var values = _material.Values;
        values.Set("_Burn", BurnAmount(elapsed));
        values.Set("_Clock", MathF.Max(0, elapsed));
        values.Set("_Brand", Math.Clamp((elapsed - 0.08f) / 0.16f, 0, 1) * (1 - Math.Clamp((elapsed - 0.38f) / 0.24f, 0, 1)));
    }

    public void Dispose()
    {
        if (_fire.Exists()) _fire.Node.Destroy();
        (_picture.Texture as IDisposable)?.Dispose();
    }
}
