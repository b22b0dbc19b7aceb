/*
 * Paints the eight pictures that Paint lists, each in a method of its own that returns a finished
 * bitmap. The usual path starts with a Backdrop, adds flat pixels and puffs, and then calls Set,
 * which bakes a solid model and draws it over what is already there. Later calls cover earlier
 * ones, so the order of statements is the order of layers. Set, Glint and Floor can be chained
 * because they hand back a picture to go on with. Positions are pixels with y growing downwards,
 * while the models have y growing upwards.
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

/// <summary>Cards that hurt, stop or flatten somebody.</summary>
internal static class Strikes
{
    /// <summary>
    /// The collection expression runs every painter as soon as Paint is called, not one by one as
    /// the result is enumerated, so an exception in one of them leaves the caller without any
    /// picture.
    /// </summary>
    [Paints("cards")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("Cards/roadRoller.png", RoadRoller()),
        ("Cards/freeze.png", Freeze()),
        ("Cards/poison.png", Poison()),
        ("Cards/icbm.png", Rocket()),
        ("Cards/sniper.png", Sniper()),
        ("Cards/combo.png", Combo()),
        ("Cards/blizzard.png", Blizzard()),
        ("Cards/link.png", Link()),
    ];

    private static Bitmap RoadRoller()
    {
        var picture = Backdrop.Rays("5A2F38 8E4A3E C47A46 E8AE62 F8DC9A", 40, 20, 14, 13).Floor(45, "4A2A36 37202E");
        // Nine stones, 7 pixels apart from x 2 to x 58, alternate between rows 49 and 53. They
        // must follow Floor, which would paint over them.
        for (var cobble = 0; cobble < 9; cobble++) picture.Fill(2 + cobble * 7, 49 + cobble % 2 * 4, 4, 1, Color32.Hex("6A4046"));
        picture.Set(Piece.RoadRoller.Model(Side.White), 33, 53, 1.12f, 17);
        // The dust comes after the roller so that it hides part of it. The ramp has four tones, so
        // the puff of radius 6 becomes discs of radius 7.15, 6, 4.85 and 3.7.
        picture.Puffs(new Ramp("5A3A3A A8775F D9B083 F5E2B4"), (53, 51, 6), (59, 46, 5), (46, 54, 4.4f));
        return picture;
    }

    /// <summary>The trapped piece is the same sprite through a ramp of ice.</summary>
    private static Bitmap Freeze()
    {
        var picture = Backdrop.Rings("141A3E 1E3268 2F5C9C 5A97C8 A6D6E6", 30, 26, 12).Floor(47, "A6D6E6 5A97C8 2F5C9C");
        // These are the outermost pixels of the block, and all four are inclusive, hence the +1
        // and -1 in the sizes below.
        const int left = 11, top = 3, right = 49, bottom = 49;
        // Two overlapping fills, columns 12 to 48 over the full height and columns 11 to 49
        // without the top and bottom rows, leave the four corner pixels bare, which rounds the
        // block.
        picture.Fill(left + 1, top, right - left - 1, bottom - top + 1, Palette.Ice[0]);
        picture.Fill(left, top + 1, right - left + 1, bottom - top - 1, Palette.Ice[0]);
        // From here each fill is a little smaller than the one before and leaves a line one pixel
        // wide of it in view. Where only the width and height shrink, the line stays at the right
        // and bottom; where the start moves too, it stays at the left and top. So dark lines end
        // up at the lower right and light ones at the upper left, and the order of the fills
        // cannot change.
        picture.Fill(left + 1, top + 1, right - left - 1, bottom - top - 1, Palette.Ice[2]);
        picture.Fill(left + 1, top + 1, right - left - 2, bottom - top - 2, Palette.Ice[5]);
        picture.Fill(left + 2, top + 2, right - left - 3, bottom - top - 3, Color32.Hex("5A97C8"));
        picture.Fill(left + 2, top + 2, right - left - 4, bottom - top - 4, Palette.Ice[4]);
        picture.Fill(left + 3, top + 3, right - left - 5, bottom - top - 5, Palette.Ice[3]);

        // The ramp has six tones and five limits follow it, so a change to one count calls for a
        // change to the other.
        var trapped = Piece.Knight.Bake(Side.Black).Recolour(new Ramp("1A2A60 203A78 2A4E8A 3A6CA8 5A97C8 C8EEF4"), 0.06f, 0.10f, 0.18f, 0.32f, 0.6f);
        // Centres the sprite on column 30 and puts its last row at 49, the bottom row of the
        // block.
        picture.Draw(trapped, 30 - trapped.Width / 2, 50 - trapped.Height);
        // The loops cover columns 14 to 46 and rows 6 to 46, just the innermost fill, so the shine
        // never touches the frame.
        for (var y = top + 3; y < bottom - 2; y++)
        {
            for (var x = left + 3; x < right - 2; x++)
            {
                // A fixed sum of x and y is a diagonal that rises to the right. Sums 26 to 28 make
                // a broad streak, 31 a thin one beside it, and 74 and 75 one near the opposite
                // corner. Blending after the sprite is drawn lays the shine over the piece as
                // well.
                if (x + y is 26 or 27 or 28 or 31 or 74 or 75) picture.Blend(x, y, Color32.Hex("E8FBFF"), 0.6f);
            }
        }

        var crystals = new Model();
        (float X, float Z, float Height, float Radius, float Lean)[] shards =
        [
            (-17, 4, 27, 5.2f, 14), (17, 3, 30, 5.6f, -12), (-11, 10, 14, 4.4f, 24), (11, 10, 17, 4.6f, -20),
            (0, 13, 9, 4.2f, 6), (-23, 0, 16, 4, 26), (24, 0, 18, 4, -26),
        ];
        foreach (var (x, z, height, radius, lean) in shards)
        {
            // The outline starts at -4, past the axis at 0, so that the axis lies within it and
            // not on its edge. The sides are straight up to 72% of the height and then run to a
            // point: a shard of 27 has its shoulder at 19.44.
            var shard = Faceted(new Shape(-4, 0).Line(radius, 0).Line(radius, height * 0.72f).Line(0, height).Line(-4, height), 6, 0.35f);
            // The shard is tilted while it still stands at the origin and moved afterwards, so it
            // leans about its own foot. Shards on the left have positive leans and those on the
            // right negative ones, which spreads them outwards.
            crystals.Add(Jewel(Palette.Ice) with { Gloss = 0.7f, Ink = Palette.Ice[0] }, Move(Tilt(shard, lean), x, 0, z));
        }
        return picture.Set(crystals, 30, 50).Glint(17, 9, 3, Palette.Ice[5], Color32.Hex("A6D6E6")).Glint(44, 22, 2, Palette.Ice[5], Color32.Hex("A6D6E6"));
    }

    private static Bitmap Poison()
    {
        var flask = new Model()
            .Add(Jewel(Palette.Poison) with { Edge = 0.3f },
                new Shape(-4, 0).Line(9, 0).Curve(15.5f, 3, 15.5f, 11).Curve(15, 20, 5.5f, 24).Line(4.6f, 26).Line(-4, 26).Lathe())
            .Add(Jewel(new Ramp("1B2430 33485A 5C7F8C 9AC0BE DDF3E2 FFFFFF")),
                new Shape(-4, 25).Line(4.6f, 25).Line(4.6f, 31).Line(6.6f, 31.4f).Line(6.6f, 33.4f).Line(-4, 33.4f).Lathe())
            .Add(Cloth(Palette.Copper), Cylinder(Axis.Y, 0, 35, 0, 3.8f, 3.6f, 0.8f))
            .Add(Gold, Ring(Axis.Y, 0, 25.4f, 0, 5.2f, 1.4f))
            .Touch((face, view) =>
            {
                // Project turns a point on the front of the flask into a pixel, so the label
                // follows when the scale, pitch or place in Set changes. Dots in the stamp have no
                // colour in the list and let the glass show.
                var (x, y) = view.Project(0, 13, 10);
                face.Stamp(x - 6, y - 4, """
                    ..wwwwwww..
                    .wwwwwwwww.
                    wwwwwwwwwww
                    wkkkwwwkkkw
                    wkkkwwwkkkw
                    wwkwwkwwkww
                    .wwwwkwwww.
                    ..wkwkwkw..
                    ..wwwwwww..
                    """, ('w', Palette.Parchment[4]), ('k', Palette.Poison[0]));
            });
        var picture = Backdrop.Rings("160F1E 221A2C 2C2F34 3E5230 5E8030", 30, 32, 9).Floor(48, "3A2230 2A1826").Set(flask, 29, 50, 1.12f, 14);
        foreach (var (x, y, radius) in new[] { (42, 8, 2), (37, 3, 1), (47, 17, 1), (15, 12, 1), (12, 20, 2) })
        {
            // A disc one pixel larger lies below and shows as a rim. The integer division puts the
            // light one pixel left of the centre for radius 2, and straight above it for radius 1.
            picture.Disc(x, y, radius + 1, Palette.Poison[1]);
            picture.Disc(x, y, radius, Palette.Poison[3]);
            picture.Put(x - radius / 2, y - 1, Palette.Poison[5]);
        }
        return picture;
    }

    private static Bitmap Rocket()
    {
        var picture = Backdrop.Rings("1B1230 3A1A44 7A2A4C C24E46 F59A4E", 24, 62, 13);
        // The remainders scatter the stars over x 0 to 60 and y 0 to 29 without a random source,
        // so each run gives the same sky: the first are at (7, 3), (30, 16) and (53, 29). Every
        // third star is bright.
        for (var star = 0; star < 12; star++) picture.Put((star * 23 + 7) % 61, (star * 13 + 3) % 30, Color32.Hex(star % 3 == 0 ? "F8DC9A" : "9C4A5C"));
        picture.Puffs(new Ramp("2E1830 6A3E52 A87474 E8C8A8"), (5, 53, 8), (14, 57, 8), (24, 58, 7), (0, 45, 7), (33, 59, 5), (10, 47, 6));
        // The jet is four trails, from wide, long and dark to narrow, short and bright, so each
        // leaves a border of the one before. The rocket is set later and covers the place where
        // they start.
        foreach (var (tone, width, length) in new[] { (1, 5.4f, 17f), (2, 4f, 12f), (3, 2.6f, 8f), (4, 1.5f, 4f) })
        {
            for (var step = 0f; step <= 1; step += 0.05f)
            {
                // The radius falls towards 65% as the discs move down and to the left: the outer
                // trail shrinks from 5.4 to about 3.5 near (11, 54).
                var radius = width * (1 - step * 0.35f);
                picture.Ellipse(20.5f - step * length * 0.55f, 37 + step * length, radius, radius, Palette.Fire[tone]);
            }
        }

        Finish red = Enamel(Palette.Wine), hull = Bone;
        // One flat outline serves for all three fins. It is thickened to a plate and then turned
        // about the upright axis to -100, -10 and 80 degrees, a quarter turn apart.
        var fin = new Shape(4, 13).Line(7, 13).Line(12.5f, 4).Line(12.5f, -3).Line(8, 1).Line(4, 3).Thicken(1.2f, 0.6f);
        // Everything is built upright round the y axis, and Reshape comes last so that hull, fins,
        // ring and window lean together.
        var rocket = new Model()
            .Add(hull, new Shape(-4, 3).Line(5.4f, 3).Curve(8.4f, 12, 7.2f, 24).Line(-4, 24).Lathe())
            .Add(red,
                new Shape(-4, 24).Line(7.2f, 24).Curve(6, 32, 0.6f, 38).Line(-4, 38).Lathe(), Turn(fin, Axis.Y, 80), Turn(fin, Axis.Y, -100),
                Turn(fin, Axis.Y, -10))
            .Add(Gold, Ring(Axis.Y, 0, 24, 0, 7, 1.1f))
            .Add(Steel, Cylinder(Axis.Y, 0, 1.6f, 0, 5, 2, 0.5f), Cylinder(Axis.Z, 0, 17, 6.6f, 3.2f, 1.5f, 0.4f))
            .Add(Jewel(Palette.Ice), Sphere(0, 17, 6.8f, 2.2f))
            .Reshape(solid => Tilt(solid, -28, 0, 16));
        return picture.Set(rocket, 29, 41, 1, 6);
    }

    /// <summary>What the marksman sees.</summary>
    private static Bitmap Sniper()
    {
        const float centreX = 30.5f, centreY = 29;
        // The scene is painted in full on its own bitmap, because the loop below copies only those
        // of its pixels that lie within the lens.
        var scene = Backdrop.Rings("6A2A3C A84A40 E08A50 F8D088", 30, 30, 8).Floor(44, "54283A 3A1A2C").Set(Piece.King.Model(Side.Black), 30, 50, 0.82f, 13);
        var picture = new Bitmap(Backdrop.Width, Backdrop.Height);
        Color32 dark = Color32.Hex("0E0A12"), cross = Color32.Hex("FF4A3C"), mark = Color32.Hex("FFD0A0");
        for (var y = 0; y < picture.Height; y++)
        {
            for (var x = 0; x < picture.Width; x++)
            {
                float across = x + 0.5f - centreX, down = y + 0.5f - centreY, distance = MathF.Sqrt(across * across + down * down);
                // True towards the upper left. The tube picks opposite tones at its inner and
                // outer edge, dark inside and light outside on this side and the reverse on the
                // other, which makes it look round.
                var lit = across + down < 0;
                // The first limit that fits wins, so the arms must stay in rising order. Pixel
                // (30, 4) is 24.5 from the centre, fails the second arm and takes the third, where
                // lit picks Steel[1].
                picture[x, y] = distance switch
                {
                    < 23.5f => scene[x, y],
                    < 24.5f => dark,
                    < 25.5f => Palette.Steel[lit ? 1 : 3],
                    < 27.4f => Palette.Steel[lit ? 3 : 2],
                    < 28.5f => Palette.Steel[lit ? 4 : 1],
                    < 29.5f => dark,
                    _ => Color32.Hex((x + y) % 8 < 4 ? "1C1422" : "241A2A"),
                };
                if (distance is >= 9.5f and < 10.5f) picture[x, y] = cross;
            }
        }
        // The hairs leave a gap of six pixels round the centre and end at 23, just within the
        // lens. Marks fall at 10, 15 and 20, and the one at 10 replaces a pixel of the ring drawn
        // before.
        for (var away = 7; away < 24; away++)
        {
            var colour = away % 5 == 0 ? mark : cross;
            foreach (var (x, y) in new[] { (30 + away, 29), (30 - away, 29), (30, 29 + away), (30, 29 - away) }) picture.Put(x, y, colour);
        }
        picture.Put(30, 29, mark);
        return picture;
    }

    private static Bitmap Combo()
    {
        var picture = Backdrop.Rays("2A0E2A 5A1A3C B8443C F29A3C FFE87C", 46, 20, 14, 10, 0.3f);
        // Seven long points alternate with seven notches around (46, 20), the same position that
        // Rays is given.
        var flash = new Shape(46, 3).Line(49, 13).Line(58, 8).Line(54, 17).Line(61, 22).Line(53, 25).Line(56, 34).Line(48, 29).Line(43, 37)
            .Line(41, 28).Line(32, 30).Line(38, 22).Line(32, 15).Line(41, 15);
        picture.Fill(flash, Palette.Fire[4]);

        var gloves = new Model();
        // The order is scale, move, tilt. The tilt turns about the point the glove was just moved
        // to, so it changes the direction of the glove and not its place.
        Glove(Enamel(Palette.RoyalBlue), solid => Tilt(Move(Scale(solid, 0.95f), 3, 32, -14), -16, 3, 32));
        Glove(Enamel(Palette.Danger), solid => Tilt(Move(Scale(solid, 1.3f), 2, 9, 8), 24, 2, 9));
        return picture.Set(gloves, 29, 52, 1.08f, 4);

        // Every part goes through the same placing function, since leather and cuff need separate
        // finishes but must stay together.
        void Glove(Finish leather, Func<Solid, Solid> place) => gloves
            .Add(leather,
                place(Melt(4, Ellipsoid(2, 1, 0, 9.4f, 9, 8.4f), Ellipsoid(-7, -1, 0, 6.4f, 6.6f, 6.6f))),
                place(Rod(new(-6, -1, 8), new(3.5f, -3.4f, 9.4f), 3.4f, 3.7f)), place(Cylinder(Axis.X, -14.4f, -1.4f, 0, 7.3f, 0.8f, 0.3f)))
            .Add(Paper, place(Cylinder(Axis.X, -15.4f, -1.4f, 0, 6.9f, 3.4f, 1.4f)));
    }

    private static Bitmap Blizzard()
    {
        var picture = Backdrop.Rings("16204A 244878 3C74A8 70ACD0", 18, 20, 14);
        Color32 white = Color32.Hex("EAFBFF"), pale = Color32.Hex("A6D6E6");
        for (var gust = 0; gust < 5; gust++)
        {
            for (var x = 0; x < 27 - gust % 2 * 5; x++)
            {
                // Runs from 0 to 1 over 27 columns. Odd gusts stop five columns earlier, which
                // frays the end of the wind.
                var share = x / 26f;
                // The gusts are 2 pixels apart at the left and 11 at the right, with a sine wave
                // shifted for each. The first starts at row 28 and ends at row 9.
                var y = (int)(32 + (gust - 2) * (2 + share * 9) + 2 * MathF.Sin(share * 6 + gust));
                picture.Put(34 + x, y, gust % 2 == 0 ? white : pale);
                picture.Put(34 + x, y + 1, gust % 2 == 0 ? pale : Color32.Hex("70ACD0"));
            }
        }
        foreach (var (x, y) in new[] { (50, 24), (55, 36), (46, 45), (56, 50), (40, 52), (30, 54), (10, 52) })
        {
            picture.Stamp(x - 2, y - 2, "b...b/..a../.aaa./..a../b...b", ('a', white), ('b', pale));
        }

        var cloud = new Model()
            .Add(Cloth(Feather) with { Ink = Color32.Hex("1A2A50"), Edge = 0.2f },
                Melt(3, Sphere(0, 22, 0, 13), Sphere(-11, 17, -2, 9.5f), Sphere(-9, 29, -3, 9), Sphere(5, 32, -3, 8.5f), Sphere(8, 14, 0, 8), Sphere(-2, 11, 0, 8)),
                Melt(2, Rod(new(10, 17, 8), new(15, 16.5f, 9), 4, 2.8f)))
            .Touch((face, view) =>
            {
                var ink = Color32.Hex("1A2A50");
                // Both marks hang on projected points of the model. The second reuses x and y for
                // the tip of the mouth, so the stamp must be done before they are overwritten.
                var (x, y) = view.Project(3, 25, 12);
                face.Stamp(x - 6, y - 4, "kk......kk/.kk....kk./..kk..kk../........../..kk...kk./..kk...kk.", ('k', ink));
                (x, y) = view.Project(16, 16.5f, 11);
                face.Ellipse(x + 0.5f, y + 0.5f, 2.2f, 2.2f, ink);
            });
        return picture.Set(cloud, 24, 48, 1, 6);
    }

    private static Bitmap Link()
    {
        // Builds the link as a distance function. It brings the point into the link's own frame,
        // with lean in radians, and divides the first coordinate by 1.5, which stretches the ring
        // by that factor. The 0.9 shrinks the distance but does not move the surface, where it is
        // zero.
        static Solid Chainlink(float x, float y, float lean, Axis axis) => point =>
        {
            var (sine, cosine) = MathF.SinCos(lean);
            float across = point.X - x, up = point.Y - y;
            return Ring(axis, 0, 0, 0, 3.4f, 1.35f)(new Vector3((across * cosine + up * sine) / 1.5f, up * cosine - across * sine, point.Z - 9)) * 0.9f;
        };
        // The neck rings repeat the offsets of the pawns, 14.5 to either side and -4 in depth, so
        // these must change together. Neighbouring links alternate between two axes so that they
        // pass through each other, and the left half mirrors the right.
        var prisoners = new Model()
            .Add(Piece.Pawn.Model(Side.White).Reshape(solid => Move(solid, -14.5f, 0, -4)))
            .Add(Piece.Pawn.Model(Side.Black).Reshape(solid => Move(solid, 14.5f, 0, -4)))
            .Add(Polished(Palette.Steel) with { Edge = 0.5f },
                Ring(Axis.Y, -14.5f, 12, -4, 6.6f, 1.7f), Ring(Axis.Y, 14.5f, 12, -4, 6.6f, 1.7f),
                Chainlink(-9.5f, 8.5f, -0.5f, Axis.Z), Chainlink(-4.8f, 6.4f, -0.35f, Axis.Y), Chainlink(0, 5.5f, 0, Axis.Z),
                Chainlink(4.8f, 6.4f, 0.35f, Axis.Y), Chainlink(9.5f, 8.5f, 0.5f, Axis.Z));
        return Backdrop.Rings("1E1436 3C2258 74387C C06094 F8B0A0", 30, 24, 10).Floor(51, "3C2258 1E1436").Set(prisoners, 30, 52, 1.12f, 12);
    }
}
