/*
 * Builds two special pawns as models made of solids, each added with a finish from the side's
 * dress. Samurai continues the model and dress that Chessmen.Start returns, while RoadRoller fills
 * an empty model and then turns it as a whole about Y. Solids are functions of a point that fall
 * below zero inside, so plain lambdas can serve as cutting planes. For the corrupted side, thorns
 * and an eye are added near the end, and the eye comes last.
 */
using System.Numerics;
using Atelier.Modelling;
using Atelier.Painting;
using static Atelier.Modelling.Solids;

namespace Atelier.Pieces;

/// <summary>Pawns with a profession: the samurai and the driver of the road roller.</summary>
internal static class Specials
{
    public static Model Samurai(Side side)
    {
        var (model, dress) = Chessmen.Start(side, 11.5f);

        // Armour of laced rows: a stepped skirt, and shoulder plates that hang outwards.
        model.Add(dress.Cloth, new Shape(-4, 7).Line(9.2f, 7).Line(8.2f, 10.4f).Line(7.6f, 10.4f).Line(8.2f, 11).Line(7.2f, 14).Line(6.4f, 14)
            .Line(7, 14.6f).Line(5.6f, 18).Line(-4, 18).Lathe());
        foreach (var hand in new[] { -1, 1 })
        {
            // The factor hand mirrors position and angle together, so both plates swing their
            // lower edges outwards.
            model.Add(dress.Cloth, Turn(Box(8.2f * hand, 16.2f, 1, 3.2f, 3.6f, 3.8f, 1), Axis.Z, 18 * hand, new Vector3(8 * hand, 16, 0)));
            model.Add(dress.Trim, Melt(0.8f,
                Rod(new Vector3(0, 28.5f, 7), new Vector3(4.6f * hand, 32, 7), 1.4f, 1.2f),
                Rod(new Vector3(4.6f * hand, 32, 7), new Vector3(6.6f * hand, 38.5f, 6.4f), 1.2f, 0.4f)));
        }
        model.Add(dress.Body with { Bias = side == Side.White ? 0.34f : 0 }, Sphere(0, 23.4f, 0, 6.2f));

        var lacing = dress.Cloth with { Bias = -0.22f };
        // Cover swaps the finish in bands 1 high, repeated every 3.4: on the armour they lie at
        // 8.8 to 9.8, 12.2 to 13.2 and 15.6 to 16.6. The test is by reference, so only parts added
        // with this very Cloth object are laced; a copy made by "with" would stay plain.
        model.Cover = (point, finish) => ReferenceEquals(finish, dress.Cloth) && (point.Y + 1.4f) % 3.4f < 1 ? lacing : finish;

        var neckGuard = new Shape(5, 26).Line(7.6f, 26).Line(11.6f, 21.2f).Line(10.2f, 20.8f).Line(6, 24.2f).Lathe();
        // The helmet is the part of a sphere above 25.2, which leaves the face bare. The guard
        // keeps only what lies behind Z 4.5, so it is open in front, where the eyes are.
        model.Add(dress.Steel, Common(Sphere(0, 24.6f, 0, 7.4f), point => 25.2f - point.Y), Common(neckGuard, point => point.Z - 4.5f));
        model.Add(dress.Trim, Cylinder(Axis.Y, 0, 25.6f, 0.8f, 8, 0.9f, 0.8f));
        model.Add(dress.Gem, Sphere(0, 28.6f, 8, 1.7f));

        var hilt = new Vector3(10.4f, 11.6f, 7);
        model.Add(dress.Steel, Rod(new Vector3(10.6f, 12, 7), new Vector3(17, 31, 4), 0.95f, 0.8f));
        // The blade leans 6.4 across in 19 up, about 18.6 degrees; turning the guard by -18 round
        // the hilt sets it square to the blade.
        model.Add(dress.Trim, Turn(Cylinder(Axis.Y, hilt.X, hilt.Y, hilt.Z, 2.3f, 0.6f, 0.3f), Axis.Z, -18, hilt));
        model.Add(dress.Dark, Rod(new Vector3(10.2f, 11, 7), new Vector3(8.8f, 6.6f, 7.4f), 1.1f));

        model.Touch((picture, view) =>
        {
            // The eyes are stamped as pixels at a projected point, so they follow the view's
            // position but not its scale.
            var (x, y) = view.Project(-2.6f, 23.4f, 6.2f);
            picture.Stamp(x - 1, y, "kk...kk/ke...ek", ('k', dress.Ink), ('e', dress.Eye));
        });
        if (side == Side.Corrupted) new Corruption(model, dress).Thorn(-9, 18.5f, 1, -4, 5, 0).Infect(8).Eye(0, 23.2f, 6.4f);
        return model;
    }

    public static Model RoadRoller(Side side) => RoadRoller(side, 0);

