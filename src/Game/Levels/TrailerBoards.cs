namespace Game;

/// <summary>Boards for filming, each of which shows off one thing. <see cref="CurrentTrailerBoard"/> stands in the round "Floor Trailer".</summary>
public static class TrailerBoards
{
    public static BoardSetupConfig CurrentTrailerBoard => SocialCircle();

    public static BoardSetupConfig SocialCircle() =>
        Board("Corrupted Q d8; Black P d5 [Politician] c5 e5 c4 d4 e4; White K a1, P a2");

    public static BoardSetupConfig Ponys() => Board("Black P a8; White N d4, Pony c4, K a1");

    public static BoardSetupConfig Corruption() =>
        Board("White Q d1, K e1, P e2; Black P b7 c7 d7 e7 f7 g7, R b8, B c8 f8, R g8").Holding(CardType.Corruption);

    public static BoardSetupConfig FogOfWar() =>
        Boards.DarknessAlpha(BoardNotation.Figures("White Q d1, K e1, P d2 e2, N b1 g1")).Holding(CardType.Sniper, CardType.Politician, CardType.Echo, CardType.ShapeShifter);

    public static BoardSetupConfig Storm() =>
        Boards.DoubleBishopsAlpha(BoardNotation.Figures("White Q d1, K e1")).Holding(CardType.Garden, CardType.Sage, CardType.Waldo);

    public static BoardSetupConfig Wall() =>
        Boards.RookMagazineAlpha(BoardNotation.Figures("White Q d1, K e1, P c2 d2 e2 f2, B c1 f1")).Holding(CardType.Wall, CardType.RoadRoller, CardType.Corruption);

    public static BoardSetupConfig Icbm()
    {
        var board = Board("White Q d1, K e1, P e2, B d3, N e5; Black P b7 c6 d7 e6 f7 g7, R b8, B c8, Q f6, B f8, R g8");
        board.overrideCharacter = Character.BloodQueen;
        return board.Holding(CardType.ICBM, CardType.Wall, CardType.Investment, CardType.ShapeShifter, CardType.EnPassant);
    }

    private static BoardSetupConfig Board(string figures) => new() { figures = BoardNotation.Figures(figures) };

    private static BoardSetupConfig Holding(this BoardSetupConfig board, params CardType[] hand)
    {
        board.initialHand = [.. hand.Select(Card.Of)];
        return board;
    }
}
