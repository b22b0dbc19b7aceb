namespace Game;

/// <summary>The 32 pieces of an ordinary game of chess.</summary>
public static class StandardArmy
{
    private static readonly FigureType[] HomeRow =
    [
        FigureType.Rook, FigureType.Knight, FigureType.Bishop, FigureType.Queen, FigureType.King, FigureType.Bishop, FigureType.Knight, FigureType.Rook,
    ];

    public static List<Figure> Create()
    {
        var figures = new List<Figure>();
        void Row(int y, PlayerSide side, Func<int, FigureType> type)
        {
            for (var x = 0; x < 8; x++) figures.Add(new Figure(type(x), side, new BoardPosition(x, y)));
        }
        Row(0, PlayerSide.White, x => HomeRow[x]);
        Row(1, PlayerSide.White, _ => FigureType.Pawn);
        Row(6, PlayerSide.Black, _ => FigureType.Pawn);
        Row(7, PlayerSide.Black, x => HomeRow[x]);
        return figures;
    }
}

/// <summary>An ordinary game of chess with the developers' cards.</summary>
public sealed class FullBoardSetupStrategy : IBoardSetupStrategy
{
    public BoardSetupConfig GetBoardSetup() => new()
    {
        figures = Cheats.forceFen ? FenUtils.ParseFen(Cheats.fen) : StandardArmy.Create(),
        initialMana = 10,
        initialHand = Cheats.testingCards,
    };
}

/// <summary>The same with a Corrupted knight in the middle.</summary>
public sealed class CorruptedBoardSetupStrategy : IBoardSetupStrategy
{
    public BoardSetupConfig GetBoardSetup()
    {
        var setup = new FullBoardSetupStrategy().GetBoardSetup();
        if (Cheats.forceFen) return setup;
        var knight = new Figure(FigureType.Knight, PlayerSide.Corrupted, BoardPosition.FromFen("d5"));
        knight.qualifiers.Add(FigureQualifier.Overtaking);
        setup.figures.Add(knight);
        return setup;
    }
}

/// <summary>Figures as a FEN text names them.</summary>
public sealed class FenBoardSetupStrategy(string fen) : IBoardSetupStrategy
{
    public BoardSetupConfig GetBoardSetup() => new() { figures = FenUtils.ParseFen(fen) };
}

public sealed class WalledBoardSetupStrategy : IBoardSetupStrategy
{
    public BoardSetupConfig GetBoardSetup() => new() { figures = StandardArmy.Create(), initialMana = 2, initialHand = [Card.wall] };
}

public sealed class BlackKingScrewedSetup : IBoardSetupStrategy
{
    public BoardSetupConfig GetBoardSetup() => new()
    {
        figures =
        [
            new(FigureType.King, PlayerSide.White, BoardPosition.FromFen("e1")),
            new(FigureType.King, PlayerSide.Black, BoardPosition.FromFen("e8")),
            new(FigureType.Rook, PlayerSide.White, BoardPosition.FromFen("a8")),
            new(FigureType.Pawn, PlayerSide.Black, BoardPosition.FromFen("a7")),
        ],
    };
}

public sealed class PawnPromotionSetup : IBoardSetupStrategy
{
    public BoardSetupConfig GetBoardSetup() => new()
    {
        figures =
        [
            new(FigureType.King, PlayerSide.White, BoardPosition.FromFen("e1")),
            new(FigureType.King, PlayerSide.Black, BoardPosition.FromFen("e8")),
            new(FigureType.Pawn, PlayerSide.White, BoardPosition.FromFen("a7")),
        ],
    };
}
