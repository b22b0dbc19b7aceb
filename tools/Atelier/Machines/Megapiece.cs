using System.Numerics;
using Atelier.Modelling;
using Atelier.Painting;
using Engine;
using static Atelier.Modelling.Solids;

namespace Atelier.Machines;

/// <summary>
/// Zezu's war machine: a dog's head on a box of plates, a collar of cannons, and two rooks for rocket boots. Arms and boots are pictures of
/// their own whose middle is the joint they swing on. Heights count from the machine's origin, 33 pixels above the ground.
/// </summary>
internal static class Megapiece
{
    private static readonly Color32 Ink = Color32.Hex("1A1016");

    private static readonly Finish
        Plate = new(new Ramp("4A2628 7A4434 A8693F D59C58 F0C985 FFEFC6")) { Steps = [0.12f, 0.31f, 0.52f, 0.74f, 0.98f], Ink = Ink, Gloss = 0.15f, Edge = 0.35f, Bias = 0.1f, Bevel = 5 },
        Iron = new(new Ramp("0C0A12 1C1A26 322F40 50506A 8C90A8 D0D6DE")) { Steps = [0.10f, 0.28f, 0.48f, 0.74f, 1.0f], Ink = Ink, Gloss = 0.6f, GlossPower = 18, Edge = 0.4f, Bias = 0.06f, Bevel = 4 },
        Black = new(new Ramp("0C0A12 16131E 262234 6A6C84")) { Steps = [0.3f, 0.75f, 1.05f], Ink = Ink, Gloss = 0.9f },
        Brass = new(Palette.Brass) { Ink = Ink, Gloss = 0.6f, Edge = 0.3f };

    [Paints("machines")]
    private static IEnumerable<Picture> Parts()
    {
        var view = new Viewpoint { Width = 96, Height = 128, Foot = 34, Pitch = 10 };
        yield return ("Pieces/Megapiece/Body.png", Body().Bake(view));

        // An arm hangs from its shoulder, so the lower half of its picture is full and the upper nearly empty.
        var limb = new Viewpoint { Width = 48, Height = 64, Foot = 32, Pitch = 10 };
        yield return ("Pieces/Megapiece/LeftArm.png", Arm(-1).Bake(limb));
        yield return ("Pieces/Megapiece/RightArm.png", Arm(1).Bake(limb));

        // The boots hang upside down and also serve as armour on the shoulders: their light comes from the front.
        yield return ("Pieces/Megapiece/Rook.png", Boot().Bake(new Viewpoint { Width = 32, Height = 36, Foot = 18, Pitch = 10, Light = Vector3.Normalize(new Vector3(-0.25f, 0.1f, 1)) }));
    }

    private static Model Body()
    {
        var model = new Model();
        // Hips and two struts that the boots are bolted to.
        model.Add(Iron, Box(0, 8, 0, 15, 4, 9, 2), Rod(new Vector3(-13, 8, 2), new Vector3(-15, 1, 2), 4.4f, 3.8f), Rod(new Vector3(13, 8, 2), new Vector3(15, 1, 2), 4.4f, 3.8f));
        // Two chimneys behind the head.
        foreach (var x in new[] { -17f, 17 }) model.Add(Iron, Cylinder(Axis.Y, x, 58, -11, 4.4f, 10, 0.8f), Cylinder(Axis.Y, x, 68, -11, 5.8f, 1.8f, 0.8f));

        model.Add(Plate, Box(0, 29, 0, 23, 18, 13, 2.5f));
        model.Add(Iron, Box(1.4f, 25, 13, 8.5f, 4.5f, 1.6f, 0.8f));

        // The cannons of the collar hang in an arc and look at you.
        for (var i = -2; i <= 2; i++)
        {
            float x = i * 9.2f, y = 41 - (4 - i * i) * 1.9f, radius = i == 0 ? 5.8f : 5.2f;
            model.Add(Iron, Cut(Cylinder(Axis.Z, x, y, 15, radius, 4.5f, 0.6f), Cylinder(Axis.Z, x, y, 20, radius - 2, 3)));
            model.Add(Black with { Steps = [1.2f, 2, 2], Gloss = 0 }, Cylinder(Axis.Z, x, y, 14, radius - 1.7f, 4));
        }
        model.Add(Brass, Cylinder(Axis.Z, 0, 26.5f, 17, 3.2f, 1, 0.4f));
        Head(model);
        return model;
    }

