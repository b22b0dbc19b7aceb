using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>The track that a road roller leaves. It stays for a while after the ride.</summary>
public sealed class RoadRollerDriveVfx : Component
{
    private const float FadeSeconds = 3.2f;
    private const int MostTreads = 256;

    private static readonly Color32 Dark = Color32.Hex("33202C").WithAlpha(200);

    private readonly List<Vector2> _treads = [];
    private MeshDrawing _drawing = null!;
    private Vector2 _last, _direction;
    private float _pixel;
    private double? _released;

    public int TreadCount => _treads.Count;

    public static RoadRollerDriveVfx Create(Node owner, Vector2 trackStart, Vector2 direction, float cell)
    {
        var node = new Node("Road Roller tracks", owner);
        node.Position2 = Vector2.Zero;
        var effect = new RoadRollerDriveVfx
        {
            _last = trackStart, _direction = direction, _pixel = cell / Sprite.ArtPixelsPerUnit,
            _drawing = node.Add(new MeshDrawing { SortingLayer = SortingLayer.Destroyed, Order = -5 }),
        };
        effect._drawing.Fill = effect.Fill;
        return node.Add(effect);
    }

    /// <summary>Lays treads up to this point, one every three art pixels.</summary>
    public void Drive(Vector2 foot)
    {
        if (_released != null) return;
        var step = 3 * _pixel;
        var way = foot - _last;
        if (way.Length() < step) return;
        way = Vector2.Normalize(way) * step;
        while (Vector2.Distance(foot, _last) >= step && _treads.Count < MostTreads) _treads.Add(_last += way);
        _drawing.MarkDirty();
    }

    public void StopRolling() => _released ??= Clocks.Game.Seconds;

    protected override void OnUpdate()
    {
        if (_released is not { } since) return;
        var age = (float)(Clocks.Game.Seconds - since);
        if (age >= FadeSeconds) Node.Destroy();
        // Worn off in four steps rather than faded.
        else _drawing.Color = Color.White.WithAlpha(1 - MathF.Floor(age / FadeSeconds * 4) / 4);
    }

    private void Fill(Mesh mesh)
    {
        var right = new Vector2(_direction.Y, -_direction.X);
        for (var i = 0; i < _treads.Count; i++)
        {
            var half = (i % 2 == 0 ? 3 : 2) * _pixel;
            for (var side = -1; side <= 1; side += 2)
            {
                var center = _treads[i] + right * (side * 7 * _pixel);
                var reach = new Vector2(MathF.Abs(right.X), MathF.Abs(right.Y)) * half + new Vector2(_pixel);
                var corner = PixelGrid.Snap(center - reach, _pixel);
                mesh.Quad(Area.Between(corner, corner + reach * 2), new Vector4(0, 0, 1, 1), Dark);
            }
        }
    }
}

/// <summary>What a road roller leaves of a piece: its picture, pressed into the board.</summary>
public sealed class RoadRollerFlattenVfx : PieceChips
{
    private const float PressSeconds = 0.24f;

    private double _pressedAt;

    protected override float Life => 1.8f;

    protected override float Erosion => 0.3f;

    protected override (int Width, int Height) ChipSize => (64, 64);

    public bool IsFlattened => Clocks.Game.Seconds >= _pressedAt;

    public static RoadRollerFlattenVfx Create(SpriteDrawing source, Node owner, float cell) => Begin(
        new RoadRollerFlattenVfx { _pressedAt = Clocks.Game.Seconds + PressSeconds }, "Road Roller flattened figure", owner, source, cell, SortingLayer.Destroyed, 2);

    protected override void Launch(ref Chip chip, int index) { }

    protected override Pose At(in Chip chip, float age)
    {
        var pressed = Ease.SmoothStep(age / PressSeconds);
        var scale = new Vector2(1 + 0.48f * pressed, 1 - 0.8f * pressed);
        return new Pose(Foot + (chip.Center - Foot) * scale, scale);
    }
}
