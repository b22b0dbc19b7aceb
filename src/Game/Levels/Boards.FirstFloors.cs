namespace Game;

/// <summary>Floors 001 to 105: pawns, workers, bishops, the first fog and the first holes.</summary>
public static partial class Boards
{
    private const string PawnRow = "Black P a7 b7 c7 d7 e7 f7 g7 h7";

    public static BoardSetupConfig XPawnsAlpha(IEnumerable<Figure> army) => Board(army, "Black P c8 e8 d7 c6 e6");
    public static BoardSetupConfig XPawnsBeta(IEnumerable<Figure> army) => Board(army, "Black P c8 f8 d7 e7 d6 e6");
    public static BoardSetupConfig XPawnsGamma(IEnumerable<Figure> army) => Board(army, "Black P a7 b6 g6 h7");
    public static BoardSetupConfig XPawnsDelta(IEnumerable<Figure> army) => Board(army, "Black P b7 c6 d6 e6 f6 g7");
    public static BoardSetupConfig XPawnsEpsilon(IEnumerable<Figure> army) => Board(army, "Black P d8 e8 c7 f7 d6 e6");

    public static BoardSetupConfig WorkersAlpha(IEnumerable<Figure> army) => Board(army, "Black P d8 [RoadRoller] e8 [RoadRoller] f8 [RoadRoller] d7 e7 f7");
    public static BoardSetupConfig WorkersBeta(IEnumerable<Figure> army) => Board(army, "Black P d8 [RoadRoller] e8 [Politician] f8 [RoadRoller] e7");
    public static BoardSetupConfig WorkersGamma(IEnumerable<Figure> army) => Board(army, "Black P d8 [RoadRoller] d7 [RoadRoller] d6 [RoadRoller] e8");
    public static BoardSetupConfig WorkersDelta(IEnumerable<Figure> army) => Board(army, "Black P d8 d7 e8 [Politician] e7 [Politician] f8 f7");

    public static BoardSetupConfig PawnLineAlpha(IEnumerable<Figure> army) => Board(army, PawnRow);
    public static BoardSetupConfig PawnLineBeta(IEnumerable<Figure> army) => Board(army, PawnRow + " e8 [Royal]");
    public static BoardSetupConfig PawnLineGamma(IEnumerable<Figure> army) => Board(army, "Black P a7 b7 c7 d6 e6 f7 g7 h7");
    public static BoardSetupConfig PawnLineDelta(IEnumerable<Figure> army) => Board(army, "Black P a8 b7 c6 d5 e4");

    public static BoardSetupConfig DoubleBishopsAlpha(IEnumerable<Figure> army) => Board(army, "Black B a8 h8; Walls d4 e4 d5 e5", storm: 10);
    public static BoardSetupConfig DoubleBishopsBeta(IEnumerable<Figure> army) => Board(army, "Black B d8 e8; Walls d4 e4 d5 e5", storm: 10);
    public static BoardSetupConfig DoubleBishopsGamma(IEnumerable<Figure> army) => Board(army, "Walls b8 c4 g8 f4; Black B c7 f7", storm: 10);
    public static BoardSetupConfig DoubleBishopsDelta(IEnumerable<Figure> army) => Board(army, "Walls a8 c8 e8 g8 b7 d7 f7 h7 a6 c6 e6 g6; Black B b8 f8");

    public static BoardSetupConfig ChampionsAlpha(IEnumerable<Figure> army) => Board(army, "Black N c8 f8, P d8 [Royal] e8 [Royal]", storm: 10, last: "Walls d7 e7");
    public static BoardSetupConfig ChampionsBeta(IEnumerable<Figure> army) => Board(army, "Black N c8, B f8, P d8 [Royal] e8 [Royal]", storm: 10, last: "Walls d7 e7");

    public static BoardSetupConfig PawnLineWithBishops(IEnumerable<Figure> army) => Board(army, PawnRow + ", B d8 e8");
    public static BoardSetupConfig PawnLineWithKnights(IEnumerable<Figure> army) => Board(army, PawnRow + ", N d8 e8");
    public static BoardSetupConfig PawnLineWithKnightAndBishop(IEnumerable<Figure> army) => Board(army, PawnRow + ", B d8, N e8");

    public static BoardSetupConfig DarknessAlpha(IEnumerable<Figure> army) => Board(army, PawnRow, storm: 60).InFog(radius: 1);
    public static BoardSetupConfig DarknessBeta(IEnumerable<Figure> army) => Board(army, "Black P a6 b7 c7 d6 e6 f7 g7 h6", storm: 60).InFog(radius: 1);
    public static BoardSetupConfig DarknessGamma(IEnumerable<Figure> army) => Board(army, "Black P a7 b6 c5 f5 g6 h7", storm: 60).InFog(radius: 1);

    public static BoardSetupConfig ArmoredRooksAlpha(IEnumerable<Figure> army) =>
        Board(army, "Black R b5 [Armored] g5 [Armored]; Walls a4 b4 a5 a6 b6 g4 h4 h5 g6 h6; Black P d5 e5", storm: 10);
    public static BoardSetupConfig ArmoredRooksBeta(IEnumerable<Figure> army) => Board(army, "Black R b7 [Armored] g7 [Armored]; Walls b6 g6", storm: 10);
    public static BoardSetupConfig ArmoredBishopAndRook(IEnumerable<Figure> army) => Board(army, "Black R e8 [Armored], B e7 [Armored]", storm: 10);

    public static BoardSetupConfig SingleHoleAlpha(IEnumerable<Figure> army) => Board(army, "Holes d7; Walls d6");
    public static BoardSetupConfig SingleHoleBeta(IEnumerable<Figure> army) => Board(army, "Holes a8");
    public static BoardSetupConfig SingleHoleGamma(IEnumerable<Figure> army) => Board(army, "Holes e8; Walls e7");

    public static BoardSetupConfig RookMagazineAlpha(IEnumerable<Figure> army) => Board(army, "Black R a8 b8 c8 d8; Walls a7 b7 c7 d7");
    public static BoardSetupConfig RookMagazineBeta(IEnumerable<Figure> army) => Board(army, "Black R a8 b8 g8 h8; Walls a7 b7 g7 h7 d8 e8");
}
