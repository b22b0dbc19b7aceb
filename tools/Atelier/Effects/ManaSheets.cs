/*
 * Paints the numerals and the reward bursts, both in the mana ramp. Numeral turns the frame index
 * straight into a row of the glyph table, while Burst takes a tier from 0 to 2 that raises the
 * number, reach and size of its parts. The three tiers lie one after another in the same atlas, 48
 * frames each.
 */
using Atelier.Painting;
using Engine;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>The fanfare for earned mana: numerals, and a burst for small, middling and great rewards.</summary>
internal static class ManaSheets
{
    /// <summary>
    /// The frame index is the position here: a plus sign first, then 0 to 9, so digit 7 is entry 8.
    /// Reordering the rows reorders the sheet.
    /// </summary>
    private static readonly string[] Numerals =
    [
        "......./......./..44.../..44.../554433./554433./..33.../..33.../......./.......",
        ".55555./5555544/55...44/55...44/55...44/44...44/44...33/44...33/4443333/.33333.",
        "..555../.5555../55555../..555../..444../..444../..444../..444../4433333/4433333",
        ".55555./5555555/55...55/.....55/....444/...444./..444../.444.../4443333/4433333",
        ".55555./5555555/55...55/.....55/..4444./..4444./.....44/44...33/4443333/.33333.",
        "....555/...5555/..55.55/.55..55/55...44/4444444/4444444/.....33/.....33/.....33",
        "5555555/5555555/55...../55555../444444./....444/.....44/44...33/4443333/.33333.",
        "..5555./.5555../55...../55555../444444./44..444/44...44/44...33/4443333/.33333.",
        "5555555/5555555/.....55/....555/...444./...444./..444../..444../..333../..333..",
        ".55555./5555555/55...55/55...55/.44444./.44444./44...44/44...33/4443333/.33333.",
        ".55555./5555555/55...55/55...55/4444444/.444444/.....44/....333/..3333./.3333..",
    ];

    [Paints("effects-mana")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/ManaRewardFx/Digits.png", Sheet.Paint(32, 11, 11, Numeral));
        yield return ("UI/ManaRewardFx/BurstAtlas.png", Sheet.Paint(64, 12, (48, frame => Burst(frame, 0)), (48, frame => Burst(frame, 1)), (48, frame => Burst(frame, 2))));
    }

    private static void Numeral(Frame frame)
    {
        var numeral = new Bitmap(32, 32);
        // Seven columns by ten rows from (13, 11) put the glyph in the middle of the 32-pixel
        // cell, with room for its outline.
        numeral.Stamp(13, 11, Numerals[frame.Index], Palette.Mana);
        frame.Picture.Draw(numeral.Outline(Palette.Mana[0]), 0, 0);
    }

    private static void Burst(Frame frame, int tier)
    {
        var picture = frame.Picture;
        var ramp = Palette.Mana;
        var wave = frame.Part(0, 0.4f);
        // The smallest tier has no ring. The others end at radius 25 and 29.
        if (tier > 0 && wave is > 0 and < 1) picture.Hoop(32, 32, 6 + (15 + 4 * tier) * EaseOut(wave), 6 + (15 + 4 * tier) * EaseOut(wave), 2.4f * (1 - wave) + 0.6f, ramp[4], ramp[3], gap: wave * 0.8f);
        picture.Shards(32, 32, frame.Part(0.02f, 0.92f), ramp, 6 + 4 * tier, 19 + 5 * tier, tier, 8 + 2 * tier, 8);
        picture.Sparks(32, 32, frame.Part(0.04f, 0.6f), ramp, 8 + 3 * tier, 22 + 4 * tier, tier + 5, 4, 5, 1);
        for (var i = 0; i < 3 + 3 * tier; i++)
        {
            // A twinkle lasts 0.28, so even the latest start, 0.7, closes at 0.98, before the run
            // ends. Twinkle itself ignores the negative progress before the start.
            var start = Hash.Between(0.15f, 0.7f, i, tier, 1);
            picture.Twinkle(32 + Hash.Between(-20 - 3 * tier, 20 + 3 * tier, i, tier, 2), 32 + Hash.Between(-20 - 3 * tier, 18, i, tier, 3), (frame.Progress - start) / 0.28f, ramp);
        }
        // The flash swells to its peak in frame 2 and is gone after frame 5; for tier 2 the arms
        // run 14, 19, 21, 18, 14, 10.
        if (frame.Index < 6) picture.Star(32, 32, (frame.Index switch { 0 => 8, 1 => 13, 2 => 15, 3 => 12, 4 => 8, _ => 4 }) + 3 * tier, ramp);
    }
}
