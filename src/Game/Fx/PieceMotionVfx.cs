/*
 * Plays short sprite effects that time themselves and remove their own node. Dust and Crush run
 * through a row of frames, while Echo fades a tinted copy of a piece's sprite; Draw tells the two
 * apart by whether _frames is null. OnCreated notes the start and draws the first picture, so the
 * fields have to be set before the component is added. OnUpdate then draws or ends the effect, and
 * OnLateUpdate adds the jolt for Crush.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>What follows a moving piece: dust where it lands, a burst and a jolt of the picture where it strikes, an echo on long ways.</summary>
public sealed class PieceMotionVfx : Component
{
    /// <summary>Right behind a piece that moves.</summary>
    public const int EchoOrder = 999;

    private const float FramesPerSecond = 60;
    private const float ShakeSeconds = 0.16f;
    private const float EchoSeconds = 0.11f, GhostSeconds = 0.42f;

    private static readonly Color EchoTint = new(0.89f, 0.76f, 0.54f), GhostTint = new(0.65f, 0.87f, 0.8f);

    private SpriteDrawing _drawing = null!;
    private Sprite[]? _frames;
    private double _started;
    private float _life;
    private float _cell;
    private Color _tint;
    private bool _shakes;

    public static PieceMotionVfx Dust(Node owner, Vector2 foot, float cell) =>
        Create("Piece landing dust", owner, foot, cell, PieceArt.Dust, SortingLayer.Default, -1, shakes: false);

    public static PieceMotionVfx Crush(Node owner, Vector2 foot, float cell) =>
        Create("Piece crushing impact", owner, foot, cell, PieceArt.Crush, SortingLayer.BoardOverlay, 1223, shakes: true);

    /// <summary>
    /// Frames must hold at least one picture, and their number sets the life: 12 of them last 12 /
    /// 60 = 0.2 seconds.
    /// </summary>
    private static PieceMotionVfx Create(string name, Node owner, Vector2 foot, float cell, Sprite[] frames, SortingLayer layer, int order, bool shakes)
    {
        var node = new Node(name, owner) { Position2 = foot };
        node.Scale = new Vector2(cell);
        return node.Add(new PieceMotionVfx
        {
            _drawing = node.Add(new SpriteDrawing { Sprite = frames[0], SortingLayer = layer, Order = order }),
            _frames = frames,
            _life = frames.Length / FramesPerSecond,
            _cell = cell,
            _shakes = shakes,
        });
    }

    /// <summary>A pale shape of the piece where it was; it is gone before anybody has seen it, but for a ghost's, which lingers.</summary>
    public static void Echo(Node owner, SpriteDrawing source, int order = EchoOrder, bool ghost = false)
    {
        if (!source.IsRunning) return;
        // Place, turn, size and sprite are taken over once, so the echo stays behind when the
        // piece moves on.
        var node = new Node("Piece motion echo", owner) { Position = source.Node.Position, Rotation = source.Node.Rotation };
        node.Scale = source.Node.Scale;
        node.Add(new PieceMotionVfx
        {
            _drawing = node.Add(new SpriteDrawing { Sprite = source.Sprite, FlipX = source.FlipX, FlipY = source.FlipY, Material = PieceArt.Echo, Order = order }),
            _life = ghost ? GhostSeconds : EchoSeconds,
            _tint = ghost ? GhostTint : EchoTint,
        });
    }

    protected override void OnCreated()
    {
        _started = Clocks.Game.Seconds;
        Draw(0);
    }

    protected override void OnUpdate()
    {
        var age = (float)(Clocks.Game.Seconds - _started);
        if (age >= _life) Node.Destroy();
        else Draw(age);
    }

    private void Draw(float age)
    {
        // Min keeps a rounding of age × 60 from reaching past the last frame. An echo fades in
        // three equal steps instead, for a ghost of 0.14 seconds each.
        if (_frames != null) _drawing.Sprite = _frames[Math.Min(_frames.Length - 1, (int)(age * FramesPerSecond))];
        else _drawing.Color = _tint.WithAlpha(age < _life / 3 ? 0.5f : age < _life * 2 / 3 ? 0.3f : 0.15f);
    }

    protected override void OnLateUpdate()
    {
        if (!_shakes) return;
        var age = (float)(Clocks.Game.Seconds - _started);
        if (age > ShakeSeconds) return;
        var pixel = _cell / Sprite.ArtPixelsPerUnit;
        // Starts at sin(1) × 0.075 = 0.063 of a cell, swings once in about 0.063 seconds and has
        // faded to 3 % at 0.16.
        var swing = MathF.Sin(100 * age + 1) * MathF.Exp(-22 * age) * 0.075f * _cell;
        // The whole offset for this moment, not a step from the last frame, in whole art pixels;
        // the minus makes the first jolt go down.
        CameraShake.Add(new Vector2(0, -MathF.Round(swing / pixel) * pixel));
    }
}
