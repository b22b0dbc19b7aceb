using Atelier.Painting;
using Engine;

namespace Atelier.Board;

/// <summary>
/// Storm, fog and the mist between battles: banks of cloud with a lit lip and a flat dark base, row before row.
/// The tiles repeat in both directions, so that the game can scroll them.
/// </summary>
internal static class WeatherPainter
{
    [Paints("board")]
    private static IEnumerable<Picture> Weather()
    {
        yield return ("Board/Storm.png", Banks(160, 14, new Ramp("0E0B20 1B1840 2E2B60 4A5492 8193C2 DCEAF4"), seed: 3, wind: true));
        yield return ("Board/Fog.png", Banks(160, 12, new Ramp("1A121F 261A2C 34243A 4A3448 69505F 8F7480"), seed: 21, wind: false));
        yield return ("Board/FogTile.png", Banks(80, 7, new Ramp("2A2133 372B40 463950 5A4B60 75667A 9A8C98"), seed: 11, wind: false));
    }

    private static Bitmap Banks(int size, int rows, Ramp ramp, int seed, bool wind)
    {
        var sky = new Bitmap(size, size);
        sky.Fill(ramp[0]);
        var spacing = size / rows;

        // The first rows stand once more below the last one, so that the tile's edges meet.
        for (var row = 0; row < rows + 3; row++)
        {
            var kind = row % rows;
            for (var bank = 0; bank < size / 80; bank++)
            {
                var x = bank * 80 + (kind % 2) * 40 + (int)Hash.Between(0, 18, kind, bank, seed);
                Bank(sky, x, row * spacing, ramp, kind * 16 + bank + seed * 100);
            }
            if (wind && kind % 3 == 1) Streak(sky, (int)Hash.Between(0, size, kind, seed), row * spacing + 3, ramp, kind);
        }
        return sky;
    }

    private static void Bank(Bitmap sky, int left, int baseline, Ramp ramp, int seed)
    {
        // Three or four heaps of uneven size on a row of small ones; an even rise would look like a hill.
        var puffs = new (float X, float Y, float Radius)[12];
        for (var i = 0; i < 8; i++) puffs[i] = (i * 10, 1, Hash.Between(5, 7.5f, i, seed, 1) * (i is 0 or 7 ? 0.7f : 1));
        for (var i = 8; i < 12; i++)
        {
            var radius = Hash.Between(7, 12, i, seed, 1);
            puffs[i] = (14 + (i - 8) * 14 + Hash.Between(-4, 4, i, seed, 2), -radius * Hash.Between(0.4f, 0.8f, i, seed, 3), radius);
        }

        bool Inside(float x, float y)
        {
            if (y > 4) return false;
            foreach (var puff in puffs)
            {
                if ((x - puff.X) * (x - puff.X) + (y - puff.Y) * (y - puff.Y) < puff.Radius * puff.Radius) return true;
            }
            return false;
        }

        for (var y = -26; y <= 4; y++)
        {
            for (var x = -14; x < 84; x++)
            {
                if (!Inside(x, y)) continue;
                var tone = !Inside(x - 0.8f, y - 1.2f) ? 5 : !Inside(x - 2, y - 3) ? 4 : !Inside(x - 4, y - 7) ? 3 : !Inside(x - 7, y - 13) ? 2 : 1;
                sky.Put(Wrap(left + x, sky.Width), baseline + y, ramp[tone]);
            }
        }
    }

    private static void Streak(Bitmap sky, int left, int y, Ramp ramp, int seed)
    {
        var length = 18 + (int)Hash.Between(0, 22, seed);
        for (var x = 0; x < length; x++) sky.Put(Wrap(left + x, sky.Width), y - x / 7, ramp[x < 4 || x > length - 6 ? 3 : 5]);
    }

    private static int Wrap(int at, int size) => (at % size + size) % size;
}
