using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Muzzle flash, tracer and impact between two pieces; the shooter kicks back and the picture jolts.</summary>
public sealed class SniperShotVfx : Component
{
    private const float ImpactSeconds = 0.8f, TracerSeconds = 0.1f, RecoilSeconds = 0.15f, RicochetSeconds = 0.17f;

    private static readonly (int Width, Color32 Color)[] Tracer = [(3, Color32.Hex("F2913C")), (2, Color32.Hex("FFDC74")), (1, Color32.Hex("FFFDE8"))];

    private SpriteDrawing _shooter = null!;
    private MeshDrawing _tracer = null!;
    private Vector2 _source, _target, _aim;
    private float _cell, _pixel, _flight, _age;
    private bool _ricochet;

    public static SniperShotVfx Create(Node owner, SpriteDrawing shooter, SpriteDrawing target, float cell)
    {
        var (from, to) = (shooter.Bounds.Center, target.Bounds.Center);
        var aim = Vector2.Distance(from, to) > 0.00001f ? Vector2.Normalize(to - from) : Vector2.Zero;
        from += aim * 0.22f * cell;
        var node = new Node("Sniper pixel shot", owner) { Position2 = Vector2.Zero };
        var shot = new SniperShotVfx
        {
            _shooter = shooter, _source = from, _target = to, _aim = aim, _cell = cell, _pixel = cell / Sprite.ArtPixelsPerUnit,
            _flight = Math.Clamp(Vector2.Distance(from, to) / cell * 0.022f, 0.09f, 0.19f),
            _tracer = node.Add(new MeshDrawing { SortingLayer = SortingLayer.BoardOverlay, Order = 1225 }),
        };
        shot._tracer.Fill = shot.Fill;
        return node.Add(shot);
    }

    /// <param name="onHit">Called at the impact.</param>
    public async Task Play(Action onHit, bool ricochet)
    {
        _ricochet = ricochet;
        // Counter-clockwise from the right, as the sheets have them.
        var direction = ((int)MathF.Round(MathF.Atan2(_aim.Y, _aim.X) * 4 / MathF.PI) + 8) % 8;
        var hit = false;
        SheetEffect.Create(Node, _source, new SheetRun("UI/SniperFx/MuzzleAtlas", 64, direction * 24, 24), 1222);
        try
        {
            while (_age < _flight + ImpactSeconds)
            {
                if (!hit && _age >= _flight)
                {
                    hit = true;
                    SheetEffect.Create(Node, _target, new SheetRun("UI/SniperFx/ImpactAtlas", 64, direction * 48, 48), 1226);
                    onHit();
                }
                KickBack();
                _tracer.MarkDirty();
                await Wait.NextFrame(Lifetime);
                _age += Math.Clamp(Clocks.Game.Step, 0, 0.05f);
            }
        }
        finally
        {
            if (_shooter.Exists() && _age < RecoilSeconds) _shooter.Node.LocalPosition = default;
            Node.Destroy();
        }
    }

    private void KickBack()
    {
        if (!_shooter.Exists() || _age > RecoilSeconds + 0.05f) return;
        var pixels = _age > RecoilSeconds ? 0 : MathF.Round(MathF.Exp(-14 * _age) * MathF.Sin(Math.Min(_age / 0.04f, 1) * MathF.PI / 2) * 4);
        _shooter.Node.LocalPosition = new Vector3(-_aim * pixels * _pixel, 0);
    }

    private void Fill(Mesh mesh)
    {
        if (_age < _flight + TracerSeconds)
        {
            var tail = Math.Clamp((_age - Math.Min(0.65f * _flight, 0.075f)) / _flight, 0, 1);
            Streak(mesh, Vector2.Lerp(_source, _target, tail), Vector2.Lerp(_source, _target, Math.Clamp(_age / _flight, 0, 1)));
        }
        var struck = _age - _flight;
        if (!_ricochet || struck is < 0 or >= RicochetSeconds) return;
        var away = (0.85f * new Vector2(-_aim.Y, _aim.X) - 0.4f * _aim) * _cell * 7;
        Streak(mesh, _target + away * Math.Max(0, struck - 0.04f), _target + away * struck);
    }

    private void Streak(Mesh mesh, Vector2 from, Vector2 to)
    {
        var way = Vector2.Abs(to - from) / _pixel;
        var steps = Math.Max(1, (int)MathF.Ceiling(Math.Max(way.X, way.Y)));
        foreach (var (width, color) in Tracer)
        {
            for (var i = 0; i <= steps; i++) mesh.Dot(Vector2.Lerp(from, to, i / (float)steps), _pixel, width, color);
        }
    }

    protected override void OnLateUpdate()
    {
        var struck = _age - _flight;
        if (struck is < 0 or > 0.16f) return;
        var swing = 0.055f * _cell * MathF.Exp(-22 * struck) * MathF.Sin(100 * struck + 1);
        CameraShake.Add(PixelGrid.Snap(_aim * swing, _pixel));
    }
}
