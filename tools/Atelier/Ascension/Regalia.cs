/*
 * Models the large crowns and the cushion, and bakes them into pictures. Crown builds a model from
 * a metal, a number of points and a height; Rest lays it on a fresh Cushion, and Bake sets size
 * and scale for both. Paint walks through Ranks and uses every crown twice, alone and on its
 * cushion. Crown's foot and the cushion's top both belong at the origin, so the two join without
 * being moved.
 */
using System.Numerics;
using Atelier.Cards;
using Atelier.Modelling;
using Atelier.Painting;
using Atelier.Pieces;
using Engine;
using static Atelier.Modelling.Solids;

namespace Atelier.Ascension;

/// <summary>What everybody plays for: the crowns of the six ranks, as large as a head, and the cushion that waits for one.</summary>
internal static class Regalia
{
    /// <summary>
    /// Radius of the crown's band; the rim, gems, cap and arches are measured from it.
    /// </summary>
    private const float Band = 13;

    /// <summary>Seen from the front, with the foot of its band at the origin.</summary>
    /// <param name="points">Odd, so that one stands in the middle.</param>
    /// <param name="arched">Closed by arches over a velvet cap, with a cross on top.</param>
    public static Model Crown(Ramp metal, int points, float height, Ramp gem, Ramp pearl, bool arched = false)
    {
        var (gold, stone, velvet) = (Materials.Polished(metal), Materials.Jewel(gem), Materials.Cloth(Palette.Wine));
        var model = new Model();
        var rim = new Shape(Band - 2, 0).Line(Band, 0).Line(Band + 0.4f, 6).Curve(Band + 1, 9, Band + 3, 8 + height).Line(Band + 1.4f, 8 + height).Curve(Band - 1, 9, Band - 2, 6).Lathe();
        // Spreads the points from -14 to 14: five stand 7 apart, seven about 4.67. At least three
        // are needed, as one would divide by zero.
        var step = 2 * (Band + 1) / (points - 1);
        model.Add(gold, point =>
        {
            // The distance to the nearest whole number is 0 at a tooth's middle and 0.5 between
            // two. With height 6 the edge thus runs from 12.5 down to 6.8. Teeth at the back are 2
            // lower, and Math.Max never lets the edge sink below 6, the top of the band.
            var tooth = point.X / step;
            var top = 6.5f + height * (1 - 1.9f * MathF.Abs(tooth - MathF.Round(tooth))) - (point.Z < 0 ? 2 : 0);
            return Math.Max(rim(point), (point.Y - Math.Max(top, 6)) * 0.42f);
        });
        model.Add(gold, Ring(Axis.Y, 0, 0.6f, 0, Band, 1.2f), Ring(Axis.Y, 0, 6, 0, Band + 0.4f, 1.1f));
        for (var i = 0; i < points; i++)
        {
            // Whole division puts the middle point at x = 0 only for an odd count, and these
            // places must match the teeth cut above.
            var x = (i - points / 2) * step;
            var z = MathF.Sqrt(Math.Max(0, (Band + 2.4f) * (Band + 2.4f) - x * x));
            model.Add(Materials.Jewel(pearl), Sphere(x * 1.06f, 7.6f + height, z, 1.8f));
            // The outermost points get no stone: at x = 14 the root would be taken of 169 -
            // 172.48, which is negative. Large and small stones alternate so that the middle one
            // is large.
            if (i > 0 && i < points - 1) model.Add(stone, Ellipsoid(x * 0.94f, 3.3f, MathF.Sqrt(Band * Band - x * x * 0.88f) + 0.3f, i % 2 == points / 2 % 2 ? 2 : 1.3f, 1.9f, 1));
        }
        if (!arched) return model;

        // The overlap with 1 - y keeps only what lies above y = 1. The cap grows with height,
        // while arches, orb and cross stand at fixed heights.
        model.Add(velvet, Common(Ellipsoid(0, 6, 0, Band - 2, 10 + height * 0.6f, Band - 2), point => 1 - point.Y));
        foreach (var angle in (float[])[0, 90]) model.Add(gold, Turn(Common(Ring(Axis.Z, 0, 5, 0, Band - 0.5f, 1.5f), point => 5 - point.Y), Axis.Y, angle));
        model.Add(gold, Sphere(0, 20, 0, 2.6f), Box(0, 25, 0, 1.1f, 3.6f, 1.1f, 0.5f), Box(0, 25.4f, 0, 3, 1.1f, 1.1f, 0.5f));
        return model;
    }

