/*
 * Paints two atlases for the states of a piece: loops that run while a state lasts, and bursts
 * that play once. Each atlas holds several runs one after the other, and Sheet gives a painter an
 * index counted from the start of its own run. The loops use frame.Turn and close on themselves,
 * while the bursts use Part and are painted in a back and a front half. PaintWings is shared by
 * the idle wings and by Arrival, so a change to it shows in both atlases.
 */
using Atelier.Painting;
using Engine;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Guardians, ice and holes. The middle of a frame is the middle of the piece; its foot stands 22 pixels lower.</summary>
internal static class StatusSheets
{
    private static readonly Ramp Feathers = new("2A2A50 4A4A78 7E86B4 B4BEDA DDE4EE FBFAF2");
    private static readonly Ramp Void = new("05040A 120C1E 2A1A40 4A2E6A 8A5AB0 D8A8E8");

    [Paints("effects-status")]
    private static IEnumerable<Picture> Sheets()
    {
        // The runs start at cells 0, 72, 144 and 208. A changed count moves the runs behind it,
        // and whoever reads the atlas must follow.
        yield return ("UI/StatusFx/IdleAtlas.png", Sheet.Paint(64, 16, (72, Wings), (72, Halo), (64, Frost), (96, Depths)));
        // Back frames come before front frames within each effect, so Arrival starts at 0 and 48,
        // Protection at 96 and 168, Freeze at 240 and 282, Thaw at 324 and 354, HolePulse at 384
        // and 432.
        yield return ("UI/StatusFx/BurstAtlas.png", Sheet.Surround(80, 16, (48, Arrival), (72, Protection), (42, Freeze), (30, Thaw), (48, HolePulse)));
    }

    /// <summary>Widest at a quarter of the loop, folded at three quarters: the game holds those two frames.</summary>
    private static void Wings(Frame frame)
    {
        // Runs from 1 in frame 18 down to 0.24 in frame 54 of the 72.
        var spread = 0.62f + 0.38f * MathF.Sin(frame.Turn * MathF.Tau);
        PaintWings(frame.Picture, 32, 36, spread, 24);
    }

    /// <summary>
    /// Draws a mirrored pair with roots 3 pixels to either side of x. It inks around the picture as
    /// it stands, so things that should have no outline must be drawn afterwards.
    /// </summary>
    private static void PaintWings(Bitmap picture, float x, float y, float spread, float size)
    {
        picture.Wing(x - 3, y, -1, spread, size, Feathers);
        picture.Wing(x + 3, y, 1, spread, size, Feathers);
        picture.InkAround(Feathers[0]);
    }

    /// <summary>
    /// Bobs by one pixel. The white gleam goes round once per loop and takes the same lift, so it
    /// stays on the ring.
    /// </summary>
    private static void Halo(Frame frame)
    {
        var lift = (int)MathF.Round(MathF.Sin(frame.Turn * MathF.Tau));
        PaintHalo(frame.Picture, 32, 11 - lift, 9);
        var gleam = frame.Turn * MathF.Tau;
        frame.Picture.Dot(32 + 8.4f * MathF.Cos(gleam), 11 - lift + 2.6f * MathF.Sin(gleam), Color32.White);
    }

    /// <summary>
    /// The dark hoop goes first and one row lower, so that its edge shows beneath the bright one as
    /// thickness.
    /// </summary>
    private static void PaintHalo(Bitmap picture, float x, float y, float radius)
    {
        var brass = Palette.Brass;
        picture.Hoop(x, y + 1, radius, radius * 0.36f, 1.7f, brass[2], brass[2]);
        picture.Hoop(x, y, radius, radius * 0.36f, 1.7f, brass[5], brass[4]);
    }

    private static void Frost(Frame frame)
    {
        for (var i = 0; i < 7; i++)
        {
            // Passes 1 after about 38 percent of the loop (1 / 2.6), and the shares spread the
            // starts, so the twinkles do not all come at once.
            var progress = (frame.Turn + Hash.Share(i, 3)) % 1 * 2.6f;
            var side = i % 2 == 0 ? -1 : 1;
            frame.Picture.Twinkle(32 + side * Hash.Between(8, 18, i, 1), 32 + Hash.Between(-22, 22, i, 2), progress, Palette.Ice);
        }
    }

