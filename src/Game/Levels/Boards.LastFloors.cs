using Engine;

namespace Game;

/// <summary>Floors 501 to 702, where mines, fog and links come together, and a few boards that only developers reach.</summary>
public static partial class Boards
{
    private const string RookRow = ", R a8 b8 c8 d8 e8 f8 g8 h8";

    public static BoardSetupConfig PawnAndRooksLinks(IEnumerable<Figure> army) =>
        Board(army, PawnRow + RookRow).Linked("a7-a8 b7-b8 c7-c8 d7-d8 e7-e8 f7-f8 g7-g8 h7-h8");

    public static BoardSetupConfig Holes(IEnumerable<Figure> army) => Board(army, "Holes b7 g7 b5 g5");

    public static BoardSetupConfig PawnLineWithBishopsAndKnights(IEnumerable<Figure> army) => Board(army, PawnRow + ", B c8 f8, N b8 g8");

    public static BoardSetupConfig ZombiesInTheDark(IEnumerable<Figure> army)
    {
        var taken = new HashSet<BoardPosition>();
        var cells = new List<string>();
        foreach (var file in new[] { 0, 2, 4 })
        {
            var cell = BoardPosition.RandomWithExcludedPositions(taken, file, file + 1, 5, 7);
            taken.Add(cell);
            cells.Add(cell.ToFen() + " [Overtaking]");
        }
        return Board(army, $"Corrupted N {string.Join(' ', cells)}").InFog();
    }

    public static BoardSetupConfig MineField(IEnumerable<Figure> army) => Board(army, PawnRow + ", N d8 e8").Mined(MineOnEachFile());

    public static BoardSetupConfig TheLine(IEnumerable<Figure> army) => Board(army,
        "Black P a8 b8 c8 d8 e8 f8 g8 h8 a7 [RoadRoller] b7 [RoadRoller] c7 [RoadRoller] d7 [RoadRoller] e7 [RoadRoller] f7 [RoadRoller] g7 [RoadRoller] h7 [RoadRoller] "
        + "a6 [Politician] b6 [Politician] d6 [Politician] e6 [Politician] f6 [Politician] g6 [Politician] h6 [Politician]");

    public static BoardSetupConfig MinedHoles(IEnumerable<Figure> army) => Board(army, "Holes b7 g7")
        .Mined(BoardPosition.Square(0, 7, 3, 7).FindAll(cell => cell.ToFen() is not ("b7" or "g7")));

    /// <summary>Every rook hangs on another pawn each time.</summary>
    public static BoardSetupConfig PawnAndRooksRandomLinks(IEnumerable<Figure> army)
    {
        var pawns = Enumerable.Range(0, 8).OrderBy(_ => Chance.Rules.Float()).ToList();
        var setup = Board(army, PawnRow + RookRow);
        setup.initialLinkedPositions = [.. pawns.Select((file, i) => new LinkPair(new BoardPosition(file, 6), new BoardPosition(i, 7)))];
        return setup;
    }

    public static BoardSetupConfig ArmoredSquadAlpha(IEnumerable<Figure> army) => Board(army,
        "Black P b7 [Armored] c7 [Armored] d7 [Armored] e7 [Armored] f7 [Armored] g7 [Armored], N c8 [Armored] f8 [Armored], B d8 [Armored] e8 [Armored]");
    public static BoardSetupConfig ArmoredSquadBeta(IEnumerable<Figure> army) => Board(army,
        "Black P c7 [Armored] d7 [Armored] e7 [Armored] f7 [Armored], B c8 [Armored] f8 [Armored], R d8 [Armored] e8 [Armored]");

    public static BoardSetupConfig NoMansLand(IEnumerable<Figure> army) => Board(army, PawnRow + ", N b8 f8, R a8 h8, B c8 g8", storm: 60)
        .InFog(revealed: [.. BoardPosition.Square(0, 7, 5, 7), .. BoardPosition.Square(0, 7, 0, 1)])
        .Mined(MineOnEachFile());

    /// <summary>The player's king begins behind the enemy's lines and has to get out.</summary>
    public static BoardSetupConfig Hostage(IEnumerable<Figure> army)
    {
        var white = army.ToList();
        if (white.Find(figure => figure.type == FigureType.King) is { } king) king.position = BoardPosition.FromFen("a8");
        var setup = Board(white, "Black R a6 h6, B b6 g6, N c6 f6, R d6 e6, P a5 b5 c5 d5 e5 f5 g5 h5; Walls a7 b7 c7 d7 e7 f7 g7 h7", storm: 60);
        setup.exitSquares = BoardNotation.Cells("h8");
        return setup;
    }

    public static BoardSetupConfig ThreeKingdomsAlpha(IEnumerable<Figure> army) => Board(army, "Black Q a8, R b8 a7, B b7, N a6 c8, P b6 c7", storm: 60,
        last: "Corrupted R h8 [Overtaking], N g8 [Overtaking] h7 [Overtaking], B g7 [Overtaking]");
    public static BoardSetupConfig ThreeKingdomsBeta(IEnumerable<Figure> army) => Board(army, "Black Q h8, R g8 h7, B g7, N h6 f8, P g6 f7", storm: 60,
        last: "Corrupted R a8 [Overtaking], N b8 [Overtaking] a7 [Overtaking], B b7 [Overtaking]");

    public static BoardSetupConfig Fixed(IEnumerable<Figure> army) => DoubleBishopsDelta(army);

    public static BoardSetupConfig TestBoard(IEnumerable<Figure> army) => Board(army, "Black P d7 [Politician]", storm: 3);

    public static BoardSetupConfig ShapeShifters(IEnumerable<Figure> army) =>
        Board(army, "Black P c7 [ShapeShifter] d7 [ShapeShifter] e7 [ShapeShifter] f7 [ShapeShifter]", storm: 60);

    public static BoardSetupConfig CrazyHorses(IEnumerable<Figure> army) => Board(army, "Black N a8 [Waldo] b8 [Waldo] g8 [Waldo] h8 [Waldo]");

    public static BoardSetupConfig PawnMadness(IEnumerable<Figure> army, int pawnCount)
    {
        var pawns = Enumerable.Range(0, Math.Max(0, pawnCount)).Select(_ => new Figure(FigureType.Pawn, PlayerSide.Black, new BoardPosition(0, 0))).ToList();
        return new BoardSetupConfig { figures = RandomShuffle(pawns, army) }.Short();
    }
}
