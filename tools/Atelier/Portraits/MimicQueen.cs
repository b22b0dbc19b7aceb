/*
 * Builds four sitters: one with a bust of her own and three that borrow another sitter and change
 * a detail. The borrowed ones copy the sitter record and wrap its Bust in a lambda that adds a
 * moustache, star or crown to the fresh easel, so the lender is untouched. Reading those sitters
 * here sets up their classes first. Her own bust goes from back to front: a collar of grinning
 * masks, gown, neck, brooch, head, hair and crown.
 */
using Atelier.Painting;

namespace Atelier.Portraits;

/// <summary>Borrows a whole bust and gets one thing wrong. At home she wears everybody's faces as a collar, and her own eyes do not match.</summary>
internal static class MimicQueen
{
    /// <summary>
    /// The upper face shared by the three grins: 9 rows of 15 columns, with k for the eye holes.
    /// </summary>
    private const string Mask = """
        ...AAAAAAAAA...
        .AAAAAAAAAAABB.
        AAAAAAAAAAABBBB
        AAAAAAAAAAABBBB
        AAkkkAAAAkkkBBB
        AkkkkkAAkkkkkBB
        AAkkkkAAkkkkBBB
        .AAAAAAAAABBBB.
        .AAAAAABABBBBB.
        """;

    /// <summary>
    /// Each grin adds 6 rows to Mask, which makes 15 by 15. The added part opens with a line break
    /// because a raw string ends without one; otherwise its first row would run on from the last
    /// row of Mask.
    /// </summary>
    private static readonly string[] Grins =
    [
        Mask + "\n.kAAAAAAABBBkB.\n.AkkkkkkkkkkBB.\n..AAkkkkkkBBB..\n...AAAABBBBB...\n....AAABBBB....\n......ABB......",
        Mask + "\n.AAAAAAAABBBBB.\n.AAAkkkkkkBBBB.\n..AkAAAABBkBB..\n..kAAAABBBBkB..\n....AAABBBB....\n......ABB......",
        Mask + "\n.AAAAkkkkBBBBB.\n.AAAkkkkkkBBBB.\n..AAkkkkkkBBB..\n...AAkkkkBBB...\n....AAABBBB....\n......ABB......",
    ];

    private static readonly Ramp
        Skin = new("2C3446 56647A 94A4A8 C8D4C8 ECF0E0 FFFFF4"),
        Hair = new("0A1420 14283A 24485A 3E7A7E 7CC0AC"),
        Velvet = new("0C0A1A 1A1230 2C1C4A 442C68 68488C");

    private static readonly Legend Jewels = Legend.Jewellery(Palette.Brass, Palette.Mana);

    public static readonly Sitter Herself = new("mimicQueen/original", Bust,
        new Face(Face.Colours(Skin, Anatomy.Ink, "2A0A18 B82038 FF6A5A", "2E6470 6CA8A4", "3A2450 7A4A8C BC8CC8"), Hair[1]) { FarIris = new Ramp("0A1C38 2C78B8 8CDCF4") },
        new(Expression.Quiet)
        {
            [Mood.Default] = new(Brows.Askew, Eyes.Gentle, Mouths.Crooked),
            [Mood.Annoyed] = new(Brows.Angry, Eyes.Glare, Mouths.Snarl),
            [Mood.Shocked] = new(Brows.Raised, Eyes.Wide, Mouths.Gasp),
            [Mood.Terrified] = new(Brows.Worried, Eyes.Pinned, Mouths.Wail),
            [Mood.Happy] = new(Brows.Happy, Eyes.Smiling, Mouths.Beam),
        })
    { Wall = "0C1820 142A34 1E404A" };

    /// <summary>The General's moustache on the Guard.</summary>
    public static readonly Sitter AsGuard = Guard.Sitter with
    {
        Name = "mimicQueen/guard",
        Bust = () => Guard.Bust().Jewel(47, 67, General.Moustache, General.Whiskers, Anatomy.Ink),
        Face = Guard.Sitter.Face with { Mouth = (62, 73) },
        Moods = new(General.Sitter.Moods) { [Mood.Shocked] = new(Brows.Level, Eyes.PlainWide, Mouths.Oh) },
    };

    /// <summary>The Dance Monarch's star instead of the tear's twin.</summary>
    public static readonly Sitter AsMelancholicQueen = MelancholicQueen.Sitter with
    {
        Name = "mimicQueen/melancholicQueen",
        Bust = () => MelancholicQueen.Bust().Stamp(63, 63, DanceMonarch.Star, DanceMonarch.Paint),
    };

    /// <summary>The Blood Queen's crown on a dog.</summary>
    public static readonly Sitter AsZezu = Zezu.Sitter with
    {
        Name = "mimicQueen/zezu",
        Bust = () => Zezu.Bust().Jewel(36, 1, BloodQueen.Crown, BloodQueen.Jewels, Anatomy.Ink),
    };

