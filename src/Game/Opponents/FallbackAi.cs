namespace Game;

/// <summary>Plays Black without an engine. It steps in wherever the engine has no answer.</summary>
public sealed class FallbackAi : Ai
{
    public Task<MoveSet?> PickMove(GameState gameState)
    {
        try
        {
            return Task.FromResult(ApplyPromotionsIfNeeded(FindMove(gameState)));
        }
        catch (Exception error)
        {
            Logging.Error(error);
            return Task.FromResult<MoveSet?>(null);
        }
    }

    public static MoveSet? FindMove(GameState state) => GreedyChoice.FindMove(state, PlayerSide.Black);

    public static MoveSet? ApplyPromotionsIfNeeded(MoveSet? set) =>
        set?.primaryMove is { figure.type: FigureType.Pawn, toPosition.y: 0 } move ? MoveSet.FromMove(move with { promotion = FigureType.Queen }) : set;
}
