/*
 * Builds the pawn, rook, bishop, queen and king as models made of solids, many of them outlines
 * turned around the y axis. Each method takes a model and its dress from Start, adds solids on top
 * of the plinth and, for the corrupted side, hands both to a Corruption last, since Bend must
 * follow the last solid. A solid is a function from a point to a distance, negative inside, so
 * solids can also be combined by plain arithmetic.
 */
using Atelier.Modelling;
using Atelier.Painting;
using static Atelier.Modelling.Solids;

namespace Atelier.Pieces;

/// <summary>The turned pieces. All share a two-step plinth, a thin waist and one metal collar.</summary>
internal static class Chessmen
{
    public static Model Pawn(Side side)
    {
        var (model, dress) = Start(side, 11.5f);
        // The outline starts at x = -4, beyond the turning axis, because an edge at x = 0 would
        // give the axis a distance of 0. It starts at y = 6, below the plinth's top at 8, so that
        // no gap opens.
        model.Add(dress.Body, new Shape(-4, 6).Line(8, 7).Curve(4.4f, 9, 3.9f, 16).Line(-4, 16).Lathe());
        model.Add(dress.Trim, Cylinder(Axis.Y, 0, 16.3f, 0, 6.9f, 1.5f, 1.4f));
        model.Add(dress.Body, Sphere(0, 22.6f, 0, 6.9f));
        if (side == Side.Corrupted)
        {
            new Corruption(model, dress).Thorn(4.5f, 26, 0, 4, 5.5f, 0, 2).Thorn(1, 28.5f, -1, 0.8f, 4.5f, 0, 1.6f)
                .Infect(1).Bend(1).Eye(-0.6f, 23.8f, 7, large: true);
        }
        return model;
    }

    public static Model Rook(Side side)
    {
        var (model, dress) = Start(side, 13, 9);
        model.Add(dress.Body, new Shape(-4, 6).Line(10, 7).Curve(7.4f, 10, 7.4f, 20).Line(-4, 20).Lathe());
        model.Add(dress.Trim, Cylinder(Axis.Y, 0, 19.4f, 0, 9.2f, 1.3f, 1.2f));

        var head = new Shape(-4, 20).Line(9, 20.5f).Curve(10.8f, 21, 11.2f, 23).Line(11.4f, 31.5f).Line(-4, 31.5f).Lathe();
        // Six gaps, 56 to 62 degrees apart. None lies at 0, so a whole block of wall stands on the
        // positive z side, where the eye goes.
        var gaps = new[] { -28f, 28, 90, -90, 152, -152 }.Select(angle => Turn(Box(0, 32.2f, 11, 2.1f, 5.2f, 7), Axis.Y, angle));
        model.Add(dress.Body, Cut(head, Join([Cylinder(Axis.Y, 0, 33, 0, 8, 6.4f), .. gaps])));
        model.Add(dress.Dark, Cylinder(Axis.Y, 0, 28.6f, 0, 8.3f, 1.6f));

        var slit = side == Side.Corrupted ? Palette.Rose[1] : dress.Ink;
        model.Touch((picture, view) =>
        {
            // Painted in pixels around the projected point, not modelled. The point skips the
            // bend, which at height 15 would move it by only about 0.2.
            var (x, y) = view.Project(-1, 15, 7.2f);
            picture.Fill(x, y - 2, 2, 5, slit);
        });
        if (side == Side.Corrupted)
        {
            new Corruption(model, dress).Thorn(9, 29, 3, 5, 7, 0, 2.3f).Thorn(-8.5f, 30, 2, -3.5f, 5, 0, 1.9f).Thorn(6.5f, 13, 2, 5, 3.5f, 0)
                .Infect(2).Bend(0.6f).Eye(-1, 25, 11, large: true);
        }
        return model;
    }

    public static Model Bishop(Side side)
    {
        var (model, dress) = Start(side, 12);
        model.Add(dress.Body, new Shape(-4, 6).Line(8, 7).Curve(4, 11, 3.6f, 21).Line(-4, 21).Lathe());
        model.Add(dress.Trim, Cylinder(Axis.Y, 0, 20.2f, 0, 7, 1.5f, 1.4f));
        model.Add(dress.Body, Ring(Axis.Y, 0, 23, 0, 3.6f, 1.5f));

        var head = new Shape(-4, 23.5f).Line(4, 23.5f).Curve(8.4f, 26.5f, 7.8f, 31).Curve(6.6f, 36, 1, 41).Line(-4, 41).Lathe();
        var slit = Move(Turn(Box(0, 9, 0, 1.35f, 9, 20), Axis.Z, -34), 0.2f, 30.5f);
        model.Add(dress.Body, Cut(head, slit));
        // Adding 1.6 to the distance shrinks the head by that much, so the filling starts 1.6 deep
        // and the cut stays a groove: -1 becomes 0.6, outside, and -2 becomes -0.4, inside.
        model.Add(side == Side.Corrupted ? dress.Gem : dress.Dark, Common(slit, point => head(point) + 1.6f));
        model.Add(dress.Gem, Sphere(0, 42.4f, 0, 2.5f));
        if (side == Side.Corrupted)
        {
            new Corruption(model, dress).Thorn(-6, 33, 2, -4.5f, 4, 0, 1.8f).Thorn(3.5f, 15, 2, 5, 4, 0, 1.5f)
                .Infect(3).Bend(0.8f).Eye(-3.4f, 29.4f, 7);
        }
        return model;
    }

