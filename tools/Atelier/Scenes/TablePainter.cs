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

    /// <summary>
    /// The chapters of the climb: each storey has the colour of the host who waits at its end, and a greater piece in its wreath. All cloths
    /// are equally dark, so that no board is harder to read than another.
    /// </summary>
    private static readonly (Ramp Cloth, Ramp Thread, Piece Emblem, float Scale)[] Chapters =
    [
        (new("0B0F12 10171B 162229 1E2F38 2A404A 3C5860 54747A"), new("15222A 223338 344A4C 4C6460 6C8474 94A88C C4CCA8"), Piece.Pawn, 2.2f),
        (new("13080E 1D0C14 29101B 381525 4C1D2F 672E3B 85444B"), new("2A101C 431A26 5E2A30 7E4038 A05A40 C47E4C E8AC68"), Piece.Pony, 1.9f),
        (new("0B0E16 121523 191F32 222B44 2F3B58 435371 5E708E"), new("1A2238 28344E 3C4C68 566A84 7A8EA2 A4B6C0 D4DEDC"), Piece.Knight, 1.75f),
        (new("120D0A 1C140F 291E16 392A1D 4E3A27 6A5034 8A6C48"), new("2A1C14 42301E 60462A 806038 A47E48 C89E5C ECC880"), Piece.Bishop, 1.6f),
        (new("0D0914 160E20 20152E 2C1E3F 3E2B55 563F6F 755B8E"), new("22143C 36224E 503460 704C74 946A88 BC90A0 E8C4C0"), Piece.Rook, 1.95f),
        (new("0A0E0D 101714 18221D 212F28 2F4136 45594A 607561"), new("14281C 22402A 385A36 567644 7C9454 A8B46C DCD890"), Piece.Queen, 1.6f),
        (new("130915 1D0E21 2B1531 3B1E41 512A56 6C3E6E 8D5A89"), new("2E1038 4A1C4A 6E2C5C 964070 BC5C80 E08494 FFB8AC"), Piece.King, 1.42f),
        (new("0A0709 110C0E 1A1214 261A1B 362624 4C3830 685040"), new("2E2018 4C341E 705026 967032 BC9244 DEB65E FADC8C"), Piece.King, 1.42f),
    ];

    [Paints("scenes")]
    private static IEnumerable<Picture> Table()
    {
        var thread = new Embroidery();
        // Runs have a plate with their numbers where a chapter's wreath ends.
        SewWreath(thread, Piece.Knight, 1.3f, middle: 114, radius: 41);
        SewStem(thread);
        SewPlaceForPile(thread);
        yield return ("Scenes/Table.png", Lay(thread, Palette.Cloth));
    }

    /// <summary>The same table on each storey of the castle, with a ribbon for the floor's number.</summary>
    [Paints("scenes")]
    private static IEnumerable<Picture> Storeys()
    {
        for (var chapter = 0; chapter < Chapters.Length; chapter++)
        {
            var (cloth, colours, emblem, scale) = Chapters[chapter];
            var thread = new Embroidery(colours);
            SewCrest(thread, emblem, scale);
            if (chapter == Chapters.Length - 1) SewRays(thread);
            SewRibbon(thread);
            SewPlaceForPile(thread);
            yield return ($"Scenes/Storeys/{chapter}.png", Lay(thread, cloth));
        }

        // Sewn on the ribbon where a host waits instead of a floor.
        var crown = new Embroidery();
        crown.Crown(0, 0);
        yield return ("Scenes/Storeys/Host.png", new Bitmap(19, 13).Wash((x, y) => crown.At(x - Stage.Left, y - Stage.Top, 1) ?? default));
    }

    private static Bitmap Lay(Embroidery thread, Ramp cloth)
    {
        var table = Stage.Layer().Wash((x, y) =>
        {
            var light = Light(x, y);
            return thread.At(x, y, light) ?? cloth[Damask.Tone(x, y, light)];
        });
        LayLetter(table, Right - Stage.Left, 102 - Stage.Top);
        return table;
    }

    private static float Light(int x, int y) =>
        0.30f + Pool(x, y, Right, 190, 190, 190) * 0.75f + Pool(x, y, 70, 60, 230, 200) * 0.50f + Pool(x, y, Left, 300, 200, 130) * 0.22f;

    private static float Pool(float x, float y, float middleX, float middleY, float radiusX, float radiusY)
    {
        float across = (x - middleX) / radiusX, down = (y - middleY) / radiusY;
        return Math.Max(0, 1 - MathF.Sqrt(across * across + down * down));
    }

    /// <summary>A piece in a wreath, crowned, on a stem of curls that runs down to the player.</summary>
    private static void SewCrest(Embroidery thread, Piece emblem, float scale)
    {
        SewWreath(thread, emblem, scale, middle: 96, radius: 55);
        SewStem(thread);
        thread.Crown(Left - 9, 30);
    }

    private static void SewWreath(Embroidery thread, Piece emblem, float scale, int middle, float radius)
    {
        foreach (var side in new[] { -1, 1 })
        {
            for (var leaf = 0; leaf < 12; leaf++)
            {
                var turn = -0.22f + leaf * 0.0365f;
                var (up, along) = MathF.SinCos(turn * MathF.Tau);
                float x = Left + 0.5f + side * radius * along, y = middle - radius * up, size = radius / 55;
                thread.Leaf(x, y, Turn(side, turn + 0.25f - 0.085f), 15 * size, 6.5f * size);
                thread.Leaf(x, y, Turn(side, turn + 0.25f + 0.085f), 15 * size, 6.5f * size);
            }
        }
        var figure = emblem.Bake(Side.White, scale);
        thread.Figure(figure, Left - figure.Width / 2, middle + (int)(0.7f * radius) - figure.Height);
    }

    private static void SewStem(Embroidery thread)
    {
        const float middle = Left + 0.5f;
        foreach (var side in new[] { -1, 1 })
        {
            thread.Curl(middle + side * 26, 196, 21, Turn(side, 0.43f), side * -1.6f);
            thread.Leaf(middle + side * 3, 176, Turn(side, 0.07f), 26, 8);
            thread.Leaf(middle + side * 46, 190, Turn(side, 0.16f), 20, 7);
            thread.Curl(middle + side * 36, 262, 29, Turn(side, 0.44f), side * -1.7f);
            thread.Leaf(middle + side * 4, 240, Turn(side, 0.08f), 34, 9);
            thread.Leaf(middle + side * 5, 300, Turn(side, -0.06f), 30, 9);
            thread.Leaf(middle + side * 57, 252, Turn(side, 0.19f), 17, 7);
            thread.Leaf(middle + side * 2, 336, Turn(side, 0.13f), 26, 9);
        }
        for (var y = 160; y < 338; y++) thread.Dot(middle, y, 1.6f, 3);
        foreach (var y in new[] { 164, 226, 290 }) thread.Dot(middle, y, 4.5f, 4);
        thread.Leaf(middle, 338, 0.25f, 34, 13);
    }

    /// <summary>The left side mirrors the right one.</summary>
    private static float Turn(int side, float turn) => side > 0 ? turn : 0.5f - turn;

    /// <summary>The last storey's wreath shines.</summary>
    private static void SewRays(Embroidery thread)
    {
        for (var ray = 0; ray < 24; ray++)
        {
            var (up, along) = MathF.SinCos((ray + 0.5f) / 24 * MathF.Tau);
            thread.Leaf(Left + 0.5f + along * 66, 96 - up * 66, (ray + 0.5f) / 24, ray % 2 == 0 ? 19 : 12, 4);
        }
    }

    /// <summary>Between what the opponent says and the player's hand; the game writes the floor on it.</summary>
    private static void SewRibbon(Embroidery thread)
    {
        const int top = 174, height = 19, half = 25, tail = 13;
        for (var y = 0; y < height; y++)
        {
            for (var x = -half - tail; x <= half + tail; x++)
            {
                int beyond = Math.Abs(x) - half, row = top + y + (beyond > 0 ? 4 : 0);
                // The ends are cut like a swallow's tail.
                if (beyond > tail - Math.Min(y, height - 1 - y) * 0.7f) continue;
                var rim = y is 0 or height - 1 || beyond is 0 or 1;
                thread.Stitch(Left + x, row, rim ? 3 : beyond > 0 ? 2 : 1);
            }
        }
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
