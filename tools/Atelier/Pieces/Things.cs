/*
 * Builds the models of neutral things from solids and finishes, and draws the hole directly as a
 * bitmap. Each model method returns a fresh model; Pod, Bone and Present borrow their finishes
 * from a side's wardrobe, while Wall makes its own. Hole needs no model: one depth function
 * decides for each pixel whether it is board, rim or pit, and cracks are drawn over the result.
 */
using System.Numerics;
using Atelier.Modelling;
using Atelier.Painting;
using Engine;
using static Atelier.Modelling.Solids;

namespace Atelier.Pieces;

/// <summary>What stands on the board and belongs to nobody.</summary>
internal static class Things
{
    private static readonly Color32 StoneInk = Color32.Hex("1E1724");

    public static Model Wall()
    {
        var model = new Model();
        var stone = new Finish(Palette.Stone) { Steps = [0.10f, 0.28f, 0.46f, 0.64f, 0.86f], Ink = StoneInk, Gloss = 0.15f, Edge = 0.35f, Sky = 0.42f };
        Finish weathered = stone with { Bias = -0.16f }, pale = stone with { Bias = 0.12f };
        var moss = new Finish(Palette.Moss) { Steps = [0.2f, 0.45f, 0.7f], Ink = StoneInk };
        var joints = new Finish(new Ramp("26131F 43273A 5C3743")) { Steps = [0.35f, 0.7f], Ink = StoneInk };

        // Both rows add up to 38, from -19 to 19. Odd rows begin and end with a half stone, so
        // upright joints never line up with those of the next row.
        float[][] rows = [[12.5f, 13, 12.5f], [6.4f, 12.6f, 12.6f, 6.4f]];
        for (var row = 0; row < 4; row++)
        {
            var x = -19f;
            foreach (var width in rows[row % 2])
            {
                // Adding 90 keeps the sum positive for the leftmost x of -19, since a negative
                // remainder would miss the cases. In row 0, x = -6.5 gives -18 + 90 = 72,
                // remainder 2, a pale stone. Each stone is 0.35 short on either side, which opens
                // the joints.
                model.Add((((int)x * 3 + row * 5 + 90) % 7) switch { 0 or 4 => weathered, 2 => pale, _ => stone }, Box(x + width / 2, row * 7.2f + 3.6f, Hash.Share(row, (int)x) * 0.9f, width / 2 - 0.35f, 3.35f, 7, 1));
                x += width;
            }
        }
        foreach (var x in new[] { -14.3f, 0, 14.3f }) model.Add(stone, Box(x, 32.4f, 0, 4.6f, 4.1f, 7.6f, 0.8f));
        // This core is 6 deep against the stones' 7, so it shows only as recessed mortar in the
        // gaps.
        model.Add(joints, Box(0, 14, 0, 17.6f, 14, 6));
        model.Add(moss, Ellipsoid(-13.6f, 2, 6.8f, 5, 2.2f, 1.2f), Ellipsoid(-8.5f, 1.5f, 6.8f, 4, 1.5f, 1.2f), Ellipsoid(15.4f, 1.6f, 6.8f, 3, 1.6f, 1.2f));
        return model;
    }

