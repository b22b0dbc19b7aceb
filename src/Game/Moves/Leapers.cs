namespace Game;

/// <summary>Figures that jump to fixed offsets, whatever stands between.</summary>
public abstract class Leaper(params (int X, int Y)[] offsets) : SingleMoveProvider
{
    public override List<BoardPosition> GetMoves(GameState gameState, Figure figure) =>
        Threats(gameState, figure).FindAll(cell => gameState.GetFigureAtPosition(cell)?.side != figure.side);

    public override List<BoardPosition> Threats(GameState gameState, Figure figure)
    {
        var cells = new List<BoardPosition>(offsets.Length);
        foreach (var (dx, dy) in offsets)
        {
            var cell = new BoardPosition(figure.position.x + dx, figure.position.y + dy);
            if (cell.WithinBoardBounds()) cells.Add(cell);
        }
        return cells;
    }
}

public sealed class KnightMoves() : Leaper((1, 2), (2, 1), (2, -1), (1, -2), (-1, -2), (-2, -1), (-2, 1), (-1, 2))
{
    protected override bool AppliesTo(Figure figure) => figure.type == FigureType.Knight;
}

public sealed class KingMoves() : Leaper((1, 1), (1, 0), (1, -1), (0, 1), (0, -1), (-1, 1), (-1, 0), (-1, -1))
{
    protected override bool AppliesTo(Figure figure) => figure.type == FigureType.King;
}

public sealed class PonyMoves() : Leaper((1, 1), (1, -1), (-1, 1), (-1, -1))
{
    protected override bool AppliesTo(Figure figure) => figure.type == FigureType.Pony;
}
