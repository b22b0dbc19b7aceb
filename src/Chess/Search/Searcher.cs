using System.Runtime.CompilerServices;

namespace Chess.Core;

/// <summary>
/// Finds the move to play: alpha-beta, one ply deeper at a time, with a search of captures at the leaves. Difficulty (0 to 1) limits
/// the depth, blurs the judgement and lets the weakest play at random.
/// </summary>
public sealed class Searcher : IDisposable
{
    internal const int MaxSafeDepth = 200;
    private const int MaxExtensions = 16;
    private const int MaxQuiescenceDepth = 32;
    private const int ImmediateMateScore = 100_000;
    private const int Infinity = 9_999_999;

    private readonly Board _board;
    private readonly float _difficulty;
    private readonly int _searchDepth;
    private readonly Random _random;
    private readonly TranspositionTable _transpositionTable;
    private readonly RepetitionTable _repetitionTable = new();
    private readonly MoveOrdering _moveOrderer = new();
    private readonly MoveGenerator _moveGenerator = new() { PromotionsToGenerate = MoveGenerator.PromotionMode.QueenAndKnight };

    private SearchLimit _limit = SearchLimit.None();
    private Move _bestMoveThisIteration;
    private int _bestEvalThisIteration;
    private bool _hasSearchedAtLeastOneMove;

    public Searcher(Board board, float difficulty, Random? random = null)
    {
        _board = board;
        _difficulty = difficulty;
        _random = random ?? Random.Shared;
        _searchDepth = difficulty < 0.2f ? 1 : difficulty < 0.5f ? 2 : Math.Clamp((int)(difficulty * 64), 1, 64);
        _transpositionTable = TranspositionTable.Rent(full: _searchDepth > 2);
    }

    public Move BestMoveSoFar { get; private set; }

    public int BestEvalSoFar { get; private set; }

    /// <summary>The last depth that was searched to its end.</summary>
    public int CurrentDepth { get; private set; }

    /// <summary>How many positions the running or last search has looked at.</summary>
    public long Positions { get; private set; }

    /// <summary>Searches until the limit or the greatest depth; the null move when there is none to play.</summary>
    public Move StartSearch(SearchLimit limit)
    {
        _limit = limit;
        (BestMoveSoFar, BestEvalSoFar, CurrentDepth, Positions) = (Move.NullMove, 0, 0, 0);
        _moveOrderer.ClearHistory();
        _repetitionTable.Init(_board);

        RunIterativeDeepening();
        return PlaysAtRandom() || BestMoveSoFar.IsNull ? AnyMove() : BestMoveSoFar;
    }

    public void ClearForNewPosition()
    {
        _transpositionTable.Clear();
        _moveOrderer.ClearKillers();
    }

    public void Dispose() => _transpositionTable.Dispose();

    public static bool IsMateScore(int score) => Math.Abs(score) > ImmediateMateScore - 1000;

    public static int NumPlyToMateFromScore(int score) => ImmediateMateScore - Math.Abs(score);

    /// <summary>What the engine sees coming, in words.</summary>
    public string AnnounceMate()
    {
        if (!IsMateScore(BestEvalSoFar)) return "No mate found";
        var moves = (NumPlyToMateFromScore(BestEvalSoFar) + 1) / 2;
        var side = BestEvalSoFar >= 0 == _board.IsWhiteToMove ? "White" : "Black";
        return $"{side} can mate in {moves} move{(moves < 2 ? "" : "s")}";
    }

    private void RunIterativeDeepening()
    {
        for (var depth = 1; depth <= Math.Min(_searchDepth, _limit.Depth); depth++)
        {
            _hasSearchedAtLeastOneMove = false;
            (_bestMoveThisIteration, _bestEvalThisIteration) = (Move.NullMove, 0);
            Search(depth, 0, -Infinity, Infinity, 0, Move.NullMove, false);

            // An unfinished iteration began with the best move of the one before, so what it found is at least as good.
            if (!_limit.Reached || _hasSearchedAtLeastOneMove) (BestMoveSoFar, BestEvalSoFar) = (_bestMoveThisIteration, _bestEvalThisIteration);
            if (_limit.Reached) return;
            CurrentDepth = depth;
            if (IsMateScore(BestEvalSoFar) && depth >= NumPlyToMateFromScore(BestEvalSoFar)) return;
        }
    }

    private bool PlaysAtRandom() => _difficulty < 1 && _random.NextDouble() < 1 - 10 * _difficulty;

    private Move AnyMove()
    {
        var moves = _moveGenerator.GenerateMoves(_board);
        return moves.Length == 0 ? Move.NullMove : moves[_random.Next(moves.Length)];
    }

