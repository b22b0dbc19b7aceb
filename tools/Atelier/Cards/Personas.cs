/*
 * Paints eight cards on which a piece plays another part, and Paint pairs each bitmap with its
 * path. Most methods dress a model, often the pawn from Costumes, stamp its face through Touch and
 * set it on a backdrop. Outstaff and ShapeShifter instead render two figures into empty bitmaps at
 * the same spot and choose between them pixel by pixel. Waldo and Chameleon give their model a
 * Cover function, which swaps the finish according to where a point lies. Scenery is drawn before
 * the figure, since later drawing covers earlier.
 */
using System.Numerics;
using Atelier.Modelling;
using Atelier.Painting;
using Atelier.Pieces;
using Engine;
using static Atelier.Cards.Materials;
using static Atelier.Cards.Props;
using static Atelier.Modelling.Solids;

namespace Atelier.Cards;

/// <summary>Cards that give a piece another life: a career, a disguise, another side.</summary>
internal static class Personas
{
    /// <summary>
    /// Entries are evaluated as the list is built, so one call paints all eight cards.
    /// </summary>
    [Paints("cards")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("Cards/politician.png", Politician()),
        ("Cards/waldo.png", Waldo()),
        ("Cards/highNoon.png", HighNoon()),
        ("Cards/outstaff.png", Outstaff()),
        ("Cards/shapeShifter.png", ShapeShifter()),
        ("Cards/corruption.png", Corruption()),
        ("Cards/chamelleon.png", Chameleon()),
        ("Cards/pony.png", Pony()),
    ];

    private static Bitmap Politician()
    {
        Finish glove = Cloth(Feather), rosette = Enamel(Palette.Danger);
        // The lectern stands at Z 13, in front of the pawn, and its top is turned by 20 degrees
        // about its own middle. Around normally spreads things about the upright axis; here its
        // two values are used as X and Y, so the rosette's petals form a ring that faces the
        // viewer. The raised arm ends at height 23 and the glove continues from there.
        var speaker = Costumes.Pawn()
            .Add(Lacquer, Cylinder(Axis.Y, 0, 28, 0, 9.4f, 0.8f, 0.6f), Cylinder(Axis.Y, 0, 33.4f, 0, 6.4f, 5.4f, 0.8f), Sphere(7, 18.6f, 14, 2.3f))
            .Add(rosette, Cylinder(Axis.Y, 0, 29.8f, 0, 6.8f, 1.1f, 0.4f))
            .Add(Wood, Box(0, 1, 13, 14, 8.5f, 3, 0.8f), Turn(Box(0, 10.4f, 13, 16.5f, 1.3f, 4, 0.5f), Axis.X, 20, new(0, 10, 13)))
            .Add(rosette, Around(8, (x, y) => Sphere(3.6f * x, 2.5f + 3.6f * y, 16, 2)))
            .Add(Paper, Sphere(0, 2.5f, 16.6f, 2.4f), Rod(new(-1, 0, 16.4f), new(-3, -7, 16.6f), 1.3f), Rod(new(1, 0, 16.4f), new(3, -7, 16.6f), 1.3f))
            .Add(Steel, Rod(new(9.5f, 11, 14), new(7.6f, 17, 14), 0.8f))
            .Add(Lacquer, Melt(1, Rod(new(-5, 13, 4), new(-13, 16, 6), 2.1f), Rod(new(-13, 16, 6), new(-15, 23, 6), 1.9f)))
            .Add(glove, Sphere(-15.2f, 26, 6, 2.7f), Rod(new(-15.2f, 27, 6), new(-14.6f, 32, 6), 1.1f))
            .Touch(Costumes.Face(23.6f, "k......k/kk....kk/......../..kkkk.."));
        return Backdrop.Rays("2A1A34 54264A 963C4A D88A5C F8E0A8", 28, 20, 14, 12).Set(speaker, 31, 51, 1.2f, 10);
    }