    public static Model Queen(Side side)
    {
        var (model, dress) = Start(side, 13);
        model.Add(dress.Body, new Shape(-4, 6).Line(9, 7).Curve(4.2f, 12, 3.9f, 25).Line(-4, 25).Lathe());
        model.Add(dress.Trim, Cylinder(Axis.Y, 0, 23.2f, 0, 7.6f, 1.5f, 1.4f));
        model.Add(dress.Body, new Shape(-4, 25).Line(4.4f, 25).Curve(4.8f, 30, 7.8f, 32.6f).Line(-4, 32.6f).Lathe());
        model.Add(dress.Trim, Cylinder(Axis.Y, 0, 33.6f, 0, 9.2f, 1.6f, 1.2f));

        // The points are cut by a zigzag across the screen, not around the crown, so that all five are evenly spaced.
        var rim = new Shape(6.6f, 33.6f).Line(8.8f, 33.6f).Curve(9.6f, 38, 12.2f, 46).Line(10.2f, 46).Curve(7.6f, 39, 6.6f, 35).Lathe();
        model.Add(dress.Trim, point =>
        {
            var teeth = point.X / 5.4f;
            // Points peak at multiples of 5.4: x = 0 gives 44.2, and x = 2.7, halfway, gives 44.2
            // - 0.5 * 14.4 = 37. The back half is 4 lower.
            var top = 44.2f - MathF.Abs(teeth - MathF.Round(teeth)) * 14.4f - (point.Z < 0 ? 4 : 0);
            // The zigzag climbs 14.4 / 5.4 = 2.67 per unit across, so the bare height difference
            // grows about 2.85 times as fast as a true distance; 0.42 brings that down to about
            // 1.2.
            return Math.Max(rim(point), (point.Y - top) * 0.42f);
        });
        foreach (var x in new[] { -10.8f, -5.4f, 0, 5.4f, 10.8f })
        {
            // The x values must keep to the 5.4 spacing of the points. The root puts each gem on
            // the front of a circle of radius 11.2: x = 5.4 gives z = 9.8.
            model.Add(dress.Gem, Sphere(x * 1.03f, 45, MathF.Sqrt(Math.Max(0, 11.2f * 11.2f - x * x)), 1.7f));
        }
        model.Add(dress.Dark, Ellipsoid(0, 35, 0, 7.4f, 4.5f, 7.4f));
        if (side == Side.Corrupted)
        {
            new Corruption(model, dress).Thorn(3.8f, 18, 2, 5.5f, 4.5f, 0, 1.8f).Thorn(-3.6f, 14, 2, -5, 4, 0, 1.6f).Infect(4).Bend(0.55f);
        }
        return model;
    }

    public static Model King(Side side)
    {
        var (model, dress) = Start(side, 13.5f);
        model.Add(dress.Body, new Shape(-4, 6).Line(9.5f, 7).Curve(5.4f, 12, 5.2f, 26).Line(-4, 26).Lathe());
        model.Add(dress.Trim, Cylinder(Axis.Y, 0, 24.4f, 0, 8.4f, 1.6f, 1.5f));
        model.Add(dress.Body, new Shape(-4, 26).Line(5.4f, 26).Curve(6, 31, 9, 34.8f).Line(-4, 34.8f).Lathe());
        model.Add(dress.Trim, Cylinder(Axis.Y, 0, 36, 0, 10.4f, 1.8f, 1.3f));
        model.Add(dress.Cloth, Ellipsoid(0, 37, 0, 8.8f, 4.8f, 8.8f));
        model.Add(dress.Trim, Sphere(0, 42, 0, 2.3f));

        var arm = new Shape(-1.1f, 0).Line(1.1f, 0).Line(2.5f, 5.6f).Line(-2.5f, 5.6f).Thicken(1.7f, 0.7f);
        // Turn first, then move: the turns go around the origin, so arms already moved up would
        // circle the foot of the piece. The lowest arm ends at 43, inside the ball, which reaches
        // 44.3.
        model.Add(dress.Trim, Move(Join(arm, Turn(arm, Axis.Z, 90), Turn(arm, Axis.Z, 180), Turn(arm, Axis.Z, 270)), 0, 48.6f));
        model.Add(dress.Gem, Sphere(0, 48.6f, 1.6f, 1.35f));
        if (side == Side.Corrupted)
        {
            new Corruption(model, dress).Thorn(4.6f, 19, 2, 6, 4.5f, 0, 1.9f).Thorn(-4.4f, 14, 2, -5, 4, 0, 1.6f)
                .Thorn(-10, 37, 2, -3.5f, 6, 0, 2).Thorn(9.5f, 37, 2, 4, 4, 0, 1.6f).Infect(5).Bend(0.5f);
        }
        return model;
    }

    /// <summary>
    /// Give Corruption this same dress, because Infect recognises the body and trim finishes by
    /// reference.
    /// </summary>
    public static (Model Model, Wardrobe Dress) Start(Side side, float radius, float waist = 5, float height = 8)
    {
        var dress = Wardrobe.Of(side);
        return (new Model().Add(dress.Body, Plinth(radius, waist, height)), dress);
    }

    /// <summary>
    /// Both steps are measured back from the radius, so they keep their form at any size. A height
    /// under 7.8, like the pony's 5.5, leads the outline down again inside the second step, which
    /// then stands as a rim around a lower floor.
    /// </summary>
    private static Solid Plinth(float radius, float waist, float height) =>
        new Shape(-4, 0).Line(radius - 1, 0).Curve(radius, 0, radius, 1.2f, 4).Line(radius, 3).Curve(radius, 4.4f, radius - 1.8f, 4.6f, 4)
            .Line(radius - 2.8f, 4.8f).Curve(radius - 1.4f, 6.6f, radius - 3.6f, 7.8f, 6).Line(waist, height).Line(-4, height).Lathe();
}
