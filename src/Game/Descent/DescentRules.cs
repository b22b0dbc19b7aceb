namespace Game;

/// <summary>The rules of a Descent run that need no battle.</summary>
public static partial class DescentRules
{
    /// <summary>The pieces of a back rank from file a to h.</summary>
    private static readonly FigureType[] BackRank =
    [
        FigureType.Rook, FigureType.Knight, FigureType.Bishop, FigureType.Queen, FigureType.King, FigureType.Bishop, FigureType.Knight, FigureType.Rook,
    ];

    /// <summary>File by file, each piece before its pawn.</summary>
    public static List<Figure> StartingArmy() =>
    [
        .. BackRank.SelectMany((type, x) => new[]
        {
            new Figure(type, PlayerSide.White, new BoardPosition(x, 0)),
            new Figure(FigureType.Pawn, PlayerSide.White, new BoardPosition(x, 1)),
        }),
    ];

    /// <summary>Whether a square of the starting army is free for a new figure; the king's does not count.</summary>
    public static bool HasFigureVacancy(ProfileState profile) => StartingArmy().Exists(figure =>
        figure.type != FigureType.King && !profile.purchasedFigures.Exists(owned => owned.initialPosition == figure.initialPosition));
}