    /// <summary>One pawn in a striped hat before a crowd that all look alike.</summary>
    private static Bitmap Waldo()
    {
        var picture = Backdrop.Rings("1E3038 2E4C54 4A7474", 30, 20, 16);
        // The onlooker is baked once and only recoloured for each row, which spares a render for
        // every seat.
        var onlooker = Piece.Pawn.Bake(Side.White, 0.72f);
        string[] rows = ["1E3038 26404A 2E4C54 36585E 3E6264", "1E3038 2E4C54 3E6264 4A7474 568280", "1E3038 36585E 4A7474 5E8C86 74A498"];
        for (var row = 0; row < rows.Length; row++)
        {
            // Four rising limits divide the light among the five tones of a row's ramp, so the two
            // counts belong together.
            var grey = onlooker.Recolour(new Ramp(rows[row]), 0.12f, 0.35f, 0.6f, 0.8f);
            // Rows are drawn from back to front, each 13 pixels lower and over the one before.
            // Seats are 17 apart and odd rows shift by 8, about half a seat, so heads fill the
            // gaps: row 0 starts at -9, 8, 25 and row 1 at -1, 16, 33. Starting left of the
            // picture lets the crowd run past its edge.
            for (var seat = 0; seat < 5; seat++) picture.Draw(grey, seat * 17 - 9 + row % 2 * 8, row * 13);
        }

        Finish yellow = Cloth(Yellow), lilac = Cloth(Lilac);
        // Cover turns yellow into lilac in every other band 2.6 high: height 16 gives band 6,
        // even, so lilac, and height 19 gives band 7, so yellow. Only the yellow finish is tested,
        // which leaves the pawn and the lilac parts alone. Hat, scarf and scarf end share one set
        // of bands because the height is measured in the model, not on each part.
        var waldo = new Model { Cover = (point, finish) => finish == yellow && ((int)MathF.Floor(point.Y / 2.6f) & 1) == 0 ? lilac : finish }
            .Add(Costumes.Pawn())
            .Add(yellow,
                Common(Ellipsoid(0, 24.6f, 0, 8.1f, 9.4f, 8.1f), point => 25 - point.Y), Ring(Axis.Y, 0, 16, 0, 6.2f, 2.3f),
                Rod(new(4, 15, 6), new(6, 6, 9), 2.2f))
            .Add(lilac, Ring(Axis.Y, 0, 25.4f, 0, 7.4f, 1.7f), Sphere(0, 36, 0, 3.3f))
            .Touch((face, view) =>
            {
                // The glasses are ten pixels wide, so starting five to the left centres them on
                // the projected point.
                var (x, y) = view.Project(0, 22.2f, 6.6f);
                face.Stamp(x - 5, y - 3, ".kkk..kkk./kwwwkkwwwk/kwkwkkwkwk/kwwwkkwwwk/.kkk..kkk.", ('k', Palette.IvoryInk), ('w', Palette.Mana[5]));
            });
        return picture.Set(waldo, 30, 54, 1.2f, 13);
    }