    /// <summary>Of velvet with tassels; its top is at the origin. An empty one still shows what lay on it.</summary>
    public static Model Cushion(bool dented)
    {
        var (velvet, gold) = (Materials.Cloth(Palette.Wine) with { Gloss = 0.25f }, Materials.Gold);
        var pillow = Melt(3, Box(0, -6, 0, 24, 4.5f, 17, 4), Ellipsoid(0, -5, 0, 20, 6.5f, 14));
        if (dented) pillow = Cut(pillow, Ellipsoid(0, 2.5f, 0, 13, 4.2f, 9));
        var model = new Model().Add(velvet, pillow);
        // A gold cord round the seam: points within 0.9 of the pillow's surface and also within
        // 0.9 of y = -6.
        model.Add(gold, Common(point => MathF.Abs(point.Y + 6) - 0.9f, point => MathF.Abs(pillow(point)) - 0.9f));
        foreach (var (x, z) in ((float, float)[])[(-24, 16), (24, 16)])
        {
            model.Add(gold, Sphere(x, -6.5f, z, 2.3f), Rod(new Vector3(x, -9, z), new Vector3(x * 1.04f, -14, z), 1.3f, 2.4f));
        }
        return model;
    }

    /// <summary>
    /// Built anew at each read, and not the Sovereign of Ranks: this one is brass with five points,
    /// that one has seven in the last of Metals.
    /// </summary>
    public static Model Sovereign => Crown(Palette.Brass, 5, 6, Palette.Garnet, Palette.Sapphire, arched: true);

    /// <summary>A crown on its cushion, or the cushion alone.</summary>
    public static Bitmap Rest(Model? crown, float scale)
    {
        // Without a crown the cushion is dented and the picture is lower, 31 units against 52.
        var model = Cushion(dented: crown == null);
        if (crown != null) model.Add(crown);
        return Bake(model, scale, crown == null ? 31 : 52);
    }

    /// <summary>
    /// Sizes are cut to whole pixels: at scale 1.4 a height of 52 gives 72 and one of 31 gives 43.
    /// </summary>
    public static Bitmap Bake(Model model, float scale, int height = 52) => model.Bake(new Viewpoint
    {
        Width = (int)(60 * scale), Height = (int)(height * scale), Foot = (int)(20 * scale), Scale = scale, Rays = 5,
    });

    [Paints("ascension")]
    private static IEnumerable<Picture> Paint()
    {
        yield return ("Ascension/Queen.png", Piece.Queen.Bake(Side.White, 3.1f));
        yield return ("Ascension/Endings/Empty.png", Rest(null, EndingScale));
        foreach (var (rank, crown) in Ranks())
        {
            yield return ($"Ascension/Crowns/Great{rank}.png", Bake(crown, 1));
            yield return ($"Ascension/Endings/{rank}.png", Rest(crown, EndingScale));
        }
    }

    private const float EndingScale = 1.4f;

    /// <summary>Each has more on it than the last.</summary>
    private static IEnumerable<(string Rank, Model Crown)> Ranks() =>
    [
        ("Baron", Crown(Crowns.Metals[0], 5, 2, Palette.Garnet, Palette.Ivory)),
        ("Viscount", Crown(Crowns.Metals[1], 7, 3, Palette.Sapphire, Palette.Ivory)),
        ("Count", Crown(Crowns.Metals[2], 5, 7, Palette.Garnet, Palette.Ivory)),
        ("Marquess", Crown(Crowns.Metals[3], 7, 8, Palette.Rose, Palette.Ivory)),
        ("Duke", Crown(Crowns.Metals[4], 5, 5, Palette.Sapphire, Palette.Rose, arched: true)),
        ("Sovereign", Crown(Crowns.Metals[5], 7, 7, Palette.Garnet, Palette.Sapphire, arched: true)),
    ];
}
