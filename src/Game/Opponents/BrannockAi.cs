using Chess.Core;
using Engine;
using Quorvel;

namespace Game;

/// <summary>
/// Black's main opponent. It takes the White king where it can, else asks the chess engine, and hands the turn to
/// <see cref="FallbackAi"/> whenever the engine has no answer in time.
/// </summary>
public sealed partial class BrannockAi : Ai, IDisposable
{
    private const int LongestAnswerDelay = 500;

    /// <summary>How long the engine thinks and how long its answer is waited for, in milliseconds; and how many positions it looks at where the clocks stand still.</summary>
    private readonly record struct Pace(int Think, int Patience, int Positions)
    {
        public static readonly Pace Battle = new(200, 500, 20_000);
        public static readonly Pace Dance = new(50, 100, 5_000);
    }

    private static readonly Lazy<OpeningBook?> Book = new(() => ReadBook(Resources.Text("Book.txt")));

    private static readonly Lazy<Task> Ready = new(() => Task.Run(() =>
    {
        Bot.WarmUp();
        _ = Book.Value;
    }));

    private readonly FallbackAi _fallbackAi = new();
    private Bot _bot;

    public BrannockAi(float difficulty)
    {
        Difficulty = difficulty;
        _bot = CreateBot();
    }

    public float Difficulty { get; }

    public Func<BoardPosition, bool>? IsPositionInStormCallback { get; set; }
    public Func<BoardPosition, bool>? WillBeInStormCallback { get; set; }

    /// <summary>Readies the engine on a worker, so that the first answer of a battle is not a slow one. Once is enough, while a menu or a loading screen shows.</summary>
    public static Task WarmUp() => Ready.Value;

    public async Task<MoveSet?> PickMove(GameState gameState)
    {
        Logging.Info("BrannockAi.PickMove called");
        if (FindKingCapturingMove(gameState) is { } capture)
        {
            Logging.Lifecycle($"Found king-capturing move: {capture}");
            return capture;
        }

        MoveSet? result = null;
        var reason = "an empty move";
        try
        {
            result = await AskEngine(gameState);
        }
        catch (Exception error)
        {
            Logging.GameBreakingError("Failed to find AI move", error);
            reason = "an exception";
        }
        if (result == null)
        {
            Logging.Lifecycle($"Falling back to Fallback AI due to {reason}");
            result = await _fallbackAi.PickMove(gameState);
        }
        if (result is not { moves.Count: > 0 }) return result;

        Logging.Lifecycle($"AI chose move: {result.primaryMove.figure.position} -> {result.primaryMove.toPosition}");
        result = AvoidStormSuicide(result, gameState);
        Logging.Lifecycle($"Final move after storm check: {result.primaryMove.figure.position} -> {result.primaryMove.toPosition}");

        if (!gameState.isDanceModeActive) await Wait.Milliseconds((int)(Chance.Rules.Float() * LongestAnswerDelay));
        return result;
    }

    /// <summary>2 when Black stands better, 1 when White does, else 0.</summary>
    public int Evaluate(GameState gameState)
    {
        _bot.SetPosition(PositionForEngine(gameState));
        var score = _bot.EvaluateCurrentBoard();
        Logging.Info($"Evaluation Score: {score}");
        return score > 50 ? 2 : score < -50 ? 1 : 0;
    }

    public void Dispose() => _bot.Dispose();

    public static MoveSet? FindKingCapturingMove(GameState state)
    {
        if (state.figures.Find(figure => figure is { type: FigureType.King, side: PlayerSide.White, eaten: false }) is not { } king) return null;
        return LegalMoves(state).FirstOrDefault(set => set.moves.Exists(move => move.toPosition == king.position));
    }

    private async Task<MoveSet?> AskEngine(GameState state)
    {
        if (!state.figures.Exists(figure => figure is { side: PlayerSide.Black, eaten: false })) return null;
        var pace = state.isDanceModeActive ? Pace.Dance : Pace.Battle;
        _bot.NotifyNewGame();
        _bot.SetPosition(PositionForEngine(state));
        var thinking = _bot.StartThinking(Host.SteppedByHand ? SearchLimit.Positions(pace.Positions) : SearchLimit.Milliseconds(pace.Think));
        if (!await AnswersInTime(thinking, pace.Patience))
        {
            Logging.Info("Pick Move timed out");
            _bot.Dispose();
            _bot = CreateBot();
            return null;
        }

        var answer = await thinking;
        Logging.Lifecycle($"Quorvel engine chose move {answer}");
        return ReadAnswer(answer, state);
    }

    private static async Task<bool> AnswersInTime(Task<string> thinking, int milliseconds)
    {
        if (Host.SteppedByHand)
        {
            // The clocks stand still, so there is nothing to be late for.
            await Wait.Worker(thinking);
            return true;
        }
        var until = Clocks.Unscaled.Seconds + milliseconds / 1000.0;
        await Wait.Until(() => thinking.IsCompleted || Clocks.Unscaled.Seconds >= until);
        return thinking.IsCompleted;
    }

    // Its chance comes from where the rules' generator stands, without drawing from it: the same battle gets the same moves.
    private Bot CreateBot() => new(Difficulty, Book.Value, new Random(Chance.Rules.State.S0 ^ Chance.Rules.State.S3));

    /// <summary>A battle can be played without a book, so a bad one is no reason to stop.</summary>
    public static OpeningBook? ReadBook(string? text)
    {
        try
        {
            return new OpeningBook(text ?? throw new FileNotFoundException("There is no opening book"));
        }
        catch (Exception error)
        {
            Log.Error(error, "The opening book cannot be read; the computer plays without it");
            return null;
        }
    }

    private static IEnumerable<MoveSet> LegalMoves(GameState state)
    {
        var evaluator = new LegalMoveEvaluator(state);
        return state.figures.FindAll(figure => figure is { side: PlayerSide.Black, eaten: false })
            .SelectMany(figure => evaluator.FindLegalMoves(figure, verifyNotInCheck: true));
    }
}
