namespace Game;

/// <summary>Reads an army as letters ("PPPPNBRQK") and puts each piece on the next of its places on White's two home rows.</summary>
public static class ArmyNotation
{
    private static readonly Dictionary<char, string> Places = new()
    {
        ['P'] = "d2 e2 c2 f2 b2 g2 a2 h2", ['N'] = "b1 g1", ['B'] = "c1 f1", ['R'] = "a1 h1",
    };

    /// <summary>What the player owns besides the queen and the king, who are always there.</summary>
    public static List<Figure> Figures(string letters)
    {
        var figures = new List<Figure>();
        foreach (var group in letters.ToUpperInvariant().GroupBy(letter => letter))
        {
            if (group.Key is 'Q' or 'K') continue;
            if (!Places.TryGetValue(group.Key, out var places)) throw new ArgumentException($"'{group.Key}' is no piece of an army; use P N B R Q K.");
            figures.AddRange(BoardNotation.Figures($"White {group.Key} {string.Join(' ', places.Split(' ').Take(group.Count()))}"));
        }
        return figures;
    }
}