    public static Model Pod()
    {
        var dress = Wardrobe.Of(Side.Corrupted);
        var model = new Model();
        var egg = new Shape(-4, 1).Line(6, 1).Curve(12.5f, 7, 11.6f, 15).Curve(9.6f, 25, 1, 31).Line(-4, 31).Lathe();
        var slit = Shape.Smooth((-0.5f, 27), (-3.4f, 19), (-3, 11), (0.4f, 5.5f), (3.6f, 12), (2.4f, 20)).Thicken(30, 1, 25);
        // The sine term repeats seven times round the egg and meets itself where Atan2 jumps.
        // Where it is zero, the shell stands 0.6 out as a sharp ridge; at its peak the shell sinks
        // 0.15 below the egg.
        model.Add(dress.Body, Cut(point => egg(point) + 0.75f * MathF.Sqrt(MathF.Abs(MathF.Sin(MathF.Atan2(point.X, point.Z) * 3.5f + 0.5f))) - 0.6f, slit));
        // The same egg, 1.8 smaller, shows through the slit.
        model.Add(dress.Gem, point => egg(point) + 1.8f);
        for (var root = 0; root < 6; root++)
        {
            // Angles run evenly from -1.45 to 1.45 radians, measured from the front, so no root
            // grows at the back.
            var (sine, cosine) = MathF.SinCos(-1.45f + root * 0.58f);
            var knee = new Vector3(sine * 11.5f, 1.2f, cosine * 11.5f);
            model.Add(dress.Flesh, Melt(1.5f, Rod(new Vector3(sine * 7, 5.5f, cosine * 7), knee, 2.4f, 1.9f), Rod(knee, new Vector3(sine * 16, 0.6f, cosine * 13), 1.9f, 0.6f)));
        }
        model.Add(dress.Flesh, Rod(new Vector3(1, 29, 0), new Vector3(5.5f, 35, 0), 2, 0.4f), Rod(new Vector3(-0.5f, 29, 0), new Vector3(-4.5f, 33.5f, 0), 1.8f, 0.4f));
        model.Touch((picture, view) =>
        {
            var (x, y) = view.Project(-1, 17.5f, 9);
            picture.Stamp(x, y - 1, "kk/kk/kk/kk/.k", ('k', Palette.Rose[0]));
        });
        return model;
    }

    public static Model Bone()
    {
        var dress = Wardrobe.Of(Side.White);
        var bone = Melt(1.6f, Rod(new Vector3(-8, 4, 0), new Vector3(8, 4, 0), 3),
            Sphere(-10.5f, 4, 3.8f, 3.9f), Sphere(-10.5f, 4, -3.8f, 3.9f), Sphere(10.5f, 4, 3.8f, 3.9f), Sphere(10.5f, 4, -3.8f, 3.9f));
        var middle = new Vector3(0, 4, 0);
        // The order matters: the turn about X brings the paired knobs one above the other, then
        // the turn about Z slants the whole bone.
        bone = Turn(Turn(bone, Axis.X, -62, middle), Axis.Z, 24, middle);
        // The label is slanted about height 9 because the bone, turned about 4, is moved up by 5
        // afterwards.
        var label = Turn(Cylinder(Axis.X, 0, 9, 0, 3.7f, 2.2f, 0.6f), Axis.Z, 24, new Vector3(0, 9, 0));
        return new Model().Add(dress.Body, Move(bone, 0, 5)).Add(dress.Cloth, label);
    }

    public static Model Present() => Present(Palette.Wine);

    public static Model Present(Ramp wrapping)
    {
        var dress = Wardrobe.Of(Side.White);
        var paper = new Finish(wrapping) { Steps = [0.10f, 0.27f, 0.50f, 0.78f, 2f], Ink = dress.Ink, Gloss = 0.15f, Edge = 0.35f };
        var model = new Model();
        model.Add(paper, Box(0, 8, 0, 10.5f, 8.2f, 10.5f, 0.8f), Box(0, 18, 0, 12, 2.9f, 12, 0.8f));
        model.Add(dress.Trim, Box(0, 9.6f, 0, 2.3f, 9.8f, 11, 0.3f), Box(0, 9.6f, 0, 11, 9.8f, 2.3f, 0.3f), Box(0, 18.2f, 0, 2.5f, 3.2f, 12.5f, 0.3f), Box(0, 18.2f, 0, 12.5f, 3.2f, 2.5f, 0.3f));
        // Only box and ribbons are turned; the bow is added later and keeps facing the front.
        model.Reshape(solid => Turn(solid, Axis.Y, 24));

        // The bow: two pointed wings with a fold each; round loops with holes look like a skull.
        var wing = Shape.Smooth((0, 0, true), (4, 5, false), (9.5f, 7.5f, false), (11.5f, 3.5f, false), (8.5f, -1.5f, false), (3.5f, -1.6f, false)).Thicken(2.6f, 2.2f);
        var fold = Turn(Box(5.6f, 1.9f, 2.4f, 3.2f, 0.5f, 1.2f, 0.3f), Axis.Z, 22);
        foreach (var hand in new[] { -1, 1 })
        {
            // This maps a point of the scene back into the part, so hand = -1 mirrors it. Each
            // pass has its own hand, which the returned function still holds when it is called
            // later.
            Solid Hang(Solid part) => point => part(new Vector3(point.X * hand - 1, point.Y - 22.5f, point.Z - 2));
            model.Add(dress.Trim, Hang(wing));
            model.Add(dress.Trim with { Bias = -0.35f }, Hang(fold));
        }
        model.Add(dress.Trim, Sphere(0, 23.2f, 4, 2.6f));
        return model;
    }

