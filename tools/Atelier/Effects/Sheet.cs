using Atelier.Painting;
using Engine;

namespace Atelier.Effects;

/// <summary>
/// Paints the frames of an effect into one picture, left to right and top down. An effect is a method that paints one <see cref="Frame"/>
/// out of <see cref="Motifs"/>: <c>Sheet.Paint(64, 28, 7, frame => frame.Picture.Sparks(32, 32, frame.Progress, Palette.Fire))</c>.
/// Biggest and brightest frame first; the last third only breaks up.
/// </summary>
internal static class Sheet
{
    public static Bitmap Paint(int size, int count, int columns, Action<Frame> paint) => Paint(size, size, count, columns, paint);

    public static Bitmap Paint(int width, int height, int count, int columns, Action<Frame> paint)
    {
        var sheet = new Bitmap(width * columns, height * ((count + columns - 1) / columns));
        Parallel.For(0, count, index =>
        {
            var frame = new Frame(new Bitmap(width, height), index, count);
            paint(frame);
            sheet.Draw(frame.Picture, index % columns * width, index / columns * height);
        });
        return sheet;
    }

    /// <summary>Effects that surround a piece: each is painted twice, first all frames of what lies behind the piece, then all of what lies before it.</summary>
    public static Bitmap Surround(int size, int columns, params (int Count, Action<Frame, Half> Paint)[] effects) => Paint(size, columns,
        [.. effects.SelectMany(effect => new (int, Action<Frame>)[] { (effect.Count, frame => effect.Paint(frame, Half.Back)), (effect.Count, frame => effect.Paint(frame, Half.Front)) })]);

    /// <summary>A sheet of several runs, one directly after the other, even in the middle of a row.</summary>
    public static Bitmap Paint(int size, int columns, params (int Count, Action<Frame> Paint)[] runs) => Paint(size, runs.Sum(run => run.Count), columns, frame =>
    {
        var first = 0;
        foreach (var (count, paint) in runs)
        {
            if (frame.Index < first + count)
            {
                paint(new Frame(frame.Picture, frame.Index - first, count));
                return;
            }
            first += count;
        }
    });
}

/// <summary>One frame of an effect that plays once, or of a loop.</summary>
internal readonly record struct Frame(Bitmap Picture, int Index, int Count)
{
    /// <summary>0 in the first frame, 1 in the last.</summary>
    public float Progress => Count > 1 ? Index / (Count - 1f) : 0;

    /// <summary>The share of a loop's round, never 1: the last frame is followed by the first.</summary>
    public float Turn => Index / (float)Count;

    /// <summary>The progress of a part of the effect, held at 0 before and at 1 after it.</summary>
    public float Part(float from, float to) => Math.Clamp((Progress - from) / (to - from), 0, 1);

    /// <summary>The gaps in a ring that has run its way at some part of the effect: what is left of it then is eaten away before the end.</summary>
    public float Broken(float gaps, float from) => gaps + Part(from, 1);
}
