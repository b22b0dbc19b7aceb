/*
 * Builds solids as functions that can be nested: the basic shapes measure a point directly, while
 * the joining, cutting and moving methods wrap other solids and pass the point on. Nothing is
 * computed until the outermost solid is called, and each call then runs through the whole tree.
 * The sign must stay right everywhere, and the size should not overstate the distance much,
 * because ray marching steps by it.
 */
using System.Numerics;

namespace Atelier.Modelling;

/// <summary>A signed distance: how far a point is from a solid's skin, negative inside. Units are art pixels, y up, z towards the viewer.</summary>
public delegate float Solid(Vector3 point);

public enum Axis
{
    X,
    Y,
    Z,
}

/// <summary>The solids that models are made of, and ways to join, cut and move them.</summary>
public static class Solids
{
    public static Solid Sphere(float x, float y, float z, float radius)
    {
        var centre = new Vector3(x, y, z);
        return point => (point - centre).Length() - radius;
    }

    /// <summary>
    /// An estimate, exact along the axes but not between them. With radii 2, 1, 1, a point 4 out on
    /// x has outer 2 and slope 1, which gives 2. Near the centre the formula would divide zero by
    /// zero, so the smallest radius stands in. Radii must not be zero.
    /// </summary>
    public static Solid Ellipsoid(float x, float y, float z, float radiusX, float radiusY, float radiusZ)
    {
        Vector3 centre = new(x, y, z), radii = new(radiusX, radiusY, radiusZ), squares = radii * radii;
        var inner = -Math.Min(radiusX, Math.Min(radiusY, radiusZ));
        return point =>
        {
            var from = point - centre;
            float outer = (from / radii).Length(), slope = (from / squares).Length();
            return slope < 1e-6f ? inner : outer * (outer - 1) / slope;
        };
    }

    /// <summary>A box around its centre, given by half its sides.</summary>
    public static Solid Box(float x, float y, float z, float halfX, float halfY, float halfZ, float rounding = 0)
    {
        // Shrinks the core by the rounding that is later subtracted, so the outer size stays the
        // same: half 4 with rounding 1 still puts the skin at 4. The rounding should not exceed
        // the smallest half.
        Vector3 centre = new(x, y, z), half = new(halfX - rounding, halfY - rounding, halfZ - rounding);
        return point =>
        {
            var beyond = Vector3.Abs(point - centre) - half;
            return Vector3.Max(beyond, Vector3.Zero).Length() + Math.Min(Math.Max(beyond.X, Math.Max(beyond.Y, beyond.Z)), 0) - rounding;
        };
    }

    /// <summary>A rod with round ends; a second radius tapers it.</summary>
    public static Solid Rod(Vector3 from, Vector3 to, float radius, float? radiusAtEnd = null)
    {
        var along = to - from;
        // This is the squared length, which turns the dot product below into a share from 0 to 1.
        // The two ends must differ, or it divides by zero.
        var length = along.LengthSquared();
        var growth = (radiusAtEnd ?? radius) - radius;
        return point =>
        {
            var away = point - from;
            var share = Math.Clamp(Vector3.Dot(away, along) / length, 0, 1);
            return (away - along * share).Length() - (radius + growth * share);
        };
    }

    /// <summary>
    /// The half length counts from the centre to each cap. Both measures are drawn in by the
    /// rounding, which is given back at the end.
    /// </summary>
    public static Solid Cylinder(Axis axis, float x, float y, float z, float radius, float halfLength, float rounding = 0)
    {
        var centre = new Vector3(x, y, z);
        return point =>
        {
            var (across, along) = Around(axis, point - centre);
            float a = across - radius + rounding, b = MathF.Abs(along) - halfLength + rounding;
            return Corner(a, b) - rounding;
        };
    }

