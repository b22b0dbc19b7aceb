/*
 * Builds the two horses, both looking towards negative x, on the plinth from Chessmen.Start.
 * Knight thickens a drawn profile and melts rounder masses into it, while Pony is put together
 * from ellipsoids and rods. Both reuse one of their own solids as a distance to lay a strap or a
 * cloth on it, then call Face, and let Corruption come last.
 */
using System.Numerics;
using Atelier.Modelling;
using Atelier.Painting;
using static Atelier.Modelling.Solids;

namespace Atelier.Pieces;

/// <summary>The knight's bust and the pony, a whole toy horse.</summary>
internal static class Horses
{
    public static Model Knight(Side side)
    {
        var (model, dress) = Chessmen.Start(side, 12.5f, 9);
        model.Add(dress.Trim, Cylinder(Axis.Y, 0, 8.8f, 0, 9.4f, 1.4f, 1.3f));

        // The last point joins the first by itself. The base is at y = 8, level with the plinth's
        // top, and the metal ring at 8.8 goes around the joint.
        var profile = Shape.Smooth(
            (-7.5f, 8), (-8.8f, 13), (-6.2f, 17.5f), (-4.6f, 20.5f), (-7, 20.6f), (-11.5f, 18.2f), (-14.6f, 19.2f), (-15, 22.4f), (-12.2f, 26.5f),
            (-8.2f, 31.5f), (-5.6f, 35.5f), (-1, 37.5f), (4, 36), (8.6f, 31), (10.6f, 24), (10.2f, 15), (8.6f, 8));
        var head = profile.Thicken(5.6f, 5.4f);
        model.Add(dress.Body, Melt(1.8f, head, Ellipsoid(2.6f, 21, 1.8f, 6.6f, 13, 5.6f), Ellipsoid(-2.8f, 25, 3.2f, 5, 5.4f, 3.6f), Ellipsoid(-2, 12.5f, 1, 7, 6, 7)));
        model.Add(dress.Body, Rod(new Vector3(-3.4f, 35.5f, 2.4f), new Vector3(-4.6f, 41.5f, 2.6f), 2, 0.5f));
        // The ear on the far side, at negative z, is dark so that it stays apart from the near
        // one.
        model.Add(dress.Dark, Rod(new Vector3(-0.2f, 36, -1.5f), new Vector3(-0.6f, 41, -1.5f), 1.8f, 0.5f));

        (float X, float Y, float ToX, float ToY)[] locks =
            [(-1, 38.6f, 4.6f, 39.2f), (2.8f, 36.8f, 9.4f, 35.6f), (6.2f, 33.4f, 12.6f, 30.4f), (8.4f, 28.8f, 14, 24.4f), (9.4f, 23.4f, 14, 18.2f), (9.2f, 17.8f, 12.6f, 12.6f)];
        foreach (var (x, y, toX, toY) in locks) model.Add(dress.Trim, Rod(new Vector3(x, y, 0), new Vector3(toX, toY, 0), 3.3f, 0.9f));

        // The last argument is the box's own centre, so it tilts in place; the turns without it go
        // around the origin.
        var strap = Turn(Box(-9.6f, 22.5f, 0, 0.9f, 9, 12), Axis.Z, -35, new Vector3(-9.6f, 22.5f, 0));
        // Taking the absolute distance keeps a skin of 0.9 on both sides of the head's surface,
        // and the box cuts a band from it: a distance of 0.5 gives -0.4, inside, and -2 gives 1.1,
        // outside.
        model.Add(dress.Trim, Common(point => MathF.Abs(head(point)) - 0.9f, strap));
        Face(model, dress, side, new Vector3(-6.6f, 29, 5.2f), new Vector3(-13.4f, 21.2f, 4));
        if (side == Side.Corrupted)
        {
            new Corruption(model, dress).Thorn(-8, 31, 2, -4.5f, 6, 0, 1.9f).Thorn(10, 24, 2, 6, 4, 0).Infect(6).Eye(-5.8f, 28.5f, 5.5f);
        }
        return model;
    }

