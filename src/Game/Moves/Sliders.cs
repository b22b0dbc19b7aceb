namespace Game;

/// <summary>Figures that move along lines until something stands in the way. Ghosts go through.</summary>
public abstract class Slider(params (int X, int Y)[] lines) : SingleMoveProvider
{
    protected static readonly (int, int)[] Diagonals = [(1, 1), (1, -1), (-1, -1), (-1, 1)];
    protected static readonly (int, int)[] Straights = [(1, 0), (0, 1), (-1, 0), (0, -1)];

    public override List<BoardPosition> GetMoves(GameState gameState, Figure figure) => Walk(gameState, figure, threats: false);

    /// <summary>Covers its own side's pieces too, but no walls.</summary>
    public override List<BoardPosition> Threats(GameState gameState, Figure figure) => Walk(gameState, figure, threats: true);

    private List<BoardPosition> Walk(GameState gameState, Figure figure, bool threats)
    {
        var cells = new List<BoardPosition>();
        var ghost = figure.qualifiers.Contains(FigureQualifier.Ghost);
        foreach (var (dx, dy) in lines)
        {
            var cell = new BoardPosition(figure.position.x + dx, figure.position.y + dy);
            for (; cell.WithinBoardBounds(); cell = new BoardPosition(cell.x + dx, cell.y + dy))
            {
                var occupant = gameState.GetFigureAtPosition(cell);
                if (occupant == null || (threats ? occupant.edible : occupant.side != figure.side)) cells.Add(cell);
                if (occupant != null && !ghost) break;
            }
        }
        return cells;
    }
}

public sealed class BishopMoves() : Slider(Diagonals)
{
    protected override bool AppliesTo(Figure figure) => figure.type == FigureType.Bishop;
}

public sealed class RookMoves() : Slider(Straights)
{
    protected override bool AppliesTo(Figure figure) => figure.type == FigureType.Rook;
}

public sealed class QueenMoves() : Slider([.. Diagonals, .. Straights])
{
    protected override bool AppliesTo(Figure figure) => figure.type == FigureType.Queen || figure.qualifiers.Contains(FigureQualifier.Yassify);
}