    private static void Head(Model model)
    {
        model.Add(Plate, Turn(Box(-2, 62, 1, 14, 13, 11, 2.5f), Axis.Y, 14));
        model.Add(Plate, Turn(Box(7, 55.5f, 13, 9, 5.6f, 8, 2.6f), Axis.Y, 14));
        model.Add(Black, Ellipsoid(13, 60, 20, 4.8f, 3.4f, 3.2f));
        // One ear hangs, the other listens.
        model.Add(Plate with { Bias = -0.16f }, Melt(2, Ellipsoid(-18.5f, 66, 3, 4.6f, 6.4f, 3), Ellipsoid(-19.5f, 57, 3, 4.4f, 7.5f, 2.8f)));
        model.Add(Plate with { Bias = -0.1f }, Rod(new Vector3(9, 74, -2), new Vector3(11.5f, 84, -3), 4.6f, 0.6f));
        model.Touch((picture, view) =>
        {
            foreach (var (x, height) in new[] { (-6.5f, 64f), (6f, 64.5f) })
            {
                var (column, row) = view.Project(x, height, 12);
                picture.Stamp(column - 2, row - 2, ".222./23332/23k32/23332/.222.", ('k', Ink), ('2', Palette.Fire[2]), ('3', Palette.Fire[3]));
                picture.Stamp(column - 3, row - 4, "..kkkk./kkk..kk", ('k', Ink));
            }
            var (mouthX, mouthY) = view.Project(6, 52.5f, 20);
            picture.Stamp(mouthX - 4, mouthY, "k....k...k/.kkkk.kkk.", ('k', Ink));
            foreach (var (x, y) in new[] { (-19f, 16f), (-19, 26), (18, 16), (18, 26), (-10, 14), (9, 14), (-15, 70), (-15, 53) })
            {
                var (column, row) = view.Project(x, y, 13);
                picture.Stamp(column, row, "51/1.", Plate.Ramp);
            }
            // A seam runs down from the collar, and a second plate begins at the hips.
            var (seamX, seamTop) = view.Project(-13, 24, 13);
            var (_, seamEnd) = view.Project(-13, 13, 13);
            picture.Fill(seamX, seamTop, 1, seamEnd - seamTop, Plate.Ramp[1]);
            picture.Fill(seamX + 1, seamTop, 1, seamEnd - seamTop, Plate.Ramp[5]);
            var (tagX, tagY) = view.Project(0, 26.5f, 18);
            picture.Stamp(tagX - 1, tagY - 1, "kkk/.k./kkk", ('k', Palette.Brass[1]));
        });
    }

    private static Model Arm(int hand)
    {
        var model = new Model();
        model.Add(Iron, Sphere(0, 0, 0, 5));
        model.Add(Plate, Rod(new Vector3(hand * 2, -3, 0), new Vector3(hand * 5, -12, 3), 5, 5.6f));
        model.Add(Iron, Rod(new Vector3(hand * 5, -13, 3), new Vector3(hand * 4.5f, -17, 5), 4));
        // The forearm is a gun that points at the ground.
        model.Add(Plate, Rod(new Vector3(hand * 4.5f, -18, 5), new Vector3(hand * 4, -21, 6), 6.4f));
        model.Add(Iron, Turn(Cut(Cylinder(Axis.Y, hand * 4, -26, 7, 5, 4, 0.7f), Cylinder(Axis.Y, hand * 4, -31, 7, 3.2f, 3)), Axis.X, -24, new Vector3(hand * 4, -22, 7)));
        return model;
    }

    private static Model Boot()
    {
        var model = new Model();
        model.Add(Plate, new Shape(-4, -15).Line(11, -15).Line(11.5f, -10).Curve(8, -8, 7.5f, -1).Line(7.5f, 2).Line(-4, 2).Lathe());
        model.Add(Iron, Cylinder(Axis.Y, 0, 2.4f, 0, 9, 1.5f, 1));
        var nozzle = new Shape(-4, 3).Line(8.5f, 3).Curve(10.5f, 5, 11, 8).Line(11.4f, 14).Line(-4, 14).Lathe();
        var gaps = new[] { -28f, 28, 90, -90, 152, -152 }.Select(angle => Turn(Box(0, 14.5f, 11, 2, 4, 7), Axis.Y, angle));
        model.Add(Plate, Cut(nozzle, Join([Cylinder(Axis.Y, 0, 15, 0, 8.2f, 5), .. gaps])));
        model.Add(Black, Cylinder(Axis.Y, 0, 10.5f, 0, 8.3f, 1.5f));
        return model;
    }
}