    /// <summary>Something lives down there: it blinks twice and looks about.</summary>
    private static void Depths(Frame frame)
    {
        var picture = frame.Picture;
        for (var i = 0; i < 9; i++)
        {
            var (sine, cosine) = MathF.SinCos((frame.Turn + i / 9f) * MathF.Tau);
            var way = 5 + 7 * Hash.Share(i, 1);
            picture.Dot(32 + way * cosine, 35 + way * 0.55f * sine, Void[Hash.Share(i, 2) > 0.5f ? 3 : 2]);
        }
        var look = (int)MathF.Round(2 * MathF.Sin(frame.Turn * MathF.Tau));
        // The eyes are there from frame 8 to 88, which leaves the dark empty where the loop
        // closes.
        if (frame.Index is < 8 or > 88) return;
        // The flat form serves for opening (8, 9), for two blinks (44 to 46, 50 and 51) and for
        // closing (87, 88).
        var eye = frame.Index is 8 or 9 or 44 or 45 or 46 or 50 or 51 or 87 or 88 ? "44" : "45/54";
        picture.Stamp(28 + look, 35, eye, Void);
        picture.Stamp(34 + look, 35, eye, Void);
    }

    private static void Arrival(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            // A shaft of light, and wings that open in it.
            var width = 15 * EaseOut(frame.Part(0, 0.25f)) * (1 - Smooth(frame.Part(0.55f, 0.9f)));
            var open = frame.Part(0.2f, 0.6f);
            // Wings come before the shaft, because PaintWings inks around what is there and would
            // outline the light as well. They are gone once open reaches 1, at 0.6.
            if (open is > 0 and < 1) PaintWings(picture, 40, 44, EaseOut(open), 12 + 16 * EaseOut(open));
            picture.Shaft(40, 59, width, Color32.Hex("FFFDF0"), Palette.Brass[5], Palette.Brass[4]);
            return;
        }
        for (var i = 0; i < 9; i++)
        {
            var fall = frame.Part(Hash.Between(0.1f, 0.4f, i, 1), Hash.Between(0.8f, 1, i, 2));
            if (fall is <= 0 or >= 1) continue;
            var x = 40 + Hash.Between(-26, 26, i, 3) + 3 * MathF.Sin(fall * 7 + i);
            // The tilt uses the same sine as the sideways drift, so a petal leans with its swing.
            picture.Petal(x, 12 + 48 * fall, 1.2f + 0.8f * MathF.Sin(fall * 7 + i), 8, Feathers);
        }
        if (frame.Index < 5) picture.Star(40, 40, 8 + 4 * frame.Index, Palette.Brass);
        var ring = frame.Part(0.05f, 0.5f);
        picture.Hoop(40, 61, 25 * EaseOut(ring), 8 * EaseOut(ring), 2.5f * (1 - ring), Palette.Brass[5], Palette.Brass[3], gap: ring * 0.7f);
    }

    /// <summary>A shield of light that takes a blow: a dome with a struck point.</summary>
    private static void Protection(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var grow = EaseOut(frame.Part(0, 0.12f));
        var open = frame.Part(0.65f, 1);
        var radius = 30 * grow;
        for (var y = 0; y < 80; y++)
        {
            for (var x = 0; x < 80; x++)
            {
                float across = x + 0.5f - 40, down = y + 0.5f - 42, distance = MathF.Sqrt(across * across + down * down);
                // The dome is a circle of up to 30 pixels round 40, 42, cut off below row 64 so
                // that it stands on the ground.
                if (distance > radius || y > 64) continue;
                // Adding 200 keeps the sums above 0. The cast cuts towards 0, so without it the
                // cells on both sides of 0 would merge into one of double width.
                var facet = ((int)((across + 200) / 7 + down / 12) + (int)((down + 200) / 7)) % 2 == 0;
                // The dome breaks up in patches of 6 by 6 pixels, as each patch has one share. The
                // factor 1.15 takes open past the highest share before the last frame.
                if (Hash.Share((int)((across + 99) / 6), (int)((down + 99) / 6), 4) < open * 1.15f) continue;
                var rim = radius - distance;
                // The back half keeps a thin rim and no facets, so the piece shows through a clear
                // dome.
                if (half == Half.Back && rim > 1.6f) continue;
                if (rim < 1.2f) picture[x, y] = Palette.Brass[across + down < 0 ? 5 : 3];
                else if (rim < 2.4f) picture[x, y] = Palette.Brass[across + down < 0 ? 4 : 2];
                else if (half == Half.Front && rim < 7 && facet) picture[x, y] = Palette.Brass[4].WithAlpha(110);
            }
        }
        if (half == Half.Back) return;
        // The blow lands at the upper left; with grow at 1 the sparks start from 20, 30, where the
        // star stands too.
        picture.Sparks(40 - 20 * grow, 30, frame.Part(0.03f, 0.4f), Palette.Fire, 10, 18, 2);
        if (frame.Index < 5) picture.Star(20, 30, 6 + 3 * frame.Index, Palette.Fire);
    }

    private static void Freeze(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var grow = EaseOut(frame.Part(0, 0.45f), 3);
        var shrink = Smooth(frame.Part(0.6f, 1));
        for (var i = 0; i < 9; i++)
        {
            // Spikes shoot out of the ground, the middle ones behind the piece.
            var back = i % 3 == 1;
            if (back != (half == Half.Back)) continue;
            var x = 40 + (i - 4) * 6.2f;
            var length = Hash.Between(18, 34, i, 1) * grow * (1 - shrink);
            // The middle of the spike rises by 0.42 of its length, which keeps its foot near row
            // 64 while it grows and shrinks. The spikes fan out from upright by up to 0.56 radians
            // on either side.
            if (length > 2) picture.Crystal(x, 64 - length * 0.42f, -MathF.PI / 2 + (i - 4) * 0.14f, length, 7, Palette.Ice);
        }
        if (half == Half.Back) return;
        picture.Shards(40, 42, frame.Part(0.3f, 1), Palette.Ice, 9, 32, 4, 7, 14);
        if (frame.Index < 4) picture.Star(40, 44, 10 + 5 * frame.Index, Palette.Ice);
        for (var i = 0; i < 6; i++) picture.Twinkle(40 + Hash.Between(-28, 28, i, 5), 40 + Hash.Between(-28, 22, i, 6), (frame.Progress - Hash.Between(0.2f, 0.7f, i, 7)) / 0.3f, Palette.Ice);
    }

    /// <summary>
    /// The ice bursts: shards and chips fly in front of the piece from the first frame, while
    /// behind it a thinning ring spreads over the ground.
    /// </summary>
    private static void Thaw(Frame frame, Half half)
    {
        var picture = frame.Picture;
        if (half == Half.Back)
        {
            picture.Hoop(40, 62, 10 + 18 * EaseOut(frame.Progress), 3 + 5 * EaseOut(frame.Progress), 2.4f * (1 - frame.Progress), Palette.Ice[3], Palette.Ice[2], gap: frame.Progress * 0.6f);
            return;
        }
        if (frame.Index < 3) picture.Star(40, 40, 14 + 6 * frame.Index, Palette.Ice);
        picture.Shards(40, 40, frame.Progress, Palette.Ice, 14, 34, 8, 11, 24);
        picture.Chips(40, 46, frame.Progress, Palette.Ice, 10, 30, 22, 3);
    }

    /// <summary>
    /// A ring widens round the hole at the back, and in front 18 streaks are thrown up out of it.
    /// </summary>
    private static void HolePulse(Frame frame, Half half)
    {
        var picture = frame.Picture;
        var pulse = frame.Part(0, 0.7f);
        if (half == Half.Back)
        {
            picture.Hoop(40, 41, 17 + 15 * EaseOut(pulse), 13 + 9 * EaseOut(pulse), 5 * (1 - pulse) + 0.8f, Void[5], Void[4], gap: pulse * 0.6f);
            return;
        }
        for (var i = 0; i < 18; i++)
        {
            var rise = frame.Part(Hash.Between(0, 0.35f, i, 1), Hash.Between(0.6f, 1, i, 2));
            if (rise is <= 0 or >= 1) continue;
            var x = 40 + Hash.Between(-13, 13, i, 3) * (1 + rise * 0.6f);
            // A streak climbs 34 pixels and shrinks from 10 to 2 on the way, and it drifts
            // outwards by up to 60 percent of its distance from the middle.
            picture.Fill((int)x, (int)(42 - 34 * EaseOut(rise)), 1, 2 + (int)(8 * (1 - rise)), Void[rise < 0.5f ? 5 : 4]);
        }
    }
}