    /// <param name="turn">How far drum and wheels have turned, in degrees. Every 60 they look the same again.</param>
    public static Model RoadRoller(Side side, float turn)
    {
        var dress = Wardrobe.Of(side);
        var model = new Model();

        // A smooth drum in front, held by a yoke, and two solid wheels; spokes would make it a train.
        model.Add(dress.Steel, Cylinder(Axis.Z, -14, 9.4f, 0, 9.4f, 10, 1));
        model.Add(dress.Dark, Cylinder(Axis.Z, -14, 9.4f, 10, 6.6f, 0.35f), Cylinder(Axis.Z, -14, 9.4f, -10, 6.6f, 0.35f));
        model.Add(dress.Trim, Cylinder(Axis.Z, -14, 9.4f, 0, 2.4f, 11.6f, 0.6f), Box(-9.5f, 11.5f, 11.3f, 6.4f, 1.4f, 0.9f, 0.3f),
            Box(-9.5f, 11.5f, -11.3f, 6.4f, 1.4f, 0.9f, 0.3f), Box(-3.6f, 12.5f, 0, 1.3f, 2.6f, 11.8f, 0.3f));
        // Each centre is as high as its radius, 8.6 here and 9.4 for the drum, so all of them rest
        // on height 0.
        model.Add(dress.Steel, Cylinder(Axis.Z, 10.5f, 8.6f, 8.6f, 8.6f, 2.6f, 0.8f), Cylinder(Axis.Z, 10.5f, 8.6f, -8.6f, 8.6f, 2.6f, 0.8f));
        model.Add(dress.Dark, Cylinder(Axis.Z, 10.5f, 8.6f, 11, 5.9f, 0.4f));
        model.Add(dress.Trim, Cylinder(Axis.Z, 10.5f, 8.6f, 11.6f, 2.5f, 0.7f, 0.4f));

        // Seams across the drum and bolts around the hubs; without them nobody would see it turn.
        var seam = dress.Steel with { Bias = dress.Steel.Bias - 0.5f };
        for (var i = 0; i < 6; i++)
        {
            // Six marks stand 60 degrees apart, so at turn 60 each takes the place of the next,
            // and Rolling needs only the angles 0 to 50.
            var (sine, cosine) = MathF.SinCos((turn + 60 * i) * MathF.PI / 180);
            // The rod reaches 8.25 + 1.3 = 9.55 from the axle, just 0.15 proud of the drum.
            model.Add(seam, Rod(new Vector3(-14 + 8.25f * cosine, 9.4f + 8.25f * sine, -9), new Vector3(-14 + 8.25f * cosine, 9.4f + 8.25f * sine, 9), 1.3f));
            model.Add(dress.Steel, Sphere(-14 + 5 * cosine, 9.4f + 5 * sine, 10.2f, 0.9f), Sphere(10.5f + 4.3f * cosine, 8.6f + 4.3f * sine, 11.3f, 0.8f));
        }

        // Boiler, chimney and cab.
        model.Add(dress.Cloth, Cylinder(Axis.X, -3, 19, 0, 6.4f, 8.8f, 1.4f), Box(10, 17, 0, 7.4f, 6.2f, 6.8f, 1));
        model.Add(dress.Trim, Cylinder(Axis.X, -9.4f, 19, 0, 6.9f, 0.9f), Cylinder(Axis.X, -1.4f, 19, 0, 6.9f, 0.8f), Box(10, 23, 0, 8, 1, 7.4f, 0.5f));
        model.Add(dress.Dark, Cylinder(Axis.X, -11.9f, 19, 0, 3.6f, 0.3f), Cylinder(Axis.Y, -7.4f, 28, 0, 2.3f, 5));
        model.Add(dress.Trim, Cylinder(Axis.Y, -7.4f, 33.4f, 0, 3.6f, 1.6f, 0.9f));

        // The pawn at the wheel.
        model.Add(dress.Body, new Shape(-4, 20).Line(6.5f, 20).Curve(4.4f, 24, 4.1f, 28).Line(-4, 28).Lathe(10), Sphere(10, 34.6f, 0, 6.9f));
        model.Add(dress.Trim, Cylinder(Axis.Y, 10, 28.4f, 0, 6.8f, 1.5f, 1.4f));

        if (side == Side.Corrupted)
        {
            new Corruption(model, dress).Thorn(13, 38, 0, 4, 7, 0, 2).Thorn(-2, 24, 4, -1, 6, 2, 1.8f).Thorn(10, 38, 0, -1, 6, 0, 1.6f);
        }
        // The parts above are laid out along X and turned together here. Thorns are added earlier
        // to swing round with them; the eye follows and is placed in the turned position.
        model.Reshape(solid => Turn(solid, Axis.Y, 38));
        if (side == Side.Corrupted) new Corruption(model, dress).Eye(7.2f, 35.6f, 8);
        return model;
    }
}
