/*
 * Paints the small images for the film controls: a coin and a banner as button faces, each raised
 * and pressed, a play button, and the marks and sparkles. Paint lists them with their paths. Flat
 * marks go through Sign, which turns a text map into a bitmap of the same size, while coin and
 * banner are computed pixel by pixel from the distance to their edge. Pixels that are skipped, or
 * marked with a dot, are left as the new bitmap has them.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Reel;

/// <summary>The buttons below a film and the signs on them.</summary>
internal static class ReelSigns
{
    private const int Coin = 22, BannerWidth = 46, BannerHeight = 24;

    private static readonly Color32 Ink = Palette.Ink;

    /// <summary>
    /// The three sparkle maps keep their empty rows and columns, so they share a size of 7 by 7 and
    /// one centre, and can replace each other without a jump.
    /// </summary>
    [Paints("reel")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/MobileArt/ReelCoin.png", PaintCoin(pressed: false)),
        ("UI/MobileArt/ReelCoinPressed.png", PaintCoin(pressed: true)),
        ("UI/MobileArt/ReelShareBanner.png", PaintBanner(pressed: false)),
        ("UI/MobileArt/ReelShareBannerPressed.png", PaintBanner(pressed: true)),
        ("UI/MobileArt/ReelPlay.png", PaintPlay()),
        ("UI/MobileArt/ReelClose.png", Sign("""
            aa......aa
            aaa....aaa
            .aaa..aaa.
            ..aaaaaa..
            ...aaaa...
            ...aaaa...
            ..aaaaaa..
            .aaa..aaa.
            aaa....aaa
            aa......aa
            """, Palette.Parchment[4])),
        ("UI/MobileArt/ReelReplayMark.png", Sign("""
            ...aaaa..a
            ..aaaaaaaa
            .aaa..aaaa
            .aa...aaaa
            aaa.......
            aaa.......
            .aa....aa.
            .aaa..aaa.
            ..aaaaaa..
            ...aaaa...
            """, Palette.Ink)),
        ("UI/MobileArt/ReelSaveMark.png", Sign("""
            ....aa....
            ....aa....
            ....aa....
            .aaaaaaaa.
            ..aaaaaa..
            ...aaaa...
            ....aa....
            aa......aa
            aa......aa
            aaaaaaaaaa
            """, Palette.Ink)),
        ("UI/MobileArt/ReelShareMark.png", Sign("""
            ......aa..
            ......aaa.
            ..aaaaaaaa
            .aaaaaaaaa
            aaaa..aaa.
            aaa...aa..
            aaa.......
            aaaa......
            .aaaaaaaa.
            ..aaaaaaa.
            """, Palette.Ink)),
        ("UI/MobileArt/ReelSparkle1.png", Sign("""
            .......
            .......
            .......
            ...a...
            .......
            .......
            .......
            """, Palette.Brass[5])),
        ("UI/MobileArt/ReelSparkle2.png", Sign("""
            .......
            ...a...
            ...a...
            .aaaaa.
            ...a...
            ...a...
            .......
            """, Palette.Brass[5])),
        ("UI/MobileArt/ReelSparkle3.png", Sign("""
            ...a...
            ...a...
            ..aaa..
            aaaaaaa
            ..aaa..
            ...a...
            ...a...
            """, Color32.White)),
    ];

    private static Bitmap Sign(string rows, Color32 color)
    {
        // The first row sets the width, so rows must be equally long and the map must not begin
        // with an empty line. Trimming drops the carriage return that a source file with Windows
        // line ends would leave on each row and that would widen the image by one.
        var lines = rows.Split('\n', StringSplitOptions.TrimEntries);
        var sign = new Bitmap(lines[0].Length, lines.Length);
        sign.Stamp(0, 0, rows, ('a', color));
        return sign;
    }

    /// <summary>Struck brass, lit from the upper left; pressed it loses its edge and its light.</summary>
    private static Bitmap PaintCoin(bool pressed)
    {
        var coin = new Bitmap(Coin, Coin);
        const float middle = Coin / 2f;
        for (var y = 0; y < Coin; y++)
        {
            for (var x = 0; x < Coin; x++)
            {
                // Adding a half measures from the pixel's centre, which keeps the coin
                // symmetrical: columns 0 and 21 lie at -10.5 and 10.5.
                float across = x + 0.5f - middle, down = y + 0.5f - middle, distance = MathF.Sqrt(across * across + down * down);
                if (distance > middle) continue;
                // The comparison binds before the inequality, so this reads (across + down < 0) !=
                // pressed. Raised, the upper left half is lit; pressed, the lower right.
                var lit = across + down < 0 != pressed;
                // From the outside in, with a radius of 11: ink beyond 10, a rim beyond 8.6 that
                // shows the light, a dark groove beyond 7.6, then the face, a tone darker when
                // pressed.
                coin[x, y] = distance > middle - 1 ? Ink : distance > middle - 2.4f ? Palette.Brass[lit ? 4 : 1] : distance > middle - 3.4f ? Palette.Brass[1] : Palette.Brass[pressed ? 2 : 3];
            }
        }
        return coin;
    }

    private static Bitmap PaintBanner(bool pressed)
    {
        var banner = new Bitmap(BannerWidth, BannerHeight);
        for (var y = 0; y < BannerHeight; y++)
        {
            for (var x = 0; x < BannerWidth; x++)
            {
                int down = Math.Min(y, BannerHeight - 1 - y), across = Math.Min(x, BannerWidth - 1 - x);
                // Cuts six pixels off each corner in a slanting step.
                if (down + across < 3) continue;
                // Pixels on the slant count as outline. At (1, 2) the nearer edge is 1 away, which
                // would give brass and break the ink line at the corner; the sum of 3 makes it 0.
                var depth = down + across == 3 ? 0 : Math.Min(down, across);
                // Light is split at half the height here, not along the diagonal as on the coin;
                // pressing swaps the halves.
                var lit = (y < BannerHeight / 2) != pressed;
                banner[x, y] = depth switch
                {
                    0 => Ink,
                    1 => Palette.Brass[lit ? 5 : 1],
                    2 => Palette.Brass[lit ? 4 : 2],
                    _ => Palette.Brass[pressed ? 2 : 3],
                };
            }
        }
        return banner;
    }

    private static Bitmap PaintPlay()
    {
        var large = new Bitmap(26, 26);
        // Each disc is one smaller than the last and covers its middle, which leaves rings of ink
        // and brass one pixel wide. They must be drawn from large to small.
        large.Disc(13, 13, 12, Ink);
        large.Disc(13, 13, 11, Palette.Brass[1]);
        large.Disc(13, 13, 10, Palette.Danger[2]);
        // Fills columns 9 to 18 and rows 7 to 16, within the innermost disc.
        large.Stamp(9, 7, """
            aa........
            aaaa......
            aaaaaa....
            aaaaaaaa..
            aaaaaaaaaa
            aaaaaaaaaa
            aaaaaaaa..
            aaaaaa....
            aaaa......
            aa........
            """, ('a', Palette.Parchment[5]));
        return large;
    }
}
