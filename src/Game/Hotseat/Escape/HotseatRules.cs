namespace Game.Hotseat;

/// <summary>What makes an Escape differ from an ordinary run: its guards, and the prices of its shops.</summary>
public static class HotseatRules
{
    private const int OpeningBudget = 10;

    /// <summary>The guards' back rank from file a to h, by round.</summary>
    private static readonly string[] BackRanks = [".n....n.", ".nb..bn.", "rnbqqbnr", "qnbqqbnq", "qqqqqqqq"];

    private static readonly int[] Pawns = [4, 6, 8, 8, 8];

    /// <summary>Nobody shall wait in front of a first shop that sells nothing they can pay.</summary>
    public static bool OverOpeningBudget(ProfileState profile, int price) =>
        price > OpeningBudget && HotseatMatch.Owns(profile) && profile.descent!.round == 0;

    public static List<Figure> Enemies(int round)
    {
        var index = Math.Clamp(round, 1, BackRanks.Length) - 1;
        var (pawns, wave) = (Pawns[index], new List<Figure>());
        for (var x = (8 - pawns) / 2; x < (8 + pawns) / 2; x++) wave.Add(new Figure(FigureType.Pawn, PlayerSide.Black, new BoardPosition(x, 6)));
        for (var x = 0; x < 8; x++)
        {
            if (BackRanks[index][x] is not '.' and var letter) wave.Add(new Figure(Piece(letter), PlayerSide.Black, new BoardPosition(x, 7)));
        }
        return wave;
    }

    private static FigureType Piece(char letter) => letter switch
    {
        'b' => FigureType.Bishop,
        'n' => FigureType.Knight,
        'r' => FigureType.Rook,
        _ => FigureType.Queen,
    };
}

/// <summary>What deeds of an Escape are worth.</summary>
public static class HotseatScoring
{
    public const int RoundCleared = 100;
    public const int SpareTurn = 3;
    public const int LeaderStopped = 200;

    public static int Value(Figure? figure) => figure is not { temporary: false } ? 0 : figure.type switch
    {
        FigureType.Pawn => 10,
        FigureType.Knight or FigureType.Bishop or FigureType.Pony => 30,
        FigureType.Rook => 50,
        FigureType.Queen => 90,
        _ => 0,
    };

    /// <summary>What each side has taken in this battle.</summary>
    public static (int Leader, int Commander) Battle(GameState? state)
    {
        var (leader, commander) = (0, 0);
        if (state == null) return (leader, commander);
        var taken = state.capturedFigures;
        for (var i = 0; i < taken.Count; i++)
        {
            if (!taken[i].eaten || taken.IndexOf(taken[i]) < i) continue;
            if (taken[i].side == PlayerSide.White) commander += Value(taken[i]);
            else leader += Value(taken[i]);
        }
        return (leader, commander);
    }
}
