namespace Game;

/// <summary>Who waits on each floor: more pieces at first, then better ones.</summary>
public static partial class DescentRules
{
    public const int RoundCount = 37;

    /// <summary>The files on which pawns appear, and are replaced by better pieces, from the middle outwards.</summary>
    private static readonly int[] PawnOrder = [4, 3, 5, 2, 6, 1, 7, 0];

    private static readonly int[] BackOrder = [1, 6, 2, 5, 0, 7, 3, 4];

    /// <summary>File d is missing: a queen stands there from the start.</summary>
    private static readonly int[] QueenOrder = [1, 6, 2, 5, 0, 7, 4];

    /// <summary>Black's army; it never has a king.</summary>
    public static List<Figure> Enemies(int round)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(round, 1);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(round, RoundCount);
        var army = new List<Figure>();
        void Add(FigureType type, int x, int y) => army.Add(new Figure(type, PlayerSide.Black, new BoardPosition(x, y)));

        for (var i = 0; i < (round == 1 ? 4 : 8); i++) Add(FrontType(round, i), PawnOrder[i], 6);
        for (var i = 0; i < Math.Min(8, round - 2); i++) Add(BackType(round, BackOrder[i]), BackOrder[i], 7);
        for (var i = 0; i < round - 29; i++) Add(FigureType.Queen, PawnOrder[i], 5);
        return army;
    }

    private static FigureType FrontType(int round, int i)
    {
        if (i < round - 21) return FigureType.Queen;
        if (i >= 2 * (round - 10)) return FigureType.Pawn;
        return i % 2 == 0 ? FigureType.Knight : FigureType.Bishop;
    }

    private static FigureType BackType(int round, int x) =>
        BackRank[x] == FigureType.King || Array.IndexOf(QueenOrder, x) is var place and >= 0 && place < round - 14 ? FigureType.Queen : BackRank[x];
}
