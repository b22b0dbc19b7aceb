/*
 * Starts the game through its own start path, but with the profile, the opponent and the loop
 * replaced by ones that the test controls. The constructor returns once the game is running; a
 * test then changes State or calls Game, steps Host, and reads Result and Errors. The overrides
 * and the controller instance are static, so battles have to follow one another and not overlap.
 * Dispose comes last, because it deletes the directory the host was given for its data.
 */
using Engine;

namespace Game.Tests;

/// <summary>
/// A battle in the real game scene without a window, on a board of the test's own. Black answers with the first move it finds, or
/// with what <see cref="BlackPlays"/> says.
/// </summary>
internal sealed class Battle : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("velmora-battle").FullName;

    public Battle(string fen, string changes = "", params List<Card> hand) : this(new ProfileState(), fen, changes, hand) { }

    public Battle(ProfileState profile, string fen, string changes = "", params List<Card> hand)
        : this(profile, new BoardSetupConfig { figures = BoardText.Parse(fen, changes).figures, initialHand = hand }) { }

    public Battle(ProfileState profile, BoardSetupConfig setup, Func<BattleRules>? rules = null)
    {
        Log.ToConsole = false;
        Host = new Host(new HostOptions { Data = _data });
        // Listens before the scene loads, so that the exception at the end of the constructor can
        // name the errors of a failed start.
        Log.Written += (text, _, level) =>
        {
            if (level == LogLevel.Error) Errors.Add(text);
        };
        var board = new Board(setup);
        // The overrides are set before the scene loads, since the game takes its profile, opponent
        // and loop from them as it starts.
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(profile);
        GameController.EnemyOverride = (_, _) => new Black(this);
        GameController.LoopOverride = game => rules == null ? new Loop(game, board, result => Result = result) : new Mode(game, board, result => Result = result, rules);
        GameStart.Begin(keepsWindow: true);
        Scenes.Load(GameScene.Name);
        // Loading takes several steps, during which Game can still be null; the comparison with
        // true counts that as not running yet.
        if (!Host.StepUntil(() => Game?.IsRunningGame() == true, limit: 20)) throw new InvalidOperationException($"The battle does not begin: {string.Join('\n', Errors)}");
    }

    public Host Host { get; }

    /// <summary>
    /// The exclamation mark only quiets the compiler: the value is null until the scene has its
    /// controller.
    /// </summary>
    public GameController Game => GameController.instance!;

    public GameState State => Game.GetGameState()!;

    /// <summary>What the battle gave to its mode, once it is over.</summary>
    public GameResult? Result { get; private set; }

    public List<string> Errors { get; } = [];

    public Func<GameState, MoveSet?>? BlackPlays { get; set; }

    /// <summary>Steps until the task has ended and gives its failure on.</summary>
    public void Run(Task task)
    {
        if (!Host.StepUntil(() => task.IsCompleted)) throw new TimeoutException("The task does not end.");
        // GetResult throws the task's own exception, where Wait or Result would wrap it in an
        // AggregateException.
        task.GetAwaiter().GetResult();
    }

    public T Run<T>(Task<T> task)
    {
        // The cast selects the overload without a result; without it this method would call itself
        // endlessly.
        Run((Task)task);
        return task.Result;
    }

    public void Dispose()
    {
        // The host ends before its data directory is deleted.
        Host.Dispose();
        Log.ToConsole = true;
        Directory.Delete(_data, recursive: true);
    }

    private sealed class Board(BoardSetupConfig config) : IBoardSetupStrategy
    {
        public BoardSetupConfig GetBoardSetup() => config;
    }

    private class Loop(GameController game, Board board, Action<GameResult?> ended) : IGameLoop
    {
        public IBoardSetupStrategy GetBoardSetupStrategy() => board;

        public BattleRules CreateBattleRules() => game.IsDescent ? new DescentBattleRules() : new BattleRules();

        public async Task RunCancellable() => ended(await game.RunGameCancellable(1, presentsEnabled: false));
    }

    /// <summary>
    /// Names IGameLoop again so that a call through the interface reaches the rules of the test,
    /// although the method in Loop is not virtual.
    /// </summary>
    private sealed class Mode(GameController game, Board board, Action<GameResult?> ended, Func<BattleRules> rules) : Loop(game, board, ended), IGameLoop
    {
        BattleRules IGameLoop.CreateBattleRules() => rules();
    }

    private sealed class Black(Battle battle) : Ai
    {
        /// <summary>
        /// First steps in when BlackPlays is unset and also when it returns null.
        /// </summary>
        public Task<MoveSet?> PickMove(GameState gameState) => Task.FromResult(battle.BlackPlays?.Invoke(gameState) ?? First(gameState));

        /// <summary>
        /// Goes through Black's figures in list order and stops at the first legal move, or gives
        /// null if there is none. The false turns off the test for check, so the move may leave a
        /// king attacked.
        /// </summary>
        private static MoveSet? First(GameState state) => state.figures.Where(figure => figure.side == PlayerSide.Black)
            .SelectMany(figure => new LegalMoveEvaluator(state).FindLegalMoves(figure, false)).FirstOrDefault();
    }
}
