/*
 * Paints the bust for "danceMonarch" and binds it, as a Sitter, to face colours, a set of moods
 * and wall colours. Bust works from back to front on one Easel: hair, jacket, neck, necklace,
 * head, cheek star, fringe and jewels, each covering what lies beneath, so the order of calls is
 * part of the picture. PaintHair computes its shape and colours per pixel, while the rest is typed
 * as points or rows of letters. Static fields initialise from top to bottom, so the ramps must
 * stay above the legends and the Sitter that read them.
 */
using Atelier.Painting;

namespace Atelier.Portraits;

/// <summary>Counts in eights: a star of hair, gold and magenta.</summary>
internal static class DanceMonarch
{
    /// <summary>Painted on the cheek.</summary>
    public const string Star = "....A..../....A..../...ABB.../AAABBBBBC/.BBBBBBC./..BBBBC../..BBBBC../.BBC.CBC./.C.....C.";

    /// <summary>
    /// Six colours each, from dark at index 0 to light at index 5; the index sums in PaintHair
    /// depend on both the order and the count.
    /// </summary>
    private static readonly Ramp
        Skin = new("2E1226 5E2A3C 8E4A46 BA7252 DE9E72 FAD0A4"),
        Gold = new("5A2430 9A5030 D08A34 F0BE50 FFE488 FFFAD8"),
        Magenta = new("2C0830 5C1050 981E74 D03C92 F478B0 FFC0D4");

    private static readonly Legend Jewels = Legend.Jewellery(Palette.Brass, Palette.Rose);

    /// <summary>
    /// Covers the three letters used in Star, lightest first. A new letter in Star needs an entry
    /// here.
    /// </summary>
    public static readonly Legend Paint = new(('A', Gold[5]), ('B', Gold[4]), ('C', Gold[3]));

    /// <summary>
    /// Quiet supplies ten moods and the entries below the other five, which completes the fifteen
    /// of Mood. Face.Colours reads three iris colours, two lid colours and three lip colours, so
    /// the strings need at least that many.
    /// </summary>
    public static readonly Sitter Sitter = new("danceMonarch", Bust,
        new Face(Face.Colours(Skin, Anatomy.Ink, "3A1020 A86A1C FFD860", "981E74 D03C92", "7A1450 D0388A FF98C0"), Anatomy.Ink),
        new(Expression.Quiet)
        {
            [Mood.Default] = new(Brows.Askew.Thick, Eyes.Lidded, Mouths.Smirk),
            [Mood.Annoyed] = new(Brows.Angry, Eyes.Glare, Mouths.Frown),
            [Mood.Shocked] = new(Brows.Raised.Thick, Eyes.Wide, Mouths.Gasp),
            [Mood.Terrified] = new(Brows.Worried, Eyes.Pinned, Mouths.Wail),
            [Mood.Happy] = new(Brows.Happy.Thick, Eyes.Smiling, Mouths.Beam),
        })
    { Wall = "1C0C2C 2E1244 4A1E5E" };

    private static Easel Bust()
    {
        var easel = new Easel();
        PaintHair(easel);
        PaintJacket(easel);
        easel.Neck(Skin);
        // Drawn before the head, so the chin covers whatever part of the chain it overlaps.
        easel.Line("44,90 50,100 58,106 66,100 72,91", Gold[4]).Jewel(54, 104, "..ABC../.AJJKC./AJJKKLD/BJKKLLD/.CKLLD./..CDD..", Jewels, Anatomy.Ink);
        easel.Head(Skin).Shade("36,30 80,30 80,42 68,40 58,43 48,41 42,48 39,58 34,60", Skin[2]);
        // The near eye ends at row 61, because Face places it by its lower edge at 62; the star
        // starts at 63 and so stays clear of it.
        easel.Stamp(45, 63, Star, Paint);
        easel.Mass("36,46! 44,38 60,34 74,37 80,44! 80,38 72,29 58,26 44,30 35,39", Magenta[3])
            .Shade("66,26 84,32 84,48 72,38 64,35", Magenta[2]).Line("38,40 47,33 58,30", Magenta[5]).Ink(Anatomy.Ink);
        easel.Jewel(54, 25, "....A..../...ABC.../ABBBJBCCC/.BJJJKKC./..BJKKC../.ABCKCCD./.BC...CD.", Jewels, Anatomy.Ink);
        // Each pair is the top left of a drawing seven wide, so x + 3 is its middle column. For
        // (32, 64) the wire runs down column 35 from 59 to 64, and the jewel drawn afterwards
        // covers its lower end.
        foreach (var (x, y) in new[] { (32, 64), (77, 62) }) easel.Line($"{x + 3},{y - 5} {x + 3},{y}", Gold[4]).Jewel(x, y, "..0AB../.AJBKC./0BAJBCD/AJBKCLD/BBKCLCD/.KCLDL./..DDE..", Jewels, Anatomy.Ink);
        return easel;
    }

