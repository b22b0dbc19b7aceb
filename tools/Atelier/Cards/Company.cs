/*
 * Paints the window pictures of nine cards, each in a method of its own that Paint ties to a file
 * name. Most methods build a Model from solids with finishes, or take one from a chess piece, and
 * set it on a Backdrop; Party works pixel by pixel instead. Solids are functions of a point that
 * are negative inside, so Math.Max of two keeps their common part. Y points up in a model but down
 * in a picture, and what is painted later covers what is there, so the order of calls decides what
 * stands in front.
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

/// <summary>Cards that call, move or raise the army.</summary>
internal static class Company
{
    [Paints("cards")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("Cards/rollCall.png", RollCall()),
        ("Cards/reinforcements.png", Reinforcements()),
        ("Cards/promotion.png", Promotion()),
        ("Cards/transformer.png", Assemble()),
        ("Cards/propaganda.png", Propaganda()),
        ("Cards/recall.png", Recall()),
        ("Cards/dance.png", Dance()),
        ("Cards/party.png", Party()),
        ("Cards/drift.png", Drift()),
    ];

    /// <summary>A bugle whose banner shows the three pawns it calls.</summary>
    private static Bitmap RollCall()
    {
        // Tilts the bugle's parts only; the banner is added without it and so hangs straight down
        // from the slanted tube.
        Solid Raise(Solid solid) => Tilt(solid, 24);
        // The banner's outline, with a notch at (-3, -20) between two tails. It is made far too
        // thick on purpose: the depth is cut down where the cloth and its trim are added.
        var cloth = new Shape(-17, -2).Line(11, -2).Line(11, -27).Line(-3, -20).Line(-17, -27).Thicken(1000, 0);
        // The loop is a ring stretched by 16 along X, because the clamp takes up to 8 off either
        // side before the ring is measured. The cloth is a slab 1.6 thick whose middle follows a
        // sine. The gold trim is a band lying 0.5 to 1.9 inside the outline, with its front at
        // 6.3, ahead of the cloth's at most 5.8. The factor 0.8 leaves the surfaces in place,
        // since zero stays zero.
        var bugle = new Model()
            .Add(Gold,
                Raise(Lying(new Shape(-4, -24).Line(1.7f, -24).Line(1.7f, 6).Curve(2.5f, 14, 10.5f, 21).Line(10.5f, 22.4f).Line(-4, 22.4f).Lathe())),
                Raise(Cylinder(Axis.X, -25, 0, 0, 3.2f, 1.6f, 0.8f)),
                Raise(point => Ring(Axis.Z, 0, 0, 0, 5.5f, 1.5f)(new Vector3(point.X + 3 - Math.Clamp(point.X + 3, -8, 8), point.Y + 5.5f, point.Z))))
            .Add(Flat("3A202B"), Raise(Cylinder(Axis.X, 22.2f, 0, 0, 8.6f, 0.6f)))
            .Add(Cloth(Palette.Wine), point => Math.Max(cloth(point), MathF.Abs(point.Z - 4.5f - 0.5f * MathF.Sin(point.X * 0.25f)) - 0.8f) * 0.8f)
            .Add(Gold, point => Math.Max(MathF.Abs(cloth(point) + 1.2f) - 0.7f, MathF.Abs(point.Z - 5.5f) - 0.8f) * 0.8f)
            .Touch((picture, view) =>
            {
                // X -3 is the middle of the banner, which spans -17 to 11. The pawns are stamped
                // on the finished rendering, 7 pixels apart with the middle one 2 higher, because
                // details this small are set pixel by pixel.
                var (x, y) = view.Project(-3, -12, 6);
                for (var pawn = -1; pawn <= 1; pawn++)
                {
                    picture.Stamp(x - 2 + pawn * 7, y - (pawn == 0 ? 5 : 3), ".aa../aaaa./aaaa./.aa../aaaa./.aa../.aa../aaaa./aaaa.", ('a', Palette.Brass[4]));
                }
            });
        return Backdrop.Rays("1C2048 32407A 5A78A8 A8B8B4 F0E0B0", 50, 16, 14, 13).Set(bugle, 30, 26, 1.06f, 4);
    }

    /// <summary>
    /// A pawn comes down by parachute. Clouds, cords, pawn and canopy are painted in this order, so
    /// that the pawn and the canopy hide the ends of the cords.
    /// </summary>
    private static Bitmap Reinforcements()
    {
        var picture = Backdrop.Rings("2A4C86 4A7CB0 7CB0D0 B8DCDC F4F4D8", 12, 6, 15);
        foreach (var (x, y, light) in new[] { (50, 44, "FFFFFF"), (6, 34, "F4F4D8"), (24, 58, "FFFFFF") })
        {
            // A whole cloud is laid in shade before its light goes on, or the shade of one puff
            // would cut into its neighbour. For radius 6 the shade reaches 7 below the cloud's
            // centre and the light, smaller and higher, just 4, which leaves a rim of 3.
            foreach (var (tone, drop) in new[] { ("A8D0D8", 1), (light, -1) })
            {
                foreach (var (across, down, radius) in new[] { (0, 0, 6f), (8, 1, 5), (-8, 2, 4.5f), (14, 3, 3) })
                {
                    var size = drop > 0 ? radius : radius - 1;
                    picture.Ellipse(x + across, y + down + drop, size, size, Color32.Hex(tone));
                }
            }
        }

        Finish red = Enamel(Palette.Danger) with { Gloss = 0.2f }, cream = Cloth(Palette.Parchment);
        // The canopy is the upper half of the dome minus the hollow. As the hollow sits 2 lower,
        // the shell is 16 - 13 = 3 thick at the top and thinner at the rim.
        Solid dome = Ellipsoid(0, 0, 0, 23, 16, 23), hollow = Ellipsoid(0, -2, 0, 21.5f, 15, 21.5f);
        // Cover picks the finish by the angle around Y: ten gores of 36 degrees, red when the
        // number is even. The 0.5 centres a red gore on the +Z side. Ten is even, so the colours
        // still alternate where the angle jumps from half a turn to minus half a turn.
        var canopy = new Model { Cover = (point, _) => ((int)MathF.Floor((MathF.Atan2(point.X, point.Z) / MathF.Tau + 1) * 10 + 0.5f) & 1) == 0 ? red : cream }
            .Add(red, Cut(Common(dome, point => -point.Y), hollow));
        // Integer division gathers the cords: offsets of 20 and 9 at the canopy become 3 and 1
        // above the pawn.
        foreach (var x in new[] { -20, -9, 9, 20 }) picture.Line(30 + x, 19, 30 + x / 6, 36, Color32.Hex("3A2030"));
        return picture.Set(Piece.Pawn.Model(Side.White), 30, 53, 0.78f, 12).Set(canopy, 30, 20, 1, 8);
    }

    /// <summary>
    /// A pawn is crowned on two carpeted steps. It is scaled and lifted before it joins the model,
    /// so the steps keep their own measures. The carpet's boxes are slightly thicker and deeper
    /// than the stone ones, so that the red shows on top and in front.
    /// </summary>
    private static Bitmap Promotion()
    {
        var ceremony = new Model()
            .Add(Piece.Pawn.Model(Side.White).Reshape(solid => Move(Scale(solid, 0.86f), 0, 9)))
            .Add(Stone, Box(0, 2, 2, 22, 2.6f, 14, 0.6f), Box(0, 6.5f, 0, 14, 2.6f, 11, 0.6f))
            .Add(Cloth(Palette.Danger), Box(0, 2.2f, 2.6f, 6, 2.7f, 14.2f, 0.4f), Box(0, 6.7f, 0.6f, 6, 2.7f, 11.2f, 0.4f))
            .Add(Gold, Coronet(40, 7.6f, 9.6f, 4.4f, 6), Ring(Axis.Y, 0, 40.6f, 0, 7, 1.3f));
        // The five jewels follow the front of a circle with radius √85, about 9.2: x 0 gives z
        // 9.2, x 4.4 gives 8.1 and x 8.8 gives 2.7. Math.Max keeps the root from a negative number
        // if a jewel is placed farther out.
        foreach (var x in new[] { -8.8f, -4.4f, 0, 4.4f, 8.8f }) ceremony.Add(Jewel(Palette.Sapphire), Sphere(x, 50, MathF.Sqrt(Math.Max(0, 85 - x * x)), 1.5f));
        return Backdrop.Rays("2A2A5A 54588C A08CA0 E8BC8C FFF0C0", 30, 12, 16, 12).Set(ceremony, 30, 54, 1, 12);
    }

    /// <summary>Three pawns stand on each other's shoulders and pass for a queen.</summary>
    private static Bitmap Assemble()
    {
        // Scaling comes before moving, so the offsets are in units of the whole pyramid and are
        // not shrunk with the pawn.
        Model Pawn(float x, float y, float z) => Piece.Pawn.Model(Side.White).Reshape(solid => Move(Scale(solid, 0.8f), x, y, z));
        // The coronet is moved 2 forward like the upper pawn, or it would sit behind the head.
        var pyramid = new Model().Add(Pawn(-10, 0, 0)).Add(Pawn(10, 0, 0)).Add(Pawn(0, 22, 2)).Add(Gold, Move(Coronet(45.4f, 5.4f, 7.6f, 3.4f, 4.6f), 0, 0, 2));
        return Backdrop.Rays("33263E 5E4450 A8705A E0AC6C FCE4A8", 30, 14, 14, 12).Floor(52, "5E4450 33263E").Set(pyramid, 30, 55, 1, 10);
    }

    /// <summary>
    /// The megaphone takes its pose in two steps. The first Reshape turns the horn alone; the
    /// handle is added after it and so stays unturned, and the second Reshape tilts both together.
    /// Moving the handle before the first step would swing it round with the horn.
    /// </summary>
    private static Bitmap Propaganda()
    {
        Finish red = Enamel(Palette.Danger);
        var megaphone = new Model()
            .Add(Paper, Lying(new Shape(-4, -16).Line(5, -16).Line(6, -6).Curve(9, 6, 17, 14).Line(-4, 14).Lathe()))
            .Add(red, Ring(Axis.X, 14, 0, 0, 16.6f, 2), Cylinder(Axis.X, -18, 0, 0, 6.4f, 3, 1))
            .Add(Lacquer, Cylinder(Axis.X, 14, 0, 0, 15, 0.6f))
            .Add(Gold, Cylinder(Axis.X, 14, 0, 0, 5, 2.6f, 1.2f))
            .Reshape(solid => Turn(solid, Axis.Y, -24))
            .Add(red, Rod(new(-9, -5, 0), new(-6, -17, 0), 2.6f))
            .Reshape(solid => Tilt(solid, 18));
        return Backdrop.Rays("4A1024 8A2030 D04838 F8A054 FFE8A0", 52, 24, 14, 13).Set(megaphone, 27, 30, 1.08f, 4);
    }

    /// <summary>A watch whose hand runs backwards.</summary>
    private static Bitmap Recall()
    {
        var watch = new Model()
            .Add(Gold, Ring(Axis.Z, 0, 0, 0, 16.5f, 2.8f), Cylinder(Axis.Y, 0, 20.5f, 0, 2.4f, 2.4f, 0.6f), Ring(Axis.Z, 0, 25.4f, 0, 3.2f, 1.1f))
            .Add(Paper with { Bias = 0.2f }, Cylinder(Axis.Z, 0, 0, -1, 16, 1))
            .Touch((picture, view) =>
            {
                // The marks and the hand are painted flat around the projected centre of the dial,
                // so their sizes are in pixels and don't follow the model's scale.
                var (x, y) = view.Project(0, 0, 0);
                for (var hour = 0; hour < 12; hour++)
                {
                    // Sine across and minus cosine down put hour 0 at the top and run clockwise:
                    // hour 3 gives 12.6 to the right. Every third mark is larger.
                    var (sine, cosine) = MathF.SinCos(hour * MathF.PI / 6);
                    var size = hour % 3 == 0 ? 1.1f : 0.6f;
                    picture.Ellipse(x + 0.5f + 12.6f * sine, y + 0.5f - 12.6f * cosine, size, size, Palette.Ivory[0]);
                }

                var red = Color32.Hex("B83040");
                for (var down = -10; down <= 10; down++)
                {
                    for (var across = -10; across <= 10; across++)
                    {
                        // Zero points straight up and grows clockwise, because across comes first
                        // and down is negated.
                        float distance = MathF.Sqrt(across * across + down * down), angle = MathF.Atan2(across, -down);
                        // The ring is left open between -1.5 and -0.1, roughly the upper left
                        // quarter.
                        if (distance is > 5.2f and < 8.8f && angle is < -1.5f or > -0.1f) picture.Put(x + across, y + down, red);
                    }
                }
                // The arrowhead's tip points left at height 7, the middle of a ring that runs from
                // 5.2 to 8.8. Sitting at the top of the arc, it makes the motion anticlockwise.
                picture.Fill(new Shape(x + 1, y - 12.5f).Line(x + 1, y - 1.5f).Line(x - 6.5f, y - 7), red);
            });
        return Backdrop.Rings("1C1A44 34387C 6474B0 A8B8C8 F0E8C8", 30, 31, 9).Set(watch, 30, 35, 1.04f, 0);
    }

    /// <summary>Two friends trade places.</summary>
    private static Bitmap Dance()
    {
        var picture = Backdrop.Rays("2A1440 54245C 9C3C74 E8788C FFC8A8", 30, 26, 12, 11, 0.3f);
        Color32 light = Color32.Hex("FFF0D8"), ink = Color32.Hex("2A1440");
        // The first arrow is painted before the two pieces and passes behind them, the second one
        // after them and passes in front; together they read as a circle around the pair.
        picture.Arrow(28, 19, 15, 14, 0.86f, 0.53f, light, ink);
        picture.Set(Piece.Queen.Model(Side.White), 42, 50, 0.82f, 12).Set(Piece.Rook.Model(Side.White), 15, 50, 0.84f, 12);
        picture.Arrow(28, 45, 17, 9, 0.44f, 0.07f, light, ink);
        return picture;
    }

    /// <summary>A mirror ball, painted tile by tile: each tile takes one tone from the direction it faces.</summary>
    private static Bitmap Party()
    {
        const float centreX = 30, centreY = 27, radius = 20.5f, rowHeight = 0.32f;
        var picture = new Bitmap(Backdrop.Width, Backdrop.Height);
        string[] beams = ["3A1450", "6A1E68", "2A2068", "4A1458", "1E3A78", "7A2458"];
        Ramp silver = new("1E1438 4A3878 7A6CB0 B8B8E0 F0F4FF FFFFFF"), pink = new("5A1450 A83080 F06CA8 FFC0D0"), teal = new("124C60 2A98A0 7CE0D0 E0FFF4");
        var light = Vector3.Normalize(new Vector3(-0.62f, 0.72f, 0.55f));
        for (var y = 0; y < picture.Height; y++)
        {
            for (var x = 0; x < picture.Width; x++)
            {
                // Coordinates relative to the ball's radius, with up positive, so that the ball is
                // where the squared distance is below 1.
                float across = (x + 0.5f - centreX) / radius, up = (centreY - y - 0.5f) / radius, squared = across * across + up * up;
                if (squared >= 1)
                {
                    // Twelve sectors share six colours, so each colour returns on the opposite
                    // side. The remainder also brings a full 12 back to 0.
                    var beam = (int)((MathF.Atan2(-up, across) / MathF.Tau + 0.5f) * 12) % beams.Length;
                    // The dark rim around the ball and the two-pixel cord above it.
                    picture[x, y] = squared < 1.1f || x is 29 or 30 && y < 8 ? Color32.Hex("0E0A16") : Color32.Hex(beams[beam]);
                    continue;
                }

                // Latitude is measured in rows of tiles, and rounding finds the row whose centre
                // is nearest. Width is the row's girth relative to the equator, so the count of
                // tiles shrinks with it: 19 at row 0, 10 at row 3. At the poles it would drop to
                // 0, and the minimum of 3 keeps the later division valid.
                float latitude = MathF.Asin(up) / rowHeight, row = MathF.Round(latitude), width = MathF.Cos(row * rowHeight);
                var tiles = Math.Max(3, (int)(width * 19));
                float longitude = MathF.Atan2(across, MathF.Sqrt(1 - squared)) / MathF.Tau * tiles, tile = MathF.Round(longitude);
                // What lies too far from the tile's centre is the dark joint between tiles.
                if (MathF.Abs(latitude - row) > 0.40f || MathF.Abs(longitude - tile) > 0.42f)
                {
                    picture[x, y] = silver[0];
                    continue;
                }
                var (sine, cosine) = MathF.SinCos(tile / tiles * MathF.Tau);
                // A fixed scatter of eleven kinds by tile and row. The 400 keeps the sum positive
                // for tiles on the left and lower side, as a negative remainder would match no
                // kind.
                var kind = (int)(tile * 7 + row * 13 + 400) % 11;
                // The light falls on the direction of the tile's centre, not of the pixel, so a
                // tile is one flat tone. The kind shifts it by up to 0.225 either way: tile 0 in
                // row 0 has kind 4 and gets 0.50 - 0.045 = 0.456, which is tone 3.
                var brightness = Math.Max(0, Vector3.Dot(new Vector3(width * sine, MathF.Sin(row * rowHeight), width * cosine), light)) + (kind - 5) * 0.045f;
                var tone = brightness < 0.16f ? 1 : brightness < 0.42f ? 2 : brightness < 0.68f ? 3 : 4;
                // Silver keeps its first tone for the joints and its last for sparkles, while pink
                // and teal have four tones, hence the minus 1.
                picture[x, y] = kind == 3 ? pink[tone - 1] : kind == 7 ? teal[tone - 1] : silver[kind == 1 && brightness > 0.5f ? 5 : tone];
            }
        }

        string[] confetti = ["FFDC74", "F878A8", "7CE0D0", "FFFFFF"];
        for (var scrap = 0; scrap < 26; scrap++)
        {
            int x = (int)(Hash.Share(scrap, 1) * picture.Width), y = (int)(Hash.Share(scrap, 2) * picture.Height);
            // The ball's radius is 20.5, so scraps closer than 24 are dropped to keep it and its
            // rim clear.
            if (Vector2.Distance(new Vector2(x, y), new Vector2(centreX, centreY)) < 24) continue;
            picture.Put(x, y, Color32.Hex(confetti[scrap % 4]));
            picture.Put(x + 1, y + scrap % 2, Color32.Hex(confetti[scrap % 4]));
        }
        return picture.Glint(20, 17, 3, silver[5], silver[5]);
    }

    /// <summary>
    /// A knight skids round a bend. The tracks go on the floor first, then the knight, and the
    /// smoke comes last, so that it hides the foot of the piece and the ends of the marks.
    /// </summary>
    private static Bitmap Drift()
    {
        var picture = Backdrop.Rings("3A1E48 7A3054 C8544C F29A50 FFD888", 14, 14, 13).Floor(37, "7A6A70 6A5A62 5A4A54");
        for (var tyre = 0; tyre < 2; tyre++)
        {
            // Each track starts beyond the right edge at x 63 and runs to about x 5. The squared
            // share bends it downwards: halfway along, the upper track is at x 34 and y 41, having
            // dropped 3 of its 13 rows. A step moves less than a pixel across, so the line has no
            // gaps.
            for (var share = 0f; share < 1; share += 0.01f)
            {
                picture.Fill((int)(63 - share * 58), (int)(38 + tyre * 6 + share * share * 13), 2, 2 + (int)(share * 2), Color32.Hex("2A1C28"));
            }
        }
        var knight = new Model().Add(Piece.Knight.Model(Side.White)).Reshape(solid => Tilt(solid, 16, -12)).Touch((face, view) =>
        {
            // The eye is placed at a fixed point of the tilted knight, so another tilt or another
            // knight model needs a new point.
            var (x, y) = view.Project(-15.4f, 28.6f, 5.2f);
            face.Stamp(x, y, "kkk/kbk/.kk", ('k', Palette.IvoryInk), ('b', Palette.Sapphire[3]));
        });
        picture.Set(knight, 27, 50, 1.12f, 14);
        picture.Puffs(new Ramp("120C16 9A7C88 CDB4B0 F8ECDC"), (50, 42, 7), (42, 48, 6.5f), (57, 47, 7), (35, 52, 4.5f), (57, 36, 5), (49, 52, 6));
        return picture;
    }
}