    public static Model Pony(Side side)
    {
        // The low plinth height of 5.5 puts the floor under the legs, whose rods end at y = 6 and
        // reach into it with their round ends.
        var (model, dress) = Chessmen.Start(side, 12.5f, 9, 5.5f);
        var body = Ellipsoid(2.5f, 17, 0, 9.4f, 6.2f, 6);
        var neck = Rod(new Vector3(-4, 18, 0), new Vector3(-7.2f, 25.5f, 0), 4.6f, 4);
        var head = Melt(2.5f, Ellipsoid(-8.2f, 27.6f, 0, 5, 4.6f, 4.4f), Ellipsoid(-12.2f, 25.2f, 0, 3.6f, 3, 3.2f));
        model.Add(dress.Body, Melt(2.2f, body, neck, head));
        // Two near legs, two slightly thinner far legs at negative z, and an ear.
        model.Add(dress.Body,
            Rod(new Vector3(-4.4f, 14, 3.2f), new Vector3(-5, 6, 3.4f), 2.5f, 2.1f), Rod(new Vector3(8.6f, 14, 3.2f), new Vector3(8.8f, 6, 3.4f), 2.6f, 2.1f),
            Rod(new Vector3(-1.4f, 14, -3), new Vector3(-1.4f, 6, -3.4f), 2.2f, 2), Rod(new Vector3(5.4f, 14, -3), new Vector3(5.2f, 6, -3.4f), 2.2f, 2),
            Rod(new Vector3(-6.4f, 31, 2), new Vector3(-6.2f, 35, 2.2f), 1.7f, 0.6f));
        model.Add(dress.Trim,
            Rod(new Vector3(-7.5f, 33.2f, 0.5f), new Vector3(-11, 31, 2.5f), 2.2f, 0.9f), Rod(new Vector3(-3.6f, 31, 0), new Vector3(0.6f, 27.2f, 0), 3, 1),
            Rod(new Vector3(-1.8f, 27, 0), new Vector3(2.4f, 22.6f, 0), 2.8f, 0.9f),
            Melt(1.5f, Rod(new Vector3(11, 19.5f, 0), new Vector3(15, 17, 0), 2.1f, 2.4f), Rod(new Vector3(15, 17, 0), new Vector3(15.2f, 10, 0), 2.3f, 0.7f)));
        // Subtracting 1.1 swells the body by that much, and the box keeps only a patch of it, so
        // the cloth follows the back at an even thickness.
        model.Add(dress.Cloth, Common(point => body(point) - 1.1f, Box(2.6f, 20, 0, 3.9f, 5.4f, 12, 1)));
        Face(model, dress, side, new Vector3(-9.6f, 28.4f, 4.4f), new Vector3(-14.2f, 25.4f, 2.6f));
        if (side == Side.Corrupted)
        {
            new Corruption(model, dress).Thorn(-8.5f, 31.5f, 0, -2.5f, 7, 0, 1.6f).Thorn(5, 22, 2, 2.5f, 5.5f, 0).Infect(7).Eye(-8.6f, 28, 4.6f);
        }
        return model;
    }

    /// <summary>
    /// Paints the eye and the nostril in whole pixels at projected points. The eye's point is the
    /// top left of its 2 by 2 stamp, not the middle. These points do not go through Corruption's
    /// bend, which suits the horses because neither calls Bend; a bent horse would leave its face
    /// behind.
    /// </summary>
    private static void Face(Model model, Wardrobe dress, Side side, Vector3 eye, Vector3 nostril) => model.Touch((picture, view) =>
    {
        var (x, y) = view.Project(eye.X, eye.Y, eye.Z);
        picture.Stamp(x, y, side == Side.White ? "kk/ke" : "ee/ke", ('k', dress.Ink), ('e', side == Side.White ? dress.EyeLight : dress.Eye));
        (x, y) = view.Project(nostril.X, nostril.Y, nostril.Z);
        picture.Put(x, y, dress.Ink);
    });
}
