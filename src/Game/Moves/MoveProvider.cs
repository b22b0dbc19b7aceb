namespace Game;

/// <summary>One rule of movement. It decides by itself which figures it is for, and only reads the state.</summary>
public interface MoveProvider
{
    List<MoveSet> GetMoveSets(GameState gameState, Figure figure);

    /// <summary>The cells that the figure threatens by this rule.</summary>
    List<BoardPosition> GetUnderAttackPositions(GameState gameState, Figure figure) => [];
}

/// <summary>A rule whose every move is one plain step of the figure itself.</summary>
public abstract class SingleMoveProvider : MoveProvider
{
    protected abstract bool AppliesTo(Figure figure);

    public abstract List<BoardPosition> GetMoves(GameState gameState, Figure figure);

    public abstract List<BoardPosition> Threats(GameState gameState, Figure figure);

    public List<MoveSet> GetMoveSets(GameState gameState, Figure figure) =>
        AppliesTo(figure) ? GetMoves(gameState, figure).ConvertAll(cell => MoveSet.FromMove(new Move(figure, cell))) : [];

    public List<BoardPosition> GetUnderAttackPositions(GameState gameState, Figure figure) => AppliesTo(figure) ? Threats(gameState, figure) : [];
}
