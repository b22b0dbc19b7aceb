/*
 * Models twelve further presents and renders them to icons. Each method builds a Model, adds
 * details on the picture through Touch where needed, and ends in Still.Icon; Paint pairs the
 * results with their paths. A Reshape acts on what the model holds at that moment, and some
 * methods rely on this to pose one part and leave a later one as it is. Stretched is the one shape
 * shared between presents, used for the pin's head and for the clips.
 */
using System.Numerics;
using Atelier.Cards;
using Atelier.Modelling;
using Atelier.Painting;
using Engine;
using static Atelier.Cards.Materials;
using static Atelier.Cards.Props;
using static Atelier.Modelling.Solids;

namespace Atelier.Interface;

/// <summary>What the Mimic Queen, the Dance Monarch, Divire and the Blood Queen would like to be given.</summary>
internal static class PresentsOfTheCourt
{
    [Paints("presents")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/Presents/metronome.png", Metronome()),
        ("UI/Presents/musicalVinylDogs.png", MusicalVinylDogs()),
        ("UI/Presents/makeupRemovalKit.png", MakeupRemovalKit()),
        ("UI/Presents/sixSidedPencil.png", SixSidedPencil()),
        ("UI/Presents/musicPlayer.png", MusicPlayer()),
        ("UI/Presents/smokeMachine.png", SmokeMachine()),
        ("UI/Presents/factoryResetPin.png", FactoryResetPin()),
        ("UI/Presents/clippyBox.png", BoxOfClips()),
        ("UI/Presents/ledLights.png", LedLights()),
        ("UI/Presents/fan.png", Fan()),
        ("UI/Presents/chocolateFrog.png", ChocolateFrog()),
        ("UI/Presents/chessFigure.png", ChessFigure()),
    ];

    private static Bitmap Metronome()
    {
        const float height = 35, halfWidth = 14.5f;
        // Leans a flat part back to lie on the sloping front. The front goes from 11.6 deep at the
        // foot to 4.9 at the top over a height of 35, a slope of about 11 degrees; a change to the
        // body's taper needs a new angle here.
        static Solid OnFront(Solid solid) => Turn(solid, Axis.X, -11, new(0, 18, 8.6f));
        // Long and short marks line up on the left: 0 - 3.4 and -1.4 - 2 both give -3.4. The
        // pendulum's rod and weight share one tilt about (0, 6), so the weight stays on the rod.
        var metronome = new Model()
            .Add(Wood, Box(0, 1, 0, 16, 1.8f, 13, 0.6f), point =>
            {
                // The half width shrinks from 14.5 at the foot to 6.1 at the top. The clamp keeps
                // it from growing or turning negative for points below or above the body.
                var half = halfWidth * (1 - Math.Clamp(point.Y / height, 0, 1) * 0.58f);
                // The largest of the three measures makes the point lie within width, depth and
                // height at once. The factor shrinks the value, which is no exact distance on
                // slanting sides, and leaves the surface where it is.
                return Math.Max(Math.Max(MathF.Abs(point.X) - half, MathF.Abs(point.Z) - half * 0.8f), MathF.Abs(point.Y - height / 2) - height / 2) * 0.8f;
            })
            .Add(Paper, OnFront(Box(0, 18, 8.6f, 4.6f, 12.5f, 0.8f, 0.2f)))
            .Add(Lacquer, [.. Enumerable.Range(0, 5).Select(mark => OnFront(Box(mark % 2 == 0 ? 0 : -1.4f, 9 + mark * 4.6f, 9.2f, mark % 2 == 0 ? 3.4f : 2, 0.5f, 0.6f)))])
            .Add(Gold, Tilt(Rod(new(0, 6, 13.5f), new(0, 39, 8), 1), -17, 0, 6), Tilt(Box(0, 27, 10.6f, 3.4f, 2.6f, 1.6f, 0.6f), -17, 0, 6), Sphere(0, 36, 0, 2))
            .Reshape(solid => Turn(solid, Axis.Y, -22));
        return Still.Icon(metronome, 0.98f, 10);
    }