    [SkipLocalsInit]
    private int Search(int plyRemaining, int plyFromRoot, int alpha, int beta, int numExtensions, Move prevMove, bool prevWasCapture)
    {
        if (_limit.ReachedAt(++Positions)) return 0;
        if (plyFromRoot >= MaxSafeDepth) return Evaluation.Evaluate(_board);

        var key = _board.ZobristKey;
        if (plyFromRoot > 0)
        {
            if (_board.FiftyMoveCounter > 99 || _repetitionTable.Contains(key)) return 0;

            // Nothing found here can beat a mate that is already nearer.
            alpha = Math.Max(alpha, plyFromRoot - ImmediateMateScore);
            beta = Math.Min(beta, ImmediateMateScore - plyFromRoot);
            if (alpha >= beta) return alpha;
        }

        if (_difficulty > 0.5f)
        {
            var known = _transpositionTable.LookupEvaluation(key, plyRemaining, plyFromRoot, alpha, beta);
            if (known != TranspositionTable.LookupFailed)
            {
                if (plyFromRoot == 0) (_bestMoveThisIteration, _bestEvalThisIteration) = (_transpositionTable.TryGetStoredMove(key), known);
                return known;
            }
        }

        if (plyRemaining == 0) return QuiescenceSearch(alpha, beta, 0);

        Span<Move> moves = stackalloc Move[MoveGenerator.MaxMoves];
        moves = moves[.._moveGenerator.GenerateMoves(_board, moves)];
        // Where Black has no king, nobody is mated and nothing is drawn: whoever has nothing left to move has lost.
        if (moves.IsEmpty) return _moveGenerator.InCheck || !_board.HasKing(Board.BlackIndex) ? plyFromRoot - ImmediateMateScore : 0;

        var hashMove = plyFromRoot == 0 ? BestMoveSoFar : _transpositionTable.TryGetStoredMove(key);
        _moveOrderer.OrderMoves(hashMove, _board, moves, _moveGenerator.OpponentAttackMap, _moveGenerator.OpponentPawnAttackMap, false, plyFromRoot);

        if (plyFromRoot > 0)
        {
            var wasPawnMove = (_board.Square[prevMove.TargetSquare] & 15) == Piece.Pawn;
            _repetitionTable.Push(key, reset: prevWasCapture || wasPawnMove);
        }

        var bound = TranspositionTable.Bound.Upper;
        var bestMove = Move.NullMove;
        for (var i = 0; i < moves.Length; i++)
        {
            var move = moves[i];
            var isCapture = _board.Square[move.TargetSquare] != Piece.None;
            _board.MakeMove(move, inSearch: true);

            var extension = numExtensions < MaxExtensions && plyFromRoot < MaxSafeDepth - 20 && IsUrgent(move) ? 1 : 0;
            var isWorthFullSearch = true;
            var score = 0;
            if (extension == 0 && plyRemaining >= 3 && i >= 3 && !isCapture)
            {
                // Late moves are seldom good: a shallow look first.
                score = -Search(plyRemaining - 2, plyFromRoot + 1, -alpha - 1, -alpha, numExtensions, move, false);
                isWorthFullSearch = score > alpha;
            }
            if (isWorthFullSearch)
            {
                score = -Search(plyRemaining - 1 + extension, plyFromRoot + 1, -beta, -alpha, numExtensions + extension, move, isCapture);
            }
            _board.UnmakeMove(move);
            if (_limit.Reached) return 0;

            if (score >= beta)
            {
                _transpositionTable.StoreEvaluation(key, plyRemaining, plyFromRoot, beta, TranspositionTable.Bound.Lower, move);
                if (!isCapture) _moveOrderer.AddRefutation(move, _board.MoveColourIndex, plyFromRoot, plyRemaining);
                if (plyFromRoot > 0) _repetitionTable.Pop();
                return beta;
            }

            if (score <= alpha) continue;
            (alpha, bestMove, bound) = (score, move, TranspositionTable.Bound.Exact);
            if (plyFromRoot == 0) (_bestMoveThisIteration, _bestEvalThisIteration, _hasSearchedAtLeastOneMove) = (move, score, true);
        }

        if (plyFromRoot > 0) _repetitionTable.Pop();
        _transpositionTable.StoreEvaluation(key, plyRemaining, plyFromRoot, alpha, bound, bestMove);
        return alpha;
    }

    /// <summary>Plays out captures until the position is quiet enough to be judged.</summary>
    [SkipLocalsInit]
    private int QuiescenceSearch(int alpha, int beta, int depth)
    {
        // Its first position was counted by the search that led here.
        if (depth == 0 ? _limit.Reached : _limit.ReachedAt(++Positions)) return 0;
        var score = Evaluation.Evaluate(_board);
        if (depth >= MaxQuiescenceDepth) return score;
        if (_difficulty < 1) score = (int)(_difficulty * score);
        if (score >= beta) return beta;
        alpha = Math.Max(alpha, score);

        Span<Move> moves = stackalloc Move[128];
        moves = moves[.._moveGenerator.GenerateMoves(_board, moves, capturesOnly: true)];
        _moveOrderer.OrderMoves(Move.NullMove, _board, moves, _moveGenerator.OpponentAttackMap, _moveGenerator.OpponentPawnAttackMap, true, 0);

        foreach (var move in moves)
        {
            _board.MakeMove(move, inSearch: true);
            score = -QuiescenceSearch(-beta, -alpha, depth + 1);
            _board.UnmakeMove(move);
            if (score >= beta) return beta;
            alpha = Math.Max(alpha, score);
        }
        return alpha;
    }

    /// <summary>Checks and pawns about to promote are looked at one ply deeper.</summary>
    private bool IsUrgent(Move move) =>
        _board.IsInCheck() || (_board.Square[move.TargetSquare] & 15) == Piece.Pawn && move.TargetSquare >> 3 is 1 or 6;
}
