using Atelier.Painting;
using Atelier.Pieces;
using Engine;

namespace Atelier.Scenes;

/// <summary>A hall of the castle between two great statues, with candles before a pointed window: quiet in the middle, where the panels stand.</summary>
internal sealed record Hall
{
    public const int Floor = 236, Middle = 320;

    public static readonly Ramp
        Statue = new("140E20 281C36 45304C 6C4A58 A67864 E4B884"),
        Shade = new("08060F 120F1E 201C34 34304E 545478 8C90B0");

    public Ramp Wall { get; init; } = new("120C1A 1C1426 2A1E34 3C2A42 56394C 7C5250");

    /// <summary>Five tones of what shines in through the window and lies on the floor.</summary>
    public Ramp Night { get; init; } = new("0E0F26 161A3C 222A58 34407A 5468A0");

    public Ramp Velvet { get; init; } = new("16060F 2C0A1C 4A1228 6E1E34 943040");

    /// <summary>What is seen through the window.</summary>
    public Func<int, int, Color32> Outside { get; init; } = (_, _) => default;

    /// <summary>What stands there instead of window and statues, wherever it gives a colour.</summary>
    public Func<int, int, Color32?>? Gate { get; init; }

    /// <summary>Half the window's width, the height at which its arch begins, and how much flatter than a pointed arch it is.</summary>
    public int HalfWindow { get; init; } = 84;
    public int Spring { get; init; } = 118;
    public float Flatness { get; init; } = 1;

    /// <summary>How far the candles and the statues stand from the middle.</summary>
    public int Candles { get; init; } = 114;
    public int Statues { get; init; } = 192;

    /// <summary>How large the statues are, and the row on which they stand.</summary>
    public float StatueSize { get; init; } = 2.5f;
    public int StatueFoot { get; init; } = 262;

    /// <summary>How much nearer to the middle the curtains hang than in a wide window.</summary>
    public int CurtainInset { get; init; }

    public Bitmap Paint()
    {
        var hall = Stage.Layer().Wash((x, y) => Gate?.Invoke(x, y) ?? (y < Floor ? WallTone(x, y) : FloorTone(x, y)));
        if (Gate == null)
        {
            PaintWindow(hall);
            PaintStatue(hall, Piece.King.Bake(Side.White, StatueSize), Middle - Statues, Statue, StatueFoot, StatueSize / 2.5f);
            PaintStatue(hall, Piece.Queen.Bake(Side.Black, StatueSize), Middle + Statues, Shade, StatueFoot, StatueSize / 2.5f);
        }
        foreach (var side in new[] { -1, 1 }) PaintCandelabrum(hall, Middle + side * Candles);
        HangCurtains(hall);
        return hall;
    }

    private void HangCurtains(Bitmap hall)
    {
        var drapery = new Drapery(Velvet);
        foreach (var right in new[] { false, true })
        {
            var curtain = Stage.Layer();
            drapery.Curtain(curtain, right, 96);
            hall.Draw(curtain, right ? -CurtainInset : CurtainInset, 0);
        }
        drapery.Swags(hall);
    }

    /// <summary>Two pools of candlelight and what the moon leaves in the middle.</summary>
    private float Light(int x, int y)
    {
        static float Pool(float across, float down) => Math.Max(0, 1 - MathF.Sqrt(across * across + down * down));
        return Pool((x - Middle + Candles) / 150f, (y - 130) / 130f) + Pool((x - Middle - Candles) / 150f, (y - 130) / 130f);
    }

    private Color32 WallTone(int x, int y)
    {
        var light = 0.7f + Light(x, y) * 3.1f;
        if (y > Floor - 34)
        {
            // Wainscot in panels.
            int along = ((x + 640) % 40 + 40) % 40, down = y - Floor + 34;
            if (down < 3) return Wall[Math.Clamp((int)light + 1 - down, 0, 5)];
            var rim = along is 4 or 35 && down is > 6 and < 30 || down is 7 or 29 && along is > 4 and < 35;
            return Wall[Math.Clamp(Dither.Tone(light - (rim ? 1 : along is 0 or 39 ? 0.9f : 0.3f), x, y), 0, 4)];
        }
        return Wall[Math.Clamp(Dither.Tone(light + (Damask.IsRaised(x - 8, y) ? 0.75f : 0), x, y), 0, 5)];
    }

    /// <summary>The floor is a board without end.</summary>
    private Color32 FloorTone(int x, int y)
    {
        const float horizon = 196;
        if (y < Floor + 2) return Wall[0];
        var depth = 2600 / (y - horizon);
        var across = (x - Middle) * depth / 2600;
        int file = (int)MathF.Floor(across * 1.05f + 100.5f), rank = (int)MathF.Floor(depth * 0.155f);
        var pale = ((file + rank) & 1) == 0;
        if (IsMoonlit(x, y)) return Night[pale ? 3 : 1];
        var light = Light(x, 300 - y / 2) * 1.5f;
        var value = pale ? 2.2f + light : 0.5f + light * 0.6f;
        return Wall[Math.Clamp(Dither.Tone(value - Math.Max(0, (y - 340) / 60f), x, y), 0, 5)];
    }