    private static Bitmap MusicalVinylDogs()
    {
        var record = new Model()
            .Add(Paper, Box(-5, 0, -3, 16, 16, 0.8f, 0.3f))
            .Add(Lacquer, Cylinder(Axis.Z, 5, 0, 0, 15.6f, 0.9f, 0.3f))
            .Add(Cloth(Palette.Danger), Cylinder(Axis.Z, 5, 0, 0.8f, 6.4f, 0.6f))
            .Reshape(solid => Tilt(solid, 8))
            .Touch((picture, view) =>
            {
                var (x, y) = view.Project(5, 0.7f, 1);
                // Steps of 3 degrees are about 0.64 pixels apart at radius 12.2, close enough to
                // leave no holes in the line.
                for (var degrees = 0; degrees < 360; degrees += 3)
                {
                    // Leaves out every other quarter: 0 to 89 and 180 to 269 degrees are drawn,
                    // the rest skipped. The grooves thus look like a gleam on two opposite sides.
                    if (degrees / 30 % 6 >= 3) continue;
                    var (sine, cosine) = MathF.SinCos(degrees * MathF.PI / 180);
                    foreach (var groove in new[] { 9.5f, 12.2f })
                    {
                        picture.Put((int)MathF.Floor(x + groove * sine), (int)MathF.Floor(y + groove * cosine), Palette.Obsidian[4]);
                    }
                }
                // The dog is stamped after the grooves and centred on the label's projected point;
                // the note beside it uses the same point.
                picture.Stamp(x - 4, y - 3, """
                    .kk..kk.
                    kkkkkkkk
                    kkwkkwkk
                    k.kkkk.k
                    ..kppk..
                    ...kk...
                    """, ('k', Palette.Garnet[0]), ('w', Palette.Danger[5]), ('p', Palette.Danger[4]));
                picture.Stamp(x - 21, y - 13, "..k/..kk/..k/kkk/kk.", ('k', Palette.Danger[2]));
            });
        return Still.Icon(record, 0.98f, 0);
    }

    private static Bitmap MakeupRemovalKit()
    {
        // The bottle is half an outline turned about the upright axis at x = -9. The outline runs
        // past its own axis to -4, so that none of its edges falls on the middle of the bottle.
        var kit = new Model()
            .Add(Enamel(new Ramp("3A1C48 7A4488 C080B8 F0B4D0 FFE0E8 FFFFFF")),
                new Shape(-4, 0).Line(8, 0).Curve(9, 1, 9, 3).Line(9, 18).Curve(9, 23, 4, 24).Line(-4, 24).Lathe(-9))
            .Add(Gold, Cylinder(Axis.Y, -9, 28, 0, 4.6f, 4.4f, 0.8f))
            .Add(Cloth(Feather), Cylinder(Axis.Z, 12, 24, 6, 8, 1.8f, 1.2f));
        // Four pads, 3.8 high and 4 apart, which leaves a thin gap of 0.2 to tell them from one
        // another.
        for (var pad = 0; pad < 4; pad++) kit.Add(Cloth(Feather), Cylinder(Axis.Y, 10, 2 + pad * 4, 4, 8.8f, 1.9f, 1.4f));
        kit.Touch((picture, view) =>
        {
            var (x, y) = view.Project(12, 24, 8);
            picture.Stamp(x - 3, y - 2, ".rr.rr./rrrrrrr/.rrrrr./..rrr../...r...", ('r', Palette.Danger[3]));
            (x, y) = view.Project(-9, 11, 9);
            // The label is only a frame in pixels, placed from a second projected point on the
            // bottle's front.
            picture.Frame(x - 4, y - 3, 9, 5, Feather[5]);
        });
        return Still.Icon(kit, 1.03f, 16);
    }

