using Atelier.Painting;
using Engine;

namespace Atelier.Scenes;

/// <summary>
/// Where people talk. Each host has a hall of their own, lit in their colour, and looks out from another height: the General still sees his
/// tents, the Dance Monarch only the fireworks above the clouds. Portraits stand before the middle, so a view lives at the window's top and sides.
/// </summary>
internal static class HallPainter
{
    private static readonly Ramp Night = new("0E0F26 161A3C 222A58 34407A 5468A0");

    [Paints("scenes")]
    private static IEnumerable<Picture> Anteroom()
    {
        yield return ("Scenes/Hall.png", new Hall { Outside = Moonlight }.Paint());
        yield return ("Scenes/HallTall.png", Upright(new Hall { Outside = Moonlight }));
    }

    [Paints("scenes")]
    private static IEnumerable<Picture> Hosts()
    {
        static Picture[] Of(string host, string wall, string night, string velvet, Func<Ramp, int, int, Color32> view)
        {
            var light = new Ramp(night);
            var hall = new Hall
            {
                Wall = new(wall), Night = light, Velvet = new(velvet), Outside = (x, y) => view(light, x, y),
                HalfWindow = 124, Spring = 108, Flatness = 1.72f, Candles = 138, Statues = 200,
            };
            return [($"Scenes/Hosts/{host}.png", hall.Paint()), ($"Scenes/Hosts/{host}Tall.png", Upright(hall))];
        }

        return new[]
        {
            Of("General", "0C101C 141A2C 1E2840 2E3C58 465670 8C7C60", "2A2038 4C2C48 8A4450 D07850 F4B870", "080E20 101C3A 1A2E5A 2A4678 46689A", Views.Camp),
            Of("BloodQueen", "16080E 260E18 3A1420 541E2A 78303A A85448", "1A0812 32101E 561A2A 86283A B84A4C", "1A040A 36080F 5C0E18 8A1C24 B83C38", Views.RedMoon),
            Of("MelancholicQueen", "0C1016 151C24 202B36 2F3E4A 485A66 6C8088", "121A26 1E2C3A 30444F 4C6470 7C949C", "0C1220 162036 24324E 384C6A 58708C", Views.Rain),
            Of("Zezu", "140E0A 221810 35271A 4E3A26 705436 A07C4C", "20100E 42201A 7A3A20 B8642C E89C48", "180C06 32180C 562C14 80481E AA6C34", Views.Forge),
            Of("Divire", "0E0816 180E26 25163A 362250 4E346C 745090", "0C0820 1A1038 301C5C 4E3088 8058B8", "0A0612 160C22 281438 402254 5E3878", Views.AboveTheClouds),
            Of("MimicQueen", "08100E 101C18 1A2C24 284234 405E48 68845C", "08181A 10302E 1C4E46 347466 66A488", "0A120E 12241A 1E3E2A 32603E 548A58", Views.TheMoonLooksBack),
            Of("DanceMonarch", "160818 261028 3A183C 562454 7E3870 B0608C", "140A2A 28124A 481C6C 782C8C B850A8", "1C0618 3C0C30 681650 98286E C84C8C", Views.Fireworks),
        }.SelectMany(pair => pair);
    }

    /// <summary>
    /// For narrow windows: the window fills the wall behind the portrait, and the statues have come forward to both sides of its light on the
    /// floor, below the words.
    /// </summary>
    private static Bitmap Upright(Hall hall) =>
        (hall with { HalfWindow = 92, Spring = 108, Flatness = 1.1f, Candles = 122, Statues = 64, StatueSize = 1.5f, StatueFoot = 322, CurtainInset = 70 }).Paint().Upright();

    /// <summary>A full moon over the hills.</summary>
    private static Color32 Moonlight(int x, int y)
    {
        float moonX = x - 352, moonY = y - 84, away = MathF.Sqrt(moonX * moonX + moonY * moonY);
        if (away < 21) return Color32.Hex(moonX + moonY < -10 ? "FDE6B8" : away < 18 ? "F8CF94" : "E9A56C");
        var hill = 176 + 8 * MathF.Sin(x * 0.05f) + 3 * MathF.Sin(x * 0.17f);
        if (y > hill) return Night[0];
        if (Hash.Share(x, y, 3) > 0.993f && y < 150) return Night[4];
        return Night[Math.Clamp(Dither.Tone(0.9f + y / 70f + Math.Max(0, 1 - away / 70) * 1.4f, x, y), 0, 4)];
    }
}
