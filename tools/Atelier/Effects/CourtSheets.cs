/*
 * Paints the idle loops, the bursts and the growth clips for a crown, a present and a garden.
 * Sheets groups them into three atlases of 64-pixel frames. Crown, Present and Garden at growth 1
 * are the loops; the garden sways by frame.Turn so that it closes on itself. Garden also serves
 * the clips: one run feeds it a rising growth, and Harvest calls it first and then draws lights
 * over it. The bursts run once, timed by frame.Progress and frame.Part.
 */
using Atelier.Painting;
using Atelier.Pieces;
using Engine;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Royal crowns, living presents and mana gardens.</summary>
internal static class CourtSheets
{
    private static readonly Ramp Leaves = new("12261E 1E4630 2F6E44 56A05A 94CC78 D4F0A8");
    private static readonly Ramp Regalia = new("3A202B B82A44 A9763C D9A954 F6D985 FFF6CF");

    [Paints("effects-court")]
    private static IEnumerable<Picture> Sheets()
    {
        // The sprite is fetched once and shared by the frames of the run; Present just reads from
        // it.
        var present = Piece.Present.Sprite(Side.White);
        yield return ("UI/CourtFx/IdleAtlas.png", Sheet.Paint(64, 16, (64, Crown), (64, frame => Present(frame, present)), (64, frame => Garden(frame, 1))));
        yield return ("UI/CourtFx/BurstAtlas.png", Sheet.Paint(64, 16, (60, FallenCrown), (60, TakingRoot), (60, Ribbons)));
        yield return ("UI/CourtFx/GardenAtlas.png", Sheet.Paint(64, 16, (60, frame => Garden(frame, EaseOut(frame.Part(0.05f, 0.95f), 1.6f))), (60, Harvest)));
    }

    private static void Crown(Frame frame)
    {
        var lift = frame.Turn is > 0.3f and < 0.6f ? 1 : 0;
        frame.Picture.Icon(32, 32 - lift, Icons.Crown, Regalia);
        // Whole-number division moves the twinkle over x 27, 32 and 37, one place for each third
        // of the loop; frame 30 gives 30 / 22 = 1, hence 32.
        frame.Picture.Twinkle(27 + frame.Index / 22 * 5, 28 - lift, frame.Turn * 3 % 1 * 2, Palette.Brass);
    }

    /// <summary>
    /// The game cuts 32×36 pixels at (16, 14) out of each frame: the present must stay inside. Somebody lifts the lid, looks about and
    /// blinks; then the box hops twice.
    /// </summary>
    private static void Present(Frame frame, Bitmap present)
    {
        // Frames 40 to 55 make two hops of eight frames. Outside them -1 matches no case below, so
        // the box neither rises nor squashes.
        var hop = frame.Index is >= 40 and < 56 ? (frame.Index - 40) % 8 : -1;
        var height = hop switch { 2 or 5 => 2, 3 or 4 => 3, _ => 0 };
        var squash = hop is 0 or 7 ? 1 : 0;
        var open = frame.Index switch { 6 or 7 or 28 or 29 => 1, > 7 and < 28 => 2, _ => 0 };
        // The eyes jump two pixels to the right at frame 18, straight after the blink in frames 16
        // and 17, so the jump itself is hidden.
        var look = frame.Index < 18 ? 0 : 2;
        for (var x = 0; x < 32; x++)
        {
            // The lid's lower edge, which runs round the corner of the box.
            var edge = x < 10 ? 14 + x * 6 / 10 : x < 23 ? 20 : 18;
            for (var y = 0; y < 36; y++)
            {
                // A squashed present loses a row under its lid.
                var colour = present.Get(x, squash == 1 && y <= 15 ? y - 1 : y);
                // Pixels down to the edge belong to the lid and rise by open as well. The test on
                // y - up cuts off what would leave the top of the game's window.
                var up = height + (y <= edge ? open : 0);
                if (colour.A > 0 && y - up >= 0) frame.Picture.Put(16 + x, 14 + y - up, colour);
            }
            if (open == 0 || x is < 3 or > 29) continue;
            var eye = open == 2 && frame.Index is not (16 or 17) && x - look is 12 or 13 or 18 or 19;
            // A lid raised by two leaves the rows edge and edge - 1 bare, and this fills just
            // those. The hop height is missing here because the lid is shut, from frame 30, before
            // the hops begin at 40.
            for (var gap = 0; gap < open; gap++) frame.Picture.Put(16 + x, 14 + edge - gap, eye ? Palette.Brass[5] : Palette.Brass[0]);
        }
    }

