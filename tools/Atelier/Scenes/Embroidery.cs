using Atelier.Painting;
using Engine;

namespace Atelier.Scenes;

/// <summary>Gold thread on cloth: leaves, curls and figures in satin stitch, which the light of the room brightens or leaves in the dark.</summary>
internal sealed class Embroidery(Ramp? thread = null)
{
    private readonly Ramp _thread = thread ?? new("22162A 35222F 4C3138 684640 8A5E42 B08148 D6AC62");

    /// <summary>Thickness of thread on each pixel: 0 is bare cloth, 1 the edge of a shape, 4 its brightest stitch.</summary>
    private readonly byte[] _stitches = new byte[Stage.Width * Stage.Height];

    public void Stitch(int x, int y, int tone)
    {
        int column = x - Stage.Left, row = y - Stage.Top;
        if (column >= 0 && row >= 0 && column < Stage.Width && row < Stage.Height) _stitches[row * Stage.Width + column] = (byte)tone;
    }

    /// <summary>The thread's colour on a pixel, or nothing on bare cloth. Stitches run slanting; every fourth lies deeper.</summary>
    public Color32? At(int x, int y, float light)
    {
        var stitch = _stitches[(y - Stage.Top) * Stage.Width + x - Stage.Left];
        if (stitch == 0) return null;
        var tone = stitch + light * 3 - (stitch > 2 && ((x + y) & 3) == 0 ? 1 : 0);
        return _thread[Math.Max(stitch == 1 ? 0 : 1, (int)tone - 1)];
    }

    /// <summary>A leaf from its root, pointing at an angle in turns: 0 is right, a quarter is up.</summary>
    public void Leaf(float x, float y, float turn, float length, float width)
    {
        var (up, along) = MathF.SinCos(turn * MathF.Tau);
        Each(x, y, length, (across, down) =>
        {
            float way = (across * along - down * up) / length, aside = across * up + down * along;
            if (way is < 0 or > 1) return 0;
            var half = width / 2 * MathF.Sin(MathF.PI * MathF.Pow(way, 0.75f));
            if (MathF.Abs(aside) > half) return 0;
            return MathF.Abs(aside) < 0.5f && way < 0.8f ? 1 : aside * (along + up) < 0 ? 4 : 3;
        });
    }

    /// <summary>A stem that winds itself up, from its outer end to its bud.</summary>
    public void Curl(float x, float y, float radius, float start, float turns, float thickness = 1.3f)
    {
        const int steps = 160;
        for (var step = 0; step <= steps; step++)
        {
            var share = step / (float)steps;
            var reach = radius * (1 - 0.82f * share);
            var (up, along) = MathF.SinCos((start + turns * share) * MathF.Tau);
            Dot(x + along * reach, y - up * reach, thickness * (1 - 0.35f * share), 3);
        }
        Dot(x, y, thickness + 1, 4);
    }

    public void Dot(float x, float y, float radius, int tone) =>
        Each(x, y, radius + 1, (across, down) => across * across + down * down <= radius * radius ? tone : 0);

    /// <summary>A picture sewn in thread, its tones chosen by luminance.</summary>
    public void Figure(Bitmap figure, int left, int top)
    {
        for (var y = 0; y < figure.Height; y++)
        {
            for (var x = 0; x < figure.Width; x++)
            {
                var colour = figure[x, y];
                if (colour.A > 0) Stitch(left + x, top + y, colour.Luminance switch { < 0.2f => 1, < 0.5f => 2, < 0.76f => 3, _ => 4 });
            }
        }
    }

    /// <summary>A small crown, 19 pixels wide.</summary>
    public void Crown(int left, int top)
    {
        const string crown = """
            4........4........4
            44......444......44
            .44....44444....44.
            .434..4433344..434.
            .4334.4333334.4334.
            .43334433333443334.
            ..433333333333334..
            ..433333333333334..
            ..433333333333334..
            ..222222222222222..
            ..444444444444444..
            ..424442444244424..
            ..444444444444444..
            """;
        var rows = crown.Split('\n');
        for (var y = 0; y < rows.Length; y++)
        {
            for (var x = 0; x < rows[y].Length; x++)
            {
                if (rows[y][x] != '.') Stitch(left + x, top + y, rows[y][x] - '0');
            }
        }
    }

    private void Each(float x, float y, float reach, Func<float, float, int> tone)
    {
        for (var row = (int)MathF.Floor(y - reach); row <= y + reach; row++)
        {
            for (var column = (int)MathF.Floor(x - reach); column <= x + reach; column++)
            {
                var stitch = tone(column + 0.5f - x, row + 0.5f - y);
                if (stitch > 0) Stitch(column, row, stitch);
            }
        }
    }
}