    /// <summary>The window's panes, thrown across the floor towards the guest.</summary>
    private static bool IsMoonlit(int x, int y)
    {
        const int near = 336, far = 254;
        if (y is < far or > near) return false;
        var down = (y - far) / (float)(near - far);
        var across = (x - Middle + down * 34) / (46 + down * 44);
        var pane = (across + 1) * 3;
        var row = MathF.Sqrt(down) * 3.2f;
        var arch = Math.Max(0, (down - 0.55f) / 0.45f);
        return MathF.Abs(across) < MathF.Sqrt(1 - arch * arch) && pane - MathF.Floor(pane) > 0.07f && row - MathF.Floor(row) > 0.08f;
    }

    /// <summary>A pointed window with the moon in it.</summary>
    private void PaintWindow(Bitmap hall)
    {
        const int sill = 204;
        int half = HalfWindow, spring = Spring;
        float Away(int x, int y)
        {
            if (y >= spring) return half - MathF.Abs(x - Middle);
            float radius = half * 1.35f, side = MathF.Abs(x - Middle) + radius - half;
            var up = (y - spring) * Flatness;
            return radius - MathF.Sqrt(side * side + up * up);
        }

        for (var y = 10; y <= sill + 6; y++)
        {
            for (var x = Middle - half - 10; x <= Middle + half + 10; x++)
            {
                var depth = Away(x, y);
                if (depth < -8 || y > sill && depth < -4) continue;
                var left = x < Middle;
                Color32 colour;
                if (y > sill) colour = Wall[y == sill + 1 ? 5 : y < sill + 4 ? 4 : 1];
                else if (depth < 0) colour = depth < -7 ? Wall[0] : depth < -5 ? Wall[left ? 5 : 4] : depth < -2 ? Wall[left ? 4 : 3] : Wall[1];
                else if (IsLead(x, y, depth)) colour = Wall[0];
                else colour = Outside(x, y);
                hall.Put(x - Stage.Left, y - Stage.Top, colour);
            }
        }

        bool IsLead(int x, int y, float depth) =>
            depth < 2 || (x - Middle + 280) % 28 is 0 or 27 || y >= spring && (y - spring) % 28 < 2 || y < spring && (int)(depth * 1.0f) % 29 is 27 or 28;
    }

    /// <param name="size">Of the plinth; 1 suits a piece that was baked 2.5 times as large as in a battle.</param>
    public static void PaintStatue(Bitmap hall, Bitmap piece, int x, Ramp stone, int foot = 262, float size = 1)
    {
        int Of(int length) => (int)MathF.Round(length * size);
        var statue = piece.Recolour(stone, 0.12f, 0.28f, 0.46f, 0.66f, 0.88f);
        hall.Ellipse(x + Of(12) - Stage.Left, foot + Of(16) - Stage.Top, Of(56), Of(9), Palette.Shadow, 0.6f);
        int height = Of(22), step = Of(17);
        for (var y = 0; y < height; y++)
        {
            var half = Of(y < 4 ? 46 : y < step ? 42 : 48);
            for (var i = -half; i <= half; i++)
            {
                var edge = i == -half || i == half || y == 0 || y == height - 1;
                hall.Put(x + i - Stage.Left, foot - 4 + y - Stage.Top, edge ? stone[0] : stone[y == 1 || y == step ? 4 : i < -half + 4 ? 4 : i < half / 2 ? 3 : 2]);
            }
        }
        hall.Draw(statue, x - statue.Width / 2 - Stage.Left, foot - statue.Height - Stage.Top);
    }

    private static void PaintCandelabrum(Bitmap hall, int x)
    {
        const int top = 132, foot = 268;
        var brass = Palette.Brass;
        void Rod(int left, int y, int width, int height, int tone)
        {
            hall.Fill(left - 1 - Stage.Left, y - 1 - Stage.Top, width + 2, height + 2, brass[0]);
            for (var i = 0; i < width; i++) hall.Fill(left + i - Stage.Left, y - Stage.Top, 1, height, brass[i == 0 ? tone + 1 : i >= width - 1 ? tone - 1 : tone]);
        }
        Rod(x - 11, foot - 3, 23, 3, 2);
        Rod(x - 7, foot - 7, 15, 3, 3);
        Rod(x - 1, top + 14, 4, foot - top - 22, 3);
        foreach (var y in new[] { top + 34, top + 70, foot - 22 }) Rod(x - 3, y, 8, 4, 3);
        Rod(x - 22, top + 12, 46, 3, 3);
        foreach (var (arm, drop) in new[] { (-21, 4), (0, 0), (21, 4) })
        {
            Rod(x + arm - 4, top + 6 + drop, 10, 3, 3);
            hall.Fill(x + arm - 2 - Stage.Left, top - 12 + drop - Stage.Top, 6, 18, Palette.Ivory[0]);
            hall.Fill(x + arm - 1 - Stage.Left, top - 12 + drop - Stage.Top, 4, 18, Palette.Ivory[4]);
            hall.Fill(x + arm + 2 - Stage.Left, top - 10 + drop - Stage.Top, 1, 16, Palette.Ivory[2]);
            hall.Stamp(x + arm - 3 - Stage.Left, top - 23 + drop - Stage.Top, "...r..../...ro.../..roo.../..royr../.royyor./.oywwyo./.oywwyo./..oywo../...oo.../...k....",
                ('r', Palette.Fire[1]), ('o', Palette.Fire[2]), ('y', Palette.Fire[3]), ('w', Palette.Fire[4]), ('k', Palette.Ivory[0]));
        }
    }
}