    private static Bitmap HighNoon()
    {
        var picture = Backdrop.Rings("8E3434 C85A3C F09048 FCC868", 30, 20, 16);
        picture.Ellipse(30, 20, 17, 17, Color32.Hex("FFF0B0"));
        picture.Floor(46, "A8503C 74343A");
        // The rock's base lies on row 46, where the floor begins, so it stands on the horizon.
        picture.Fill(new Shape(0, 46).Line(0, 32).Line(3, 30).Line(10, 30).Line(12, 38).Line(15, 46), Color32.Hex("7A2E3C"));

        Finish leather = Cloth(Timber) with { Edge = 0.4f }, scarf = Cloth(Palette.Danger);
        // The revolver is modelled around its own origin; this moves it to (12, 12, 12) and tilts
        // it about that same point. The positive angle lifts the barrel, which points right. Every
        // part of the gun has to go through here to stay in line.
        Solid Hand(Solid solid) => Tilt(Move(solid, 12, 12, 12), 16, 12, 12);
        var gunslinger = Costumes.Pawn()
            .Add(leather, Brim, Melt(2, Ellipsoid(0, 30, 0, 6.8f, 6, 6.4f), Rod(new(-3, 33, 0), new(3, 33, 0), 3)))
            .Add(scarf, Ring(Axis.Y, 0, 28.2f, 0, 6.6f, 1), Melt(1, Ring(Axis.Y, 0, 16.6f, 0, 5.8f, 2), Rod(new(0, 16, 7), new(0, 10.5f, 9), 3, 0.5f)))
            .Add(Steel, Hand(Rod(new(0, 2.4f, 0), new(15, 2.4f, 0), 1.7f)), Hand(Cylinder(Axis.X, 2, 1.6f, 0, 3.2f, 3.2f, 0.6f)))
            .Add(leather, Hand(Rod(new(-3, 0, 0), new(-5.6f, -7, 0), 2.1f, 2.6f)))
            .Add(Gold, Hand(Ring(Axis.Z, 0, -3, 0, 2.2f, 0.7f)))
            .Touch(Costumes.Face(23, "kk..kk/.k..k."));
        return picture.Set(gunslinger, 26, 54, 1.18f, 10);

        // A solid written by hand, handed to Add by name like the ready-made ones.
        static float Brim(Vector3 point)
        {
            // Weighing X by 0.8 makes the brim oval: it reaches 13 towards the viewer but 13 /
            // sqrt(0.8), about 14.5, to the sides.
            var radius = MathF.Sqrt(point.X * point.X * 0.8f + point.Z * point.Z);
            // The middle height rises with the square of X, from 26.5 at the centre to about 30.3
            // at the sides, which curls the brim upwards; 0.9 is half its thickness. The factor
            // 0.7 does not move the surface, but keeps the value from overstating the distance
            // where the brim slopes.
            return Math.Max(radius - 13, MathF.Abs(point.Y - 26.5f - 0.018f * point.X * point.X) - 0.9f) * 0.7f;
        }
    }

    /// <summary>Half ivory, half obsidian, and a suitcase: on loan to the other side.</summary>
    private static Bitmap Outstaff()
    {
        // First column of the away side. The backdrop and the clerk are both split here, so the
        // two seams coincide.
        const int border = 30;
        var picture = new Bitmap(Backdrop.Width, Backdrop.Height);
        // Together the fills cover 61 by 58 pixels whatever size Backdrop has, so a change of that
        // size has to be carried over to these numbers.
        picture.Fill(0, 0, border, 58, Palette.RoyalBlue[3]);
        picture.Fill(border, 0, 31, 58, Palette.Wine[2]);
        picture.Fill(0, 50, border, 8, Palette.RoyalBlue[2]);
        picture.Fill(border, 50, 31, 8, Palette.Wine[1]);

        Bitmap home = Clerk(Side.White), away = Clerk(Side.Black);
        for (var y = 0; y < picture.Height; y++)
        {
            for (var x = 0; x < picture.Width; x++)
            {
                var clerk = (x < border ? home : away)[x, y];
                // Clear pixels are skipped, or the empty surroundings of the clerk would wipe out
                // the coloured halves.
                if (clerk.A > 0) picture[x, y] = clerk;
            }
        }
        // The eyes are put at fixed pixels once the halves are joined, not projected. They have to
        // be shifted by hand if the placement in Clerk changes.
        picture.Fill(26, 23, 1, 2, Palette.IvoryInk);
        picture.Fill(33, 23, 1, 2, Palette.Garnet[4]);

        // Dividing X by 1.4 before asking the ring stretches the handle to 1.4 times its width.
        // The straps are slightly higher and deeper than the case, 8.3 against 8 and 3.8 against
        // 3.4, so they show on its surface. Reshape comes last and turns all the parts as one.
        var suitcase = new Model()
            .Add(Cloth(Palette.Copper) with { Gloss = 0.3f }, Box(0, 8, 0, 11, 8, 3.4f, 1.4f), point => Ring(Axis.Z, 0, 17, 0, 3, 1)(point with { X = point.X / 1.4f }))
            .Add(Gold, Box(-6, 8, 0, 1.2f, 8.3f, 3.8f, 0.3f), Box(6, 8, 0, 1.2f, 8.3f, 3.8f, 0.3f))
            .Reshape(solid => Turn(solid, Axis.Y, 14));
        return picture.Set(suitcase, 45, 56, 1.05f, 10);

        // Renders a whole clerk for one side on an empty bitmap. Both sides share placement and
        // hat, which is what makes the halves meet at the border.
        static Bitmap Clerk(Side side)
        {
            var felt = Cloth(side == Side.White ? Palette.Copper : Palette.Wine);
            var clerk = Costumes.Pawn(side)
                .Add(felt, Cylinder(Axis.Y, 0, 26.2f, 0, 10, 0.8f, 0.6f), Common(Ellipsoid(0, 26, 0, 7.2f, 8.4f, 7.2f), point => 26 - point.Y))
                .Add(Wardrobe.Of(side).Trim, Ring(Axis.Y, 0, 27.6f, 0, 7, 0.9f));
            return new Bitmap(Backdrop.Width, Backdrop.Height).Set(clerk, 29, 52, 1.24f, 12);
        }
    }

