/*
 * Builds seven card pictures, each showing a chess piece dressed in something it keeps. A painting
 * method adds solids and finishes to a model, hangs flat pixel details on it through Touch, sets
 * it on a backdrop and returns the bitmap that Paint pairs with a path. Solids are functions of a
 * point that fall below zero inside, so a bare lambda given to Common works as a cutting plane. In
 * model space Y points up and positive Z faces the viewer, while in bitmaps y counts downwards.
 * Drawing goes from back to front, as later calls cover earlier ones. Pawn and Face are also used
 * by the cards in Personas.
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

/// <summary>Cards that put something lasting on a piece: it is shown wearing it.</summary>
internal static class Costumes
{
    /// <summary>
    /// The list is built in one go, so a call paints all seven pictures before the first is handed
    /// over. A new card needs its own entry here.
    /// </summary>
    [Paints("cards")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("Cards/sage.png", Sage()),
        ("Cards/enPassant.png", EnPassant()),
        ("Cards/yassify.png", Yassify()),
        ("Cards/armor.png", Armor()),
        ("Cards/berserker.png", Berserker()),
        ("Cards/ghost.png", Ghost()),
        ("Cards/guardianAngel.png", GuardianAngel()),
    ];

    /// <summary>A white pawn whose face keeps its light under a hat.</summary>
    public static Model Pawn(Side side = Side.White)
    {
        // The biased sphere is laid over the head only, so the rest of the body keeps its usual
        // shading.
        var face = Wardrobe.Of(side).Body with { Bias = 0.26f };
        return Piece.Pawn.Model(side).Add(face, Sphere(0, 22.6f, 0, 7.02f));
    }

    private static Bitmap Sage()
    {
        // The beard gets a stronger Edge than plain cloth so that its overlapping strands stay
        // apart.
        Finish felt = Cloth(Palette.RoyalBlue), beard = Cloth(Feather) with { Edge = 0.4f };
        // The two rods of the hat share the point (1, 35, 0), and Melt rounds the bend between
        // them. On the staff, the ring leaves an opening of 3.9 - 1.1 = 2.8, just enough for the
        // jewel of radius 2.7.
        var sage = Pawn()
            .Add(felt,
                Cylinder(Axis.Y, 0, 27.4f, 0, 11, 0.8f, 0.7f),
                Melt(1.5f, Rod(new(0, 28, 0), new(1, 35, 0), 6.2f, 3.7f), Rod(new(1, 35, 0), new(7, 40, 0), 3.4f, 1.2f)))
            .Add(Gold, Ring(Axis.Y, 0, 29.4f, 0, 6.4f, 1.2f))
            .Add(Wood, Rod(new(15.5f, 0, 3), new(15.5f, 30, 3), 1.3f), Ring(Axis.Z, 15.5f, 34, 3, 3.9f, 1.1f))
            .Add(Jewel(Palette.Mana), Sphere(15.5f, 34, 3, 2.7f));
        for (var strand = -2; strand <= 2; strand++)
        {
            var aside = MathF.Abs(strand);
            // Outer strands start lower and further back, following the cheek, and end higher and
            // closer in than they began. Strand 0 runs from height 19.5 to 5.5, while strand 2
            // goes from x 5, height 18.9 to x 2.3, height 10.7, which brings the beard to a point.
            sage.Add(beard, Rod(new(strand * 2.5f, 19.5f - aside * 0.3f, 6.2f - aside * 0.7f), new(strand * 1.15f, 5.5f + aside * 2.6f, 9.5f), 2.1f, 1.2f));
        }
        // The moustache goes on after the strands as two mirrored rods, starting at Z 7 so that it
        // lies in front of their roots at Z 6.2.
        sage.Add(beard, Rod(new(0.5f, 20, 7), new(5, 17.6f, 6.4f), 1.5f, 0.7f), Rod(new(-0.5f, 20, 7), new(-5, 17.6f, 6.4f), 1.5f, 0.7f));
        sage.Touch(Face(23.6f, "k...k/k...k"));

        return Backdrop.Rays("20264E 3A4C86 6E8CB4 C8C8A8 F8E8BC", 29, 22, 16).Floor(50, "6E8CB4 3A4C86")
            .Set(sage, 28, 52, 1.18f, 13)
            .Glint(8, 14, 2, Feather[5], Color32.Hex("F8E8BC")).Glint(6, 36, 1, Feather[5], Color32.Hex("C8C8A8"));
    }

    /// <summary>
    /// The order matters: sun and floor first, then the cut, then the samurai, who hides the part
    /// of the cut behind him.
    /// </summary>
    private static Bitmap EnPassant()
    {
        var picture = Backdrop.Rings("2A1228 4E1C34 8A2C3C D05C44 F8B870", 24, 24, 9);
        picture.Ellipse(26, 24, 19, 19, Color32.Hex("F8DC9A"));
        picture.Floor(50, "4E1C34 2A1228");

        // One cut through the whole picture, thin where it begins and ends.
        foreach (var (tone, width) in new[] { (1, 9f), (2, 6f), (4, 3f) })
        {
            // The upper edge is the same for all three tones; only the way back along the lower
            // edge depends on the width. At width 9 the cut is about 11 pixels deep near x 58 but
            // 3.6 at the left border. The widest tone is filled first, or it would bury the
            // narrower ones.
            var cut = new Shape(0, 51).Line(20, 47).Line(38, 39).Line(51, 27).Line(58, 13).Line(60, 0);
            cut.Line(61, 2 + width).Line(57.5f, 14 + width * 1.2f).Line(50, 27 + width * 1.1f).Line(37, 39 + width).Line(18, 47 + width * 0.7f).Line(0, 51 + width * 0.4f);
            picture.Fill(cut, Palette.Fire[tone]);
        }

        // The samurai's head sits higher than a pawn's and is smaller, so it gets its own lit
        // sphere instead of the one from Pawn.
        var samurai = Piece.Samurai.Model(Side.White).Add(Wardrobe.Of(Side.White).Body with { Bias = 0.3f }, Sphere(0, 23.4f, 0, 6.25f));
        return picture.Set(samurai.Touch(Face(23.2f, "kk....kk/.kk..kk.")), 27, 52, 1.25f, 13);
    }

    private static Bitmap Yassify()
    {
        var boa = Cloth(new Ramp("5A1450 A02C74 E05898 FF98B8 FFD0DC FFFFFF")) with { Edge = 0.6f };
        // The face profile starts at x = -4, beyond the turning axis, which leaves no hole down
        // the middle. The boa's 11 balls stand about 4.7 apart with a radius of 3.5, so they
        // overlap into one band, and the sine lets their heights wander between 19.5 and 21.1.
        var king = Piece.King.Model(Side.White)
            .Add(Wardrobe.Of(Side.White).Body with { Bias = 0.2f }, new Shape(-4, 26).Line(5.5f, 26).Curve(6.1f, 31, 9.1f, 34.8f).Line(-4, 34.8f).Lathe())
            .Add(boa, Around(11, (x, z) => Sphere(8.4f * x, 20.3f + 0.8f * MathF.Sin(x * 9), 8.4f * z, 3.5f)))
            .Touch((picture, view) =>
            {
                // Glasses and lips are stamped at projected points, so they move with the king
                // when his place or scale changes, but their size in pixels stays fixed.
                var (x, y) = view.Project(0, 31, 7.4f);
                picture.Stamp(x - 9, y - 4, """
                    .ggggggg.ggggggg.
                    gkkkkkkkgkkkkkkkg
                    gkwpkkkkgkwpkkkkg
                    gkpkkkkkgkpkkkkkg
                    gkkkkkkk.kkkkkkkg
                    .gkkkkkg.gkkkkkg.
                    ..ggggg...ggggg..
                    """, ('g', Palette.Brass[4]), ('k', Color32.Hex("2A0A2E")), ('w', Feather[5]), ('p', Color32.Hex("F878A8")));
                (x, y) = view.Project(0, 26, 7);
                picture.Stamp(x - 5, y - 1, "..rr.rr../rrrrrrrrr/.kkkkkkk./.rrrrrrr./...rrr...", ('r', Color32.Hex("D01C50")), ('k', Color32.Hex("7A1038")));
            });

        var picture = Backdrop.Rays("4A1248 8A2068 D04888 F88CA8 FFD8C8", 30, 26, 18, 12).Set(king, 30, 77, 1.5f, 12);
        foreach (var (x, y) in new[] { (8, 12), (52, 30), (9, 44) }) picture.Glint(x, y, 3, Feather[5], Color32.Hex("FFD8C8"));
        return picture;
    }

    private static Bitmap Armor()
    {
        Finish slit = Flat("120C16"), plume = Cloth(Palette.Wine);
        var outline = Shape.Smooth((-9, 19), (0, 20.2f), (9, 19), (8.6f, 9), (5, 2.5f), (0, -2.5f), (-5, 2.5f), (-8.6f, 9));
        // The field is made so thick that its front and back play no part near the shield. What
        // remains is the distance to the outline, which Inside uses to measure inwards from the
        // rim.
        Solid shield = outline.Thicken(1.6f, 1, 14), field = outline.Thicken(1000, 0);
        // Gives the part of the shield at least rim inside the outline and within depth of Z = 15.
        // The enamel, Inside(2, 1.2f), ends at Z 16.2 and the cross, with depth 1.9, at 16.9, so
        // the gold stands 0.7 proud of the blue.
        Solid Inside(float rim, float depth) => point => Math.Max(field(point) + rim, MathF.Abs(point.Z - 15) - depth);

        // The plane -point.Z keeps just the front half of the gold band. Shield, cross and enamel
        // are all moved by the same -7 and must stay together.
        var knight = Piece.Pawn.Model(Side.White)
            .Add(Steel, new Shape(-4, 15.5f).Line(7.8f, 15.5f).Line(8.6f, 24).Curve(8, 31, 1, 32.5f).Line(-4, 32.5f).Lathe())
            .Add(Gold, Common(Cylinder(Axis.Y, 0, 23.6f, 0, 9.3f, 1.1f, 0.3f), point => -point.Z), Box(0, 23, 8.6f, 1.1f, 8, 1, 0.4f))
            .Add(slit, Box(-3.9f, 25.8f, 8, 2.3f, 0.75f, 2), Box(3.9f, 25.8f, 8, 2.3f, 0.75f, 2))
            .Add(plume,
                Melt(2, Rod(new(0, 33, 0), new(3, 38, 0), 1.8f, 2.8f), Rod(new(3, 38, 0), new(10, 36.5f, 0), 2.8f, 2.4f),
                    Rod(new(10, 36.5f, 0), new(13, 31, 0), 2.4f, 0.6f)))
            .Add(Gold, Move(shield, -7, 0), Move(Common(Inside(2.4f, 1.9f), Join(Box(0, 8, 15, 1.1f, 14, 4), Box(0, 11, 15, 12, 1.1f, 4))), -7, 0))
            .Add(Enamel(Palette.RoyalBlue), Move(Inside(2, 1.2f), -7, 0));

        return Backdrop.Rays("1A1C34 2C3458 48608A 7C9CB4 C4D8D4", 26, 24, 14, 12).Floor(50, "48608A 2C3458")
            .Set(knight, 31, 52, 1.2f, 12).Glint(47, 30, 2, Feather[5], Color32.Hex("C4D8D4"));
    }

    private static Bitmap Berserker()
    {
        var fur = Cloth(Palette.Copper) with { Edge = 0.5f };
        // Each part of the axe is modelled around an upright shaft at x = 0 and then placed
        // through this one function, so the parts stay aligned. The tilt of -10 degrees leans the
        // axe to the right.
        Solid Shoulder(Solid solid) => Tilt(Move(solid, 18, 0, 6), -10, 18, 6);
        // The blade begins at x = 1, inside the shaft's radius of 1.4, so no gap shows. Its twin
        // is mirrored in X before being placed, which puts it on the other side of the shaft.
        var blade = new Shape(1, 20).Curve(6, 22, 10, 17).Curve(13.5f, 25, 10, 34).Curve(6, 28.5f, 1, 30).Thicken(1.5f, 1.3f);
        var berserker = Pawn()
            .Add(Steel, Common(Sphere(0, 23.6f, 0, 7.9f), point => 26.2f - point.Y))
            .Add(Gold, Ring(Axis.Y, 0, 26.6f, 0, 7.2f, 1.2f))
            .Add(fur, Around(12, (x, z) => Rod(new(5.6f * x, 16, 5.6f * z), new(9.4f * x, 11, 9.4f * z), 2.3f, 0.8f)))
            .Add(Wood, Shoulder(Rod(new(0, -2, 0), new(0, 34, 0), 1.4f)))
            .Add(Steel, Shoulder(blade), Shoulder(point => blade(point with { X = -point.X })))
            .Add(Gold, Shoulder(Cylinder(Axis.Y, 0, 25, 0, 2.3f, 4.4f, 0.5f)));
        foreach (var side in new[] { -1, 1 })
        {
            // Both rods of a horn have radius 2.1 where they meet; Melt then smooths the bend.
            berserker.Add(Bone,
                Melt(1, Rod(new(side * 6.5f, 27, 0), new(side * 12, 29, 0), 2.6f, 2.1f), Rod(new(side * 12, 29, 0), new(side * 14.5f, 36, 0), 2.1f, 0.4f)));
        }
        berserker.Touch((picture, view) =>
        {
            var (x, y) = view.Project(0, 22.6f, 6.6f);
            // The eyes take the three rows from y - 3 to y - 1 and the mouth starts at y + 2,
            // leaving two rows of face between them.
            picture.Stamp(x - 5, y - 3, "kk......kk/kkkk..kkkk/.krr..rrk.", ('k', Palette.IvoryInk), ('r', Color32.Hex("FF3A2E")));
            picture.Stamp(x - 3, y + 2, "kkkkkk/kwkwkk/kkkkkk", ('k', Color32.Hex("5A1424")), ('w', Palette.Ivory[5]));
        });
        return Backdrop.Rays("2A0A1A 5A1424 A82A2E E8663A FFC05C", 30, 30).Floor(51, "5A1424 2A0A1A").Set(berserker, 22, 53, 1.15f, 12);
    }

    private static Bitmap Ghost()
    {
        var mist = new Finish(new Ramp("16303C 2A5A66 5AA0A0 A5DCCB EAFFF4 FFFFFF"))
        {
            Steps = [0.10f, 0.27f, 0.46f, 0.64f, 1.1f],
            Ink = Color32.Hex("0C1C28"),
            LitInk = Palette.Ghost[0],
            Edge = 0.3f,
        };
        var gown = new Shape(-4, -1).Line(11.5f, -1).Curve(10.5f, 8, 6.4f, 17).Line(-4, 17).Lathe();
        // The ghost starts from an empty model, with no piece beneath the gown. The lambda cuts
        // the hem in scallops between heights 2.6 and 5, each about 6.8 wide (pi / 0.46). The
        // factor 0.6 leaves the edge where it is but offsets the slope of the wave, which would
        // otherwise overstate the distance by up to about 1.5 times.
        var ghost = new Model()
            .Add(mist,
                Common(Melt(2, gown, Cylinder(Axis.Y, 0, 16.3f, 0, 7.6f, 1.5f, 1.4f)),
                    point => (2.6f + 2.4f * MathF.Abs(MathF.Sin(point.X * 0.46f + 0.3f)) - point.Y) * 0.6f))
            .Add(mist, Sphere(0, 23.4f, 0, 7.6f), Rod(new(-6, 12, 4), new(-13.5f, 17, 6), 2.4f, 2.9f), Rod(new(6, 12, 4), new(13.5f, 17, 6), 2.4f, 2.9f))
            .Touch((picture, view) =>
            {
                var (x, y) = view.Project(0, 24, 7.5f);
                picture.Stamp(x - 5, y - 4, """
                    .kk.....kk.
                    kkkk...kkkk
                    kwkk...kwkk
                    kkkk...kkkk
                    .kk.....kk.
                    ...........
                    ....kkk....
                    ...kkkkk...
                    ...kkkkk...
                    ....kkk....
                    """, ('k', Palette.Ghost[0]), ('w', Palette.Ghost[4]));
            });
        var picture = Backdrop.Rings("0E1226 17203C 24365A 3C5C7C 7CA4A8", 28, 22, 9).Set(ghost, 30, 50, 1.38f, 8);
        foreach (var (x, y) in new[] { (6, 10), (54, 24), (8, 40), (50, 52) }) picture.Put(x, y, Palette.Ghost[3]);
        return picture;
    }

    private static Bitmap GuardianAngel()
    {
        var feathers = Cloth(Feather) with { Ink = Color32.Hex("2A2A50") };
        var angel = Piece.Pawn.Model(Side.White).Add(Gold, Ring(Axis.Y, 0, 34.5f, 0, 6.4f, 1.1f));
        foreach (var side in new[] { -1, 1 })
        {
            for (var feather = 0; feather < 7; feather++)
            {
                // The feathers fan out from 78 degrees, almost upright, in steps of 21 down to
                // -48, while their length shrinks from 25 to 10.6.
                var (sine, cosine) = MathF.SinCos((78 - feather * 21) * MathF.PI / 180);
                var length = 25 - feather * 2.4f;
                // Negative Z puts the wings behind the body, and each lower feather starts a
                // little further back, so the upper ones overlap it. Side changes X alone, which
                // mirrors the wings.
                var root = new Vector3(side * 3.5f, 17 - feather * 0.6f, -3 - feather * 0.5f);
                angel.Add(feathers, Rod(root, root + new Vector3(side * cosine * length, sine * length * 0.92f, -1), 2, 2.9f - feather * 0.1f));
            }
        }
        return Backdrop.Rays("26305C 4A5E96 8FA6C0 D9CBA4 F8E8BC", 30, 22, 16).Floor(50, "D9CBA4 8FA6C0")
            .Set(angel, 30, 51, 1.1f, 17)
            .Glint(8, 42, 2, Feather[5], Color32.Hex("F8E8BC")).Glint(52, 45, 2, Feather[5], Color32.Hex("F8E8BC"));
    }

    /// <summary>Eyes and brows on a pawn's head, centred at a height.</summary>
    public static Action<Bitmap, Viewpoint> Face(float height, string rows) => (picture, view) =>
    {
        // The point lies near the front of the head, so the eyes land on the face wherever the
        // view puts it.
        var (x, y) = view.Project(0, height, 6.6f);
        // The index of the first slash is the row width: 8 characters start 4 pixels left of the
        // centre, 5 start 2 left. Rows must therefore be split by slashes; without one, the index
        // -1 halves to 0 and the stamp is not centred. The second row falls on the given height.
        picture.Stamp(x - rows.IndexOf('/') / 2, y - 1, rows, ('k', Palette.IvoryInk));
    };
}
