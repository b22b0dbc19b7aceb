/*
 * Draws the seven card pictures of this mode, one method per card, and Paint pairs their bitmaps
 * with output paths. The methods share no state, so a card can be changed alone. A card starts
 * from a Backdrop, takes on baked models or flat bitmaps, and gets its pixel details by fixed
 * coordinates, so moving a figure means moving its details too. Solids are functions from a point
 * to a signed distance, negative inside; that is why Math.Max of two yields their overlap and a
 * lambda can stand beside Rod or Box.
 */
using System.Numerics;
using Atelier.Cards;
using Atelier.Modelling;
using Atelier.Painting;
using Atelier.Pieces;
using Engine;
using static Atelier.Cards.Materials;
using static Atelier.Cards.Props;
using static Atelier.Modelling.Solids;

namespace Atelier.Ascension;

/// <summary>The seven cards that exist only on the road to the highest crown.</summary>
internal static class ModeCards
{
    [Paints("ascension")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("Ascension/Cards/Commission.png", Commission()),
        ("Ascension/Cards/Drill.png", Drill()),
        ("Ascension/Cards/Bounty.png", Bounty()),
        ("Ascension/Cards/DoubleDown.png", DoubleDown()),
        ("Ascension/Cards/Formation.png", Formation()),
        ("Ascension/Cards/Reprisal.png", Reprisal()),
        ("Ascension/Cards/ColdBlood.png", ColdBlood()),
    ];

    /// <summary>A rolled diploma with a ribbon and the court's seal.</summary>
    private static Bitmap Commission()
    {
        var seal = Enamel(Palette.Danger);
        // The cut is centred at x = 24, just past the roll's end at 23, so it only hollows the
        // end; the thinner inner cylinder reaches 24.4 and shows in the hollow as the paper's
        // inner winding.
        var roll = new Model()
            .Add(Paper, Cut(Cylinder(Axis.X, 0, 0, 0, 8.6f, 23, 1), Cylinder(Axis.X, 24, 0, 0, 5.4f, 4)), Cylinder(Axis.X, 0, 0, 0, 3.4f, 24.4f, 0.6f))
            .Add(Cloth(Palette.RoyalBlue), Cylinder(Axis.X, 0, 0, 0, 9.3f, 3.4f, 0.6f),
                Rod(new Vector3(-1, -7, 6), new Vector3(-7, -19, 9), 2.6f, 2.2f), Rod(new Vector3(1, -7, 6), new Vector3(7, -18, 9), 2.6f, 2.2f))
            .Add(seal, Cylinder(Axis.Z, 0, -1, 10.4f, 7, 1.5f, 1), Sphere(5.4f, 3.4f, 10, 2.2f), Sphere(-5.6f, -5, 10, 2.4f))
            .Reshape(solid => Tilt(solid, 24))
            .Touch((picture, view) =>
            {
                // The roll is tilted, so the place of the emblem is asked from the view. The point
                // lies just in front of the seal's face at z = 11.9, and the offset of 3 centres
                // the seven-pixel stamp on it.
                var (x, y) = view.Project(0.5f, -0.5f, 12);
                picture.Stamp(x - 3, y - 3, "5..5..5/5545455/.55455./.44444.", seal.Ramp);
            });
        return Backdrop.Rays("1E2148 33407C 6A8AB8 C6D4D0 F6ECC8", 30, 27, 14, 9).Set(roll, 30, 30, 1, 12).Glint(46, 9, 2, Color32.White, Palette.Brass[4]);
    }

    /// <summary>A pawn lifts more than it should.</summary>
    private static Bitmap Drill()
    {
        var weights = new Model();
        weights.Add(Steel, Rod(new Vector3(-24, 40, 2), new Vector3(24, 40, 2), 1.4f));
        // The sign of hand mirrors the discs and the two-part arm; both arm rods share the elbow
        // at (11, 27, 5), so they must be moved together.
        foreach (var hand in new[] { -1, 1 })
        {
            weights.Add(Lacquer, Cylinder(Axis.X, hand * 18, 40, 2, 9.4f, 2, 0.8f), Cylinder(Axis.X, hand * 22.5f, 40, 2, 6.6f, 1.6f, 0.8f));
            weights.Add(Bone, Rod(new Vector3(hand * 5, 17, 3), new Vector3(hand * 11, 27, 5), 2.5f, 2.2f), Rod(new Vector3(hand * 11, 27, 5), new Vector3(hand * 9, 38, 4), 2.2f, 2.5f));
        }
        var picture = Backdrop.Rays("4A2030 7A3038 B8543C E89A50 F8D88A", 30, 26, 14, 10).Floor(48, "5A2F38 43242F");
        // Pawn and weights use the same place and scale, which keeps their model coordinates in
        // line: the hands end at y = 38, right under the bar at y = 40.
        picture.Set(Piece.Pawn.Model(Side.White), 30, 51, 1.08f).Set(weights, 30, 51, 1.08f);
        // Squeezed eyes in a ramp of one colour, hence only the digit 0, followed by a drop of
        // sweat on either side.
        picture.Stamp(26, 27, "0.....0/.0...0./0.....0", new Ramp("43273A"));
        picture.Stamp(41, 22, ".5./454/.4.", Palette.Ice);
        picture.Stamp(17, 24, ".5./454/.4.", Palette.Ice);
        return picture;
    }