    /// <summary>
    /// The radius runs to the middle of the tube and the thickness is the tube's own radius, so the
    /// ring reaches out to their sum.
    /// </summary>
    public static Solid Ring(Axis axis, float x, float y, float z, float radius, float thickness)
    {
        var centre = new Vector3(x, y, z);
        return point =>
        {
            var (across, along) = Around(axis, point - centre);
            return MathF.Sqrt((across - radius) * (across - radius) + along * along) - thickness;
        };
    }

    /// <summary>
    /// The nearest skin wins; without any solids the result is float.MaxValue, which is empty
    /// space.
    /// </summary>
    public static Solid Join(params Solid[] solids) => point =>
    {
        var nearest = float.MaxValue;
        foreach (var solid in solids) nearest = Math.Min(nearest, solid(point));
        return nearest;
    };

    /// <summary>Joins solids as if they were of clay; the softness is the width of the seam.</summary>
    public static Solid Melt(float softness, params Solid[] solids) => point =>
    {
        // Needs at least one solid. Solids are melted in from left to right, and with three or
        // more the order can slightly change the seam.
        var distance = solids[0](point);
        for (var i = 1; i < solids.Length; i++) distance = SoftMinimum(distance, solids[i](point), softness);
        return distance;
    };

    /// <summary>
    /// Negating the hole swaps its inside and outside, so what remains is inside the solid and
    /// outside the hole.
    /// </summary>
    public static Solid Cut(Solid solid, Solid hole) => point => Math.Max(solid(point), -hole(point));

    /// <summary>What two solids have in common.</summary>
    public static Solid Common(Solid one, Solid other) => point => Math.Max(one(point), other(point));

    public static Solid Move(Solid solid, float x, float y, float z = 0)
    {
        var way = new Vector3(x, y, z);
        return point => solid(point - way);
    }

    /// <summary>
    /// Turns the point backwards rather than the solid forwards. Positive degrees about Z carry x
    /// towards y.
    /// </summary>
    public static Solid Turn(Solid solid, Axis axis, float degrees, Vector3 pivot = default)
    {
        var direction = axis switch { Axis.X => Vector3.UnitX, Axis.Y => Vector3.UnitY, _ => Vector3.UnitZ };
        var back = Quaternion.CreateFromAxisAngle(direction, -degrees * MathF.PI / 180);
        return point => solid(Vector3.Transform(point - pivot, back) + pivot);
    }

    /// <summary>
    /// Scales about the origin. The result is multiplied back so that it remains a distance: a unit
    /// sphere with factor 3, seen from 6 away, gives (2 - 1) * 3 = 3. The factor must be positive.
    /// </summary>
    public static Solid Scale(Solid solid, float factor) => point => solid(point / factor) * factor;

    /// <summary>
    /// Equals the plain minimum once the two differ by the softness or more, and dips deepest where
    /// they are equal: 1 and 1 with softness 2 give 0.5. The softness must be above zero.
    /// </summary>
    private static float SoftMinimum(float a, float b, float softness)
    {
        var overlap = Math.Max(softness - MathF.Abs(a - b), 0) / softness;
        return Math.Min(a, b) - overlap * overlap * softness * 0.25f;
    }

    private static (float Across, float Along) Around(Axis axis, Vector3 point) => axis switch
    {
        Axis.X => (MathF.Sqrt(point.Y * point.Y + point.Z * point.Z), point.X),
        Axis.Y => (MathF.Sqrt(point.X * point.X + point.Z * point.Z), point.Y),
        _ => (MathF.Sqrt(point.X * point.X + point.Y * point.Y), point.Z),
    };

    /// <summary>
    /// Joins two signed excesses as at a right-angled edge: 3 and 4 give 5, 2 and -1 give 2, and -1
    /// and -2 give -1, the nearer face from inside.
    /// </summary>
    internal static float Corner(float a, float b) =>
        Math.Min(Math.Max(a, b), 0) + MathF.Sqrt(Math.Max(a, 0) * Math.Max(a, 0) + Math.Max(b, 0) * Math.Max(b, 0));
}
