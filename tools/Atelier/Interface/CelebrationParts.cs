/*
 * Paints the two pictures of a celebration: Rays works out a sunburst pixel by pixel from angle
 * and distance, and Sparkle stamps five letter pictures into a strip.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Interface;

/// <summary>What bursts out behind a present that the player has just found.</summary>
internal static class CelebrationParts
{
    [Paints("interface")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/Celebration/Rays.png", Rays()),
        ("UI/Celebration/Sparkle.png", Sparkle()),
    ];

    /// <summary>Long and short rays by turns that swell and run out into points, around a disc on which the present stands out.</summary>
    private static Bitmap Rays()
    {
        const int size = 240, rays = 24;
        var tones = new Ramp("3A202B 54302C 70442F A9763C D9A954 F6D985");
        var picture = new Bitmap(size, size);
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                // Measured from pixel centres, so the burst is symmetrical in a square of even
                // size.
                float across = x + 0.5f - size / 2f, down = y + 0.5f - size / 2f, distance = MathF.Sqrt(across * across + down * down);
                if (distance < 58)
                {
                    picture[x, y] = tones[distance > 56 ? 4 : distance > 53 ? 0 : distance > 40 ? 1 : distance > 26 ? 2 : 3];
                    continue;
                }
                // Adding 1 keeps the value positive: it runs from 12 to 36. Both ends lie on the
                // left and both divide by 4, so the same long ray meets itself there; a ray count
                // that is no multiple of 4 would show a seam.
                var turn = (MathF.Atan2(down, across) / MathF.Tau + 1) * rays;
                var ray = (int)MathF.Round(turn);
                var reach = (ray % 4) switch { 0 => 119f, 2 => 102f, _ => 82f };
                var way = (distance - 58) / (reach - 58);
                if (way >= 1) continue;
                // The rising and the falling line cross at way = 0.34, where a ray is widest:
                // about 7 pixels to either side for the broad ones, then down to 0 at the tip.
                var half = (ray % 2 == 0 ? 6.5f : 3.6f) * MathF.Min(0.55f + way * 1.6f, (1 - way) * 1.65f);
                // Turns the angle off the ray's axis into pixels along the arc, to compare with
                // half.
                var aside = MathF.Abs(turn - ray) / rays * MathF.Tau * distance;
                // From tone 5 at the disc to tone 1 at the tip.
                if (aside < half) picture[x, y] = tones[5 - (int)(way * 4.5f)];
            }
        }
        return picture;
    }

    /// <summary>Five frames: it flashes, stands and breaks into its tips.</summary>
    private static Bitmap Sparkle()
    {
        const int size = 9;
        string[] frames =
        [
            "........./........./........./....w..../...www.../....w..../........./........./.........",
            "........./....w..../....w..../....w..../.wwwwwww./....w..../....w..../....w..../.........",
            "....y..../....y..../....w..../...www.../yywwwwwyy/...www.../....w..../....y..../....y....",
            "....y..../........./....y..../....y..../y.yywyy.y/....y..../....y..../........./....y....",
            "....y..../........./........./........./y.......y/........./........./........./....y....",
        ];
        // Frames stand side by side, 9 pixels apart, which makes 45 by 9.
        var strip = new Bitmap(size * frames.Length, size);
        for (var frame = 0; frame < frames.Length; frame++) strip.Stamp(frame * size, 0, frames[frame], ('w', Palette.Brass[5]), ('y', Palette.Brass[4]));
        return strip;
    }
}
