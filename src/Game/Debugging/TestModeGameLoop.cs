using Engine;

namespace Game;

/// <summary>
/// Plays battles for somebody outside the game, one after the other: they give the board, ask for a battle and read how it ended. The first
/// one begins at once.
/// </summary>
public sealed class TestModeGameLoop(IGameRunner gameRunner) : IGameLoop
{
    private static AsyncSignal<object> newGameSignal = new();
    private static BoardSetupConfig? currentBoardSetup;
    private static GameResult? lastGameResult;

    static TestModeGameLoop() => Host.Ended += () => (newGameSignal, currentBoardSetup, lastGameResult) = (new(), null, null);

    private readonly TestBoardSetupStrategy _boardSetupStrategy = new();

    /// <summary>Every battle gets a copy.</summary>
    public static void CurrentBoard(BoardSetupConfig boardSetup) => currentBoardSetup = boardSetup;

    /// <summary>Asked for during a battle, the next one follows it.</summary>
    public static void NewGame() => newGameSignal.SendSignal(true);

    public static GameResult? LastGameResult() => lastGameResult;

    public IBoardSetupStrategy GetBoardSetupStrategy() => _boardSetupStrategy;

    public async Task RunCancellable()
    {
        lastGameResult = null;
        while (!Host.IsQuitting)
        {
            Logging.Test("Started new game");
            lastGameResult = await gameRunner.RunGameCancellable(1, presentsEnabled: true);
            if (lastGameResult == null) return;
            await newGameSignal.WaitForSignal();
        }
    }

    private sealed class TestBoardSetupStrategy : IBoardSetupStrategy
    {
        public BoardSetupConfig GetBoardSetup() => currentBoardSetup?.Clone() ?? throw new InvalidOperationException("Current board setup is not set.");
    }
}
