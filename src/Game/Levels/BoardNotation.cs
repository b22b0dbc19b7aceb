namespace Game;

/// <summary>
/// Reads boards as they are written down: <c>"Black P c7 d7 [Armored] e7, N b8; Walls d4 e4"</c>. A group begins with a side or with
/// "Walls" or "Holes"; a piece letter or type name holds for the cells after it; qualifiers follow their cell in brackets.
/// </summary>
public static class BoardNotation
{
    private static readonly Dictionary<string, FigureType> Letters = new()
    {
        ["K"] = FigureType.King, ["Q"] = FigureType.Queen, ["R"] = FigureType.Rook, ["B"] = FigureType.Bishop, ["N"] = FigureType.Knight, ["P"] = FigureType.Pawn,
    };

    public static List<Figure> Figures(string text)
    {
        var figures = new List<Figure>();
        foreach (var group in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var words = group.Replace("[", " [ ").Replace("]", " ] ").Replace(",", " ").Split(' ', StringSplitOptions.RemoveEmptyEntries);
            ReadGroup(words, figures);
        }
        return figures;
    }

    private static void ReadGroup(string[] words, List<Figure> figures)
    {
        var side = Enum.TryParse<PlayerSide>(words[0], out var named) ? named : PlayerSide.None;
        var type = FigureType.Pawn;
        var inBrackets = false;
        foreach (var word in words.Skip(1))
        {
            if (word is "[" or "]") inBrackets = word == "[";
            else if (inBrackets) figures[^1].qualifiers.Add(Enum.Parse<FigureQualifier>(word));
            else if (IsCell(word)) figures.Add(Create(words[0], type, side, BoardPosition.FromFen(word)));
            else type = Letters.TryGetValue(word, out var letter) ? letter : Enum.Parse<FigureType>(word);
        }
    }

    private static Figure Create(string group, FigureType type, PlayerSide side, BoardPosition cell) => group switch
    {
        "Walls" => Figure.Wall(cell),
        "Holes" => Figure.Hole(cell),
        _ => new Figure(type, side, cell),
    };

    private static bool IsCell(string word) => word.Length == 2 && word[0] is >= 'a' and <= 'h' && word[1] is >= '1' and <= '8';

    public static List<BoardPosition> Cells(string text) => [.. text.Split(' ').Select(BoardPosition.FromFen)];

    /// <summary>"a8-d8 e8-h8".</summary>
    public static List<LinkPair> Links(string text) => [.. text.Split(' ').Select(pair => new LinkPair(pair[..2], pair[3..]))];
}