    private static Bitmap SixSidedPencil()
    {
        // The pencil is built upright with its point down and tilted at the end, so its parts can
        // share the Y axis. They overlap slightly to leave no gap: the lead starts at -19.6 inside
        // wood that ends at -20, and the steel band starts at 13.4 inside a body that ends at 14.
        var pencil = new Model()
            .Add(Enamel(Yellow), Faceted(new Shape(-4, -11).Line(6.6f, -11).Line(6.6f, 14).Line(-4, 14), 6, 0.5f))
            .Add(Bone, Faceted(new Shape(-4, -11).Line(6.2f, -11).Line(2, -20).Line(-4, -20), 6, 0.5f))
            .Add(Lacquer, new Shape(-4, -19.6f).Line(2.2f, -19.6f).Line(0.4f, -24.6f).Line(-4, -24.6f).Lathe())
            .Add(Steel, Cylinder(Axis.Y, 0, 16, 0, 6.6f, 2.6f, 0.4f))
            .Add(Cloth(Palette.Rose), Cylinder(Axis.Y, 0, 20.6f, 0, 6, 2.6f, 1.4f))
            .Reshape(solid => Tilt(solid, -42));
        return Still.Icon(pencil, pitch: 0);
    }

    private static Bitmap MusicPlayer()
    {
        var player = new Model()
            .Add(Enamel(Palette.RoyalBlue), Box(0, 12, 0, 13, 11, 4, 1.6f))
            .Add(Paper, Box(0, 13.5f, 3.6f, 9, 5, 1, 0.6f))
            .Add(Lacquer, Ring(Axis.Z, -4.4f, 13.5f, 4.6f, 1.9f, 0.9f), Ring(Axis.Z, 4.4f, 13.5f, 4.6f, 1.9f, 0.9f));
        // Keys at -7.5, -2.5, 2.5 and 7.5 along the top edge, added in time to be tilted with the
        // case.
        for (var key = 0; key < 4; key++) player.Add(Steel, Box(-7.5f + key * 5, 24, 0, 1.8f, 1.4f, 2, 0.4f));
        // Only the player is tilted here. The headphones are added afterwards and stay upright
        // behind it. Their band is a ring cut by 24 - y, which is negative above 24 and so keeps
        // the upper half, ending near the two ear pads at x = -16 and 16.
        player
            .Reshape(solid => Tilt(solid, 6, 0, 14))
            .Add(Steel, Common(Ring(Axis.Z, 0, 24, -5, 16, 1.3f), point => 24 - point.Y))
            .Add(Enamel(new Ramp("5A2414 A84A20 F08030 FFB060 FFDCA0 FFFFFF")),
                Cylinder(Axis.X, -16, 22, -5, 5.4f, 2.6f, 1.2f), Cylinder(Axis.X, 16, 22, -5, 5.4f, 2.6f, 1.2f));
        return Still.Icon(player, 0.98f, 4);
    }

    private static Bitmap SmokeMachine()
    {
        var machine = new Model()
            .Add(Lacquer, Box(4, 9, 0, 14, 8, 9, 1.2f))
            .Add(Steel,
                Cylinder(Axis.X, -12, 10, 0, 4.4f, 4, 1),
                Rod(new(-5, 17, 0), new(-5, 23, 0), 1.1f), Rod(new(-5, 23, 0), new(13, 23, 0), 1.4f), Rod(new(13, 23, 0), new(13, 17, 0), 1.1f),
                Box(3, 8, 9, 5, 0.7f, 0.6f), Box(3, 5.5f, 9, 5, 0.7f, 0.6f))
            .Add(Enamel(Palette.Danger), Cylinder(Axis.Z, 12, 12, 9, 2, 0.8f, 0.3f))
            .Reshape(solid => Turn(solid, Axis.Y, 20))
            .Touch((picture, view) =>
            {
                var (x, y) = view.Project(-20, 15, 0);
                // The smoke is painted in pixels from a point just beyond the nozzle. Smaller y is
                // higher, so the puffs climb by 19 and drift to the right.
                picture.Puffs(new Ramp("26131F 8A7CA0 C4B8D0 F4ECF4"),
                    (x + 2, y, 4.4f), (x + 4, y - 6, 5.6f), (x, y - 11, 6), (x + 7, y - 15, 7.4f), (x, y - 18, 5), (x + 14, y - 19, 5));
            });
        return Still.Icon(machine, 0.9f, 16);
    }

