/*
 * Models twelve presents as solids and renders each to an icon. The methods follow one path: a
 * Model gathers solids by finish, Reshape turns or tilts what has been added, Touch paints details
 * on the picture, and Still.Icon returns the bitmap. Order matters where a Reshape is meant for
 * some solids only. Details in Touch are measured in pixels from a projected point, so they keep
 * their size and do not turn with the model.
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

/// <summary>What the Guard, the Commander, the Melancholic Queen and Zezu would like to be given.</summary>
internal static class PresentsOfTheArmy
{
    [Paints("presents")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/Presents/keyring.png", Keyring()),
        ("UI/Presents/selfImprovementGuide.png", SelfImprovementGuide()),
        ("UI/Presents/leatherPolish.png", LeatherPolish()),
        ("UI/Presents/cookingTimer.png", CookingTimer()),
        ("UI/Presents/dollKitchen.png", DollKitchen()),
        ("UI/Presents/monsterCompass.png", MonsterCompass()),
        ("UI/Presents/ribbons.png", Ribbons()),
        ("UI/Presents/inflatablePillow.png", InflatablePillow()),
        ("UI/Presents/silkFlower.png", SilkFlower()),
        ("UI/Presents/dogTranslator.png", DogTranslator()),
        ("UI/Presents/waterproofCamera.png", WaterproofCamera()),
        ("UI/Presents/drone.png", Drone()),
    ];

    private static Bitmap Keyring()
    {
        var ring = new Model().Add(Steel, Ring(Axis.Z, 0, 33, 0, 7, 1.4f));
        // Each key has its own metal, lean in degrees and length; the gold one hangs straight and
        // is the longest.
        foreach (var (metal, lean, length) in new[] { (Copper, 34f, 21f), (Steel, -32f, 20f), (Gold, 0f, 25f) })
        {
            // Keys are built round the origin, lifted by 26 and swung about a point inside the big
            // ring. The lean also shifts the depth, to 2.68, 1.36 and 2, so that the crossing keys
            // do not lie in the same plane.
            Solid Hang(Solid solid) => Tilt(Move(solid, 0, 26, 2 + lean * 0.02f), lean, 0, 30);
            // A bow, a shaft and two teeth. The teeth are placed from the length, so they stay at
            // the shaft's end: with length 25 they sit at -24.5 and -20.5.
            ring.Add(metal,
                Hang(Ring(Axis.Z, 0, -2, 0, 3.6f, 1.6f)),
                Hang(Rod(new(0, -5, 0), new(0, -length, 0), 1.5f)),
                Hang(Box(2.6f, 0.5f - length, 0, 2.6f, 1.2f, 1, 0.3f)),
                Hang(Box(2.2f, 4.5f - length, 0, 2, 1.1f, 1, 0.3f)));
        }
        return Still.Icon(ring, pitch: 0);
    }

    private static Bitmap SelfImprovementGuide()
    {
        var cover = Cloth(Palette.RoyalBlue) with { Bias = -0.14f };
        // Two covers and a round spine enclose the paper, which is smaller than the covers by one
        // unit at head and foot. The turn and tilt come after all the solids, so the book moves as
        // one.
        var book = new Model()
            .Add(cover, Box(0, 18, 4.2f, 13, 17, 1.1f, 0.4f), Box(0, 18, -4.2f, 13, 17, 1.1f, 0.4f), Cylinder(Axis.Y, -13, 18, 0, 5.2f, 17, 0.6f))
            .Add(Paper, Box(0.6f, 18, 0, 12, 16, 3.6f, 0.2f))
            .Add(Gold, Box(2, 8, 5.2f, 7, 1, 0.6f, 0.2f))
            .Reshape(solid => Tilt(Turn(solid, Axis.Y, -24), -7, 0, 18))
            .Touch((picture, view) =>
            {
                var (x, y) = view.Project(0, 0, 0);
                // The arrow is drawn upright in pixels, thirty above the projected origin.
                // Changing the book's pose does not move it, so its place on the cover must then
                // be checked.
                picture.Stamp(x - 5, y - 30, """
                    ....a....
                    ...aba...
                    ..abbba..
                    .abbbbba.
                    aaabbbaaa
                    ..abbba..
                    ..abbba..
                    ..aaaaa..
                    """, ('a', Palette.Brass[2]), ('b', Palette.Brass[4]));
            });
        return Still.Icon(book, 1.04f, 14);
    }

    private static Bitmap LeatherPolish()
    {
        var bristles = Cloth(new Ramp("1E1418 3A2A2C 5C4844 8A7466 B8A48C E0D4B8"));
        var brush = new Model().Add(Wood, Melt(2, Box(0, 3, 0, 12, 2.2f, 4.6f, 2), Ellipsoid(0, 4.4f, 0, 8, 2.8f, 3.6f)));
        // Nine tufts, set 2.5 apart at the root and 2.7 at the tip, so they spread outward: the
        // last goes from 10 to 10.8.
        for (var row = -4; row <= 4; row++) brush.Add(bristles, Rod(new(row * 2.5f, 0, 2), new(row * 2.7f, -6, 2.4f), 1.6f, 1.3f));
        // The brush is a model of its own, so this tilt leaves the tin alone. It has to happen
        // before the two are joined at the end.
        brush.Reshape(solid => Tilt(Move(solid, -3, 21, 6), 16, -3, 21));

        // The lid's rim and its blue plate share one tilt about the same point, which keeps them
        // together as the lid leans.
        var tin = new Model()
            .Add(Gold, Cylinder(Axis.Y, -6, 4, 4, 12, 4, 0.6f), Tilt(Ring(Axis.X, 8.4f, 12, -6, 8, 0.8f), 14, 10, 12))
            .Add(Lacquer, Cylinder(Axis.Y, -6, 8, 4, 10.6f, 0.8f, 0.3f))
            .Add(Enamel(Palette.RoyalBlue), Tilt(Cylinder(Axis.X, 10, 12, -6, 12, 1.6f, 0.6f), 14, 10, 12));
        return Still.Icon(tin.Add(brush), pitch: 22);
    }

    private static Bitmap CookingTimer()
    {
        Finish skin = Enamel(Palette.Danger), dial = Cloth(Palette.Parchment);
        // The cover rule swaps the finish by height, which lays a parchment band round the fruit
        // without another solid; comparing with the skin keeps it off other finishes. In the shape
        // below, the added term is largest six times in a turn and raises the distance there,
        // which presses six furrows up to 0.8 deep into the upper part.
        var tomato = new Model { Cover = (point, finish) => finish == skin && point.Y is > 6.4f and < 12.6f ? dial : finish }
            .Add(skin,
                point => Ellipsoid(0, 15, 0, 17, 13.4f, 17)(point) + (point.Y > 16 ? 0.8f * MathF.Pow(MathF.Abs(MathF.Sin(MathF.Atan2(point.X, point.Z) * 3)), 6) : 0))
            .Add(Green, Around(5, (x, z) => Rod(new(0, 28.4f, 0), new(10 * x, 26.6f, 10 * z), 2.6f, 0.7f), 0.4f))
            .Add(Green, Rod(new(0, 28, 0), new(1.5f, 34, 0), 1.9f, 1.5f))
            .Touch((picture, view) =>
            {
                for (var minute = -4; minute <= 4; minute++)
                {
                    // The nine marks stand 0.33 radians apart, from about -76 to 76 degrees, so
                    // they stay on the side that faces the viewer.
                    var (sine, cosine) = MathF.SinCos(minute * 0.33f);
                    var (x, y) = view.Project(15.8f * sine, 10.4f, 15.8f * cosine);
                    // Even marks are three pixels tall and odd ones two. The test also holds for
                    // negative numbers, whose remainder is 0 or -1.
                    picture.Fill(x, y, 1, minute % 2 == 0 ? 3 : 2, Palette.Danger[1]);
                }
                // Projected after the band's marks and higher up, at 14.6, so the pointer hangs
                // from the skin down towards the scale.
                var (hand, top) = view.Project(0, 14.6f, 17);
                picture.Stamp(hand - 2, top - 1, "kkkkk/.kkk./..k..", ('k', Palette.Ivory[0]));
            });
        return Still.Icon(tomato, 1.04f, 14);
    }

    private static Bitmap DollKitchen()
    {
        // Layers on the front need a small step in depth to be seen: the oven door ends at 9 + 0.8
        // = 9.8 and the glowing window at 9.7 + 0.4 = 10.1, so the window shows through by 0.3.
        var stove = new Model()
            .Add(Enamel(new Ramp("3A2444 6A4478 A878A8 E0A8C0 FFD0D0 FFF4EC")), Box(0, 11, 0, 14, 11, 9, 1), Box(0, 27, -8.4f, 14, 6, 1.2f, 0.8f))
            .Add(Lacquer, Box(0, 9, 9, 8.6f, 6, 0.8f, 0.5f), Box(0, 22.4f, 0, 14.4f, 1, 9.6f, 0.4f))
            .Add(Flat("F2913C"), Box(0, 8, 9.7f, 6, 3, 0.4f, 0.2f))
            .Add(Steel, Rod(new(-8, 16.6f, 10.4f), new(8, 16.6f, 10.4f), 0.9f), Cylinder(Axis.Y, -5, 31.4f, 1, 6.3f, 0.7f, 0.4f))
            .Add(Copper, Cylinder(Axis.Y, -5, 27, 1, 6, 4, 0.8f), Rod(new(0, 29, 1), new(8, 30, 1), 1.1f))
            .Add(Lacquer, Sphere(-5, 33, 1, 1.6f));
        // Four knobs, at -9, -3, 3 and 9. They are added before the turn in the next line, which
        // therefore takes them along.
        for (var knob = -9; knob <= 9; knob += 6) stove.Add(Steel, Cylinder(Axis.Z, knob, 19.6f, 9.4f, 1.4f, 0.8f));
        return Still.Icon(stove.Reshape(solid => Turn(solid, Axis.Y, -22)), pitch: 20);
    }

    private static Bitmap MonsterCompass()
    {
        Finish hide = Enamel(Palette.Verdigris) with { Edge = 0.35f };
        // The ten teeth are rods that start at 13.4 from the middle, under the rim, and narrow
        // from 1.9 to 0.3 as they reach inward to 9.4. The two horns taper in the same way.
        var compass = new Model()
            .Add(hide,
                Ring(Axis.Z, 0, 0, 0, 15, 3), Ring(Axis.Z, 0, 21, 0, 3.2f, 1.3f), Rod(new(-12, 12, 0), new(-17.5f, 18, 0), 3, 0.5f),
                Rod(new(12, 12, 0), new(17.5f, 18, 0), 3, 0.5f))
            .Add(Paper with { Bias = 0.2f }, Cylinder(Axis.Z, 0, 0, -1, 14, 1))
            .Add(Bone, Around(10, (x, y) => Rod(new(13.4f * x, 13.4f * y, 2), new(9.4f * x, 9.4f * y, 2.4f), 1.9f, 0.3f)))
            .Touch((picture, view) =>
            {
                var (x, y) = view.Project(0, 0, 0);
                // The needle is two thin triangles in pixels, red to the upper right and steel to
                // the lower left, since y grows downward in the picture. The brass pixel comes
                // last to cover the place where they meet.
                picture.Fill(new Shape(x - 1.6f, y + 2.6f).Line(x + 6.5f, y - 6.5f).Line(x + 2.6f, y + 1.6f), Palette.Garnet[2]);
                picture.Fill(new Shape(x + 2.6f, y - 1.6f).Line(x - 5.5f, y + 7.5f).Line(x - 1.6f, y + 0.4f), Palette.Steel[1]);
                picture.Put(x, y, Palette.Brass[5]);
            });
        return Still.Icon(compass, 1.02f, 0);
    }

    private static Bitmap Ribbons()
    {
        Finish red = Enamel(Palette.Danger), teal = Enamel(Palette.Mana);
        var spools = new Model();
        foreach (var (ribbon, x, y, z) in new[] { (red, -10f, 8f, 4f), (teal, 10f, 8f, 5f), (Enamel(Palette.Brass), 0f, 24f, 0f) })
        {
            // The core is 4.6 deep to each side and the ribbon 4, so the paper stands out by 0.6
            // and the spool's ends stay visible.
            spools.Add(Paper,
                Cylinder(Axis.Z, x, y, z, 2.4f, 4.6f, 0.5f), Ring(Axis.Z, x, y, z + 4.2f, 3.6f, 0.9f)).Add(ribbon, Cylinder(Axis.Z, x, y, z, 8.8f, 4, 0.6f));
        }
        // The loose ends use the finish of their own spool. Each rod begins where the one before
        // it ends, and Melt rounds the bends; a gap between those points would break the ribbon.
        spools
            .Add(red, Melt(1, Rod(new(-17, 3, 6), new(-20, -2, 8), 1.8f), Rod(new(-20, -2, 8), new(-13, -3, 10), 1.8f), Rod(new(-13, -3, 10), new(-6, -1.4f, 12), 1.8f)))
            .Add(teal, Melt(1, Rod(new(17, 3, 6), new(20, -2, 8), 1.8f), Rod(new(20, -2, 8), new(13, -3, 10), 1.8f)));
        return Still.Icon(spools, 0.96f, 14);
    }

    private static Bitmap InflatablePillow()
    {
        Finish rubber = Polished(new Ramp("1E2450 3A4C8C 6C88C0 A4C4E0 D8ECF0 FFFFFF")) with { Edge = 0.25f };
        // The pillow's body is the local function Cushion, handed over as a solid like any other.
        // The valve is added before the tilt so that it leans along.
        var pillow = new Model()
            .Add(rubber, Cushion)
            .Add(Enamel(Palette.Danger), Rod(new(16, 26, 1), new(20, 30, 1), 1.9f, 2.3f))
            .Reshape(solid => Tilt(solid, 10, 0, 14))
            .Touch((picture, view) =>
            {
                for (var seam = -1; seam <= 1; seam++)
                {
                    // Three seams at x = -8, 0 and 8, the outer two one unit higher. Their colour
                    // is taken from the rubber's own ramp, so it follows a change of material.
                    var (x, y) = view.Project(seam * 8, 14.5f + MathF.Abs(seam), 9);
                    picture.Stamp(x - 1, y - 1, "k.k/.k./k.k", ('k', rubber.Ramp[2]));
                }
            });
        return Still.Icon(pillow, 1.02f, 6);

        static float Cushion(Vector3 point)
        {
            // Brings the point to a scale on which the pillow reaches from -1 to 1 both ways.
            float x = point.X / 19, y = (point.Y - 15) / 14;
            // Half the thickness: 9.8 in the middle, falling to 0.8 at the sides. Each factor is
            // held at zero by itself, because beyond a corner two negative factors would multiply
            // to a positive one and the pillow would swell again.
            var half = 9 * MathF.Sqrt(Math.Max(0, 1 - x * x) * Math.Max(0, 1 - y * y)) + 0.8f;
            // Draws the sides in at their middle and lets the corners stand out: the half width is
            // 19 - 2.4 = 16.6 at mid height and nearly 19 at top and bottom.
            var edge = Math.Max(MathF.Abs(point.X) - 19 + 2.4f * MathF.Cos((point.Y - 15) * 0.11f), MathF.Abs(point.Y - 15) - 14 + 2.4f * MathF.Cos(point.X * 0.08f));
            // A point is inside when it is within both the outline and the thickness, hence the
            // larger of the two. The result is no exact distance; the factor makes it smaller
            // without moving the surface, where it is zero.
            return Math.Max(edge, MathF.Abs(point.Z) - half) * 0.55f;
        }
    }

    private static Bitmap SilkFlower()
    {
        // The inner petals sit closer in and further forward than the outer ones. Their offset of
        // 0.45 is about half the angle between seven petals (6.28 / 7 = 0.90 radians), which puts
        // them over the gaps.
        var flower = new Model()
            .Add(Cloth(Lilac) with { Edge = 0.5f }, Around(7, (x, y) => Ellipsoid(9.5f * x, 28 + 9.5f * y, 0, 5.6f, 5.6f, 2.6f)))
            .Add(Cloth(Lilac) with { Edge = 0.5f }, Around(7, (x, y) => Ellipsoid(5.4f * x, 28 + 5.4f * y, 3.4f, 4.6f, 4.6f, 2.6f), 0.45f))
            .Add(Gold, Sphere(0, 28, 5.6f, 3.6f))
            .Add(Green,
                Melt(1, Rod(new(0, 22, -2), new(2, 10, -1), 1.3f), Rod(new(2, 10, -1), new(-1, -4, 0), 1.3f)),
                Tilt(Ellipsoid(8, 6, 0, 7, 2.8f, 1.4f), 30, 2, 6),
                Tilt(Ellipsoid(-5, 3, 0, 6, 2.4f, 1.4f), -30, 0, 3));
        return Still.Icon(flower, 0.92f, 4);
    }

    private static Bitmap DogTranslator()
    {
        var device = new Model()
            .Add(Enamel(new Ramp("2A1A2C 5C3A40 A86A48 E0A058 F8D088 FFF4D0")), Box(0, 16, 0, 11, 16, 4.5f, 3))
            .Add(Enamel(Palette.Mana), Box(0, 23, 4, 8, 5.4f, 1, 0.8f))
            .Add(Steel, Rod(new(7, 32, 0), new(7, 40, 0), 0.9f))
            .Add(Enamel(Palette.Danger), Sphere(7, 41, 0, 2));
        // One counter gives a grid of three by three: the remainder chooses the column and the
        // whole division the row. Key 5 lands at x = -5 + 2 * 5 = 5 and y = 6 + 1 * 4 = 10.
        for (var key = 0; key < 9; key++) device.Add(Lacquer, Cylinder(Axis.Z, -5 + key % 3 * 5, 6 + key / 3 * 4, 4.6f, 1.3f, 0.5f));
        device.Reshape(solid => Tilt(solid, -8, 0, 18)).Touch((picture, view) =>
        {
            // Depth 5 is the front of the screen (4 + 1), so the paw is placed on its surface and
            // not on its middle.
            var (x, y) = view.Project(3, 23, 5);
            picture.Stamp(x - 4, y - 3, ".k.k../k.k.k./.kkk../kkkkk./.k.k..", ('k', Palette.Mana[0]));
        });
        return Still.Icon(device, pitch: 8);
    }

    private static Bitmap WaterproofCamera()
    {
        Finish shell = Enamel(new Ramp("10283C 1C5068 2C94A0 5CC8C0 A8F0DC F4FFF8")), glass = Jewel(Palette.Sapphire);
        // The lens is a ball whose front reaches 6.4 + 6 = 12.4, while the black barrel ends at
        // 10.6, so the glass bulges out of it.
        var camera = new Model()
            .Add(shell, Box(0, 13, 0, 18, 12, 6, 3), Box(5, 26, 0, 6, 2.6f, 4, 1))
            .Add(Gold, Cylinder(Axis.Z, 0, 13, 6.5f, 9.6f, 2.4f, 0.8f))
            .Add(Lacquer, Cylinder(Axis.Z, 0, 13, 9, 7.4f, 1.6f, 0.5f))
            .Add(glass, Sphere(0, 13, 6.4f, 6), Box(12, 20, 6, 2.6f, 2, 1, 0.4f))
            .Add(Enamel(Palette.Danger), Cylinder(Axis.Y, -11, 26, 0, 3, 1.6f, 0.6f))
            .Reshape(solid => Turn(solid, Axis.Y, -18))
            .Touch((picture, view) =>
            {
                var (left, foot) = view.Project(-18, 0, 0);
                // Splashes in pixels from the camera's lower left corner. Being painted
                // afterwards, they lie over the finished picture.
                foreach (var (x, y) in new[] { (0, 0), (6, 3), (34, 2) })
                {
                    picture.Stamp(left + x, foot + y, ".a/ab/ab", ('a', Palette.Ice[3]), ('b', Palette.Ice[2]));
                }
            });
        return Still.Icon(camera, pitch: 12);
    }

    private static Bitmap Drone()
    {
        // The blur takes only the first four tones of the feather ramp and leaves out those after
        // them.
        Finish blur = Cloth(Feather[..4]), body = Enamel(Palette.Danger);
        var drone = new Model()
            .Add(body, Ellipsoid(0, 16, 0, 9, 5, 9))
            .Add(Jewel(Palette.Sapphire), Sphere(0, 13, 7, 3.2f))
            .Add(Lacquer,
                Rod(new(-7, 12, 4), new(-9, 5, 6), 1.1f), Rod(new(7, 12, 4), new(9, 5, 6), 1.1f), Rod(new(-13, 4.4f, 6), new(-5, 4.4f, 6), 1.1f),
                Rod(new(13, 4.4f, 6), new(5, 4.4f, 6), 1.1f));
        // The front pair of rotors stands at 15 to each side and the rear pair at 13, so the four
        // do not form a square.
        foreach (var (x, z) in new[] { (-15f, 9f), (15f, 9f), (-13f, -12f), (13f, -12f) })
        {
            // The parts of a rotor stack upward and overlap a little: the motor ends at 24, the
            // disc lies from 23.9 to 25.3, and the cap rises above it to 26.7.
            drone
                .Add(Lacquer, Rod(new(0, 17, 0), new(x, 19, z), 1.7f), Sphere(x, 25.4f, z, 1.3f))
                .Add(Steel, Cylinder(Axis.Y, x, 21, z, 2, 3, 0.5f))
                .Add(blur, Cylinder(Axis.Y, x, 24.6f, z, 8.4f, 0.7f, 0.3f));
        }
        return Still.Icon(drone, 0.98f, 26);
    }
}
