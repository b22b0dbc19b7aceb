/*
 * Turns a finished piece into its corrupted form through chained calls that change the model it
 * was given. Thorn adds solids, Infect sets the model's cover, Bend reshapes the solids and Eye
 * paints on the projected picture. Thorns therefore come before Bend, while Eye reads the bend
 * only when its callback runs and takes its place on the unbent piece.
 */
using System.Numerics;
using Atelier.Modelling;
using Atelier.Painting;
using Engine;

namespace Atelier.Pieces;

/// <summary>What corruption does to any piece: it grows thorns, sends flesh up from the foot, bends the body and opens an eye.</summary>
internal sealed class Corruption(Model model, Wardrobe wardrobe)
{
    private const string LargeEye = "....kkk..../..kkyyykk../.kyyqpqyyk./kyywqrqpyyk/.kyyqrqyyk./..kkyyykk../....kkk....";
    private const string SmallEye = ".kkk./kpwpk/kprpk/.kkk.";

    /// <summary>
    /// Each letter used in the two eyes needs an entry here, or Stamp throws.
    /// </summary>
    private static readonly (char, Color32)[] EyeColours =
    [
        ('k', Palette.VerdigrisInk), ('y', Color32.Hex("F2E8B8")), ('w', Color32.White),
        ('p', Palette.Rose[3]), ('q', Color32.Hex("A81E52")), ('r', Color32.Hex("14050F")),
    ];

    /// <summary>
    /// Both stay 0 until Bend is called, which leaves the eyes of unbent pieces where they are.
    /// Straighten reads them at each evaluation, so Bend should be called once per piece.
    /// </summary>
    private float _bend, _bendFrom;

    public Corruption Thorn(float x, float y, float z, float toX, float toY, float toZ, float radius = 1.7f)
    {
        model.Add(wardrobe.Flesh, Solids.Rod(new Vector3(x, y, z), new Vector3(x + toX, y + toY, z + toZ), radius, 0.25f));
        return this;
    }

    /// <summary>Flesh from the foot upwards, behind an uneven front with a pink seam.</summary>
    public Corruption Infect(int seed, float height = 6.5f)
    {
        Finish flesh = wardrobe.Flesh, seam = wardrobe.Seam;
        var turn = seed * 1.7f;
        model.Cover = (point, finish) =>
        {
            if (!ReferenceEquals(finish, wardrobe.Body) && !ReferenceEquals(finish, wardrobe.Trim)) return finish;
            // Angle 0 points along positive z. The waves below use the whole multiples 2 and 5, so
            // they meet without a jump where the angle wraps at the back.
            var angle = MathF.Atan2(point.X, point.Z);
            // The front wavers by at most 2.6 + 1.7 = 4.3 around the height, so 6.5 gives 2.2 to
            // 10.8. The seam is the band from -0.5 to 0.35 around it.
            var above = point.Y - (height + 2.6f * MathF.Sin(angle * 2 + turn) + 1.7f * MathF.Sin(angle * 5 + turn * 2));
            return above < -0.5f ? flesh : above < 0.35f ? seam : finish;
        };
        return this;
    }

    /// <summary>A true bend, whose angle grows with the height; shearing looks cheap. Call it after the last solid.</summary>
    public Corruption Bend(float strength, float from = 8)
    {
        _bend = strength * 0.0075f;
        _bendFrom = from;
        // A solid only answers for a point, so it is bent by straightening the point it is asked
        // about. The bend distorts distances, hence the cautious 0.9, which leaves the surface at
        // 0.
        model.Reshape(solid => point => point.Y <= from ? solid(point) : solid(Straighten(point)) * 0.9f);
        return this;
    }

    public Corruption Eye(float x, float y, float z, bool large = false)
    {
        model.Touch((picture, view) =>
        {
            var place = Bent(new Vector3(x, y, z));
            var (column, row) = view.Project(place.X, place.Y, place.Z);
            if (large) picture.Stamp(column - 5, row - 3, LargeEye, EyeColours);
            else picture.Stamp(column - 2, row - 1, SmallEye, EyeColours);
        });
        return this;
    }

    private Vector3 Straighten(Vector3 point)
    {
        var height = point.Y - _bendFrom;
        var (sine, cosine) = MathF.SinCos(_bend * height);
        return new Vector3(cosine * point.X - sine * height, _bendFrom + sine * point.X + cosine * height, point.Z);
    }

    /// <summary>
    /// Follows the bend forwards for a point on the straight piece. The pawn's eye at (-0.6, 23.8)
    /// is 15.8 above the start, turns by 0.1185 radians and lands near (1.27, 23.76).
    /// </summary>
    private Vector3 Bent(Vector3 point)
    {
        if (_bend == 0 || point.Y <= _bendFrom) return point;
        var height = point.Y - _bendFrom;
        var (sine, cosine) = MathF.SinCos(_bend * height);
        return new Vector3(cosine * point.X + sine * height, _bendFrom - sine * point.X + cosine * height, point.Z);
    }
}