    /// <summary>A knight that turns into a rook along a jagged seam.</summary>
    private static Bitmap ShapeShifter()
    {
        var picture = Backdrop.Rings("160E30 2E1A54 583088 9858B8 E8A8D8", 30, 28, 9);
        // Each piece gets its own empty bitmap, so the loop below can tell its pixels from the
        // background. The rook is scaled a little larger than the knight.
        var before = new Bitmap(picture.Width, picture.Height).Set(Piece.Knight.Model(Side.White), 30, 53, 1.2f, 14);
        var after = new Bitmap(picture.Width, picture.Height).Set(Piece.Rook.Model(Side.Black), 30, 53, 1.24f, 14);
        for (var y = 0; y < picture.Height; y++)
        {
            var tooth = (y + 2) % 12;
            // The first term swings between 0 and 6 and back over 12 rows, giving the teeth; the
            // last one moves the seam a column to the left about every 6 rows. Row 28 gives 27 + 6
            // - 0 = 33 and row 34 gives 27 + 0 - 1 = 26.
            var seam = 27 + Math.Min(tooth, 12 - tooth) - (y - 28) / 6;
            for (var x = 0; x < picture.Width; x++)
            {
                if (before.IsEmpty(x, y) && after.IsEmpty(x, y)) continue;
                // The bright seam and the pink column beside it are drawn wherever either piece
                // has a pixel, even if the piece chosen for that side is clear there. Elsewhere
                // the knight is taken on the left and the rook on the right.
                var colour = x == seam ? Feather[5] : x == seam - 1 ? Color32.Hex("F8A8E0") : (x < seam ? before : after)[x, y];
                if (colour.A > 0) picture[x, y] = colour;
            }
        }
        return picture.Glint(10, 12, 2, Feather[5], Color32.Hex("E8A8D8")).Glint(52, 36, 2, Feather[5], Color32.Hex("E8A8D8"));
    }

    private static Bitmap Corruption()
    {
        var flesh = Wardrobe.Of(Side.Corrupted).Flesh with { Ramp = Palette.Rot, Bias = 0.12f };
        var pawn = Piece.Pawn.Model(Side.Corrupted);
        foreach (var (x, side, height) in new[] { (-17f, -1f, 20f), (17f, 1f, 26f), (-12f, -1f, 9f) })
        {
            // Side is -1 or 1 and makes the arm bow away from the pawn, then hook back towards it.
            // For (-17, -1, 20) the elbow is at (-21, 10), the wrist at (-18, 20) and the tip at
            // (-13, 21). The root lies below height 0, so the arm seems to come out of the ground.
            Vector3 root = new(x, -2, 8), elbow = new(x + side * 4, height * 0.5f, 9), wrist = new(x + side, height, 9), tip = new(x - side * 4, height + 1, 9);
            pawn.Add(flesh, Melt(1.4f, Rod(root, elbow, 3.4f, 2.7f), Rod(elbow, wrist, 2.7f, 1.9f), Rod(wrist, tip, 1.9f, 0.6f)));
        }
        pawn.Touch((picture, view) =>
        {
            // One large eye replaces the usual face, projected from slightly left of the middle.
            var (x, y) = view.Project(-1.5f, 23.5f, 7);
            picture.Stamp(x - 7, y - 4, """
                .....kkkkk.....
                ...kkyyyyykk...
                .kkyyyqppqyykk.
                kyyyyqprrpqyyyk
                kyyyyqprrpqwyyk
                .kyyyyqppqyyyk.
                ..kkyyyqqyykk..
                ....kkkkkkk....
                """,
                ('k', Palette.VerdigrisInk), ('y', Color32.Hex("F2E8B8")), ('q', Color32.Hex("A81E52")), ('p', Palette.Rose[3]),
                ('r', Color32.Hex("14050F")), ('w', Feather[5]));
        });
        return Backdrop.Rings("1B0E1C 34122E 5E1E48 A03A66 E88088", 30, 24, 9).Floor(52, "35122C 1F0B1C").Set(pawn, 30, 52, 1.32f, 13);
    }

