using Chess.Core;

namespace Quorvel;

/// <summary>
/// Drives one engine on a search thread of its own, so that the game goes on while it thinks. Every think has its own answer: what an
/// abandoned one still finds reaches nobody else.
/// </summary>
public sealed class Bot : IDisposable
{
    private const int MaxBookPly = 16;
    private const double BookWeightPow = 0.5;

    // The search may nest 232 positions, each with room for its moves.
    private const int StackSize = 4 << 20;

    private sealed record Think(SearchLimit Limit, TaskCompletionSource<string> Answer);

    private readonly Board _board = Board.CreateBoard();
    private readonly Searcher _searcher;
    private readonly OpeningBook? _book;
    private readonly Random _random;
    private readonly float _difficulty;
    private readonly SemaphoreSlim _searchWaitHandle = new(0);
    private Thread? _thread;
    private Think? _next;
    private Think? _current;
    private volatile bool _isQuitting;

    /// <param name="difficulty">From 0 to 1.</param>
    /// <param name="book">Known openings, if there are any.</param>
    /// <param name="random">The engine's own chance; seed it where moves must repeat.</param>
    public Bot(float difficulty, OpeningBook? book = null, Random? random = null)
    {
        _difficulty = difficulty;
        _book = book;
        _random = random ?? new Random();
        _searcher = new Searcher(_board, difficulty, _random);
    }

    public bool IsThinking => _current is { Answer.Task.IsCompleted: false };

    public bool LatestMoveIsBookMove { get; private set; }

    /// <summary>What the last think found out, for people to read; ask only while none is running.</summary>
    public (int Depth, int Score, long Positions, string Mate) LatestFindings =>
        (_searcher.CurrentDepth, _searcher.BestEvalSoFar, _searcher.Positions, _searcher.AnnounceMate());

    /// <summary>Compiles the search and fills its tables before the first battle needs them. Takes a fraction of a second; call it on a worker.</summary>
    public static void WarmUp()
    {
        using var searcher = new Searcher(Board.CreateBoard("r1bqkb1r/pp3ppp/2n1pn2/2pp4/3P4/2PBPN2/PP3PPP/RNBQK2R b KQkq - 0 6"), 1);
        for (var i = 0; i < 4; i++)
        {
            searcher.ClearForNewPosition();
            searcher.StartSearch(SearchLimit.Milliseconds(60));
        }
    }

    public void NotifyNewGame()
    {
        Settle();
        _searcher.ClearForNewPosition();
    }

    public void SetPosition(string fen)
    {
        Settle();
        _board.LoadPosition(fen);
    }

    /// <summary>Plays a move, named as in UCI, on the engine's board.</summary>
    public void MakeMove(string moveString)
    {
        Settle();
        _board.MakeMove(MoveUtility.GetMoveFromUCIName(moveString, _board));
    }

    public string GetBoardDiagram()
    {
        Settle();
        return _board.ToString();
    }

    /// <summary>The position as it stands, in hundredths of a pawn for the side to move.</summary>
    public int EvaluateCurrentBoard()
    {
        Settle();
        return Evaluation.Evaluate(_board);
    }

    /// <summary>Starts to think; the answer is a move as in UCI, empty when there is none. A think that still runs is ended.</summary>
    public Task<string> StartThinking(SearchLimit limit)
    {
        Settle();
        LatestMoveIsBookMove = false;
        if (_book != null && _difficulty >= 0.2f && _board.PlyCount <= MaxBookPly
            && _book.TryGetBookMove(_board, out var moveString, BookWeightPow, _random))
        {
            LatestMoveIsBookMove = true;
            return Task.FromResult(moveString);
        }

        // Whoever waits must not run on, and hold up, the search thread.
        var think = new Think(limit, new TaskCompletionSource<string>(TaskCreationOptions.RunContinuationsAsynchronously));
        (_current, _next) = (think, think);
        if (_thread == null)
        {
            _thread = new Thread(RunSearchLoop, StackSize) { IsBackground = true, Name = "Chess search" };
            _thread.Start();
        }
        _searchWaitHandle.Release();
        return think.Answer.Task;
    }

    /// <summary>Makes the running think answer at once with the best it has.</summary>
    public void StopThinking() => _current?.Limit.End();

    /// <summary>How long to think about one move of a game with clocks.</summary>
    public int ChooseThinkTime(int timeRemainingWhiteMs, int timeRemainingBlackMs, int incrementWhiteMs, int incrementBlackMs)
    {
        var (remaining, increment) = _board.IsWhiteToMove ? (timeRemainingWhiteMs, incrementWhiteMs) : (timeRemainingBlackMs, incrementBlackMs);
        var time = remaining / 40.0;
        if (remaining > 2 * increment) time += 0.8 * increment;
        return (int)Math.Ceiling(Math.Max(Math.Min(50, 0.25 * remaining), time));
    }

    /// <summary>Ends the thread and gives its memory back, without waiting for either.</summary>
    public void Dispose()
    {
        if (_isQuitting) return;
        _isQuitting = true;
        StopThinking();
        if (_thread == null) _searcher.Dispose();
        else _searchWaitHandle.Release();
    }

    /// <summary>Waits until the board is free again: a search that was told to end does so within microseconds.</summary>
    private void Settle()
    {
        ObjectDisposedException.ThrowIf(_isQuitting, this);
        if (!IsThinking) return;
        StopThinking();
        ((IAsyncResult)_current!.Answer.Task).AsyncWaitHandle.WaitOne();
    }

    private void RunSearchLoop()
    {
        while (true)
        {
            _searchWaitHandle.Wait();
            if (Interlocked.Exchange(ref _next, null) is { } think)
            {
                try { think.Answer.SetResult(MoveUtility.GetMoveNameUCI(_searcher.StartSearch(think.Limit))); }
                catch (Exception error) { think.Answer.SetException(error); }
            }
            if (!_isQuitting) continue;
            _searcher.Dispose();
            return;
        }
    }
}
