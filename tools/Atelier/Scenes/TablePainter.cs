using Atelier.Cards;
using Atelier.Modelling;
using Atelier.Painting;
using Atelier.Pieces;
using Engine;
using static Atelier.Modelling.Solids;

namespace Atelier.Scenes;

/// <summary>
/// The cloth that the board lies on, brightest near the candles at the right and the opponent at the upper left. Everything beside the board may
/// be covered: at the left by the opponent and the hand, at the right by a played card and the draw pile. What shows instead is sewn or lies flat.
/// </summary>
internal static class TablePainter
{
    /// <summary>The middles of the two columns beside the board.</summary>
    private const int Left = 89, Right = 581;

    [Paints("scenes")]
    private static IEnumerable<Picture> Table()
    {
        var thread = new Embroidery();
        SewCrest(thread);
        SewPlaceForPile(thread);
        var table = Stage.Layer().Wash((x, y) =>
        {
            var light = Light(x, y);
            return thread.At(x, y, light) ?? Palette.Cloth[Damask.Tone(x, y, light)];
        });
        LayLetter(table, Right - Stage.Left, 102 - Stage.Top);
        yield return ("Scenes/Table.png", table);
    }

    private static float Light(int x, int y) =>
        0.30f + Pool(x, y, Right, 190, 190, 190) * 0.75f + Pool(x, y, 70, 60, 230, 200) * 0.50f + Pool(x, y, Left, 300, 200, 130) * 0.22f;

    private static float Pool(float x, float y, float middleX, float middleY, float radiusX, float radiusY)
    {
        float across = (x - middleX) / radiusX, down = (y - middleY) / radiusY;
        return Math.Max(0, 1 - MathF.Sqrt(across * across + down * down));
    }

    /// <summary>A knight in a wreath, crowned, on a stem of curls that runs down to the player.</summary>
    private static void SewCrest(Embroidery thread)
    {
        const float middle = Left + 0.5f, height = 96, radius = 55;
        foreach (var side in new[] { -1, 1 })
        {
            float Turn(float turn) => side > 0 ? turn : 0.5f - turn;
            for (var leaf = 0; leaf < 12; leaf++)
            {
                var turn = -0.22f + leaf * 0.0365f;
                var (up, along) = MathF.SinCos(turn * MathF.Tau);
                float x = middle + side * radius * along, y = height - radius * up;
                thread.Leaf(x, y, Turn(turn + 0.25f - 0.085f), 15, 6.5f);
                thread.Leaf(x, y, Turn(turn + 0.25f + 0.085f), 15, 6.5f);
            }
            thread.Curl(middle + side * 26, 196, 21, Turn(0.43f), side * -1.6f);
            thread.Leaf(middle + side * 3, 176, Turn(0.07f), 26, 8);
            thread.Leaf(middle + side * 46, 190, Turn(0.16f), 20, 7);
            thread.Curl(middle + side * 36, 262, 29, Turn(0.44f), side * -1.7f);
            thread.Leaf(middle + side * 4, 240, Turn(0.08f), 34, 9);
            thread.Leaf(middle + side * 5, 300, Turn(-0.06f), 30, 9);
            thread.Leaf(middle + side * 63, 252, Turn(0.19f), 20, 7);
            thread.Leaf(middle + side * 2, 336, Turn(0.13f), 26, 9);
        }
        for (var y = 160; y < 338; y++) thread.Dot(middle, y, 1.6f, 3);
        foreach (var y in new[] { 164, 226, 290 }) thread.Dot(middle, y, 4.5f, 4);
        thread.Leaf(middle, 338, 0.25f, 34, 13);

        thread.Crown(Left - 9, 30);

        var knight = Piece.Knight.Bake(Side.White, 1.75f);
        thread.Figure(knight, Left - knight.Width / 2, 134 - knight.Height);
    }

