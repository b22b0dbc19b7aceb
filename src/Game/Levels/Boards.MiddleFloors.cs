namespace Game;

/// <summary>Floors 201 to 405: royal pawns, links, corruption and horses on a leash.</summary>
public static partial class Boards
{
    public static BoardSetupConfig AutocratAlpha(IEnumerable<Figure> army) => Board(army, "Black P d8 [Politician] c8 e8 f8 c7 d7 e7 f7 c6 d6 e6 f6");

    /// <summary>Everything lies open but the autocrat's own quarters.</summary>
    public static BoardSetupConfig AutocratBeta(IEnumerable<Figure> army) =>
        Board(army, "Black P e8 [Royal] c8 [Politician] f8 [Politician] c7 [Politician] f7 [Politician] c6 [Politician] d6 [Politician] e6 [Politician] f6 [Politician]")
            .InFog(revealed: [.. BoardPosition.Square(0, 7, 0, 5), .. BoardPosition.Square(0, 2, 5, 7), .. BoardPosition.Square(5, 7, 5, 7)]);

    public static BoardSetupConfig KnightsInTheDark(IEnumerable<Figure> army)
    {
        var cells = new List<BoardPosition>();
        for (var i = 0; i < 3; i++) cells.Add(BoardPosition.RandomWithExcludedPositions([.. cells], 0, 7, 4, 5));
        var names = cells.ConvertAll(cell => cell.ToFen());
        return Board(army, $"Black P h8 [Royal]; Walls h7 g8 g7; Black N {string.Join(' ', names)}", storm: 10)
            .InFog(revealed: BoardPosition.Square(0, 7, 6, 7))
            .Linked(string.Join(' ', names.Select(name => name + "-h8")));
    }

    public static BoardSetupConfig MelancholicPawnsAlpha(IEnumerable<Figure> army) => Board(army, "Black P c7 [Overtaking] d7 [Overtaking] e7 [Overtaking] f7 [Overtaking]");
    public static BoardSetupConfig MelancholicPawnsBeta(IEnumerable<Figure> army) => Board(army, "Black P a7 [Overtaking] c7 [Overtaking] e7 [Overtaking] g7 [Overtaking]");

    public static BoardSetupConfig TwoHolesAlpha(IEnumerable<Figure> army) => Board(army, "Holes b7; Walls b6; Holes g7; Walls g6");
    public static BoardSetupConfig TwoHolesBeta(IEnumerable<Figure> army) => Board(army, "Holes d7; Walls d6; Holes e7; Walls e6");

    public static BoardSetupConfig ArmoredPonies(IEnumerable<Figure> army) => Board(army, "Black Pony a8 [Armored] b8 [Armored] g8 [Armored] h8 [Armored]");

    public static BoardSetupConfig QuadrupleBishopsAlpha(IEnumerable<Figure> army) => Board(army, "Black B a8 b7 h8 g7; Walls d4 e4 d5 e5");
    public static BoardSetupConfig QuadrupleBishopsBeta(IEnumerable<Figure> army) => Board(army, "Black B c8 d8 e8 f8; Walls d4 e4 d5 e5");

    public static BoardSetupConfig CagedZombies(IEnumerable<Figure> army) =>
        Board(army, "Corrupted R c6 [Overtaking] d6 [Overtaking] e6 [Overtaking] f6 [Overtaking]; Walls b7 b6 b5 c7 c5 d5 e5 f7 f5 g7 g6 g5");

    public static BoardSetupConfig HorsesOnALeashAlpha(IEnumerable<Figure> army) => Board(army, "Black P d8 [Royal]; Walls d7; Black N a7 b6 c7 e7 f6 g7");
    public static BoardSetupConfig HorsesOnALeashBeta(IEnumerable<Figure> army) =>
        Board(army, "Black P a8 [Royal]; Walls a7; Black P h8 [Royal]; Walls h7; Black N b6 c7 f7 g6");

    /// <summary>The player's own army seen in a bad mirror: queens become rooks, and the king a politician.</summary>
    public static BoardSetupConfig MirrorMatch(IEnumerable<Figure> army)
    {
        var white = army.ToList();
        var black = white.ConvertAll(figure =>
        {
            var type = figure.type switch { FigureType.Queen => FigureType.Rook, FigureType.King => FigureType.Pawn, var same => same };
            var mirrored = new Figure(type, PlayerSide.Black, new BoardPosition(7 - figure.position.x, 7 - figure.position.y));
            return figure.type == FigureType.King ? mirrored.Politician() : mirrored;
        });
        return new BoardSetupConfig { figures = [.. black, .. white] };
    }

    public static BoardSetupConfig RepublicAlpha(IEnumerable<Figure> army) =>
        Board(army, "Black P a7 b6 c7 d6 e7 f6 g7 h6 b7 [Politician] d7 [Politician] f7 [Politician] h7 [Politician]");
    public static BoardSetupConfig RepublicBeta(IEnumerable<Figure> army) =>
        Board(army, "Black P a7 b6 [RoadRoller] c7 d6 [RoadRoller] e7 f6 [RoadRoller] g7 h6 [RoadRoller] b7 [Politician] d7 [Politician] f7 [Politician] h7 [Politician]");

    public static BoardSetupConfig ForTheKing(IEnumerable<Figure> army) =>
        Board(army, "Black P h8 [Royal]; Walls h7 g8 g7; Black P a8 [Royal]; Walls a7 b8 b7 d7 e7; Black Q d8 e8").Linked("a8-d8 e8-h8");

    public static BoardSetupConfig NoblessOblidgeAlpha(IEnumerable<Figure> army) =>
        Board(army, "Black P a7 [Royal] b7 [Royal] c7 [Royal] d7 [Royal] e7 [Royal] f7 [Royal] g7 [Royal] h7 [Royal], R a8 h8, B b8 g8, N c8 f8", storm: 60);
    public static BoardSetupConfig NoblessOblidgeBeta(IEnumerable<Figure> army) => Board(army, PawnRow + ", R a8 [Royal] h8 [Royal], B b8 g8, N c8 f8", storm: 60);

    public static BoardSetupConfig Oligarch(IEnumerable<Figure> army) =>
        Board(army, "Black P d8 [RoadRoller] c8 [RoadRoller] e8 [RoadRoller] f8 [RoadRoller] c7 [Politician] d7 [Royal] e7 [Royal] f7 [Politician] c6 [Armored] d6 [Armored] e6 [Armored] f6 [Armored]");

    public static BoardSetupConfig SixtupleBishops(IEnumerable<Figure> army) => Board(army, "Black B a8 b7 c6 h8 g7 f6; Walls d4 e4 d5 e5");

    public static BoardSetupConfig InfectedPawn(IEnumerable<Figure> army) => Board(army, PawnRow + "; Corrupted B e5 [Overtaking]");
}