    private static Bitmap FactoryResetPin()
    {
        // The pin is built with its tip at the origin. The move brings the tip to (-6, 12) and the
        // tilt turns about that same point, so the angle can change without the tip leaving its
        // place.
        Solid Pin(Solid solid) => Tilt(Move(solid, -6, 12, 4), -20, -6, 12);
        // The device is turned before the pin is added, so the pin keeps its own pose. The pin's
        // shaft ends at 16, inside the head, whose lower bend lies at 21 - 3 - 4.4 = 13.6.
        var device = new Model()
            .Add(Lacquer, Box(2, 6, 0, 15, 6, 10, 1.6f))
            .Add(Cloth(Leaf), Box(-4, 6.5f, 10, 6, 2.8f, 0.6f, 0.4f))
            .Add(Enamel(Palette.Danger), Cylinder(Axis.Y, 9, 12.4f, 4, 2.6f, 1, 0.4f))
            .Add(Steel, Cylinder(Axis.Y, -4, 12.2f, 2, 2.6f, 0.7f, 0.3f))
            .Reshape(solid => Turn(solid, Axis.Y, 18))
            .Add(Steel, Pin(Rod(new(0, 0, 0), new(0, 16, 0), 1.2f)), Pin(Stretched(21, 4.4f, 3)));
        return Still.Icon(device, 1.04f, 18);
    }

    private static Bitmap BoxOfClips()
    {
        // The inner box starts at height 5 and reaches above the outer one, so cutting it out
        // opens the top and leaves a floor. The dark block fills the hollow up to 12, below the
        // rim at 16.4, and reads as shadow inside.
        var box = new Model()
            .Add(Cloth(new Ramp("1C2A3A 2E5060 5C8C8C A0C8B0 E0F0C8 FFFFF0")), Cut(Box(0, 8, 0, 15, 8.4f, 10, 0.6f), Box(0, 14, 0, 13.6f, 9, 8.6f)))
            .Add(Flat("1C2A3A"), Box(0, 8, 0, 14, 4, 9));
        foreach (var (metal, x, y, z, lean) in new[] { (Steel, -7f, 19f, 2f, 16f), (Copper, 1f, 21f, 0f, -6f), (Polished(Palette.RoyalBlue), 8f, 18f, 3f, -28f) })
        {
            // Tilts first, about the clip's own middle, and moves afterwards, so the lean does not
            // shift the clip's place in the box.
            Solid Place(Solid solid) => Move(Tilt(solid, lean), x, y, z);
            // A clip is two long loops; the smaller lies 0.8 further forward, so it remains
            // visible over the larger.
            box.Add(metal, Place(Stretched(0, 3.9f, 5.5f)), Place(Move(Stretched(-1, 1.7f, 3.6f), 0, 0, 0.8f)));
        }
        box.Reshape(solid => Turn(solid, Axis.Y, -20)).Touch((picture, view) =>
        {
            var (x, y) = view.Project(-2, 7, 11);
            picture.Fill(x - 4, y, 9, 1, Color32.Hex("2E5060"));
        });
        return Still.Icon(box, 1.03f, 18);
    }

