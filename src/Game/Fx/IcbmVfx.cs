using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>The fire of a great rocket: its flame, the explosion, and how that shakes the picture. Whoever flies the rocket draws it.</summary>
public sealed class IcbmVfx : Component
{
    public const float ImpactDuration = 112 / FramesPerSecond;

    private const float FramesPerSecond = 60, ShakeSeconds = 0.5f;

    private static Sprite[]? _impactFrames, _exhaustFrames;

    private SpriteDrawing _blast = null!;
    private SpriteDrawing _exhaust = null!;
    private float _cell;
    private float _shakeTime = -1;

    /// <summary>The flame of any engine, as a loop.</summary>
    public static Sprite ExhaustFrame(float seconds) => Exhaust[12 + (int)(FramesPerSecond * MathF.Max(seconds, 0)) % 36];

    private static Sprite[] Exhaust => _exhaustFrames ??= Sprite.Sheet(Resources.Texture("UI/IcbmFx/ExhaustAtlas"), 48, 128, 48, new Vector2(0.5f, 123 / 128f));

    public static IcbmVfx Create(Node owner, float cell)
    {
        _impactFrames ??= Sprite.Sheet(Resources.Texture("UI/IcbmFx/ImpactAtlas"), 192, 192, 112, new Vector2(0.5f, 50 / 192f));
        var node = new Node("ICBM pixel fire and shockwave", owner);
        SpriteDrawing Layer(string name, int order) =>
            new Node(name, node).Add(new SpriteDrawing { SortingLayer = SortingLayer.BoardOverlay, Order = order, Enabled = false });
        return node.Add(new IcbmVfx { _cell = cell, _blast = Layer("Detonation flash", 1223), _exhaust = Layer("Pixel rocket exhaust", 1220) });
    }

    public void Ignition(Vector2 origin, float progress) =>
        Show(_exhaust, Exhaust[Math.Min((int)(12 * progress), 11)], origin - new Vector2(0, 0.38f * _cell), 0);

    /// <param name="direction">Of the flight, of length 1.</param>
    public void Flight(Vector2 position, Vector2 direction, float seconds, bool descending) =>
        Show(_exhaust, ExhaustFrame(seconds), position - direction * (0.4f * _cell), descending ? 180 : 0);

    public void ClearFlight() => _exhaust.Enabled = false;

    public void Detonation(Vector2 center, float seconds)
    {
        ClearFlight();
        _shakeTime = seconds;
        Show(_blast, _impactFrames![Math.Clamp((int)(FramesPerSecond * seconds), 0, 111)], center, 0);
    }

    private void Show(SpriteDrawing drawing, Sprite sprite, Vector2 at, float rotation)
    {
        drawing.Sprite = sprite;
        drawing.Node.Position2 = at;
        drawing.Node.Rotation = rotation;
        drawing.Node.Scale = new Vector2(_cell);
        drawing.Enabled = true;
    }

    protected override void OnLateUpdate() => Shake(_shakeTime, _cell);

    /// <summary>Hands in how an explosion of this age jolts the picture.</summary>
    /// <param name="cell">How large the explosion is, by the cell for which it was thought.</param>
    internal static void Shake(float age, float cell)
    {
        if (age is < 0 or > ShakeSeconds) return;
        var strength = (1 - age / ShakeSeconds) * 0.105f * cell * MathF.Exp(-9 * age);
        CameraShake.Add(PixelGrid.Snap(new Vector2(MathF.Sin(97 * age + 1), 0.7f * MathF.Cos(121 * age)) * strength, cell / Sprite.ArtPixelsPerUnit));
    }
}
