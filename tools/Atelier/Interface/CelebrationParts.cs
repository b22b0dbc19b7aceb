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

    /// <summary>Long and short rays by turns; each loses a tone from ring to ring and its tip is cut straight.</summary>
    private static Bitmap Rays()
    {
        const int size = 240, rays = 16;
        var tones = new Ramp("70442F A9763C D9A954 F6D985 FFF6CF");
        var picture = new Bitmap(size, size);
        for (var y = 0; y < size; y++)
        {
            for (var x = 0; x < size; x++)
            {
                float across = x + 0.5f - size / 2f, down = y + 0.5f - size / 2f, distance = MathF.Sqrt(across * across + down * down);
                var turn = (MathF.Atan2(down, across) / MathF.Tau + 1) * rays;
                var ray = (int)MathF.Round(turn);
                var reach = ray % 2 == 0 ? size / 2f : size * 0.36f;
                var heart = distance < 20;
                if (!heart && (distance >= reach || MathF.Abs(turn - ray) > 0.17f + 0.06f * distance / reach)) continue;
                picture[x, y] = tones[4 - (int)(distance / reach * 5)];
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
        var strip = new Bitmap(size * frames.Length, size);
        for (var frame = 0; frame < frames.Length; frame++) strip.Stamp(frame * size, 0, frames[frame], ('w', Palette.Brass[5]), ('y', Palette.Brass[4]));
        return strip;
    }
}