    /// <summary>Nine points, each with a lit and a shaded side like a compass rose.</summary>
    private static void PaintHair(Easel easel)
    {
        const float x = 57, y = 52, points = 9;
        // Turns a pixel into its distance from the centre and its offset from the nearest point's
        // axis, measured in point spacings from -0.5 to 0.5. Being static, it can use x, y and
        // points because they are constants.
        static (float Away, float Side) At(float column, float row)
        {
            // Adding a quarter turn puts zero straight up, and one unit is 40 degrees. At the
            // left, where Atan2 jumps, the value goes from 6.75 to -2.25; both give a side of
            // -0.25, so no seam shows.
            var turn = (MathF.Atan2(row - y, column - x) + MathF.PI / 2) / MathF.Tau * points;
            return (MathF.Sqrt((column - x) * (column - x) + (row - y) * (row - y)), turn - MathF.Round(turn));
        }
        // The edge lies 55 pixels out on an axis, about 41 at a side of 0.25, and 32 in the
        // valleys. The power above 1 hollows the flanks. The base can't go negative, since side
        // stays within half a unit.
        static float Reach(float side) => 32 + 23 * MathF.Pow(1 - MathF.Abs(side) * 2, 1.35f);

        easel.Mass((column, row) => At(column, row) is var (away, side) && away <= Reach(side), Gold[3]).Fill((column, row) =>
        {
            var (away, side) = At(column, row);
            var shade = (column - x) * 0.8f + (row - y) * 0.45f;
            // The inner disc is magenta: index 0 up to 26.5, then a ring one step lighter, and
            // both gain a step towards the upper left.
            if (away < 30) return Magenta[(away < 26.5f ? 0 : 1) + (shade < -8 ? 1 : 0)];
            // A negative side is the left flank of a point that aims up but the right flank of one
            // that aims down. Flipping the test below row 72 keeps the light on the left.
            var tone = side < 0 == (row < y + 20) ? 4 : 2;
            if (MathF.Abs(side) < 0.06f) tone = 3;
            var strand = MathF.Abs(side) is > 0.2f and < 0.26f && away < Reach(side) - 5 ? 1 : 0;
            // The sum stays within the ramp: at least 2 - 1 - 1 = 0, at most 4 + 1 = 5.
            return Gold[tone + (shade < -26 ? 1 : shade > 22 ? -1 : 0) - strand];
        }).Ink(Anatomy.Ink);
    }

    private static void PaintJacket(Easel easel)
    {
        easel.Mass("4,118! 8,104 20,96 42,92! 58,116 75,92! 94,96 105,104 109,118!", Magenta[3])
            .Shade("72,92 112,98 112,118 62,118", Magenta[2])
            .Shade("8,108 20,99 36,96 36,100 22,105 12,116", Magenta[4]).Ink(Anatomy.Ink);
        // Hard corners keep the lapel jagged. The far lapel below repeats it in darker gold, away
        // from the light.
        easel.Mass("42,92! 28,93! 18,104! 30,106! 28,112! 46,118! 58,118!", Gold[3]).Shade("42,92! 30,94! 22,103! 34,104! 34,112! 44,114!", Gold[4]).Ink(Anatomy.Ink);
        easel.Mass("75,92! 88,93! 97,104! 86,106! 88,112! 72,118! 60,118!", Gold[2]).Shade("88,93! 97,104! 86,106! 88,112! 76,118!", Gold[1]).Ink(Anatomy.Ink);
        // Columns advance by 12, while i * 5 % 9 visits 0 to 8 once each, so no two dots share a
        // row: i = 1 gives (20, 113), i = 2 gives (32, 109).
        for (var i = 0; i < 9; i++) easel.Picture.Put(8 + i * 12 % 100, 108 + i * 5 % 9, Magenta[5]);
    }
}
