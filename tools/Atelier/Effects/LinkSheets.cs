/*
 * Paints one atlas with two runs of frames: two rings that slide together and lock, then a burst
 * that shatters them. Both painters work round (32, 32), the middle of the 64-pixel cell, and take
 * all movement from the frame.
 */
using Atelier.Painting;
using static Atelier.Effects.Motifs;

namespace Atelier.Effects;

/// <summary>The seals at both ends of a soul link: two clasped rings that close, and break.</summary>
internal static class LinkSheets
{
    private static readonly Ramp Soul = new("2A1030 5E2458 A8488A E88AB0 FFD0C8 FFF8E8");

    [Paints("effects-link")]
    private static IEnumerable<Picture> Sheets()
    {
        yield return ("UI/LinkFx/NodesAtlas.png", Sheet.Paint(64, 16, (64, Close), (48, Break)));
    }

    private static void Close(Frame frame)
    {
        var picture = frame.Picture;
        var meet = EaseOut(frame.Part(0.1f, 0.5f), 3);
        var leave = Smooth(frame.Part(0.72f, 1));
        var radius = 11 * EaseOut(frame.Part(0, 0.25f)) * (1 - leave);
        if (radius > 1.5f)
        {
            // The centres close in from 15 to 6 pixels off the middle. With radius 11, the rings
            // then overlap by 10 pixels.
            var apart = 15 - 9 * meet;
            picture.Hoop(32 + apart, 32, radius, radius, 2.6f, Soul[3], Soul[2]);
            picture.Hoop(32 - apart, 32, radius, radius, 2.6f, Soul[5], Soul[4]);
            // The second ring passes over the first at the top and under it at the bottom.
            picture.Hoop(32 + apart, 32, radius, radius, 2.6f, Soul[3], Soul[3], Half.Back);
        }
        // Inks only the rings; the star and sparks come later so that they stay free of a dark
        // edge.
        picture.InkAround(Soul[0]);
        var lockIn = frame.Part(0.48f, 1);
        // The arm shrinks from 20 to 4 within this window; at 0.25 it would reach zero.
        if (lockIn is > 0 and < 0.2f) picture.Star(32, 32, 20 - 80 * lockIn, Soul);
        picture.Sparks(32, 32, lockIn, Soul, 12, 28, 4, 3);
    }

    private static void Break(Frame frame)
    {
        var picture = frame.Picture;
        if (frame.Index < 5) picture.Star(32, 32, 12 + 4 * frame.Index, Soul);
        picture.Shards(32, 32, frame.Progress, Soul, 11, 29, 3, 11, 14);
        var ring = frame.Part(0, 0.6f);
        // Equal radii make this an upright circle, growing from 8 to 30 while its line thins from
        // 3.5 to 0.5.
        picture.Hoop(32, 32, 8 + 22 * EaseOut(ring), 8 + 22 * EaseOut(ring), 3 * (1 - ring) + 0.5f, Soul[4], Soul[3], gap: frame.Broken(0.25f + ring * 0.6f, 0.6f));
    }
}
