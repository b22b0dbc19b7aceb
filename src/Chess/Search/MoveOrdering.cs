/*
 * Gives each move of a position a score and sorts the list in place, highest first. OrderMoves
 * draws on piece and square values, the opponent's attack maps and what AddRefutation has learned
 * from quiet moves that caused cutoffs. The biases set the tiers: hash move, promising captures,
 * queen promotions, killers, doubtful captures, then other quiet moves. Scratch scores and learned
 * tables belong to the instance, so it serves one search at a time.
 */
using static Chess.Core.BitBoardUtility;

namespace Chess.Core;

/// <summary>Sorts moves so that the likely best comes first: the sooner it does, the less there is to search.</summary>
internal sealed class MoveOrdering
{
    private const int HashMoveScore = 100_000_000;
    private const int WinningCaptureBias = 8_000_000;
    private const int PromoteBias = 6_000_000;
    private const int KillerBias = 4_000_000;
    private const int LosingCaptureBias = 2_000_000;
    private const int MaxKillerMovePly = 32;

    private static readonly int[] PieceValues = [0, 100, 300, 320, 500, 900, 0, 0, 100, 150, 0, 0, 0, 0, 0, 0];

    private readonly int[] _moveScores = new int[MoveGenerator.MaxMoves];
    private readonly (Move Latest, Move Older)[] _killerMoves = new (Move, Move)[MaxKillerMovePly];

    // By colour index, start and target.
    private readonly int[] _history = new int[2 * 64 * 64];

    /// <summary>
    /// Runs at the start of each search, while killers last until the searcher is cleared for a new
    /// position.
    /// </summary>
    public void ClearHistory() => Array.Clear(_history);

    public void ClearKillers() => Array.Clear(_killerMoves);

    /// <summary>Remembers a quiet move that refuted its position.</summary>
    public void AddRefutation(Move move, int colourIndex, int ply, int depth)
    {
        // The low twelve bits hold start and target, so colour 1 begins at 4096; squaring the
        // depth lets cutoffs high in the tree outweigh many shallow ones.
        _history[colourIndex << 12 | move.Value & 0xFFF] += depth * depth;
        // Without the inequality test, a repeated move would fill both slots and push out the
        // older killer.
        if (ply < MaxKillerMovePly && _killerMoves[ply].Latest != move) _killerMoves[ply] = (move, _killerMoves[ply].Latest);
    }

    public void OrderMoves(Move hashMove, Board board, Span<Move> moves, ulong oppAttacks, ulong oppPawnAttacks, bool inQSearch, int ply)
    {
        var scores = _moveScores.AsSpan(0, moves.Length);
        // Quiescence passes ply 0, so without the flag it would pick up the root's killers.
        var killers = !inQSearch && ply < MaxKillerMovePly ? _killerMoves[ply] : default;
        var squares = board.Square;
        var colourIndex = board.MoveColourIndex;
        for (var i = 0; i < moves.Length; i++)
        {
            var move = moves[i];
            if (move == hashMove)
            {
                scores[i] = HashMoveScore;
                continue;
            }

            var start = move.StartSquare;
            var target = move.TargetSquare;
            var piece = squares[start];
            var type = piece & 15;
            var captured = squares[target] & 15;
            var score = 0;
            if (captured != Piece.None)
            {
                var delta = PieceValues[captured] - PieceValues[type];
                // A 900 piece taking a 100 piece scores 1,999,200 if the square is attacked and
                // 7,999,200 if not, before square values.
                score = delta + (delta < 0 && ContainsSquare(oppAttacks, target) ? LosingCaptureBias : WinningCaptureBias);
            }
            else
            {
                if (move == killers.Latest || move == killers.Older) score = KillerBias;
                score += _history[colourIndex << 12 | move.Value & 0xFFF];
            }

            if (type == Piece.Pawn)
            {
                if (move.MoveFlag == Move.PromoteToQueenFlag && captured == Piece.None) score += PromoteBias;
            }
            else if (type != Piece.King)
            {
                score += PieceSquareTable.Read(piece, target) - PieceSquareTable.Read(piece, start);
                // A pawn's attack costs more, and the two penalties never add up.
                if (ContainsSquare(oppPawnAttacks, target)) score -= 50;
                else if (ContainsSquare(oppAttacks, target)) score -= 25;
            }
            scores[i] = score;
        }
        Quicksort(moves, scores);
    }

    /// <summary>
    /// Sorts downwards around the last score: 5, 9, 7 becomes 9, 7, 5. Equal scores may change
    /// their order.
    /// </summary>
    private static void Quicksort(Span<Move> moves, Span<int> scores)
    {
        while (scores.Length > 1)
        {
            var pivot = scores[^1];
            var higher = 0;
            for (var i = 0; i < scores.Length - 1; i++)
            {
                if (scores[i] > pivot) Swap(moves, scores, higher++, i);
            }
            Swap(moves, scores, higher, scores.Length - 1);
            Quicksort(moves[..higher], scores[..higher]);
            // The pivot is now in its final place, so the loop goes on behind it.
            moves = moves[(higher + 1)..];
            scores = scores[(higher + 1)..];
        }
    }

    private static void Swap(Span<Move> moves, Span<int> scores, int a, int b)
    {
        (moves[a], moves[b]) = (moves[b], moves[a]);
        (scores[a], scores[b]) = (scores[b], scores[a]);
    }
}