    /// <summary>A ring pulled long: half a clip, the head of a pin.</summary>
    private static Solid Stretched(float y, float radius, float reach) => point =>
    {
        // Subtracting the clamped height folds the straight stretch onto the ring's middle: with a
        // reach of 3, height 2 becomes 0 and height 5 becomes 2. The sides therefore run straight
        // for the reach up and down, and the bends follow beyond it.
        var height = point.Y - y;
        return Ring(Axis.Z, 0, 0, 0, radius, 1)(new Vector3(point.X, height - Math.Clamp(height, -reach, reach), point.Z));
    };

    private static Bitmap LedLights()
    {
        const int pieces = 36, bulbs = 6;
        // The path of the wire for a share from 0 to 1: left to right from -19 to 19, sinking by
        // 26 while it swings up and down and in depth.
        static Vector3 Along(float share) => new(-19 + 38 * share, 34 - 26 * share + 9 * MathF.Sin(share * 9.4f + 0.5f), 4 * MathF.Cos(share * 9.4f));
        var colours = new[] { Palette.Danger, Palette.Brass, Palette.Mana, Palette.Rose, Palette.RoyalBlue };

        // The curve is made of 36 straight rods, each ending where the next begins. The cast
        // matters: whole division would put the points at share 0 until the last.
        var wire = Enumerable.Range(0, pieces).Select(piece => Rod(Along(piece / (float)pieces), Along((piece + 1) / (float)pieces), 1.15f));
        var lights = new Model().Add(Green, Join([.. wire]));
        for (var bulb = 0; bulb < bulbs; bulb++)
        {
            // The shift of 0.35 keeps the bulbs off both ends of the wire, with shares from about
            // 0.06 to 0.89.
            var at = Along((bulb + 0.35f) / bulbs);
            // Socket and bulb hang below the wire's point and follow it when the curve changes.
            // With six bulbs and five colours, the remainder gives the last bulb the first colour
            // again.
            lights
                .Add(Green, Cylinder(Axis.Y, at.X, at.Y - 2, at.Z + 1, 2, 1.4f, 0.4f))
                .Add(Jewel(colours[bulb % colours.Length]) with { Bias = 0.22f },
                    Melt(2, Sphere(at.X, at.Y - 6, at.Z + 1.4f, 3.3f), Rod(at + new Vector3(0, -6, 1.4f), at + new Vector3(0, -10.6f, 1.4f), 2, 0.6f)));
        }
        return Still.Icon(lights, 0.96f, 0);
    }

    private static Bitmap Fan()
    {
        Finish red = Cloth(Palette.Danger), wine = Cloth(Palette.Wine);
        var fan = new Model();
        for (var fold = 0; fold < 9; fold++)
        {
            // Each fold lies a little in front of the one before, up to 2.8, so that overlapping
            // edges do not share a plane.
            var depth = fold * 0.35f;
            // Nine folds, 18 degrees apart, from 72 to -72; the fifth stands upright. A fold is
            // about 19 degrees wide at its broadest, just enough to overlap its neighbour.
            Solid Spread(Solid solid) => Tilt(Move(solid, 0, 0, depth), 72 - fold * 18);
            fan
                .Add(fold % 2 == 0 ? red : wine, Spread(new Shape(-1.2f, 10).Line(1.2f, 10).Line(4.9f, 29).Line(0, 31.5f).Line(-4.9f, 29).Thicken(0.9f, 0.3f)))
                .Add(Gold, Spread(Rod(new(0, 0, 0), new(0, 13, 0), 1.2f)));
        }
        // The rivet sits at depth 4, before the last fold's 2.8, and covers the place where the
        // sticks meet.
        fan.Add(Gold, Sphere(0, 0, 4, 2.6f)).Add(red, Rod(new(0, -1, 3), new(-3, -8, 3), 1, 1.6f), Rod(new(0, -1, 3), new(3, -9, 3), 1, 1.6f));
        return Still.Icon(fan, 0.74f, 0);
    }