    /// <summary>A poster, nailed up in a hurry.</summary>
    private static Bitmap Bounty()
    {
        var picture = Backdrop.Rings("2A161C 3A2028 4C303A 6E4638 96643E", 30, 24, 13);
        for (var x = 0; x < Backdrop.Width; x += 12) picture.Fill(x, 0, 1, Backdrop.Height, Timber[0]);
        // The paper fills x 1 to 39 and y 1 to 51, which leaves an empty margin for the outline
        // added at the end.
        var poster = new Bitmap(42, 54);
        poster.Fill(1, 1, 39, 51, Palette.Parchment[4]);
        poster.Fill(1, 1, 39, 1, Palette.Parchment[5]);
        poster.Fill(39, 1, 1, 51, Palette.Parchment[2]);
        poster.Fill(1, 51, 39, 1, Palette.Parchment[2]);
        // Clearing these pixels before Outline runs makes the ink follow the worn corners and the
        // nick in the lower edge.
        foreach (var (x, y) in new[] { (1, 1), (39, 1), (1, 51), (38, 51), (39, 50), (39, 51), (14, 51), (15, 51) }) poster[x, y] = default;
        poster.LettersCentred(20, 4, "WANTED", Palette.Parchment[0]);
        poster.Frame(5, 11, 31, 30, Palette.Parchment[1]);
        poster.Fill(6, 12, 29, 28, Palette.Parchment[2]);
        var head = Piece.Knight.Bake(Side.Black);
        // The window inside the frame is 28 rows high, so the knight is cut to its upper 28 rows;
        // Math.Min keeps the cut within a shorter figure. Column 20 is the middle of window and
        // lettering alike.
        poster.Draw(head.Cut(0, 0, head.Width, Math.Min(28, head.Height)), 20 - head.Width / 2, 12);
        poster.LettersCentred(20, 44, "+50", Color32.Hex("9C2434"));
        // The shadow goes down first, two pixels right of the poster and three below it, so the
        // poster covers all but its edge. The nail comes last, over the poster's middle column, 10
        // + 20 = 30.
        picture.Shade(poster, 12, 5, Materials.Ink, 0.5f);
        picture.Draw(poster.Outline(Materials.Ink), 10, 2);
        picture.Stamp(28, 2, ".44./4543/4332/.22.", Palette.Steel);
        return picture;
    }

    /// <summary>The whole stake, and the same again.</summary>
    private static Bitmap DoubleDown()
    {
        var chips = new Model();
        foreach (var (x, z, height) in new[] { (-11.5f, 0f, 9), (11.5f, 3f, 9) })
        {
            for (var chip = 0; chip < height; chip++)
            {
                // The slip hangs on the chip's number and on the stack's x cut to -11 or 11, so
                // the two stacks lean differently.
                var slip = Hash.Between(-0.9f, 0.9f, chip, (int)x);
                // Chips 2, 5 and 8 are ivory; the others take the colour of their stack, red on
                // the left and blue on the right.
                var finish = Enamel(chip % 3 == 2 ? Palette.Ivory : x < 0 ? Palette.Danger : Palette.RoyalBlue);
                chips.Add(finish, Cylinder(Axis.Y, x + slip, 2 + chip * 4.1f, z, 10.4f, 1.9f, 0.7f));
            }
            // Placed one step above the last chip, at 2 + 9 * 4.1 = 38.9, and without slip.
            chips.Add(Gold, Cylinder(Axis.Y, x, 2 + height * 4.1f, z, 10.4f, 1.9f, 0.7f));
        }
        return Backdrop.Rings("10241E 1A3A2C 2A5A3E 4A8A52 8ABE6A", 30, 20, 11).Floor(47, "1E4632 163424").Set(chips, 30, 50, 1, 20)
            .Glint(14, 9, 2, Color32.White, Palette.Brass[4]).Glint(47, 14, 2, Color32.White, Palette.Brass[4]);
    }

