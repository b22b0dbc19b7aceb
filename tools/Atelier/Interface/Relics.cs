/*
 * Makes ten pictures, a grey backing disc and nine relics, and pairs each with its output path.
 * The disc is drawn straight into a bitmap; a relic is a Model of solids, added with their
 * finishes, that Still.Icon turns into a bitmap. Parts meet because their coordinates agree, with
 * y running upwards, so moving one part can leave a gap at its neighbours. Solids are signed
 * distances, negative inside, which the cutting lambdas and Roofed rely on. Flames are stamped as
 * pixels in Touch callbacks instead of being modelled.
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

/// <summary>The nine powerups that float over the altar: brass things, each with the one colour of what it gives.</summary>
internal static class Relics
{
    /// <summary>
    /// Eight rows of five pixels, split by slashes, with letters looked up in FlameColours. The
    /// wick k is in column 2 of row 7, so stamping at x - 2, y - 7 sets it exactly on a point.
    /// </summary>
    private const string Flame = "..r../..r../.ro../.roor/royor/roywr/.oyo./..k..";

    private static readonly (char, Color32)[] FlameColours =
        [('r', Color32.Hex("C2442E")), ('o', Palette.Fire[2]), ('y', Palette.Fire[3]), ('w', Palette.Fire[4]), ('k', Color32.Hex("3A1A20"))];

    [Paints("powerups")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("UI/Powerups/Background.png", Halo()),
        ("UI/Powerups/manaAttunement.png", TuningFork()),
        ("UI/Powerups/patience.png", Hourglass()),
        ("UI/Powerups/stamina.png", Candelabrum()),
        ("UI/Powerups/charisma.png", Rose()),
        ("UI/Powerups/enlightenment.png", Lantern()),
        ("UI/Powerups/astute.png", Scales()),
        ("UI/Powerups/opportunity.png", Key()),
        ("UI/Powerups/craftsman.png", Hammer()),
        ("UI/Powerups/heroic.png", Laurel()),
    ];

    /// <summary>The disc behind every relic, in greys, so that the game can tint it.</summary>
    private static Bitmap Halo()
    {
        var halo = new Bitmap(60, 60);
        // Largest first, since each disc covers the middle of the one before. What stays visible
        // is a dark rim of one pixel, a white ring of two, then greys that lighten inwards.
        foreach (var (radius, grey) in new[] { (30f, "26222A"), (29f, "FFFFFF"), (27f, "8C8892"), (25f, "A8A4AC"), (20f, "C4C0C8"), (14f, "E0DCE2") })
        {
            halo.Ellipse(30, 30, radius, radius, Color32.Hex(grey));
        }
        return halo;
    }

    private static Bitmap TuningFork()
    {
        // The function point.Y - 22 is negative below 22, so Common keeps the lower half of the
        // ring. Its bottom, 22 - 8 = 14, meets the handle, and its ends at x -8 and 8 meet the
        // prongs.
        var fork = new Model()
            .Add(Gold, Melt(1.5f, Rod(new(0, 0, 0), new(0, 14, 0), 2), Sphere(0, 0, 0, 3)))
            .Add(Gold, Rod(new(-8, 22, 0), new(-8, 40, 0), 2), Rod(new(8, 22, 0), new(8, 40, 0), 2), Common(Ring(Axis.Z, 0, 22, 0, 8, 2), point => point.Y - 22))
            .Add(Jewel(Palette.Mana), Move(Gem(6, 14), 0, 24, 2));
        return Still.Icon(fork, 0.98f, 6);
    }

    private static Bitmap Hourglass()
    {
        Finish glass = Jewel(Palette.Ice), sand = Cloth(new Ramp("5A2A1A A8602C E89838 F8C858 FFE890 FFFFFF"));
        var clock = new Model
        {
            Cover = (point, finish) =>
            {
                // Sand is the glass recoloured by position, not a solid of its own. The heap
                // slopes from 11.5 in the middle to 7.9 at x 8, rest lies above the neck at 19.5,
                // and the trickle joins them. The test for the glass finish keeps the brass from
                // turning to sand.
                bool heap = point.Y < 11.5f - MathF.Abs(point.X) * 0.45f, rest = point.Y is > 20 and < 29.5f, trickle = MathF.Abs(point.X) < 1.1f && point.Y < 21;
                return finish == glass && (heap || rest || trickle) ? sand : finish;
            },
        };
        clock
            .Add(Gold,
                Cylinder(Axis.Y, 0, 2, 0, 13, 2, 0.8f), Cylinder(Axis.Y, 0, 37, 0, 13, 2, 0.8f), Rod(new(-10.8f, 3, 2), new(-10.8f, 36, 2), 1.4f),
                Rod(new(10.8f, 3, 2), new(10.8f, 36, 2), 1.4f))
            .Add(glass, new Shape(-4, 4).Line(8, 4).Curve(9.5f, 13, 1.8f, 19.5f).Curve(9.5f, 26, 8, 35).Line(-4, 35).Lathe());
        return Still.Icon(clock, pitch: 12);
    }

    private static Bitmap Candelabrum()
    {
        var holder = new Model()
            .Add(Gold,
                new Shape(-4, 0).Line(10, 0).Curve(8, 3, 3, 4).Line(2.2f, 16).Line(4, 18).Line(4, 20).Line(-4, 20).Lathe(),
                Common(Ring(Axis.Z, 0, 22, 0, 12, 1.6f), point => point.Y - 22));
        // The outer two stand on the ends of the half ring, the middle one on top of the stem at
        // 20. A candle reaches 5 either way from y + 5, so its flame belongs at y + 10.
        var candles = new[] { (X: -12f, Y: 22f), (X: 0f, Y: 20f), (X: 12f, Y: 22f) };
        foreach (var (x, y) in candles) holder.Add(Gold, Cylinder(Axis.Y, x, y, 0, 4.4f, 1, 0.5f)).Add(Bone, Cylinder(Axis.Y, x, y + 5, 0, 2.7f, 5, 0.8f));
        holder.Touch((picture, view) =>
        {
            foreach (var candle in candles)
            {
                var (x, y) = view.Project(candle.X, candle.Y + 10, 0);
                picture.Stamp(x - 2, y - 7, Flame, FlameColours);
            }
        });
        return Still.Icon(holder, 0.98f, 8);
    }

    private static Bitmap Rose()
    {
        Finish petal = Cloth(Palette.Danger) with { Edge = 0.5f }, heart = Cloth(Palette.Wine) with { Edge = 0.4f };
        var rose = new Model().Add(heart, Melt(0.5f, Ellipsoid(0, 33, 1, 5, 6, 5), Ring(Axis.Y, 0, 36.5f, 1, 3.4f, 1.6f)));
        (float X, float Y, float Z, float Lean, float Width)[] petals =
            [(-6, 31, 3, 24, 5.6f), (6, 31, 3, -24, 5.6f), (0, 28.5f, 6, 0, 6.4f), (-8.5f, 27, 0, 44, 4.6f), (8.5f, 27, 0, -44, 4.6f)];
        foreach (var (x, y, z, lean, width) in petals)
        {
            // Tilted about its own centre, a petal turns without moving. A positive lean takes its
            // top to the left, so the mirrored pairs open outwards.
            rose.Add(petal, Tilt(Ellipsoid(x, y, z, width, 7, 2.8f), lean, x, y));
        }
        rose
            .Add(Green, Around(5, (x, z) => Rod(new(3 * x, 22, 3 * z), new(9 * x, 20, 9 * z), 2, 0.5f)))
            .Add(Green,
                Melt(1, Rod(new(0, 23, 0), new(2, 11, 0), 1.5f), Rod(new(2, 11, 0), new(-2, -3, 0), 1.5f)),
                Tilt(Ellipsoid(9, 10, 0, 7, 3.2f, 1.5f), 24, 2, 10), Tilt(Ellipsoid(-7, 5, 0, 7, 3, 1.5f), -24, 0, 5));
        return Still.Icon(rose, 0.98f, 10);
    }

    private static Bitmap Lantern()
    {
        var glow = Cloth(new Ramp("8A4A1C D88A2C FFC850 FFE890 FFFBD0 FFFFFF")) with { Bias = 0.25f };
        // The parts stack without gaps: base from 2 to 7, glow to 25, roof to 34, and a ring of
        // radius 4 around 38 that touches the roof.
        var lantern = new Model()
            .Add(glow, Faceted(new Shape(-4, 7).Line(9.4f, 7).Line(10.6f, 25).Line(-4, 25), 6, 0.2f))
            .Add(Copper, Around(6, (x, z) => Rod(new(10.6f * x, 6, 10.6f * z), new(12 * x, 26, 12 * z), 1.2f), 0.72f))
            .Add(Copper,
                Faceted(new Shape(-4, 2).Line(11, 2).Line(12.4f, 7).Line(-4, 7), 6, 0.2f),
                Faceted(new Shape(-4, 25).Line(13.6f, 25).Line(4, 34).Line(-4, 34), 6, 0.2f),
                Ring(Axis.Z, 0, 38, 0, 4, 1.3f))
            .Touch((picture, view) =>
            {
                // At height 15 the glow is about 10 in radius, so this point is on its front. The
                // stamp is raised by 4 rows, not 7, to centre the flame there.
                var (x, y) = view.Project(0, 15, 10);
                picture.Stamp(x - 2, y - 4, Flame, FlameColours);
            });
        return Still.Icon(lantern, 0.98f, 12);
    }

    private static Bitmap Scales()
    {
        var scales = new Model()
            .Add(Gold,
                new Shape(-4, 0).Line(9, 0).Curve(7, 3, 2.2f, 4).Line(1.7f, 32).Line(-4, 32).Lathe(), Sphere(0, 35, 0, 3),
                Tilt(Rod(new(-16, 31, 0), new(16, 31, 0), 1.5f), 8, 0, 31));
        // The pans must follow the beam by hand: a tilt of 8 degrees shifts its ends by 16 * sin 8
        // = 2.2, to about 28.8 on the left and 33.2 on the right, and the cords start at y + 13.4,
        // which is 28.4 and 32.9.
        foreach (var (x, y) in new[] { (-15.5f, 15f), (15.5f, 19.5f) })
        {
            scales
                .Add(Copper, Common(Ellipsoid(x, y, 0, 8.6f, 5, 8.6f), point => point.Y - y))
                .Add(Gold, Ring(Axis.Y, x, y, 0, 8.2f, 0.9f), Rod(new(x, y + 13.4f, 0), new(x - 7.6f, y, 2), 0.6f), Rod(new(x, y + 13.4f, 0), new(x + 7.6f, y, 2), 0.6f));
        }
        return Still.Icon(scales.Add(Jewel(Palette.Mana), Move(Gem(4.6f, 9), -15.5f, 15)), 0.9f, 12);
    }

    private static Bitmap Key()
    {
        // Laid out upright in plain coordinates, then turned as a whole about (0, 18).
        var key = new Model()
            .Add(Gold, Ring(Axis.Z, -4.6f, 33, 0, 4.2f, 1.8f), Ring(Axis.Z, 4.6f, 33, 0, 4.2f, 1.8f), Ring(Axis.Z, 0, 40, 0, 4.2f, 1.8f))
            .Add(Jewel(Palette.Sapphire), Sphere(0, 35, 1.4f, 2.4f))
            .Add(Gold, Melt(1, Rod(new(0, 29, 0), new(0, -4, 0), 2.2f), Cylinder(Axis.Y, 0, 26, 0, 4, 1.2f, 0.6f)))
            .Add(Gold, Box(5, -2.5f, 0, 4.6f, 1.9f, 1.3f, 0.4f), Box(4, 3.5f, 0, 3.6f, 1.8f, 1.3f, 0.4f), Box(8.2f, -0.6f, 0, 1.4f, 3.4f, 1.3f, 0.4f))
            .Reshape(solid => Tilt(solid, 34, 0, 18));
        return Still.Icon(key, 0.98f, 0);
    }

    private static Bitmap Hammer()
    {
        var hammer = new Model()
            .Add(Wood, Rod(new(0, -4, 0), new(0, 30, 0), 2.3f, 1.9f))
            .Add(Gold, Cylinder(Axis.Y, 0, 27, 0, 3.2f, 1.2f, 0.4f))
            .Add(Steel, Box(-2, 33, 0, 10, 5, 5, 1), Box(-12.5f, 33, 0, 2, 6, 6, 1), Tilt(Box(11, 33, 0, 5, 4.4f, 1.6f, 0.5f), -8, 8, 33))
            .Reshape(solid => Tilt(solid, -30, 0, 18));
        return Still.Icon(hammer, 0.98f, 10);
    }

    private static Bitmap Laurel()
    {
        var wreath = new Model();
        foreach (var side in new[] { -1, 1 })
        {
            for (var twig = 0; twig < 8; twig++)
            {
                // Measured from the top, the angle runs from 200 to 329.5 degrees, so the leaves
                // climb from near the bottom to near the top and leave the wreath open at both.
                var (sine, cosine) = MathF.SinCos((200 + twig * 18.5f) * MathF.PI / 180);
                var foot = new Vector3(-side * 15.5f * sine, 20 + 15.5f * cosine, 0);
                foreach (var leaf in new[] { -1, 1 })
                {
                    // A leaf goes 3.4 out of or into the circle, by the sign of leaf, and 3 along
                    // it towards the top, so a pair spreads like a V.
                    var tip = new Vector3(-side * (sine * leaf * 3.4f + cosine * 3), cosine * leaf * 3.4f - sine * 3, leaf);
                    wreath.Add(Gold, Rod(foot + new Vector3(0, 0, leaf), foot + tip, 2.2f, 0.7f));
                }
            }
        }

        var star = new Shape(0, 30.5f);
        for (var corner = 1; corner < 10; corner++)
        {
            var (sine, cosine) = MathF.SinCos(corner * MathF.PI / 5);
            // Corner 0 is the starting point at 21 + 9.5 = 30.5, so even corners are tips and odd
            // ones notches.
            var reach = corner % 2 == 0 ? 9.5f : 4.2f;
            star.Line(reach * sine, 21 + reach * cosine);
        }
        wreath.Add(Enamel(Palette.Danger), Roofed(star), Rod(new(-1, 4.4f, 2), new(-5, -2, 2), 1.8f, 2.4f), Rod(new(1, 4.4f, 2), new(5, -2, 2), 1.8f, 2.4f));
        return Still.Icon(wreath, pitch: 0);
    }

    /// <summary>An outline whose thickness grows towards its middle, like a cut star.</summary>
    private static Solid Roofed(Shape outline)
    {
        var endless = outline.Thicken(1000, 0);
        return point =>
        {
            var inside = endless(point with { Z = 0 });
            // Half the thickness is 0.6 at the outline and gains 0.9 per unit inwards: 2 units in,
            // 1.8 + 0.6 = 2.4. That slope lets the value change by about 1.35 per unit, and the
            // factor 0.6 brings this below 1, so the distance is not overstated.
            return Math.Max(inside, MathF.Abs(point.Z) - Math.Clamp(-inside * 0.9f, 0, 4) - 0.6f) * 0.6f;
        };
    }
}
