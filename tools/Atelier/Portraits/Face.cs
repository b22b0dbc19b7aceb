using Atelier.Painting;
using Engine;

namespace Atelier.Portraits;

/// <summary>Where a head carries its eyes and its mouth, and in which colours.</summary>
internal sealed record Face(Legend Legend, Color32 Brow)
{
    /// <summary>The lower left corners of the eyes, and the middle of the upper lip.</summary>
    public (int X, int Y) Near { get; init; } = (43, 62);
    public (int X, int Y) Far { get; init; } = (63, 62);
    public (int X, int Y) Mouth { get; init; } = (61, 68);

    /// <summary>For eyes that do not match: pupil, iris and its light in the far one.</summary>
    public Ramp? FarIris { get; init; }

    /// <summary>The alphabet of a face: skin and ink are common, lids, eyes and lips are the person's own.</summary>
    public static Legend Colours(Ramp skin, Color32 ink, string iris, string lids, string lips)
    {
        Ramp eye = new(iris), lid = new(lids), lip = new(lips);
        return new Legend(
            ('o', ink), ('w', Color32.Hex("FFF6F0")), ('v', Color32.Hex("D3B4C0")), ('t', Color32.Hex("FFF6F0")), ('d', Color32.Hex("45102A")),
            ('I', eye[0]), ('r', eye[1]), ('R', eye[2]), ('m', lid[0]), ('l', lid[1]), ('q', lip[0]), ('p', lip[1]), ('h', lip[2]),
            ('s', skin[2]), ('x', skin[3]), ('y', skin[4]));
    }

    public void Draw(Easel easel, Expression expression)
    {
        Draw(easel, expression.Eyes.Near, expression.Brows.Near, expression.Brows.Thickness, Near, Legend);
        Draw(easel, expression.Eyes.Far, expression.Brows.Far, expression.Brows.Thickness, Far, FarIris is { } iris ? Legend.With(('I', iris[0]), ('r', iris[1]), ('R', iris[2])) : Legend);
        var lips = expression.Mouth.Split('\n')[0].Length;
        easel.Stamp(Mouth.X - lips / 2, Mouth.Y, expression.Mouth, Legend);
        expression.Prop?.Invoke(easel, Legend);
    }

    private void Draw(Easel easel, string eye, string brow, int thickness, (int X, int Y) at, Legend legend)
    {
        easel.Stamp(at.X, at.Y - eye.Split('\n').Length, eye, legend);
        var points = Easel.Knots(brow).Select(point => FormattableString.Invariant($"{point.Item1 + at.X},{point.Item2 + at.Y}"));
        easel.Line(string.Join(' ', points), Brow, thickness);
    }
}