    /// <summary>A chameleon that has taken on the board's cells.</summary>
    private static Bitmap Chameleon()
    {
        Finish skin = Cloth(Leaf) with { Edge = 0.35f }, light = Paper, dark = Cloth(new Ramp("241722 3A2430 573A46 7E5C5E A88080 D0B0A0"));
        var chameleon = new Model
        {
            Cover = (point, finish) => finish != skin || point.X is < -5 or > 15.5f || point.Y < 9 ? finish
                : ((int)MathF.Floor((point.X + 5) / 5) + (int)MathF.Floor(point.Y / 5) & 1) == 0 ? light : dark,
        };
        // Body, head, snout and crest are melted into one form, while the legs are added
        // separately and keep a clear outline against it.
        chameleon
            .Add(Wood, Rod(new(-34, 1, 0), new(34, 7, 0), 3.6f, 3))
            .Add(skin,
                Melt(4,
                    Ellipsoid(2, 18, 0, 14, 10, 7), Ellipsoid(-14, 21, 0, 7.5f, 6.5f, 5.5f),
                    Rod(new(-17, 18, 0), new(-22, 17.5f, 0), 4, 2.2f), Rod(new(-10, 26, 0), new(-6, 33, 0), 4.4f, 1.2f)))
            .Add(skin, Rod(new(-6, 12, 6), new(-9, 5, 6), 2.6f, 2.2f), Rod(new(9, 12, 6), new(7, 6, 6), 2.8f, 2.2f))
            .Add(Gold, Sphere(-14, 23.5f, 5, 3.6f));
        for (var joint = 0; joint < 30; joint++)
        {
            // Thirty joints have 29 gaps, so share runs from 0 to exactly 1; the two numbers must
            // change together.
            var share = joint / 29f;
            // The tail winds through 8.4 radians, about one and a third turns, while its radius
            // shrinks from 10.5 to 2.3 and the balls from 3.4 to 1.7. Neighbouring balls overlap,
            // so the coil looks unbroken.
            var (sine, cosine) = MathF.SinCos(share * 8.4f - 1.2f);
            var radius = 10.5f * (1 - share * 0.78f);
            chameleon.Add(skin, Sphere(20 + radius * cosine * 0.9f, 13 + radius * sine, -1, 3.4f - share * 1.7f));
        }
        chameleon.Touch((picture, view) =>
        {
            // The pupil is projected from just inside the front of the golden eyeball, which
            // reaches Z 5 + 3.6 = 8.6.
            var (x, y) = view.Project(-14.5f, 23.6f, 8.4f);
            picture.Fill(x, y, 2, 2, Leaf[0]);
        });
        return Backdrop.Rings("14342E 22544A 48886A 98C484 F0F0B0", 40, 16, 14).Set(chameleon, 28, 50, 1.1f, 8);
    }

    private static Bitmap Pony()
    {
        var pony = new Model().Add(Piece.Pony.Model(Side.White)).Touch((picture, view) =>
        {
            // The projected point is the top left corner of the eye, not its centre, as no offset
            // is taken off before stamping.
            var (x, y) = view.Project(-9.6f, 28.8f, 4.4f);
            picture.Stamp(x, y, "kkk/kbk/kkk", ('k', Palette.IvoryInk), ('b', Palette.Sapphire[4]));
        });
        return Backdrop.Rays("5A3A6A A0628A E09898 F8CCA8 FFF0C8", 32, 26, 14, 12).Floor(50, "A0628A 5A3A6A").Set(pony, 29, 52, 1.36f, 12);
    }
}