    /// <summary>Seven mana flowers on a mound, the tallest in the middle; growth runs from 0 to 1.</summary>
    private static void Garden(Frame frame, float growth)
    {
        var picture = frame.Picture;
        // The mound is complete at growth 0.4, ahead of the flowers. The extra 0.1 keeps the radii
        // above zero at growth 0.
        picture.Ellipse(32, 47, 18 * Math.Min(1, growth * 2.5f) + 0.1f, 5.5f * Math.Min(1, growth * 2.5f) + 0.1f, Leaves[0]);
        picture.Ellipse(31.5f, 46.3f, 17 * Math.Min(1, growth * 2.5f) + 0.1f, 4.4f * Math.Min(1, growth * 2.5f) + 0.1f, Leaves[2]);
        for (var i = 0; i < 7; i++)
        {
            var far = i % 2 == 0 ? -1 : 1;
            // Flowers start one after another, from the middle outwards. The last, with i = 6, is
            // full grown at growth 1.6 / 1.7, about 0.94, so growth 1 finishes them all.
            var age = Math.Clamp(growth * 1.7f - i * 0.1f, 0, 1);
            if (age <= 0) continue;
            // (i + 1) / 2 counts places from the middle: 0, 1, 1, 2, 2, 3, 3, with odd i to the
            // right and even i to the left.
            var foot = 32 + far * ((i + 1) / 2) * 4.7f;
            var height = (19 - (i + 1) / 2 * 3.4f) * age;
            var sway = MathF.Round(1.4f * MathF.Sin((frame.Turn + i * 0.19f) * MathF.Tau));
            var ground = 47 + (i + 1) / 2 % 2;
            // The bend grows with height, so the foot stays put while the tip moves the full sway.
            // Each fourth pixel is lighter.
            for (var up = 0; up < height; up++) picture.Dot(foot + sway * up / height, ground - up, Leaves[up % 4 == 3 ? 4 : 3]);
            if (age > 0.4f)
            {
                picture.Stamp((int)(foot + sway * 0.4f) - 3, ground - (int)(height * 0.45f), "45.../.44..", Leaves);
                picture.Stamp((int)(foot + sway * 0.4f) + 1, ground - (int)(height * 0.3f), ".43/43.", Leaves);
            }
            // A bud shows above age 0.7 and the open blossom above 0.9. It sits on the swayed tip,
            // so it follows the stem.
            if (age > 0.7f) picture.Stamp((int)(foot + sway) - 2, ground - (int)height - 3, age > 0.9f ? ".454./45543/35532/.332./..2.." : ".45./.43./.32.", Palette.Mana);
        }
        // The outline follows what is already painted, so it must stay behind mound, stems and
        // blossoms.
        picture.InkAround(Leaves[0]);
    }

    private static void Harvest(Frame frame)
    {
        // The blossoms let go, gather into one light and grow again.
        var regrow = 0.62f + 0.38f * EaseOut(frame.Part(0.55f, 0.95f));
        // At growth 0.62 the ages run from 1 in the middle to 0.454 at the edge: the outer flowers
        // lose their blossoms, but leaves, which need 0.4, remain on all seven. The regrowth ends
        // at 1, the idle garden.
        Garden(frame, frame.Progress < 0.12f ? 1 : regrow);
        for (var i = 0; i < 7; i++)
        {
            var rise = frame.Part(0.1f + i * 0.02f, 0.55f);
            if (rise is <= 0 or >= 1) continue;
            // Here i counts from left to right, over the same seven columns as in Garden. The
            // factor falls to zero, so the lights meet at x 32 and y 12, where the star flashes.
            var x = 32 + (i - 3) * 4.7f * (1 - rise * rise);
            frame.Picture.Stamp((int)x - 1, (int)(30 - 18 * EaseOut(rise)), ".4./454/.3.", Palette.Mana);
        }
        var flash = frame.Part(0.5f, 0.8f);
        if (flash is > 0 and < 0.35f) frame.Picture.Star(32, 12, 11 - 18 * flash, Palette.Mana);
        frame.Picture.Sparks(32, 12, flash, Palette.Mana, 9, 16, 3, 4, 4);
    }

