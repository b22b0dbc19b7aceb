/*
 * Paints seven one-shot clips, each into a sheet of its own through Sheet.Paint. A painter is
 * called with one Frame and keeps nothing between calls: positions follow from frame.Progress,
 * frame.Part and hashes of the particle's number, so a frame can be painted without those before
 * it. Most clips open with a star in the first four frames, or with a ring, and let sparks, chips
 * or smoke outlast it. Later calls paint over earlier ones, so their order is the depth of the
 * picture.
 */
using Atelier.Painting;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>Short clips that belong to no card: a piece appears, breaks, is strengthened, is hit, or is loved.</summary>
internal static class GeneralSheets
{
    [Paints("effects-general")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/GeneralFx/Appearance.png", Sheet.Paint(64, 36, 12, Appearance));
        yield return ("UI/GeneralFx/Destruction.png", Sheet.Paint(64, 36, 12, Destruction));
        yield return ("UI/GeneralFx/Buff.png", Sheet.Paint(64, 48, 12, Buff));
        yield return ("UI/GeneralFx/ProjectileImpact.png", Sheet.Paint(64, 36, 12, Impact));
        yield return ("UI/GeneralFx/ProjectileBounce.png", Sheet.Paint(64, 30, 12, Bounce));
        yield return ("UI/GeneralFx/Explosion.png", Sheet.Paint(96, 48, 12, Explosion));
        yield return ("UI/GeneralFx/Affection.png", Sheet.Paint(96, 96, 12, Affection));
    }

    private static void Appearance(Frame frame)
    {
        var ring = frame.Part(0, 0.7f);
        frame.Picture.Hoop(32, 52, 26 * EaseOut(ring), 9 * EaseOut(ring), 4 * (1 - ring) + 0.5f, Palette.Brass[5], Palette.Brass[3], gap: frame.Broken(ring * 0.6f, 0.7f));
        frame.Picture.Sparks(32, 36, frame.Progress, Palette.Brass, 12, 28, 3, -4);
        // Starts lie between 0 and 0.6 and a twinkle lasts 0.35, so the last one ends by 0.95.
        for (var i = 0; i < 7; i++) frame.Picture.Twinkle(32 + Hash.Between(-22, 22, i, 1), 34 + Hash.Between(-24, 18, i, 2), (frame.Progress - Hash.Between(0, 0.6f, i, 3)) / 0.35f, Palette.Brass);
    }

    private static void Destruction(Frame frame)
    {
        // The star grows by four a frame, 10, 14, 18, 22, and then gives way to the debris painted
        // over it.
        if (frame.Index < 4) frame.Picture.Star(32, 34, 10 + 4 * frame.Index, Palette.Fire);
        frame.Picture.Chips(32, 42, frame.Progress, Palette.Stone, 13, 28, 24, 2);
        frame.Picture.Sparks(32, 36, frame.Part(0, 0.7f), Palette.Fire, 14, 30, 4, 12);
    }

    /// <summary>Arrows of light run up the piece.</summary>
    private static void Buff(Frame frame)
    {
        for (var i = 0; i < 5; i++)
        {
            // i * 3 % 5 gives 0, 3, 1, 4, 2, so neighbouring arrows do not start in sequence. The
            // latest runs from 0.4 to 0.95 and still finishes.
            var start = i * 3 % 5 * 0.1f;
            var rise = frame.Part(start, start + 0.55f);
            if (rise is <= 0 or >= 1) continue;
            // The arrows stand at 16, 23, 32, 41 and 48, evenly on both sides of the middle.
            var x = 32 + (i - 2) * (i % 2 == 0 ? 8 : 9);
            frame.Picture.Icon(x, 56 - 44 * EaseOut(rise, 1.6f), "...4.../..454../.45554./4554455/44...44/4.....4", Palette.Mana);
        }
        var ring = frame.Part(0, 0.5f);
        frame.Picture.Hoop(32, 53, 24 * EaseOut(ring), 8 * EaseOut(ring), 3 * (1 - ring) + 0.5f, Palette.Mana[5], Palette.Mana[3], gap: frame.Broken(ring * 0.6f, 0.5f));
    }

