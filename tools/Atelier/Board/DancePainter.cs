/*
 * Paints the beat dial in two parts of equal size and centre, a plain white ring and a brass frame
 * with a channel for it, along with three timing signs. The ring stays apart so that it can be
 * tinted and filled without touching the frame. Sign centres a digit pattern of any size up to the
 * picture's own, so the three patterns may differ in width and height.
 */
using Atelier.Effects;
using Atelier.Painting;
using Engine;

namespace Atelier.Board;

/// <summary>The dial that shows the beat of a dance round, and the three verdicts on a move's timing.</summary>
internal static class DancePainter
{
    [Paints("board")]
    private static IEnumerable<Picture> Dance()
    {
        yield return ("Board/BeatDial.png", Dial());
        yield return ("Board/BeatDialFrame.png", DialFrame());
        yield return ("Board/TimingPerfect.png", Sign(Palette.Brass, "......5....../.....555...../.....555...../5555555555554/.55555555544./..555555444../...5555444.../..555555444../..5555.4444../.555.....444./.5.........4."));
        yield return ("Board/TimingGood.png", Sign(Palette.Mana, "..........44/.........444/........444./.......444../44....444.../444..444..../.444444...../..4444....../...44......."));
        yield return ("Board/TimingOffBeat.png", Sign(Palette.Danger, "44....44/444..444/.444444./..4444../..3333../.333333./333..333/33....33"));
    }

    /// <summary>White, because the game tints it; it fills clockwise from the top.</summary>
    private static Bitmap Dial()
    {
        var dial = new Bitmap(40, 40);
        // The radius of 15 matches the outer end of the channel in DialFrame; change them
        // together.
        dial.Hoop(20, 20, 15, 15, 5, Color32.White, Color32.White);
        return dial;
    }

    private static Bitmap DialFrame()
    {
        var frame = new Bitmap(40, 40);
        var brass = Palette.Brass;
        for (var y = 0; y < 40; y++)
        {
            for (var x = 0; x < 40; x++)
            {
                float across = x + 0.5f - 20, down = y + 0.5f - 20, radius = MathF.Sqrt(across * across + down * down);
                // Half a pixel is added so that distances run from pixel centres and the circle
                // comes out even. The brass loses one step on the lower right, except for its
                // innermost pixel, which is dark all round.
                var lit = across + down < 0;
                if (radius < 9) frame[x, y] = Palette.Cloth[radius < 7.8f ? 1 : 0];
                else if (radius is > 15 and < 18.6f) frame[x, y] = brass[(radius < 16 ? 1 : radius < 17.4f ? 4 : 3) - (lit || radius < 16 ? 0 : 1)];
                else if (radius is >= 9 and <= 15) frame[x, y] = Palette.Cloth[3];
            }
        }
        // Four studs mark the quarters; the upper one is where a beat ends.
        foreach (var (x, y) in new[] { (20, 2), (37, 20), (20, 37), (2, 20) }) frame.Stamp(x - 2, y - 1, y == 2 ? "3443/4554/3443" : ".33./3443/.33.", y == 2 ? Palette.Danger : brass);
        frame.Icon(20, 20, Icons.Note, brass);
        return frame.Outline(Palette.Ink);
    }

    private static Bitmap Sign(Ramp ramp, string icon)
    {
        var sign = new Bitmap(20, 20);
        sign.Icon(10, 10, icon, ramp);
        return sign;
    }
}
