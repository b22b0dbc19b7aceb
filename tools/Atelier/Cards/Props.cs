using System.Numerics;
using Atelier.Modelling;
using Atelier.Painting;
using static Atelier.Modelling.Solids;

namespace Atelier.Cards;

/// <summary>Solids that several pictures share.</summary>
internal static class Props
{
    /// <summary>Leans a solid within the picture; positive is to the left.</summary>
    public static Solid Tilt(Solid solid, float degrees, float x = 0, float y = 0) => Turn(solid, Axis.Z, degrees, new Vector3(x, y, 0));

    /// <summary>Lays a turned body on its side, its top to the right.</summary>
    public static Solid Lying(Solid solid) => point => solid(new Vector3(point.Y, point.X, point.Z));

    /// <summary>Turns the top of a turned body to the viewer.</summary>
    public static Solid Facing(Solid solid) => point => solid(new Vector3(point.X, point.Z, -point.Y));

    /// <summary>A profile (radius, height) cut with flat sides instead of turned: gems, lanterns, pencils.</summary>
    public static Solid Faceted(Shape profile, int sides, float turn = 0)
    {
        var turned = profile.Lathe();
        var sidesOut = Enumerable.Range(0, sides).Select(side => MathF.SinCos(side * MathF.Tau / sides + turn)).ToArray();
        return point =>
        {
            var radius = 0f;
            foreach (var (sine, cosine) in sidesOut) radius = Math.Max(radius, point.X * sine + point.Z * cosine);
            return turned(new Vector3(radius, point.Y, 0)) * 0.9f;
        };
    }

    /// <summary>The mana gem, standing on its point.</summary>
    public static Solid Gem(float radius, float height) =>
        Faceted(new Shape(-4, 0).Line(0.4f, 0).Line(radius, height * 0.68f).Line(radius * 0.62f, height).Line(-4, height), 6, 0.3f);

    /// <summary>An open crown; its points are cut by a zigzag across the picture, so that they are evenly spaced.</summary>
    public static Solid Coronet(float foot, float radius, float height, float spacing, float depth)
    {
        var shell = new Shape(radius - 1.6f, foot).Line(radius, foot).Line(radius * 1.28f, foot + height).Line(radius * 1.28f - 1.6f, foot + height).Lathe();
        return Common(shell, point =>
        {
            var teeth = point.X / spacing;
            return (point.Y - foot - height + MathF.Abs(teeth - MathF.Round(teeth)) * 2 * depth) * 0.45f;
        });
    }

    /// <summary>A playing card seen from its back.</summary>
    public static Model Card(float halfWidth, float halfHeight, Func<Solid, Solid> place)
    {
        var back = Materials.Cloth(Palette.Wine);
        return new Model()
            .Add(Materials.Gold, place(Box(0, 0, 0, halfWidth, halfHeight, 1, 0.6f)), place(Cylinder(Axis.Z, 0, 0, 1.2f, 3.3f, 0.8f, 0.3f)))
            .Add(back, place(Box(0, 0, 0.6f, halfWidth - 1.4f, halfHeight - 1.4f, 1, 0.3f)), place(Cylinder(Axis.Z, 0, 0, 1.6f, 1.7f, 0.8f, 0.3f)));
    }

    /// <summary>A ring of things, evenly spread about the upright axis; the angle 0 faces the viewer.</summary>
    public static Solid[] Around(int count, Func<float, float, Solid> place, float turn = 0) =>
        [.. Enumerable.Range(0, count).Select(i => MathF.SinCos(i * MathF.Tau / count + turn)).Select(angle => place(angle.Sin, angle.Cos))];
}
