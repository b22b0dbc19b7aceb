namespace Engine;

/// <summary>
/// The generators of chance. What rules draw is repeatable and saved with a run, so its number and order of draws are
/// behaviour; whatever only looks or sounds random draws from <see cref="Decoration"/>.
/// </summary>
public static class Chance
{
    public static Dice Rules { get; } = new(1);
    public static Dice Decoration { get; } = new(2);
}

/// <summary>The whole state of a <see cref="Dice"/>, as run files keep it.</summary>
public record struct DiceState(int S0, int S1, int S2, int S3);

/// <summary>A small seedable generator (xorshift, 128 bits) whose state can be read and set.</summary>
public sealed class Dice
{
    private uint _a, _b, _c, _d;

    public Dice(int seed) => Seed(seed);

    public DiceState State
    {
        get => new((int)_a, (int)_b, (int)_c, (int)_d);
        set
        {
            (_a, _b, _c, _d) = ((uint)value.S0, (uint)value.S1, (uint)value.S2, (uint)value.S3);
            if ((_a | _b | _c | _d) == 0) _a = 1;
        }
    }

    public void Seed(int seed)
    {
        var value = (uint)seed;
        uint Next() => value = value * 1812433253u + 1u;
        _a = (uint)seed;
        _b = Next();
        _c = Next();
        _d = Next();
    }

    private uint Draw()
    {
        var t = _a ^ _a << 11;
        (_a, _b, _c) = (_b, _c, _d);
        return _d = _d ^ _d >> 19 ^ t ^ t >> 8;
    }

    /// <summary>A whole number from <paramref name="from"/> up to but not including <paramref name="to"/>; one draw, none for an empty range.</summary>
    public int Int(int from, int to) => to <= from ? from : (int)(from + (long)(Draw() % (ulong)((long)to - from)));

    public int Int(int to) => Int(0, to);

    /// <summary>A real number from 0 to 1, both included.</summary>
    public float Float() => (Draw() & 0x7FFFFF) / (float)0x7FFFFF;

    public float Float(float from, float to) => from + (to - from) * Float();

    public T Pick<T>(IReadOnlyList<T> from) => from[Int(0, from.Count)];
}
