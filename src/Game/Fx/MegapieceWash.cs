/*
 * Simulates and draws hot spots and dust under the engines. Blow only stores a target power and a
 * place for each engine; OnLateUpdate lets the real strength follow it and sends out puffs in
 * bursts, and Kick adds a larger cloud at once. Puffs share one ring of fixed size and are not
 * moved: Fill computes each from its age on this component's own clock. Places are kept in world
 * coordinates, and Block takes the node's position off again, since the node flies with the
 * machine.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>What the war machine's engines do to the ground below them: it scorches and glows, and dust is blown to both sides.</summary>
internal sealed class MegapieceWash : Component
{
    private const int Engines = 2, MostDust = 40, KickedAtOnce = 18;
    private const float Pixel = 1f / Sprite.ArtPixelsPerUnit, BetweenPuffs = 0.09f, Inertia = 3.5f, Faintest = 0.015f;

    private static readonly Color Soot = new(0.23f, 0.2f, 0.19f), Dust = new(0.42f, 0.35f, 0.27f);
    private static readonly Color Scorch = new(0.12f, 0.09f, 0.07f), Heat = new(0.87f, 0.24f, 0.045f), Glow = new(1, 0.58f, 0.12f), Core = new(1, 0.9f, 0.57f);

    private readonly record struct Puff(Vector2 Origin, Vector2 Velocity, float Born, float Life, float Size);

    private readonly Puff[] _dust = new Puff[MostDust];
    private readonly Vector2[] _centers = new Vector2[Engines];
    /// <summary>
    /// _power is what Blow asked for last, _strength what the ground has reached; drawing and puffs
    /// use the strength.
    /// </summary>
    private readonly float[] _power = new float[Engines], _strength = new float[Engines];
    private MeshDrawing _drawing = null!;
    private int _next;
    private float _clock, _sincePuffs;

    protected override void OnCreated() => _drawing = Node.Add(new MeshDrawing { Order = -3, Fill = Fill });

    /// <summary>A flame points at this place of the ground; it heats up and cools down in its own time.</summary>
    /// <param name="power">From 0 to 1; with 0 it burns elsewhere or not at all.</param>
    public void Blow(int engine, Vector2 ground, float power)
    {
        _power[engine] = power;
        // The old place is kept at power 0, so the ground cools down where it was heated.
        if (power > 0) _centers[engine] = ground;
    }

    /// <summary>A take-off or a landing.</summary>
    public void Kick(Vector2 ground)
    {
        // Remainders of the index stand in for chance: nine puffs go to each side, with speeds
        // from 0.7 to 1.82 and lives from 0.32 to 0.5 seconds.
        for (var i = 0; i < KickedAtOnce; i++)
        {
            var side = i % 2 == 0 ? -1 : 1;
            var velocity = new Vector2(side * (0.7f + 0.28f * (i % 5)), 0.1f + 0.12f * (i % 3));
            Add(new Puff(ground + new Vector2(0.45f * side, 0), velocity, _clock, 0.32f + 0.06f * (i % 4), 2 + i % 3));
        }
    }

    /// <summary>
    /// The newest puff replaces the oldest. Two engines at full strength keep up to 28 puffs alive,
    /// so a kick of 18 can end some of them early.
    /// </summary>
    private void Add(Puff puff)
    {
        _dust[_next] = puff;
        _next = (_next + 1) % MostDust;
    }

    protected override void OnLateUpdate()
    {
        var step = Clocks.Game.Step;
        _clock += step;
        _sincePuffs += step;
        var blows = _sincePuffs >= BetweenPuffs;
        if (blows) _sincePuffs = 0;
        for (var i = 0; i < Engines; i++)
        {
            // Follows the power by at most 3.5 per second, so heating up fully or cooling down
            // takes about 0.29 seconds. It runs in each frame, also in those without a burst of
            // puffs.
            _strength[i] += Math.Clamp(_power[i] - _strength[i], -Inertia * step, Inertia * step);
            if (!blows || _strength[i] < Faintest) continue;
            var strength = _strength[i];
            for (var side = -1; side <= 1; side += 2)
            {
                var velocity = new Vector2(side * (0.35f + 1.6f * strength), 0.08f + 0.18f * strength);
                Add(new Puff(_centers[i] + new Vector2(side * Radius(i) * 0.65f, 0), velocity, _clock, 0.38f + 0.18f * strength, 2 + 3 * strength));
            }
        }
        _drawing.MarkDirty();
    }

    private float Radius(int engine) => (0.24f + 0.32f * _strength[engine]) * (1 + 0.06f * MathF.Sin(19 * _clock + 2 * engine));

    private void Fill(Mesh mesh)
    {
        for (var i = 0; i < Engines; i++)
        {
            var strength = _strength[i];
            if (strength < Faintest) continue;
            var (center, radius) = (_centers[i], Radius(i));
            // From the widest and darkest oval to the small bright core, so that the hotter ones
            // lie on top.
            Oval(mesh, center, 1.35f * radius, 0.055f + 0.065f * strength, Scorch.WithAlpha(0.25f + 0.22f * strength));
            Oval(mesh, center, radius, 0.04f + 0.04f * strength, Heat.WithAlpha(0.22f + 0.26f * strength));
            Oval(mesh, center, 0.65f * radius, 0.025f + 0.025f * strength, Glow.WithAlpha(0.3f + 0.4f * strength));
            Oval(mesh, center, 0.25f * radius, 0.015f, Core.WithAlpha(0.28f + 0.4f * strength));
        }
        foreach (ref readonly var puff in _dust.AsSpan())
        {
            var age = _clock - puff.Born;
            // Also skips places of the ring that were never filled: their life is 0, so no age is
            // below it.
            if (age < 0 || age >= puff.Life) continue;
            var share = age / puff.Life;
            // The speed stays constant; the sine adds a small hop that is zero at birth and at the
            // end.
            var at = puff.Origin + puff.Velocity * age + new Vector2(0, 0.045f * MathF.Sin(MathF.PI * share));
            var (width, alpha) = (puff.Size * (1 + share), 0.65f * (1 - share));
            Block(mesh, at, width + 2, 2, Soot.WithAlpha(alpha));
            Block(mesh, at + new Vector2(0, Pixel), width, 2, Color.Lerp(Dust, Soot, share).WithAlpha(alpha));
        }
    }

    private void Oval(Mesh mesh, Vector2 center, float radiusX, float radiusY, Color color)
    {
        var rows = Math.Max(1, (int)MathF.Ceiling(radiusY / Pixel));
        for (var i = -rows; i <= rows; i++)
        {
            // The extra half keeps the share below 1, so the root stays above zero and the
            // outermost rows keep some width: with one row to each side the share is 0.67 and the
            // width 75%.
            var share = i / (rows + 0.5f);
            Block(mesh, center + new Vector2(0, i * Pixel), 2 * radiusX * MathF.Sqrt(1 - share * share) / Pixel, 1, color);
        }
    }

    /// <summary>On the world's grid, wherever the machine is meanwhile.</summary>
    private void Block(Mesh mesh, Vector2 at, float width, float height, Color color) =>
        mesh.Block(at, Pixel, width, height, (Color32)color, -Node.Position2);
}
