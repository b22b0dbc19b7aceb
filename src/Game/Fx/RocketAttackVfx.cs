/*
 * Draws the effects around a rocket that other code moves. Create stores origin, target and cell
 * size before the component is added, because OnCreated needs them for the target lock. The caller
 * then reports the rocket's place through Fly and calls Contact once at the hit, which swaps flame
 * and lock for the explosion. _sinceContact tells the phases apart: Fill draws the launch while it
 * is negative and the impact afterwards. Nothing here destroys the effect's own node; that is left
 * to its holder.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>
/// What a small rocket does on its way: the lock on its target, its flame, the ring and the dust that it leaves behind, and the ring,
/// the splinters and the fire where it hits. Whoever flies the rocket tells where it is.
/// </summary>
internal sealed class RocketAttackVfx : Component
{
    private const float LaunchSeconds = 0.28f, RingSeconds = 0.22f, BlastSize = 0.32f, BlastSpeed = 1.35f, SightedFrom = 10;
    private const int Splinters = 10, RingDots = 16;

    private static readonly Color Pressure = new(1, 0.67f, 0.26f), Dust = new(0.62f, 0.51f, 0.35f);
    private static readonly Color Glowing = new(1, 0.8f, 0.31f), Burnt = new(0.35f, 0.23f, 0.15f);
    private static readonly SheetRun Explosion = new("UI/GeneralFx/Explosion", 96, 0, 48);

    private Vector2 _origin, _target;
    private float _cell;
    private MeshDrawing _drawing = null!;
    private SpriteDrawing _engine = null!;
    private RocketTargetVfx _lock = null!;
    /// <summary>
    /// Negative until the hit, then the seconds since it.
    /// </summary>
    private float _age, _sinceContact = -1;

    /// <param name="owner">Stands at the world's origin for as long as the effect lives.</param>
    public static RocketAttackVfx Create(Node owner, Vector2 origin, Vector2 target, float cell) =>
        new Node("Rocket exhaust and blast", owner) { Position2 = Vector2.Zero }.Add(new RocketAttackVfx { _origin = origin, _target = target, _cell = cell });

    protected override void OnCreated()
    {
        _drawing = Node.Add(new MeshDrawing { SortingLayer = SortingLayer.BoardOverlay, Order = 1222, Fill = Fill });
        _engine = new Node("Engine", Node).Add(new SpriteDrawing { SortingLayer = SortingLayer.BoardOverlay, Order = 1220 });
        _lock = RocketTargetVfx.Create(Node, _target, _cell);
        _lock.TrackFlight(0);
    }

    /// <summary>
    /// Belongs before Contact, as it drives the lock that Contact destroys.
    /// </summary>
    public void Fly(Vector2 rocket, bool descending)
    {
        var ahead = descending ? -Vector2.UnitY : Vector2.UnitY;
        _engine.Sprite = IcbmVfx.ExhaustFrame(_age);
        _engine.Node.Position2 = rocket - ahead * (0.22f * _cell);
        _engine.Node.LocalRotation = descending ? 180 : 0;
        _engine.Node.LocalScale = new Vector2(0.43f, descending ? 0.62f : 0.5f) * _cell;
        var near = 1 - Vector2.Distance(rocket, _target) / SightedFrom;
        // The climb takes the lock to 0.72 within half a second, and the descent covers the rest
        // by distance. Coming down 5 units from the target, near is 0.5 and the lock stands at
        // 0.86; at the target it reaches 1.
        _lock.TrackFlight(descending ? 0.72f + 0.28f * Math.Clamp(near, 0, 1) : 0.72f * Math.Min(2 * _age, 1));
    }

    /// <summary>It has hit. Ends when the fire is out.</summary>
    public IEnding Contact()
    {
        _sinceContact = 0;
        _engine.Enabled = false;
        _lock.Node.Destroy();
        return SheetEffect.Create(Node, _target, Explosion, order: 1223);
    }

    protected override void OnLateUpdate()
    {
        _age += Clocks.Game.Step;
        if (_sinceContact >= 0)
        {
            // Called before the time is advanced, so the shake starts from exactly 0. Its clock
            // runs 1.35 times as fast as the game's.
            IcbmVfx.Shake(BlastSpeed * _sinceContact, BlastSize * _cell);
            _sinceContact += Clocks.Game.Step;
        }
        _drawing.MarkDirty();
    }

    private void Fill(Mesh mesh)
    {
        if (_sinceContact < 0) Launch(mesh);
        else Impact(mesh, _sinceContact);
    }

    private void Launch(Mesh mesh)
    {
        if (_age >= LaunchSeconds) return;
        // Halfway through, at 0.14 s, the ring has a radius of 0.355 cells and half its starting
        // alpha, while the dust on both sides has moved out by 0.26 cells.
        var share = _age / LaunchSeconds;
        Ring(mesh, _origin - new Vector2(0, 0.23f * _cell), 0.08f + 0.55f * share, 0.85f * (1 - share));
        for (var side = -1; side <= 1; side += 2)
        {
            var at = _origin + new Vector2(0.52f * share * side, -0.22f - 0.12f * share) * _cell;
            Draw(mesh, at, 2 + 5 * (1 - share), 2, Dust.WithAlpha(1 - share));
        }
    }

    private void Impact(Mesh mesh, float age)
    {
        if (age < RingSeconds) Ring(mesh, _target, 0.5f + 2.3f * age, 0.9f * (1 - age / RingSeconds));
        for (var i = 0; i < Splinters; i++)
        {
            // Splinters last 0.28, 0.38 or 0.48 s in turn, so they do not vanish together.
            var life = 0.28f + 0.1f * (i % 3);
            if (age > life) continue;
            // The golden angle in radians, about 137.5 degrees, spreads the splinters around
            // without lining them up.
            var (sin, cos) = MathF.SinCos(2.39996f * i);
            // They have to come out of the fire to be seen.
            var at = _target + new Vector2((0.4f + 1.7f * age) * cos, 0.3f * sin + 2.4f * age + 0.76f * age * sin - 6 * age * age) * _cell;
            Draw(mesh, at, 2 + i % 2, 2, Color.Lerp(Glowing, Burnt, age / life).WithAlpha(1 - age / life));
        }
    }

    /// <summary>A circle that lies on the board.</summary>
    private void Ring(Mesh mesh, Vector2 center, float radius, float alpha)
    {
        // Sixteen blocks 22.5 degrees apart; the height is cut to 0.35 of the width so that the
        // circle seems to lie flat.
        for (var i = 0; i < RingDots; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / RingDots);
            Draw(mesh, center + new Vector2(cos, 0.35f * sin) * (radius * _cell), 3, 1, Pressure.WithAlpha(alpha));
        }
    }

    private void Draw(Mesh mesh, Vector2 at, float width, float height, Color color) =>
        mesh.Block(at, _cell / Sprite.ArtPixelsPerUnit, width, height, (Color32)color);
}
