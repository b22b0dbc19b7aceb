namespace Game;

/// <summary>A road roller rolls straight ahead and over whatever it meets.</summary>
public sealed class RoadRollerMoves : SingleMoveProvider
{
    protected override bool AppliesTo(Figure figure) => figure.qualifiers.Contains(FigureQualifier.RoadRoller);

    public override List<BoardPosition> GetMoves(GameState gameState, Figure figure) =>
        Threats(gameState, figure).FindAll(cell => gameState.GetFigureAtPosition(cell)?.side != figure.side);

    public override List<BoardPosition> Threats(GameState gameState, Figure figure) => figure.position.Forward(figure.side) is { } cell ? [cell] : [];
}

/// <summary>A politician goes sideways and back, never forward, and never into a storm.</summary>
public sealed class PoliticianMoves : SingleMoveProvider
{
    protected override bool AppliesTo(Figure figure) => figure.qualifiers.Contains(FigureQualifier.Politician);

    public override List<BoardPosition> GetMoves(GameState gameState, Figure figure) =>
        Threats(gameState, figure).FindAll(cell => gameState.IsAccessiblePosition(cell, figure.side));

    public override List<BoardPosition> Threats(GameState gameState, Figure figure)
    {
        var cells = new List<BoardPosition>(3);
        if (figure.position.Left(figure.side) is { } left) cells.Add(left);
        if (figure.position.Right(figure.side) is { } right) cells.Add(right);
        if (figure.position.Backward(figure.side) is { } back) cells.Add(back);
        return cells;
    }
}
