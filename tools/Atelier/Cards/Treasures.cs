/*
 * Paints the nine pictures that Paint lists, with one method for each. A method assembles a model
 * from solids and finishes, may draw flat marks on it through Touch, and sets it on a Backdrop.
 * Solids are functions from a point to a distance, negative inside, which is why some are written
 * here as lambdas that bend or cut another solid. Reshape acts on the parts added so far, so its
 * place in a chain decides what leans and what stays upright. Flat drawing before Set lies behind
 * the model and drawing after it lies in front.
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

/// <summary>Cards that earn, save, heal or feed.</summary>
internal static class Treasures
{
    /// <summary>
    /// A picture needs an entry here as well as its method. All of them are painted at the moment
    /// Paint is called.
    /// </summary>
    [Paints("cards")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("Cards/investment.png", Investment()),
        ("Cards/taxCollector.png", TaxCollector()),
        ("Cards/insurance.png", Insurance()),
        ("Cards/garden.png", Garden()),
        ("Cards/energyDrink.png", EnergyDrink()),
        ("Cards/treat.png", Treat()),
        ("Cards/amulet.png", Amulet()),
        ("Cards/cure.png", Cure()),
        ("Cards/sacrifice.png", Sacrifice()),
    ];

    private static Bitmap Investment()
    {
        var china = Enamel(Pink);
        // Melt joins body and head without a seam. The snout is turned about a point close to its
        // own middle, so that it faces aside without leaving the head. Slot and gem share x 3 and
        // z 1, which keeps the gem above the slot.
        var pig = new Model()
            .Add(china,
                Melt(3, Ellipsoid(1, 16, 0, 17, 13.2f, 12.5f), Ellipsoid(-14, 17, 4, 8, 7.4f, 7.4f)),
                Turn(Cylinder(Axis.X, -21.6f, 15, 6, 4.4f, 2, 0.8f), Axis.Y, -30, new(-21, 15, 6)),
                Rod(new(-13, 23, 7), new(-14.5f, 30, 8), 3.2f, 0.9f), Rod(new(-8, 24, 1), new(-7, 31, 0), 3, 0.9f),
                Ring(Axis.Z, 19.5f, 18, 0, 2.8f, 1.1f))
            .Add(Flat("3E1830"), Box(3, 29.2f, 1, 5.6f, 1, 1, 0.3f))
            .Add(Jewel(Palette.Mana), Tilt(Move(Gem(6.4f, 15), 3, 31.5f, 1), -8, 3, 34));
        // The legs are added to the same model after the chain, so the returned value can be
        // ignored. Each runs from y 6, inside the body, down to 1.5 and narrows a little.
        foreach (var (x, z) in new[] { (-8f, 7f), (10f, 7f), (-5f, -6f), (13f, -4f) }) pig.Add(china, Rod(new(x, 6, z), new(x, 1.5f, z), 3.3f, 3));
        pig.Touch((picture, view) =>
        {
            // The eye and the nostrils are stamped at projected points of head and snout, so they
            // follow a change of scale or pitch in Set, but not a change to the solids themselves.
            var (x, y) = view.Project(-14.5f, 19.5f, 11);
            picture.Stamp(x, y, "kk/kw/kk", ('k', Palette.IvoryInk), ('w', Feather[5]));
            (x, y) = view.Project(-23, 15, 8.5f);
            picture.Stamp(x - 1, y - 1, "k.k/k.k", ('k', Pink[1]));
        });
        return Backdrop.Rays("123A40 1E6264 44A090 A4D8A8 F4F4C0", 30, 14, 14, 12).Floor(51, "1E6264 123A40").Set(pig, 30, 54, 1.08f, 16);
    }

    private static Bitmap TaxCollector()
    {
        Finish sacking = Cloth(new Ramp("3A241E 6E4630 A87648 D4A468 F0CC94 FFF0CC")), rope = Enamel(Palette.Danger), gem = Jewel(Palette.Mana);
        // Kept apart from the model because the lambda below calls it and adds a sine of the angle
        // about the y axis. That moves the surface in and out by up to 0.9 and makes eight folds.
        // The factor must stay a whole number, or the folds would not meet where Atan2 jumps from
        // half a turn to minus half a turn.
        var neck = new Shape(-4, 27).Line(4.6f, 27).Curve(6, 31, 10, 36).Line(-4, 36).Lathe();
        var bag = new Model()
            .Add(sacking,
                new Shape(-4, 0).Line(11, 0).Curve(18.5f, 4, 17, 13).Curve(15, 22, 5.5f, 27).Line(-4, 27).Lathe(),
                point => neck(point) + 0.9f * MathF.Sin(MathF.Atan2(point.X, point.Z) * 8))
            .Add(rope, Ring(Axis.Y, 0, 27.5f, 0, 5, 1.7f), Rod(new(3, 27, 5), new(8, 20, 11), 1.3f), Rod(new(1, 27, 5), new(2, 19.5f, 12), 1.3f))
            .Add(gem, Move(Tilt(Gem(5, 11), 62, 0, 5), -19, -3, 12), Move(Gem(4.4f, 9), 20, 0, 9))
            .Touch((picture, view) =>
            {
                // The gem on the sack is a flat stamp of eleven by ten pixels. Its outline takes
                // the darkest tone of the sacking, so it follows when that ramp changes.
                var (x, y) = view.Project(0, 12, 17);
                picture.Stamp(x - 5, y - 6, """
                    ..kkkkkkk..
                    .kabbbbcck.
                    kaabbbbccck
                    kkkkkkkkkkk
                    .kabbbbcck.
                    .kkabbbckk.
                    ..kabbbck..
                    ...kabck...
                    ...kkbkk...
                    ....kkk....
                    """, ('k', sacking.Ramp[0]), ('a', Palette.Mana[4]), ('b', Palette.Mana[3]), ('c', Palette.Mana[2]));
            });
        return Backdrop.Rays("2A1A2E 523248 8E5E54 D09C68 F8DCA0", 30, 26, 14, 12).Floor(51, "523248 2A1A2E").Set(bag, 30, 53, 1.12f, 12);
    }

    private static Bitmap Insurance()
    {
        var picture = Backdrop.Rings("141C34 22345A 3C5C84 7098A8", 30, 34, 13);
        // Products and remainders spread the drops evenly and give the same rain on each run. 17
        // and 61 share no factor, so all 26 drops start in different columns.
        for (var drop = 0; drop < 26; drop++)
        {
            // The halved length is an integer, so the five pixels step left by 0, 0, 1, 1 and 2
            // and the streak slants. The drop that starts at x 0 thus hands Put an x of -1 and -2.
            for (var length = 0; length < 5; length++) picture.Put(drop * 17 % 61 - length / 2, drop * 23 % 50 + length, Color32.Hex("7CB0D0"));
        }
        // The floor comes after the rain because streaks can reach row 53, below its upper edge at
        // 52.
        picture.Floor(52, "22345A 141C34").Set(Piece.Pawn.Model(Side.White), 24, 55, 0.95f, 12);

        Finish teal = Enamel(Palette.Mana) with { Gloss = 0.35f }, cream = Cloth(Palette.Parchment);
        // Undoes the 10 degrees by which Reshape tilts the umbrella at the end. The two angles
        // must change together, or the stripes would no longer meet at the tip.
        var lean = Matrix4x4.CreateRotationZ(-10 * MathF.PI / 180);
        // Cuts the ellipsoid off below a wavy hem. A point stays only if its y is above the cosine
        // term, which goes from 0 to 2.2 and back eight times round the axis, so the hem hangs
        // lowest in the middle of each panel.
        var dome = Common(Ellipsoid(0, 0, 0, 25, 17, 25), point => 2.2f * MathF.Abs(MathF.Cos(MathF.Atan2(point.X, point.Z) * 4)) - point.Y);
        var umbrella = new Model
        {
            Cover = (point, finish) =>
            {
                // Only the cloth is striped; wood passes through unchanged. The comparison needs
                // the very finish that the dome is added with.
                if (finish != teal) return finish;
                var upright = Vector3.Transform(point, lean);
                // Numbers the eighth of a turn that the point lies in; adding 1 first keeps the
                // number positive. An angle of 0.5 gives 8.64, so panel 8, which is even and teal;
                // an angle of 1 gives 9.27, so panel 9 and cream.
                return ((int)MathF.Floor((MathF.Atan2(upright.X, upright.Z) / MathF.Tau + 1) * 8) & 1) == 0 ? teal : cream;
            },
        };
        // Taking out a smaller ellipsoid set 2 lower leaves a shell, about 1.5 thick at the sides
        // and 3 at the top. Each rod of the handle starts where the one before it ended, so that
        // the hook has no gaps.
        umbrella
            .Add(teal, Cut(dome, Ellipsoid(0, -2, 0, 23.5f, 16, 23.5f)))
            .Add(Wood,
                Rod(new(0, 16, 0), new(0, 20, 0), 1), Rod(new(0, 15, 0), new(0, -30, 0), 1.1f), Rod(new(0, -30, 0), new(4, -32, 0), 1.1f),
                Rod(new(4, -32, 0), new(6, -29, 0), 1.1f))
            .Reshape(solid => Tilt(solid, 10));
        // The foot is where the model's y 0 goes, here the rim of the dome, and the handle hangs
        // below it. Setting the umbrella after the pawn puts it in front.
        return picture.Set(umbrella, 33, 25, 1, 6);
    }

    /// <summary>Mana grows in the flowers.</summary>
    private static Bitmap Garden()
    {
        Finish clay = Cloth(new Ramp("2E1420 5A2830 9C4A3C D0764C F0A870 FFE0B0")), petal = Cloth(Palette.Rose) with { Edge = 0.4f }, gem = Jewel(Palette.Mana);
        var garden = new Model()
            .Add(clay, new Shape(-4, 0).Line(8, 0).Line(11.5f, 12).Line(-4, 12).Lathe(), Cylinder(Axis.Y, 0, 12.6f, 0, 13, 2, 0.7f))
            .Add(Wood, Cylinder(Axis.Y, 0, 14.2f, 0, 11, 0.8f));
        foreach (var (x, y, z, size) in new[] { (0f, 36f, 2f, 1.3f), (-13, 25, 4, 0.95f), (13.5f, 26, 4, 0.95f) })
        {
            // The stems start close together in the soil, at a quarter of the flower's x, and bend
            // at four fifths of x and three quarters of the height. The flower at (-13, 25) has
            // its root at x -3.25 and its bend at (-10.4, 18.75).
            Vector3 root = new(x * 0.25f, 13, z * 0.5f), bend = new(x * 0.8f, y * 0.75f, z);
            // Petals and gem share the centre (x, y + 1, z), and their sizes grow with size, so a
            // flower can be moved or scaled by its tuple alone.
            garden
                .Add(Green, Melt(1, Rod(root, bend, 1.1f), Rod(bend, new(x, y, z), 1.1f)))
                .Add(petal, Around(6, (across, up) => Ellipsoid(x + 4.6f * size * across, y + 1 + 4.6f * size * up, z, 3.1f * size, 3.1f * size, 1.6f)))
                .Add(gem, Move(Facing(Faceted(new Shape(-4, -1).Line(4 * size, -1).Line(4 * size, 1).Line(2.4f * size, 3.2f).Line(-4, 3.2f), 6)), x, y + 1, z));
        }
        // The leaves on the left have leans beyond 90 degrees: 158 is the mirror of 22. All lie at
        // depth 6, in front of the stems.
        foreach (var (x, y, lean) in new[] { (-6, 17, 158f), (6, 17, 22f), (5, 24, 42f), (-4, 22, 141f) })
        {
            garden.Add(Green, Move(Tilt(Ellipsoid(0, 0, 0, 6.5f, 2.4f, 1.2f), lean), x, y, 6));
        }
        return Backdrop.Rays("16302C 22503C 4A8048 98B458 F0E49C", 30, 18, 14, 12).Floor(50, "22503C 16302C").Set(garden, 30, 54, 1.04f, 12);
    }

    private static Bitmap EnergyDrink()
    {
        Finish blue = Enamel(new Ramp("1A1038 2E1E68 4C3CA8 7C74DC B8B8FC F4F4FF")) with { Edge = 0.1f }, yellow = Enamel(Yellow) with { Edge = 0.1f };
        // The bands are stacked by height and overlap slightly: steel up to 3, yellow from 3 to
        // 7.4, blue from 7 to 29, yellow from 29 to 33.4 and the lid from 33. A change to one
        // needs its neighbours moved too.
        var can = new Model()
            .Add(blue, Cylinder(Axis.Y, 0, 18, 0, 11, 11, 0.2f))
            .Add(yellow, Cylinder(Axis.Y, 0, 5.2f, 0, 11, 2.2f, 0.2f), Cylinder(Axis.Y, 0, 31.2f, 0, 11, 2.2f, 0.2f))
            .Add(Steel,
                new Shape(-4, 33).Line(11, 33).Line(8.6f, 37).Line(8.6f, 38.4f).Line(-4, 38.4f).Lathe(),
                new Shape(-4, -0.5f).Line(8.5f, -0.5f).Line(11, 3).Line(-4, 3).Lathe(), Ring(Axis.Y, 0, 38, 0, 8.4f, 0.9f),
                Ellipsoid(0, 38.8f, 3, 2.4f, 0.8f, 3.6f))
            .Reshape(solid => Tilt(solid, -9, 0, 18))
            .Touch((picture, view) =>
            {
                // The bolt is drawn flat after projection and does not tilt with the can; its
                // slant is in the stamp itself.
                var (x, y) = view.Project(0, 17, 11);
                picture.Stamp(x - 7, y - 9, """
                    ......kkkkkkk
                    .....kyyyyyk.
                    .....kyyyyk..
                    ....kyyyyk...
                    ....kyyyyk...
                    ...kyyyyk....
                    ...kyyyykkkk.
                    ..kyyyyyyyyk.
                    ..kyyyyyyyk..
                    ..kkkkyyyk...
                    .....kyyk....
                    ....kyyyk....
                    ....kyyk.....
                    ...kyyk......
                    ...kyk.......
                    ..kyk........
                    ..kk.........
                    """, ('k', blue.Ramp[0]), ('y', Color32.Hex("FFF07C")));
            });
        return Backdrop.Rays("10203C 1C4464 2C8C94 8CDC8C F4FC9C", 30, 28, 12, 10, 0.2f).Set(can, 30, 52, 1.14f, 16);
    }

    private static Bitmap Treat()
    {
        var picture = Backdrop.Rays("4A2436 8E4A44 CC8450 F0BC74 FFE8B0", 30, 28);
        // Each print is one large pad with three toes above it, drawn before the bone so that the
        // bone may cover it.
        foreach (var (x, y) in new[] { (49, 47), (9, 13) })
        {
            foreach (var (across, down, radius) in new[] { (0f, 1f, 3.8f), (-4.5f, -3f, 1.8f), (0f, -5.5f, 1.9f), (4.5f, -3f, 1.8f) })
            {
                picture.Ellipse(x + across, y + down, radius, radius, Color32.Hex("A85C48"));
            }
        }

        var silk = Enamel(Palette.RoyalBlue);
        // The band round the bone is added before Reshape and tilts with it, while the knot comes
        // after and stays in the middle, facing forwards.
        var bone = new Model()
            .Add(Bone,
                Melt(2.5f, Rod(new(-13, 0, 0), new(13, 0, 0), 5), Sphere(-18, 5, 0, 6.2f), Sphere(-18, -5, 0, 6.2f), Sphere(18, 5, 0, 6.2f), Sphere(18, -5, 0, 6.2f)))
            .Add(silk, Cylinder(Axis.X, 0, 0, 0, 6, 2.4f, 0.6f))
            .Reshape(solid => Tilt(solid, 30))
            .Add(silk, Sphere(0, 0, 9, 2.9f));
        // The side is a factor of -1 or 1 on x and on the tilt, which mirrors the bow. Each pass
        // has its own variable, so the loop lambda keeps the right side even when it runs later.
        foreach (var side in new[] { -1, 1 })
        {
            // Multiplying x by 0.68 widens the ring, from a radius of 3.4 to 5 across. The factor
            // 0.9 lowers the distance but leaves the surface where it is.
            Solid loop = point => Ring(Axis.Z, 0, 0, 0, 3.4f, 1.7f)(new Vector3((point.X - side * 6.6f) * 0.68f, point.Y - 2.5f, point.Z - 8)) * 0.9f;
            bone.Add(silk, Tilt(loop, side * 14), Rod(new(side * 1.5f, -1, 8.4f), new(side * 6, -9.5f, 7), 1.7f, 2.3f));
        }
        return picture.Set(bone, 30, 29, 1.06f, 0);
    }

    private static Bitmap Amulet()
    {
        // The small stones sit 11.4 from the centre, in the channel between the inner ring at 8.6
        // and the rim at 14.5. The plate lies slightly behind both and closes the back.
        var amulet = new Model()
            .Add(Gold,
                Ring(Axis.Z, 0, 0, 0, 14.5f, 2.6f), Cylinder(Axis.Z, 0, 0, -0.8f, 14.5f, 1.2f), Ring(Axis.Z, 0, 0, 1, 8.6f, 1.4f),
                Ring(Axis.Y, 0, 18.6f, 0, 3, 1.4f))
            .Add(Jewel(Palette.Sapphire), Ellipsoid(0, 0, 2, 7.6f, 7.6f, 4.5f))
            .Add(Jewel(Palette.Rose), Around(8, (x, y) => Sphere(11.4f * x, 11.4f * y, 1.6f, 1.8f), 0.39f));
        for (var bead = 0; bead < 8; bead++)
        {
            // Eight beads have seven gaps, so the share runs from 0 to exactly 1. The root makes
            // the chain rise steeply at first and then flatten: bead 1 is at about (6.1, 28.3) and
            // bead 7 at (25, 42).
            var share = bead / 7f;
            foreach (var side in new[] { -1, 1 }) amulet.Add(Gold, Sphere(side * (3 + share * 22), 20 + MathF.Sqrt(share) * 22, 0, 2.1f));
        }
        return Backdrop.Rays("141A3C 263A6C 4A74A0 90B8B8 F0ECC0", 30, 34, 16).Set(amulet, 30, 36, 1.05f, 0);
    }

    private static Bitmap Cure()
    {
        // The syringe is built along the x axis with the needle towards negative x, each part
        // overlapping the next so that no gap shows. One tilt of 45 degrees at the end then points
        // the needle to the lower left.
        var syringe = new Model()
            .Add(Jewel(new Ramp("3A0E3C 7C1E64 D04488 F888A0 FFC8B8 FFFFFF")) with { Edge = 0.2f }, Cylinder(Axis.X, -3, 0, 0, 6.6f, 9, 1.5f))
            .Add(Jewel(Palette.Ice) with { Edge = 0.3f }, Cylinder(Axis.X, 10, 0, 0, 6.6f, 4.6f, 0.8f))
            .Add(Steel,
                Cylinder(Axis.X, 5.5f, 0, 0, 7.1f, 0.7f, 0.3f), Cylinder(Axis.X, 15, 0, 0, 8.8f, 1.3f, 0.5f),
                Cylinder(Axis.X, 21, 0, 0, 2, 5), Cylinder(Axis.X, 26, 0, 0, 6.6f, 1.5f, 0.6f),
                Cylinder(Axis.X, -13.5f, 0, 0, 3, 2, 0.8f), Rod(new(-15, 0, 0), new(-29, 0, 0), 0.95f, 0.5f))
            .Reshape(solid => Tilt(solid, 45));
        var picture = Backdrop.Rays("2A5A68 4C94A0 94CCC0 DCECD0 FFFCEC", 30, 28, 14, 12).Set(syringe, 30, 27, 1.12f, 0);
        picture.Stamp(6, 6, "..www../..wrw../wwwrwww/wrrrrrw/wwwrwww/..wrw../..www..", ('w', Feather[5]), ('r', Color32.Hex("E04858")));
        return picture;
    }

    /// <summary>A card burns in a brazier.</summary>
    private static Bitmap Sacrifice()
    {
        var picture = Backdrop.Rings("140C18 2A1424 52202E 8E3830 C85A38", 30, 28, 9);
        // The large flame goes behind the card and uses just its two darkest tones, so that the
        // card stands out. The three smaller ones are drawn after the card and lick over it.
        Flame(30, 48, 54, 58, 2);
        picture.Set(Card(9.5f, 13, solid => Tilt(Move(solid, 1, 26), 12, 1, 26)), 29, 48, 1.12f, 4);
        Flame(15, 49, 18, 28, 4);
        Flame(45, 49, 19, 32, 4);
        Flame(30, 50, 26, 27, 5);

        // The bowl is set after the flames because its rim has to hide their feet.
        var bowl = new Shape(-4, -3).Line(7, -3).Line(5, 1).Curve(9, 3, 18, 8).Line(20, 10).Line(20, 12).Line(-4, 12).Lathe();
        picture.Set(new Model().Add(Copper, bowl), 30, 60, 1.15f, 4);
        foreach (var (x, y) in new[] { (8, 14), (52, 20), (13, 5), (46, 6), (55, 33), (5, 30) })
        {
            picture.Stamp(x, y, "a/b", ('a', Palette.Fire[3]), ('b', Palette.Fire[1]));
        }
        return picture;

        // Draws one flame from dark to light about the same foot. Each tone loses 20% of the width
        // and 21% of the height, so a flame of 19 by 32 has a fourth tone of about 7.6 by 11.8. At
        // most five tones make sense: the ramp has five colours, and a sixth would have no width.
        void Flame(float x, float foot, float width, float height, int tones)
        {
            var fire = new Ramp("8E1F2E E0562E FFA63C FFE27A FFFFF0");
            for (var tone = 0; tone < tones; tone++)
            {
                float w = width * (1 - tone * 0.2f), h = height * (1 - tone * 0.21f);
                // The points run from the foot up the left side to the tip, then down the right
                // through a dip and a second, lower tongue. Heights are subtracted because y grows
                // downwards.
                picture.Fill(Shape.Smooth(
                    (x, foot + 2), (x - w * 0.42f, foot - h * 0.02f), (x - w * 0.5f, foot - h * 0.3f), (x - w * 0.26f, foot - h * 0.62f), (x - w * 0.02f, foot - h),
                    (x + w * 0.1f, foot - h * 0.62f), (x + w * 0.3f, foot - h * 0.72f), (x + w * 0.48f, foot - h * 0.32f), (x + w * 0.42f, foot - h * 0.02f)), fire[tone]);
            }
        }
    }
}