    private static void Impact(Frame frame)
    {
        if (frame.Index < 4) frame.Picture.Star(32, 32, 12 + 4 * frame.Index, Palette.Fire);
        frame.Picture.Sparks(32, 32, frame.Progress, Palette.Fire, 14, 29, 6, 10);
        frame.Picture.Chips(32, 36, frame.Progress, Palette.Stone, 8, 26, 20, 4);
    }

    private static void Bounce(Frame frame)
    {
        if (frame.Index < 4) frame.Picture.Star(32, 32, 9 + 3 * frame.Index, Palette.Steel);
        var ring = frame.Part(0, 0.6f);
        // Equal radii make an upright circle round the middle, where the rings at a piece's foot
        // are flat.
        frame.Picture.Hoop(32, 32, 25 * EaseOut(ring), 25 * EaseOut(ring), 3 * (1 - ring) + 0.5f, Palette.Steel[5], Palette.Steel[4], gap: frame.Broken(0.2f + ring * 0.6f, 0.6f));
        frame.Picture.Sparks(32, 32, frame.Progress, Palette.Steel, 10, 27, 8, 12);
    }

    private static void Explosion(Frame frame)
    {
        Span<(float, float, float, float)> puffs = stackalloc (float, float, float, float)[11];
        for (var i = 0; i < puffs.Length; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * 2.4f);
            // The hash fixes the distance and i * 2.4 the direction, so a puff keeps its course
            // through the whole clip.
            var way = Hash.Between(4, 22, i, 1) * EaseOut(frame.Progress, 3.4f);
            // A puff is x, y, radius and the share by which it has dissolved. The radius starts
            // above zero thanks to the 0.2 and its easing reaches 1 at progress 0.16, long before
            // the first puff starts to dissolve at 0.35 or later.
            puffs[i] = (
                48 + way * cosine,
                50 + way * 0.8f * sine - 14 * EaseOut(frame.Progress, 1.4f),
                Hash.Between(6, 11, i, 2) * EaseOut(frame.Progress * 5 + 0.2f),
                frame.Part(Hash.Between(0.35f, 0.5f, i, 3), Hash.Between(0.8f, 1, i, 4)));
        }
        // The puffs go to Cloud together, as one body of smoke. The first two frames leave it out,
        // and the flash stands alone with the sparks.
        if (frame.Index > 1) frame.Picture.Cloud(puffs, Burning(frame.Index / 7f));
        frame.Picture.Sparks(48, 48, frame.Part(0, 0.6f), Palette.Fire, 18, 44, 4, 14, 9);
        // Painted last, so that the flash covers the young smoke.
        if (frame.Index < 4) frame.Picture.Star(48, 48, 18 + 7 * frame.Index, Palette.Fire);
    }

    private static void Affection(Frame frame)
    {
        for (var i = 0; i < 9; i++)
        {
            // The latest start, 0.4, lies before the earliest end, 0.65, so the span cannot turn
            // round.
            var rise = frame.Part(Hash.Between(0, 0.4f, i, 1), Hash.Between(0.65f, 1, i, 2));
            if (rise is <= 0 or >= 1) continue;
            // Nine columns, 8.5 apart, run from 14 to 82; with the sway of 4 they keep within 10
            // to 86 of the frame's 96 pixels.
            var x = 48 + (i - 4) * 8.5f + 4 * MathF.Sin(rise * 8 + i);
            var y = 84 - 70 * EaseOut(rise, 1.4f);
            // In the last tenth of its rise the heart is replaced by sparks at the same spot,
            // whose progress runs from 0 to 0.6.
            if (rise > 0.9f) frame.Picture.Sparks(x, y, (rise - 0.9f) * 6, Palette.Rose, 6, 9, i, 2, 3);
            else frame.Picture.Icon(x, y, i % 3 == 0 ? ".444..333./4554433333/4544333333/4443333332/.44333332./..433332../...3332.../....32...." : Icons.Heart, Palette.Rose);
        }
    }
}
