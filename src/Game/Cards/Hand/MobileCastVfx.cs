using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>
/// The look of a spell: sparks that gather around the card, a comet with its wake, a burst at the target. It keeps no time; its owner
/// draws it at a moment of its choice.
/// </summary>
public sealed partial class MobileCastVfx : Component
{
    public const float ImpactDuration = 0.72f;

    private const int TrailPoints = 28;

    private static readonly Color Ice = new(0.65f, 0.96f, 1);
    private static readonly Color Blue = new(0.16f, 0.62f, 0.96f);
    private static readonly Color Deep = new(0.12f, 0.3f, 0.65f);

    private readonly SpriteDrawing[] _shards = new SpriteDrawing[16];
    private readonly SpriteDrawing[] _embers = new SpriteDrawing[12];
    private readonly SpriteDrawing[] _jets = new SpriteDrawing[6];
    private readonly LineDrawing[] _ribbons = new LineDrawing[2];
    private SpriteDrawing _star = null!, _halo = null!, _flame = null!, _impact = null!;
    private LineDrawing _wake = null!;
    private float _wakeWidth, _ribbonWidth;
    private bool _struck;

    public static MobileCastVfx Create(string name) => new Node(name, GameController.instance?.Node).Add<MobileCastVfx>();

    protected override void OnCreated()
    {
        _wake = Line("Comet wake", 0.48f, () => _wakeWidth);
        _ribbons[0] = Line("Curling fire left", 0.9f, () => _ribbonWidth);
        _ribbons[1] = Line("Curling fire right", 0.75f, () => _ribbonWidth);
        _halo = Piece("Blue fire glow", "Star", 1196);
        for (var i = 0; i < _embers.Length; i++) _embers[i] = Piece($"Drifting ember {i}", i % 4 == 0 ? "Star" : "Ember", 1197);
        _flame = Piece("Spell flame", "Flame", 1198);
        for (var i = 0; i < _jets.Length; i++) _jets[i] = Piece($"Impact fire {i}", "Flame", 1198);
        for (var i = 0; i < _shards.Length; i++) _shards[i] = Piece($"Spark {i}", "Shard", 1199);
        _star = Piece("Hot core", "Star", 1200);
        _impact = Piece("Impact flash", "Impact", 1201);
    }

    private SpriteDrawing Piece(string name, string art, int order) => new Node(name, Node).Add(new SpriteDrawing
    {
        Sprite = Resources.Sprite("UI/CastFx/" + art),
        SortingLayer = SortingLayer.BoardOverlay,
        Order = order,
        Enabled = false,
    });

    private LineDrawing Line(string name, float strength, Func<float> width)
    {
        var line = new Node(name, Node).Add(new LineDrawing
        {
            SortingLayer = SortingLayer.BoardOverlay,
            Order = 1190,
            // A wake ends in the comet's head; after the strike the tongues of fire end in points.
            Width = t => (t < 0.4f ? 0.02f + t / 0.4f * 0.58f : 0.6f + (t - 0.4f) / 0.6f * 0.4f) * (_struck ? Math.Min(1, 2.2f * (1 - t)) : 1) * width(),
            Gradient = t => t < 0.35f
                ? Color.Lerp(Deep, Blue, t / 0.35f).WithAlpha(0.65f * strength * t / 0.35f)
                : Color.Lerp(Blue, Ice, (t - 0.35f) / 0.65f).WithAlpha(strength * (0.65f + 0.35f * (t - 0.35f) / 0.65f)),
            Enabled = false,
        });
        for (var i = 0; i < TrailPoints; i++) line.Points.Add(default);
        return line;
    }

    /// <summary>The arc to a target; it bulges upward by about half of <paramref name="cell"/>.</summary>
    public static Vector2 Path(Vector2 from, Vector2 to, float t, float cell) =>
        Vector2.Lerp(from, to, Math.Clamp(t, 0, 1)) + Vector2.UnitY * (MathF.Sin(MathF.PI * t) * cell * 0.55f);

    public static Vector2 Tangent(Vector2 from, Vector2 to, float t, float bend)
    {
        var along = to - from + Vector2.UnitY * (MathF.Cos(MathF.PI * t) * MathF.PI * bend * 0.55f);
        return along.Length() > 1e-5f ? Vector2.Normalize(along) : Vector2.Zero;
    }