    /// <summary>Three pawns, one wedge, one banner.</summary>
    private static Bitmap Formation()
    {
        // The cloth is a box whose z follows a sine, overlapped with a notch. The second term
        // keeps x below 16 + |y - 41|, so the cloth ends at x = 16 in its middle row and at x = 23
        // seven units above or below: a swallowtail. The factor 0.8 shrinks the distances, which
        // the bending stretches, without moving the surface.
        var banner = new Model()
            .Add(Wood, Rod(new Vector3(0, 0, -8), new Vector3(0, 52, -8), 1.2f))
            .Add(Gold, Sphere(0, 52, -8, 2.4f))
            .Add(Cloth(Palette.RoyalBlue), point => Math.Max(Box(12, 41, -8 + 1.6f * MathF.Sin(point.X * 0.45f), 11.5f, 7.5f, 0.8f, 0.4f)(point), 7 - MathF.Abs(point.Y - 41) - (23 - point.X)) * 0.8f);
        var picture = Backdrop.Rays("1E2148 33407C 6A8AB8 C6D4D0 F6ECC8", 30, 22, 14, 10).Floor(45, "33407C 262F62");
        // Painted from back to front: banner, the two rear pawns, then the larger one whose foot
        // stands lower.
        picture.Set(banner, 30, 50, 0.86f);
        picture.Set(Piece.Pawn.Model(Side.White), 14, 44, 0.95f).Set(Piece.Pawn.Model(Side.White), 47, 44, 0.95f);
        return picture.Set(Piece.Pawn.Model(Side.White), 30, 52, 1.12f);
    }

    /// <summary>What was broken comes back as a blade.</summary>
    private static Bitmap Reprisal()
    {
        var shield = new Shape(-15, 42).Line(15, 42).Curve(16, 20, 0, 4).Curve(-16, 20, -15, 42).Thicken(2.6f, 1.6f);
        // A closed zigzag, down one side and up the other. Its thickness of 12 far exceeds the
        // shield's 2.6, so the cut goes right through.
        var crack = new Shape(-3, 50).Line(0, 34).Line(-4, 26).Line(2, 17).Line(-2, 0).Line(0, 0).Line(5, 18).Line(-1, 26).Line(3.4f, 34).Line(1, 50).Thicken(12, 0.2f);
        // The blade has a diamond section, 3.6 to either side in x and 3.6 / 1.6 = 2.25 in z.
        // Above y = 41 the clamp narrows it: half as wide at 46.5, a point at 52. The term 12 - y
        // ends it at the guard.
        var sword = new Model()
            .Add(Steel, point => Math.Max(MathF.Abs(point.X) + MathF.Abs(point.Z) * 1.6f - 3.6f * Math.Clamp((52 - point.Y) / 11, 0, 1), 12 - point.Y) * 0.6f)
            .Add(Gold, Rod(new Vector3(-9, 12, 0), new Vector3(9, 12, 0), 2, 2), Sphere(0, -2, 0, 3))
            .Add(Cloth(Palette.Wine), Rod(new Vector3(0, 11, 0), new Vector3(0, 0, 0), 2.2f))
            .Reshape(solid => Tilt(solid, 32, 0, 24));
        return Backdrop.Rays("1D0717 430E28 7A1C38 C4423E F59A4E", 30, 28, 16, 10)
            .Set(new Model().Add(Enamel(Palette.RoyalBlue), Cut(shield, crack)), 30, 53, 1.05f, 8).Set(sword, 30, 54, 1, 8)
            .Glint(15, 12, 3, Color32.White, Palette.Danger[4]);
    }

    /// <summary>A heart, and the icicle in it.</summary>
    private static Bitmap ColdBlood()
    {
        // The points flagged true are the notch at the top and the tip below, the two places where
        // the outline turns sharply.
        var heart = Shape.Smooth((0, 33, true), (-5, 40, false), (-13, 40, false), (-18, 32, false), (-14, 21, false), (0, 6, true), (14, 21, false), (18, 32, false), (13, 40, false), (5, 40, false)).Thicken(8, 7.4f);
        var icicle = Tilt(Faceted(new Shape(-4, -8).Line(0.3f, -8).Line(5.4f, 34).Line(3, 48).Line(-4, 48), 6, 0.3f), -34, 0, 24);
        var picture = Backdrop.Rings("141A3E 1E3268 2F5C9C 5A97C8 A6D6E6", 30, 26, 11);
        // Subtracting 1.2 from the distance swells the icicle, so the hole in the heart is wider
        // than the icicle and a gap stays round it. The icicle itself is then moved 2 towards the
        // viewer.
        picture.Set(new Model().Add(Enamel(Palette.Danger), Cut(heart, point => icicle(point) - 1.2f)).Add(Jewel(Palette.Ice) with { Ink = Palette.Ice[0] }, Move(icicle, 0, 0, 2)), 29, 52, 1.08f, 10);
        foreach (var (x, y) in new[] { (8, 44), (12, 50), (52, 46), (47, 8), (9, 12) }) picture.Stamp(x - 2, y - 2, "..5../.454./54545/.454./..5..", Palette.Ice);
        return picture.Glint(45, 14, 3, Color32.White, Palette.Ice[4]);
    }
}
