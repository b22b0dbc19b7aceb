using Atelier.Painting;
using Atelier.Scenes;
using Engine;

namespace Atelier.Mobile;

/// <summary>The same hall at the end of the campaign: where the window was, the gate stands open, and the day falls in.</summary>
internal static class OpenGatePainter
{
    private const int GateHalf = 86, GateSpring = 104, RimWidth = 11;

    private static readonly Ramp Day = new("1F5A6C 3E93A0 7CCBC0 BDEBD2 EFFBE4 FFFFF6"), Stone = new("120C1A 1C1426 2A1E34 3C2A42 56394C 7C5250"), Lit = new("241C36 3A3350 4F5670 6F8A96 A4C8BC");

    [Paints("mobile")]
    private static IEnumerable<Picture> Gate()
    {
        yield return ("UI/MobileArt/EscapeThreshold.png", new Hall { Gate = (x, y) => y < Hall.Floor ? GateTone(x, y) : BeamTone(x, y) }.Paint());
    }

    /// <summary>Daylight in rays, and stones about it that it touches; null beside the gate.</summary>
    private static Color32? GateTone(int x, int y)
    {
        float across = x + 0.5f - Hall.Middle, up = GateSpring - y;
        var depth = GateHalf - (up > 0 ? MathF.Sqrt(across * across + up * up * 0.8f) : MathF.Abs(across));
        if (depth < -RimWidth) return null;
        if (depth < 0)
        {
            // A joint between two stones, the lit edge inside, the shaded one outside.
            var along = up > 0 ? MathF.Atan2(up, across) * 15 : y / 13f + 40;
            if (along - MathF.Floor(along) < 0.09f || depth < -RimWidth + 1) return Stone[0];
            return depth > -2 ? Lit[4] : depth > -4 ? Lit[3] : depth < -RimWidth + 3 ? Stone[2] : Stone[4];
        }
        if (depth < 1) return Day[0];
        float sunX = across, sunY = y - 190, away = MathF.Sqrt(sunX * sunX + sunY * sunY);
        // Hills, with the road between them.
        var hill = 206 - 9 * MathF.Cos(across * 0.06f) - 3 * MathF.Sin(across * 0.15f);
        var road = 4 + Math.Max(0, y - 200) * 0.55f;
        if (y > hill) return MathF.Abs(across) < road ? Day[4] : Day[Dither.Tone(0.2f + (y - hill) / 26f, x, y) > 0 ? 1 : 0];
        var ray = MathF.Sin(MathF.Atan2(sunY, sunX) * 22) > 0.25f ? 0.7f : 0;
        return Day[Math.Clamp(Dither.Tone(5.2f - away / 30f + ray, x, y), 1, 5)];
    }

    /// <summary>What falls in lies on the floor's cells as far as the guest's feet.</summary>
    private static Color32? BeamTone(int x, int y)
    {
        var down = (y - Hall.Floor) / 150f;
        var half = GateHalf * (0.92f + down * 0.8f);
        if (MathF.Abs(x + 0.5f - Hall.Middle) > half || down > 1.3f) return null;
        const float horizon = 196;
        var depth = 2600 / (y - horizon);
        var pale = (((int)MathF.Floor((x - Hall.Middle) * depth / 2600 * 1.05f + 100.5f) + (int)MathF.Floor(depth * 0.155f)) & 1) == 0;
        return Lit[Math.Clamp(Dither.Tone((pale ? 3.6f : 2f) - down * 1.9f, x, y), 0, 4)];
    }
}