    /// <summary>A pit in the board: a broken rim, the far wall in three strata, then nothing.</summary>
    public static Bitmap Hole()
    {
        var picture = new Bitmap(40, 40);
        var wall = new Ramp("07050B 140C1A 26172A 402A36 65474A 9A7A66");
        const float middleX = 20, middleY = 21;

        static float Depth(float x, float y)
        {
            float across = (x + 0.5f - middleX) / 16.5f, down = (y + 0.5f - middleY) / 13, angle = MathF.Atan2(down, across);
            // The factors 3, 5 and 9 are whole numbers so that the ragged outline closes where the
            // angle jumps. A result of 1 is the pit's edge.
            var ragged = 1 + 0.07f * MathF.Sin(angle * 3 + 0.6f) + 0.05f * MathF.Sin(angle * 5 + 2) + 0.035f * MathF.Sin(angle * 9);
            return MathF.Sqrt(across * across + down * down) / ragged;
        }

        for (var y = 0; y < 40; y++)
        {
            for (var x = 0; x < 40; x++)
            {
                var depth = Depth(x, y);
                if (depth > 1.16f) continue;
                if (depth > 1)
                {
                    var rim = y > middleY ? 5 : x < middleX - 4 ? 4 : 3;
                    picture[x, y] = wall[depth > 1.10f ? rim == 5 ? 4 : 2 : rim];
                    continue;
                }

                // Counts how far the far edge lies above this pixel, up to 16, and that distance
                // picks the stratum. With wave 0, a count of 5 gives tone 3 and a count of 14
                // gives tone 0.
                var below = 0;
                while (below < 16 && Depth(x, y - below) < 1) below++;
                var wave = (int)MathF.Round(1.2f * MathF.Sin(x * 0.7f));
                var tone = below <= 1 ? 1 : below < 4 ? 4 : below < 7 + wave ? 3 : below < 10 + wave ? 2 : below < 13 ? 1 : 0;
                // Integer division groups counts 3 to 5 and 6 to 8, so flecks are up to three
                // pixels tall: columns 4, 15, 26 and 37 in the upper group, 8, 19 and 30 in the
                // lower.
                if (below is > 2 and < 9 && (x * 7 + below / 3 * 5) % 11 == 0) tone = 2;
                picture[x, y] = wall[tone];
            }
        }

        (int X, int Y, int StepX, int StepY, int Length)[] cracks = [(4, 14, -1, -1, 4), (34, 12, 1, -1, 5), (36, 27, 1, 1, 3), (7, 32, -1, 1, 5), (21, 35, 0, 1, 4), (18, 6, -1, -1, 5)];
        foreach (var (startX, startY, stepX, stepY, length) in cracks)
        {
            int x = startX, y = startY;
            for (var i = 0; i < length; i++)
            {
                picture.Put(x, y, wall[2]);
                // Uneven stepping bends the crack. From (4, 14) with length 4 it paints (4, 14),
                // then (3, 13) twice, then (2, 12), so length counts passes and not pixels.
                if (i % 2 == 0) x += stepX;
                if (stepX == 0 || i % 3 != 1) y += stepY;
            }
        }
        return picture;
    }
}