    private static void Draw(SpriteDrawing drawing, Vector2 at, Vector2 size, float angle, float alpha, Color? tint = null)
    {
        drawing.Enabled = alpha > 0.01f;
        if (!drawing.Enabled) return;
        drawing.Node.Position2 = at;
        drawing.Node.Rotation = angle;
        drawing.Node.LocalScale = size / drawing.Sprite!.Size;
        drawing.Color = (tint ?? Color.White).WithAlpha(Math.Clamp(alpha, 0, 1));
    }

    private static void Hide(ReadOnlySpan<SpriteDrawing> drawings)
    {
        foreach (var drawing in drawings) drawing.Enabled = false;
    }

    private void ShowLines(bool wake, bool ribbons)
    {
        _wake.Enabled = wake;
        foreach (var ribbon in _ribbons) ribbon.Enabled = ribbons;
    }

    private static float Degrees(Vector2 direction) => MathF.Atan2(direction.Y, direction.X) * 180 / MathF.PI;

    /// <summary>Sparks close in on a card of this size.</summary>
    public void Gather(Vector2 center, Vector2 size, float t)
    {
        Node.Position2 = center;
        Hide([_impact, _flame, _halo, _star]);
        Hide(_embers);
        Hide(_jets);
        ShowLines(false, false);
        for (var i = 0; i < _shards.Length; i++)
        {
            var angle = MathF.Tau * i / _shards.Length;
            var along = Math.Clamp(1.35f * t - 0.1f * (i % 3), 0, 1);
            var radius = 1.65f - 0.65f * along;
            var at = center + new Vector2(MathF.Cos(angle) * size.X, MathF.Sin(angle) * size.Y) * 0.52f * radius;
            Draw(_shards[i], at, new Vector2(0.065f, 0.2f) * size.X, angle * 180 / MathF.PI - 90, 0.95f * MathF.Sin(MathF.PI * along));
        }
    }

    /// <summary>The spell on its way.</summary>
    public void Comet(Vector2 from, Vector2 to, float t, float cell)
    {
        Node.Position2 = to;
        _struck = false;
        _impact.Enabled = false;
        Hide(_shards);
        Hide(_jets);
        var distance = Vector2.Distance(from, to);
        var bend = distance > 0.001f ? cell : 0;
        var head = Path(from, to, t, bend);
        var ahead = Tangent(from, to, t, bend);
        var heading = Degrees(ahead) - 90;
        var flicker = 1 + 0.065f * MathF.Sin(73 * t);
        Draw(_halo, head, new Vector2(1.45f * cell), heading + 20, 0.3f, Blue);
        Draw(_flame, head - ahead * 0.1f * cell, new Vector2(0.55f, 0.9f) * cell * flicker, heading, 1);
        Draw(_star, head + ahead * 0.1f * cell, new Vector2(0.42f * cell), 105 * t, 1);

        var length = MathF.Min(t, 2.5f * cell / MathF.Max(distance, 0.5f * cell));
        var trails = length > 0.001f && distance > 0.001f;
        ShowLines(trails, trails);
        (_wakeWidth, _ribbonWidth) = (0.42f * cell, 0.1f * cell);
        for (var i = 0; trails && i < TrailPoints; i++)
        {
            var u = i / (TrailPoints - 1f);
            var s = t - length + length * u;
            var (point, way) = (Path(from, to, s, bend), Tangent(from, to, s, bend));
            var side = new Vector2(-way.Y, way.X) * (MathF.Sin(MathF.PI * u) * 0.25f * cell);
            _wake.Points[i] = point;
            for (var ribbon = 0; ribbon < 2; ribbon++)
            {
                _ribbons[ribbon].Points[i] = point + side * MathF.Sin(18 * t + 28 * (s - t) + ribbon * MathF.PI);
            }
        }
        for (var i = 0; i < _embers.Length; i++)
        {
            var n = (2.7f * t + 0.083f * i) % 1;
            var s = t - length * (0.8f * n + 0.2f);
            var (point, way) = (Path(from, to, MathF.Max(s, 0), bend), Tangent(from, to, s, bend));
            var aside = (i % 2 == 1 ? -1 : 1) * cell * (0.4f * n * n + 0.08f);
            var size = (i % 4 == 0 ? 0.18f : 0.1f) * cell * (1 - 0.6f * n);
            var at = point + new Vector2(-way.Y, way.X) * aside - Vector2.UnitY * (0.18f * n * n * cell);
            Draw(_embers[i], at, new Vector2(size), 60 * n + 31 * i, t > 0.025f ? 0.9f * MathF.Sin(MathF.PI * n) : 0, i % 4 == 0 ? null : Ice);
        }
    }
}
