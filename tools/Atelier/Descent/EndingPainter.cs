using Atelier.Ascension;
using Atelier.Painting;
using Engine;

namespace Atelier.Descent;

/// <summary>What waits at the bottom of the shaft: a block of stone whose front carries the verdict, a cushion, and light from far above.</summary>
internal static class EndingPainter
{
    private const int StoneWidth = 232, StoneHeight = 124, Lid = 16, ShaftWidth = 168, ShaftHeight = 270;

    private static readonly Ramp Basalt = new("07080C 0E1017 151820 1F232E 2F3440 4A4E58 7A7468");

    [Paints("descent")]
    private static IEnumerable<Picture> Paint() =>
    [
        ("Descent/Ending/Stone.png", Stone()),
        ("Descent/Ending/Light.png", Light()),
        ("Descent/Ending/Crown.png", Regalia.Rest(Regalia.Sovereign, 1.5f)),
        ("Descent/Ending/Empty.png", Regalia.Rest(null, 1.5f)),
    ];

    private static Bitmap Stone()
    {
        var stone = new Bitmap(StoneWidth, StoneHeight);
        for (var y = 0; y < StoneHeight; y++)
        {
            // A lid seen from above, its edge, the front, and two steps.
            var inset = y < Lid ? 16 - y * 10 / Lid : y < Lid + 6 ? 6 : y < StoneHeight - 16 ? 12 : y < StoneHeight - 8 ? 6 : 0;
            for (var x = inset; x < StoneWidth - inset; x++)
            {
                var edge = x == inset || x == StoneWidth - 1 - inset || y is 0 or Lid + 5 || y == StoneHeight - 1 || y == StoneHeight - 9 || y == StoneHeight - 17;
                var lit = 1 - Math.Abs(x - StoneWidth / 2) / 100f;
                var value = y < Lid ? 3.4f + 2.2f * lit : y == Lid ? 5.4f + lit : y < Lid + 6 ? 3.6f + lit : y < StoneHeight - 16 ? 2.3f + 0.4f * lit : y == StoneHeight - 16 || y == StoneHeight - 8 ? 4 : 2.6f;
                stone[x, y] = edge ? Basalt[0] : Basalt[Math.Clamp((int)value, 1, 6)];
            }
        }
        return stone;
    }

    /// <summary>Three flat tones, wider towards the floor, with dust in them.</summary>
    private static Bitmap Light()
    {
        var light = new Bitmap(ShaftWidth, ShaftHeight);
        for (var y = 0; y < ShaftHeight; y++)
        {
            var half = 34 + 48f * y / ShaftHeight;
            for (var x = 0; x < ShaftWidth; x++)
            {
                var away = Math.Abs(x + 0.5f - ShaftWidth / 2) / half;
                if (away > 1) continue;
                var share = away > 0.8f ? 0.07f : away > 0.5f ? 0.14f : 0.22f;
                light[x, y] = Color32.Hex("FFDFA0").WithAlpha((byte)(255 * (Hash.Share(x, y, 8) > 0.9985f ? 0.8f : share)));
            }
        }
        return light;
    }
}