    /// <summary>Where the draw pile lies, if there is one.</summary>
    private static void SewPlaceForPile(Embroidery thread)
    {
        const int left = 550, top = 266, width = 69, height = 91;
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                int down = Math.Min(y, height - 1 - y), across = Math.Min(x, width - 1 - x), depth = Math.Min(down, across);
                if (down + across < 4) continue;
                if (depth < 2 || down + across < 6) thread.Stitch(left + x, top + y, depth == 0 ? 3 : 2);
                else if (depth == 5 && (x + y) % 4 < 2) thread.Stitch(left + x, top + y, 2);
            }
        }
        float middle = left + width / 2f, centre = top + height / 2f;
        thread.Dot(middle, centre, 17, 3);
        thread.Dot(middle, centre, 15, 1);
        thread.Crown(left + width / 2 - 9, top + height / 2 - 7);
    }

    /// <summary>A letter that somebody answered with a dagger.</summary>
    private static void LayLetter(Bitmap table, int x, int y)
    {
        const float lean = -0.13f;
        var (sine, cosine) = MathF.SinCos(lean);
        (float Across, float Down) Flat(int column, int row) =>
            ((column + 0.5f - x) * cosine + (row + 0.5f - y) * sine, (row + 0.5f - y) * cosine - (column + 0.5f - x) * sine);
        bool IsPaper(int column, int row)
        {
            var (across, down) = Flat(column, row);
            return MathF.Abs(across) < 31 + 0.9f * MathF.Sin(down * 0.27f) + 0.6f * MathF.Sin(down * 0.71f) && MathF.Abs(down) < 38 + 0.9f * MathF.Sin(across * 0.21f + 1) + 0.6f * MathF.Sin(across * 0.63f);
        }

        for (var row = y - 50; row < y + 50; row++)
        {
            for (var column = x - 46; column < x + 46; column++)
            {
                if (!IsPaper(column, row))
                {
                    if (IsPaper(column - 3, row - 3)) table.Blend(column, row, Palette.Shadow, 0.6f);
                    continue;
                }
                var (across, down) = Flat(column, row);
                var edge = !IsPaper(column + 1, row) || !IsPaper(column, row + 1) || !IsPaper(column - 1, row) || !IsPaper(column, row - 1);
                var lit = !IsPaper(column - 2, row) || !IsPaper(column, row - 2);
                var line = (int)MathF.Floor((down + 31) / 6);
                var ends = 24 - (line == 8 ? 22 : Hash.Between(0, 7, line, 5));
                var written = line is >= 0 and < 9 && (int)MathF.Floor(down + 31) % 6 == 0 && across > -24 && across < ends && Hash.Share((int)MathF.Floor(across / 3 + 40), line) > 0.16f;
                var fold = MathF.Abs(down + 2) < 0.6f;
                table.Put(column, row, Palette.Parchment[edge ? 0 : written ? 1 : fold ? 2 : lit ? 4 : across + down > 38 ? 2 : 3]);
            }
        }
        table.Stamp(x + 10, y + 17, """
            ...kkkkkk...
            .kkrrrrrrkk.
            .krrsssssrk.
            krrsrrrrrdrk
            krsrrsrrrddk
            krsrsssrrddk
            krsrrsrrrddk
            krrrrrrrrddk
            .krddddddrk.
            .kkrddddrkk.
            ...kkkkkk...
            """, ('k', Palette.Danger[0]), ('r', Palette.Danger[2]), ('s', Palette.Danger[3]), ('d', Palette.Danger[1]));

        Finish blade = Materials.Steel, grip = Materials.Enamel(Palette.Garnet);
        var dagger = new Model()
            .Add(blade, new Shape(-3.4f, 0).Line(3.4f, 0).Line(2.8f, 36).Line(0, 46).Line(-2.8f, 36).Thicken(1.6f, 1.4f))
            .Add(Materials.Gold, Rod(new(-9, -1, 0), new(9, -1, 0), 2), Sphere(-10, -1, 0, 2.6f), Sphere(10, -1, 0, 2.6f), Sphere(0, -18, 0, 3.4f))
            .Add(grip, Rod(new(0, -3, 0), new(0, -15, 0), 2.4f))
            .Reshape(solid => Props.Tilt(solid, 140));
        var steel = new Bitmap(100, 100).Set(dagger, 50, 50, 1, 0);
        table.Shade(steel, x - 50 + 10 + 2, y - 50 - 13 + 3, Palette.Shadow, 0.45f);
        table.Draw(steel, x - 50 + 10, y - 50 - 13);
    }
}
