/*
 * Paints five small still pictures of a spell in flight and hands them out as pairs of path and
 * bitmap. Sprites carries the Paints mark and runs one painter per path as the sequence is read.
 * The painters share only the Spell ramp, from 0, dark blue, to 5, white, so changing it recolours
 * them together. Flame and Impact work out their pixels from formulas, while Shard and Ember are
 * typed in as rows of ramp indices.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Effects;

/// <summary>The parts of a cast card's flight. The game turns, stretches and tints them, so they are pale and stand upright.</summary>
internal static class CastSprites
{
    private static readonly Ramp Spell = new("16204A 2A6AB0 45B4E4 9BE8F6 E8FEFF FFFFFF");

    [Paints("effects-cast")]
    private static IEnumerable<Picture> Sprites()
    {
        yield return ("UI/CastFx/Star.png", Star());
        yield return ("UI/CastFx/Flame.png", Flame());
        yield return ("UI/CastFx/Impact.png", Impact());
        yield return ("UI/CastFx/Shard.png", Shard());
        yield return ("UI/CastFx/Ember.png", Ember());
    }

    private static Bitmap Star()
    {
        var star = new Bitmap(33, 33);
        star.Star(16, 16, 16, Spell[1..6], 0.3f);
        for (var i = 3; i < 9; i++)
        {
            // Offsets 3 to 5 take colour 4 and 6 to 8 take colour 3, so the diagonals fade
            // outwards.
            foreach (var (x, y) in new[] { (1, 1), (-1, 1), (1, -1), (-1, -1) }) star.Put(16 + x * i, 16 + y * i, Spell[i < 6 ? 4 : 3]);
        }
        return star;
    }

    private static Bitmap Flame()
    {
        // Head up: the comet flies where the picture's top points.
        var flame = new Bitmap(24, 38);
        for (var y = 0; y < flame.Height; y++)
        {
            for (var x = 0; x < flame.Width; x++)
            {
                var down = (y + 0.5f) / flame.Height;
                var sway = MathF.Sin(down * 9) * 2.2f * down;
                // A quarter ellipse rounds the head and a power curve tapers the tail. Both give
                // 11 at 0.32, so the outline has no step there.
                var half = down < 0.32f ? 11 * MathF.Sqrt(1 - (1 - down / 0.32f) * (1 - down / 0.32f)) : 11 * (1 - MathF.Pow((down - 0.32f) / 0.68f, 1.7f));
                // Below 0.62 a gap forks the tail. From row 35 it is wider than the flame itself,
                // so the last three rows stay empty.
                var split = down > 0.62f && MathF.Abs(x + 0.5f - 12 - sway) < (down - 0.62f) * 7;
                var aside = MathF.Abs(x + 0.5f - 12 - sway) / Math.Max(half, 0.3f);
                if (aside > 1 || split) continue;
                var heat = (1 - aside) * 1.2f + (1 - down) * 0.8f;
                flame[x, y] = Spell[heat > 1.45f ? 5 : heat > 1.1f ? 4 : heat > 0.72f ? 3 : heat > 0.38f ? 2 : 1];
            }
        }
        return flame;
    }

    private static Bitmap Impact()
    {
        var impact = new Bitmap(81, 81);
        for (var y = 0; y < 81; y++)
        {
            for (var x = 0; x < 81; x++)
            {
                float across = x - 40, down = y - 40, radius = MathF.Sqrt(across * across + down * down), angle = MathF.Atan2(down, across) / MathF.Tau * 12 + 12;
                // Adding 12 keeps the angle between 6 and 18 and the remainder positive. Both ends
                // give ray 6, which closes the seam on the left.
                var ray = (int)MathF.Round(angle) % 12;
                // The power's base is 1 on a ray and 0 halfway to the next: tips reach at most 13
                // + 27 = 40, the distance from centre to border.
                var edge = 13 + Hash.Between(15, 27, ray, 3) * MathF.Pow(1 - 2 * MathF.Abs(angle - MathF.Round(angle)), 2.4f);
                if (radius <= edge) impact[x, y] = Spell[radius < edge * 0.55f ? 5 : radius < edge * 0.74f ? 4 : radius < edge * 0.88f ? 3 : 2];
            }
        }
        return impact;
    }

    private static Bitmap Shard()
    {
        var shard = new Bitmap(8, 20);
        shard.Stamp(0, 0, "...54/...54/...543/..5543/..5543/..55433/.555433/.555433/5555433/5555443/5554433/5554332/.554332/.554322/..5432/..5432/..5432/...43/...32/...3", Spell);
        return shard;
    }

    private static Bitmap Ember()
    {
        var ember = new Bitmap(8, 8);
        ember.Stamp(0, 0, "...54/..5554/.555543/55555433/45554332/.454332/..4332/...32", Spell);
        return ember;
    }
}
