/*
 * Composes the title picture in layers, from back to front. Word queues the letter shapes and
 * Chisel turns them into a brass face, whose silhouette Paint lays down repeatedly for the outline
 * and the thickness before the face itself goes on top. The sceptre follows in the rows left free
 * below the letters.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Scenes;

/// <summary>The game's name, chiselled from brass on a wine-red ground, with a sceptre below it.</summary>
internal static class Logo
{
    /// <summary>
    /// Heights in the letters' own coordinates: the line they stand on, and the top of those that
    /// are not taller.
    /// </summary>
    private const float Foot = 44, Small = 8;

    private static readonly Color32 Ink = Stage.Tone("150B18");

    public static Bitmap Paint()
    {
        var word = Word();
        var face = word.Chisel(Palette.Brass);
        const int left = 6, top = 6;
        var logo = new Bitmap(face.Width + 12, face.Height + 24);

        void Lay(int x, int y, Color32 colour)
        {
            for (var row = 0; row < face.Height; row++)
            {
                for (var column = 0; column < face.Width; column++)
                {
                    if (face[column, row].A > 0) logo.Put(left + column + x, top + row + y, colour);
                }
            }
        }
        for (var x = -2; x <= 2; x++)
        {
            for (var y = -2; y <= 5; y++)
            {
                // The outline reaches 2 pixels up and to the sides but 5 down, since the coloured
                // layers take up 3 rows below the face. At both extremes only offsets from -1 to 1
                // pass, which rounds the corners.
                if (Math.Abs(x) + (y > 0 ? Math.Max(0, y - 3) : -y) <= 3) Lay(x, y, Ink);
            }
        }
        // The deepest layer comes first; each later one sits a row higher and leaves one row of
        // the last in sight.
        Lay(0, 3, Stage.Tone("3A0D22"));
        Lay(0, 2, Stage.Tone("6A1630"));
        Lay(0, 1, Stage.Tone("A12A3C"));
        logo.Draw(face, left, top);
        PaintSceptre(logo, logo.Width / 2 + 4, top + face.Height + 2);
        return logo;
    }

    /// <summary>The letters in thick and thin strokes. M is a crown of three points; V begins taller and ends lower than the rest.</summary>
    private static Lettercut Word()
    {
        // Each letter starts again at x 0, and the width given to Next includes the gap to its
        // neighbour. The widths add up to 278, which makes the face 286 pixels wide.
        var word = new Lettercut();
        word.Stroke(8, 0, 22, Foot + 6, 11, 3).Stroke(36, 0, 22, Foot + 6, 4.5f, 3).Serif(-2, 18, 0, 1).Serif(29, 43, 0, 1).Next(42);
        word.Bar(5, Small, 14, Foot).Bar(5, Small, 28, 11.4f).Bar(25, Small, 28, 17).Bar(13, 24, 23, 27).Bar(21, 20.5f, 24, 30.5f)
            .Bar(5, Foot - 3.4f, 30, Foot).Bar(27, Foot - 10, 30, Foot).Serif(1, 18, Small, 1).Serif(1, 18, Foot, -1).Next(33);
        word.Bar(5, Small, 14, Foot).Serif(1, 18, Small, 1).Serif(1, 18, Foot, -1).Bar(5, Foot - 3.4f, 29, Foot).Bar(26, Foot - 11, 29, Foot).Next(32);
        word.Stroke(6, Small, 4, Foot, 5, 5).Stroke(6, Small, 24, Foot - 6, 10, 3).Stroke(42, Small, 24, Foot - 6, 4.5f, 3).Bar(38, Small, 47, Foot)
            .Serif(-2, 12, Foot, -1).Serif(34, 51, Foot, -1).Serif(0, 10, Small, 1).Serif(38, 50, Small, 1).Next(53);
        word.Ring(18, 26, 17.5f, 18.6f, 8.6f, 3.4f).Next(38);
        // The half ring alone would stop short of the stem, so the two short bars in the next row
        // join its upper and lower ends to it.
        word.Bar(5, Small, 14, Foot).Serif(1, 18, Small, 1).Serif(1, 18, Foot, -1).Ring(14, 17.6f, 16, 9.8f, 8, 3, from: 0)
            .Bar(12, Small, 16, 11).Bar(12, 24.2f, 17, 27.2f).Stroke(18, 26, 32, Foot, 9, 9).Serif(26, 40, Foot, -1).Next(38);
        word.Stroke(20, 5, 6, Foot, 3, 4.5f).Stroke(20, 5, 34, Foot, 3, 11).Bar(11, 30, 27, 33).Serif(-1, 13, Foot, -1).Serif(25, 43, Foot, -1).Next(42);
        return word;
    }

    private static void PaintSceptre(Bitmap logo, int middle, int y)
    {
        var brass = Palette.Brass;
        for (var i = 0; i < 92; i++)
        {
            // Both arms grow outwards from 9 pixels beside the middle, which leaves room for the
            // jewel, 7 pixels to each side.
            foreach (var x in new[] { middle - 9 - i, middle + 9 + i })
            {
                var thick = i < 60;
                logo.Put(x, y - 1, Ink);
                logo.Put(x, y + (thick ? 2 : 1), Ink);
                // The remainder is 30 at steps 30 and 61, so each arm gets two bright beads.
                logo.Put(x, y, brass[i % 31 == 30 ? 5 : 3]);
                if (thick) logo.Put(x, y + 1, brass[1]);
            }
        }
        logo.Stamp(middle - 7, y - 6, """
            .......k.......
            ......kek......
            .....kedbk.....
            ....kerrbbk....
            ...kerrrrcbk...
            ..kdrrwrrccbk..
            .kddrrrrccccbk.
            ..kdrrrccccbk..
            ...kdrrcccbk...
            ....kdcccbk....
            .....kcbbk.....
            ......kbk......
            .......k.......
            """, ('k', Ink), ('e', brass[5]), ('d', brass[4]), ('b', brass[1]), ('r', Stage.Tone("DB4A52")), ('c', Stage.Tone("8E1C38")), ('w', Stage.Tone("FFE6D0")));
    }
}