    private static Easel Bust()
    {
        var easel = new Easel();
        PaintMasks(easel);
        PaintGown(easel);
        easel.Neck(Skin);
        // With adds k to the brooch's letters, since Jewellery has no k of its own.
        easel.Line("44,90 50,96 58,99 66,96 72,90", Palette.Brass[3]).Jewel(54, 98, ".AABC./ABkkCD/ABkkCD/BCkCCD/BCkCDD/.CDDD.", Jewels.With(('k', Anatomy.Ink)), Anatomy.Ink);
        easel.Head(Skin).Line("70,36 68,41 71,45 69,49", Skin[1]).Line("46,70 49,73 48,76", Skin[2]);
        PaintHair(easel);
        return easel;
    }

    private static void PaintMasks(Easel easel)
    {
        easel.Disc(56, 62, 47, 52, Velvet[2]).Shade("66,8 108,20 108,118 60,118 90,80 92,40", Velvet[1]).Ink(Anatomy.Ink);
        var faces = new[] { "FF8E72 C43A44", "CFE6F4 7C9CC4", "F2D08C B07C44", "C8A4E8 7848A8", "FFFDF8 B8B4C8", "F8C45C B06A30", "F0A0B8 A8407C", "A8DCC4 3E7A7E" };
        // Even turns go left, odd ones right, and i / 2 is a whole division, so pairs share a
        // height. Turns 0 and 1 use 107 degrees from the top, which is 197 and -17, and land at
        // (4, 60) and (92, 60). Turns 6 and 7 use 33.5 degrees and land at (23, 8) and (73, 8),
        // leaving the middle free.
        for (var i = 0; i < 8; i++)
        {
            // From the shoulders up, left and right in turn; the crown stands in the gap.
            var (sine, cosine) = MathF.SinCos((90 + (107 - i / 2 * 24.5f) * (i % 2 == 0 ? 1 : -1)) * MathF.PI / 180);
            var tones = new Ramp(faces[i]);
            // A mask is 15 wide, so 48.5 puts the circle's middle at x 56, that of the velvet
            // disc. The sine is subtracted because y grows downwards.
            easel.Jewel((int)(48.5f + 46 * cosine), (int)(47 - 46 * sine), Grins[i % 3], new Legend(('A', tones[0]), ('B', tones[1]), ('k', Anatomy.Ink)), Anatomy.Ink);
        }
    }

    /// <summary>Lozenges of stuffs that never belonged together.</summary>
    private static void PaintGown(Easel easel)
    {
        easel.Mass("4,118! 9,104 22,97 42,94! 58,108 74,94! 94,97 104,104 109,118!", Velvet[2]).Fill((x, y) =>
        {
            // Two slanting sets of bands cross into lozenges. At (50.5, 100.5) across is 12 and
            // down is -2, both even, which picks Hair. Floor matters because down goes below zero:
            // a plain cast would make the band around zero twice as wide.
            int across = (int)MathF.Floor((x + y * 0.7f) / 10), down = (int)MathF.Floor((x - y * 0.7f) / 10);
            // One step lighter on the left and darker on the right, so indices stay within 1 to 3.
            var shade = x < 36 ? 1 : x > 78 ? -1 : 0;
            return (across & 1, down & 1) switch { (0, 0) => Hair[2 + shade], (1, 1) => Palette.Wine[2 + shade], (0, 1) => Velvet[2 + shade], _ => Palette.Brass[2 + shade] };
        }).Line("42,95 58,110 74,95", Palette.Brass[4], 2).Ink(Anatomy.Ink);
    }

    private static void PaintHair(Easel easel)
    {
        easel.Mass("58,44! 50,44 44,50 42,60 43,72 38,78! 30,74 27,60 29,42 38,27 52,21 66,21 78,28 86,42 87,60 83,74 76,77! 78,64 78,52 73,44 64,42", Hair[2])
            .Shade("80,26 92,44 90,76 74,80 79,60 76,46 70,38", Hair[1])
            .Shade("30,66 31,44 40,30 54,24 62,25 46,33 38,46 37,70", Hair[3])
            .Line("33,52 37,39 46,31", Hair[4], 2)
            .Line("60,42 60,22", Hair[0]).Line("54,42 44,42 39,54 39,74", Hair[1]).Line("66,41 77,46 81,60 80,74", Hair[0]).Ink(Anatomy.Ink);
        easel.Jewel(49, 12, """
            A.........0.........C
            AB........A........CD
            .BB......ABC......CD.
            .ABB....ABBCC....CCD.
            ..ABBB.ABJJKCC.CCCD..
            ..AJKBBBJJKKLCCCJKD..
            ..BKLBBBJKKLLCCCKLD..
            ...BBBBBBKLLCCCCCD...
            ....CCCCCCDDDDDDD....
            """, Jewels, Anatomy.Ink);
    }
}