    /// <summary>It crouches in its golden paper, knees up, grinning from ear to ear.</summary>
    private static Bitmap ChocolateFrog()
    {
        var chocolate = Polished(new Ramp("1E0E14 40201E 6E3A28 9C5C38 CC8C58 FFD8A8")) with { Gloss = 0.6f };
        var frog = new Model()
            .Add(chocolate, Melt(3.5f, Ellipsoid(0, 8, 0, 9.5f, 8, 9), Ellipsoid(0, 17, 4, 13.5f, 6, 8.4f)))
            .Add(Gold, Cylinder(Axis.Y, 0, -0.4f, 4, 20, 1, 0.5f));
        // The side is a factor of -1 or 1 on each x and on the tilt's angle, which mirrors eyes
        // and legs from one description.
        foreach (var side in new[] { -1, 1 })
        {
            frog.Add(chocolate,
                Sphere(side * 8, 23.4f, 5, 4.6f),
                Melt(1.5f, Tilt(Ellipsoid(side * 13.5f, 7.5f, 0, 4.4f, 8, 7), side * -24, side * 13.5f, 7.5f), Ellipsoid(side * 16, 1.8f, 9, 5, 1.5f, 3.4f)),
                Melt(1, Rod(new(side * 5.5f, 11, 9), new(side * 6, 2.5f, 14), 2.1f, 1.6f), Ellipsoid(side * 6, 1.6f, 15.5f, 3.6f, 1.3f, 2)));
        }
        frog.Touch((picture, view) =>
        {
            var (dark, light) = (chocolate.Ramp[0], chocolate.Ramp[5]);
            foreach (var side in new[] { -1, 1 })
            {
                // Depth 9.6 is the front of the eye, 5 + 4.6. The same stamp serves both eyes, so
                // the glint is on the left in each and not mirrored.
                var (x, y) = view.Project(side * 8, 23.4f, 9.6f);
                picture.Stamp(x - 2, y - 2, ".wkk./wwkkk/wkkkk/.kkk.", ('k', dark), ('w', light));
            }
            var (mouth, lip) = view.Project(0, 16.5f, 12);
            // The grin is nineteen pixels wide, so starting nine to the left centres it on the
            // projected point.
            picture.Stamp(mouth - 9, lip - 2, "k.................k/.k...............k./..kk...........kk../....kkkkkkkkkkk....", ('k', dark));
        });
        return Still.Icon(frog, 0.98f, 14);
    }

    /// <summary>A queen of rose glass.</summary>
    private static Bitmap ChessFigure()
    {
        var glass = Jewel(new Ramp("3A0C28 7A1C44 C83C64 F4849C FFC8CC FFFFFF"));
        // The glass is three turned outlines set on one another: foot, stem and cup. The stem
        // begins at 6, inside the foot that ends at 8. The upper gold collar spans 32 to 35.2,
        // which hides the cup's edge at 32.6 and gives the coronet, starting at 34, something to
        // stand in.
        var queen = new Model()
            .Add(glass,
                new Shape(-4, 0).Line(12, 0).Curve(13, 0, 13, 1.2f, 4).Line(13, 3).Curve(13, 4.4f, 11.2f, 4.6f, 4)
                    .Line(10.2f, 4.8f).Curve(11.6f, 6.6f, 9.4f, 7.8f, 6).Line(5, 8).Line(-4, 8).Lathe(),
                new Shape(-4, 6).Line(9, 7).Curve(4.2f, 12, 3.9f, 25).Line(-4, 25).Lathe(),
                new Shape(-4, 25).Line(4.4f, 25).Curve(4.8f, 30, 7.8f, 32.6f).Line(-4, 32.6f).Lathe())
            .Add(Gold, Cylinder(Axis.Y, 0, 23.2f, 0, 7.6f, 1.5f, 1.4f), Cylinder(Axis.Y, 0, 33.6f, 0, 9.2f, 1.6f, 1.2f), Coronet(34, 9, 10, 5.4f, 7));
        return Still.Icon(queen, 0.88f, 13);
    }
}
