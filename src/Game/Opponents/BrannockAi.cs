namespace Game;

/// <summary>Black's main opponent. Until the chess engine is joined to it, it plays like the fallback.</summary>
public sealed class BrannockAi(float difficulty) : Ai, IDisposable
{
    private readonly FallbackAi _fallback = new();

    public float Difficulty { get; } = difficulty;

    public Func<BoardPosition, bool>? IsPositionInStormCallback { get; set; }
    public Func<BoardPosition, bool>? WillBeInStormCallback { get; set; }

    public Task<MoveSet?> PickMove(GameState gameState) => _fallback.PickMove(gameState);

    public void Dispose() { }
}