    private static void FallenCrown(Frame frame)
    {
        var picture = frame.Picture;
        var crack = frame.Part(0.22f, 1);
        if (crack <= 0)
        {
            // From frame 8 the crown trembles by one pixel, until it breaks.
            picture.Icon(32 + (frame.Index > 7 ? frame.Index % 2 : 0), 30, Icons.Crown, Regalia);
            return;
        }
        var whole = new Bitmap(16, 11);
        whole.Icon(8, 5.5f, Icons.Crown, Regalia);
        for (var half = 0; half < 2; half++)
        {
            var hand = half == 0 ? -1 : 1;
            var part = whole.Cut(half * 8, 0, 8, 11);
            // At the start the halves are centred on 28 and 36 and drawn from 24 and 32, so they
            // fit together as the whole crown.
            var x = 32 + hand * (4 + 14 * EaseOut(crack));
            // The halves hop about three pixels up, highest at crack 0.275, pass their old height
            // at 0.55 and have fallen ten pixels when they vanish at 0.85.
            var y = 30 - 40 * crack * (0.55f - crack);
            if (crack < 0.85f) picture.Draw(part, (int)x - 4, (int)y - 5);
        }
        if (crack < 0.1f) picture.Star(32, 30, 16 - 60 * crack, Palette.Fire);
        picture.Chips(32, 32, crack, Regalia, 10, 26, 20, 3);
        picture.Sparks(32, 30, crack, Palette.Fire, 12, 26, 3, 12);
    }

    private static void TakingRoot(Frame frame)
    {
        var ring = frame.Part(0, 0.5f);
        frame.Picture.Hoop(32, 46, 24 * EaseOut(ring), 8 * EaseOut(ring), 3 * (1 - ring) + 0.5f, Leaves[5], Leaves[3], gap: frame.Broken(ring * 0.7f, 0.5f));
        frame.Picture.Chips(32, 46, frame.Part(0, 0.6f), new Ramp("1E1218 3A2428 5C3A34 8A5C48"), 9, 22, 14, 4);
        for (var i = 0; i < 11; i++)
        {
            var age = frame.Part(Hash.Between(0.05f, 0.35f, i, 1), Hash.Between(0.75f, 1, i, 2));
            if (age is <= 0 or >= 1) continue;
            // Steps of 2.4 radians are close to the golden angle, which scatters the petals
            // without visible spokes.
            var (sine, cosine) = MathF.SinCos(i * 2.4f);
            frame.Picture.Petal(32 + 25 * EaseOut(age) * cosine, 38 + 16 * EaseOut(age) * sine - 10 * age, i + age * 6, 7 * (1 - age * 0.5f), i % 3 == 0 ? Palette.Mana : Leaves);
        }
    }

    private static void Ribbons(Frame frame)
    {
        var picture = frame.Picture;
        if (frame.Index < 4) picture.Star(32, 32, 10 + 4 * frame.Index, Palette.Brass);
        Ramp[] colours = [Palette.Brass, Palette.Danger, Palette.RoyalBlue, Palette.Brass, Palette.Danger, Palette.Mana];
        for (var i = 0; i < colours.Length; i++)
        {
            // Streamers that curl as they fly; their tails follow.
            var angle = -MathF.PI / 2 + (i - 2.5f) * 0.5f;
            for (var back = 0; back < 16; back++)
            {
                // Each stamp lags 0.017 behind the one before. The head is done at progress 0.8;
                // the factor 1.25 leaves the tail the rest of the clip to follow.
                var age = frame.Progress * 1.25f - back * 0.017f;
                if (age is <= 0 or >= 1) continue;
                var way = 32 * EaseOut(age);
                var curl = 3 * MathF.Sin(way * 0.45f + i);
                // The curl is added at right angles to the flight, and the fall, 30 * age * age,
                // to y alone.
                var x = 32 + way * MathF.Cos(angle) - curl * MathF.Sin(angle);
                var y = 34 + way * MathF.Sin(angle) + curl * MathF.Cos(angle) + 30 * age * age;
                // The cosine is the slope of the curl, so the ribbon changes between its light and
                // dark side where the curl turns.
                picture.Stamp((int)x, (int)y, MathF.Cos(way * 0.45f + i) > 0 ? "44/33" : "32/22", colours[i]);
            }
        }
        picture.Chips(32, 32, frame.Progress, Palette.Brass, 8, 28, 26, 2);
        picture.Chips(32, 32, frame.Progress, Palette.Danger, 7, 25, 22, 8);
    }
}
