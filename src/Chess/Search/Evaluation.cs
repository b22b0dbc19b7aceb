/*
 * Scores each side on its own and takes the difference from White's view, turning the sign at the
 * end for the side to move. Evaluate first counts both sides' Material, then works out the place
 * scores, because KingShelter needs those of the enemy, and finally adds the terms for driving a
 * king, pawns and shelter. The endgame weight of one side always scales the terms of the other.
 * Nothing is kept between calls except constant tables and the masks built at start-up.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using static Chess.Core.BitBoardUtility;

namespace Chess.Core;

/// <summary>
/// Judges a position as it stands, in hundredths of a pawn for the side to move: material, places, a lone king driven to the
/// edge, pawns and the shelter of kings. Each side's places are blended between opening and endgame by what the other side has left.
/// </summary>
public static class Evaluation
{
    public const int PawnValue = 100;
    public const int KnightValue = 300;
    public const int BishopValue = 320;
    public const int RookValue = 500;
    public const int QueenValue = 900;
    public const int PodValue = 10000;
    public const int PonyValue = 250;

    /// <summary>
    /// Indexed by the number of ranks left to promotion, so a pawn one step away earns 120.
    /// </summary>
    private static readonly int[] PassedPawnBonuses = [0, 120, 80, 50, 30, 15, 15, 0];
    /// <summary>
    /// The whole penalty for that many isolated pawns, not an amount for each; it stops growing at
    /// four.
    /// </summary>
    private static readonly int[] IsolatedPawnPenaltyByCount = [0, -10, -25, -50, -75, -75, -75, -75, -75];
    /// <summary>
    /// The first three entries are for a shield pawn that is missing, the last three for one that
    /// stands two steps ahead. The middle file weighs most.
    /// </summary>
    private static readonly int[] KingPawnShieldScores = [4, 7, 4, 3, 6, 3];

    // By colour index and square: the three files ahead of a pawn, on which an enemy pawn could still stop it.
    private static readonly ulong[][] PassedPawnMask = [BuildPassedPawnMask(white: true), BuildPassedPawnMask(white: false)];

    /// <summary>One side's material.</summary>
    private readonly struct Material(Board board, int colourIndex)
    {
        public readonly ulong Pawns = board.PieceBitboards[Piece.Pawn | colourIndex << 4];
        public readonly int Knights = Count(board, Piece.Knight, colourIndex);
        public readonly int Bishops = Count(board, Piece.Bishop, colourIndex);
        public readonly int Rooks = Count(board, Piece.Rook, colourIndex);
        public readonly int Queens = Count(board, Piece.Queen, colourIndex);
        public readonly int Ponies = Count(board, Piece.Pony, colourIndex);
        private readonly int _pods = Count(board, Piece.Pod, colourIndex);
        private readonly int _roadRollers = Count(board, Piece.RoadRoller, colourIndex);

        /// <summary>
        /// A road roller counts as much as a pawn.
        /// </summary>
        public int Score => PawnValue * (BitOperations.PopCount(Pawns) + _roadRollers) + KnightValue * Knights + BishopValue * Bishops
            + RookValue * Rooks + QueenValue * Queens + PodValue * _pods + PonyValue * Ponies;

        /// <summary>0 while this side has many pieces, 1 when none but pawns are left.</summary>
        public float EndgameT => 1 - MathF.Min(1, (10 * (Knights + Bishops) + 45 * Queens + 20 * Rooks + 8 * Ponies) / 125f);

        private static int Count(Board board, int type, int colourIndex) => BitOperations.PopCount(board.PieceBitboards[type | colourIndex << 4]);
    }

    public static int Evaluate(Board board)
    {
        var white = new Material(board, Board.WhiteIndex);
        var black = new Material(board, Board.BlackIndex);
        var (whiteScore, blackScore) = (white.Score, black.Score);
        var (whiteT, blackT) = (white.EndgameT, black.EndgameT);
        var whitePlaces = Places(board, Board.WhiteIndex, blackT);
        var blackPlaces = Places(board, Board.BlackIndex, whiteT);

        var score = whiteScore - blackScore + whitePlaces - blackPlaces
            + MopUp(board, Board.WhiteIndex, whiteScore, blackScore, blackT) - MopUp(board, Board.BlackIndex, blackScore, whiteScore, whiteT)
            + PawnScore(Board.WhiteIndex, white.Pawns, black.Pawns) - PawnScore(Board.BlackIndex, black.Pawns, white.Pawns)
            + KingShelter(board, Board.WhiteIndex, white.Pawns, in black, blackT, blackPlaces)
            - KingShelter(board, Board.BlackIndex, black.Pawns, in white, whiteT, whitePlaces);
        // The sum is from White's view, while the caller expects a positive number to be good for
        // the side to move.
        return board.IsWhiteToMove ? score : -score;
    }

    private static int Places(Board board, int colourIndex, float endgameT)
    {
        // The tables begin with the rank farthest from the player. White's 12 (e2) becomes 12 ^ 56
        // = 52, the entry that Black's 52 (e7) reads without a flip.
        var flip = colourIndex == Board.WhiteIndex ? 56 : 0;
        var pieces = board.PieceBitboards;
        var colour = colourIndex << 4;
        // Ponies share the knights' table, and pods use the king's opening table at every stage of
        // the game.
        var score = Sum(pieces[Piece.Rook | colour], PieceSquareTable.Rooks, flip)
            + Sum(pieces[Piece.Knight | colour] | pieces[Piece.Pony | colour], PieceSquareTable.Knights, flip)
            + Sum(pieces[Piece.Bishop | colour], PieceSquareTable.Bishops, flip)
            + Sum(pieces[Piece.Queen | colour], PieceSquareTable.Queens, flip)
            + Sum(pieces[Piece.Pod | colour], PieceSquareTable.KingStart, flip);

        var king = board.KingSquare[colourIndex] ^ flip;
        var pawns = pieces[Piece.Pawn | colour];
        // At 0 only the opening tables count, at 1 only the endgame ones. Each product is cut to a
        // whole number by itself.
        return score
            + (int)(Sum(pawns, PieceSquareTable.Pawns, flip) * (1 - endgameT))
            + (int)(Sum(pawns, PieceSquareTable.PawnsEnd, flip) * endgameT)
            + (int)(PieceSquareTable.KingStart[king] * (1 - endgameT))
            + (int)(PieceSquareTable.KingEnd[king] * endgameT);
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static int Sum(ulong pieces, int[] table, int flip)
    {
        var sum = 0;
        while (pieces != 0) sum += table[PopLSB(ref pieces) ^ flip];
        return sum;
    }

    /// <summary>Rewards the stronger side for driving the enemy king to the edge and for bringing its own king close.</summary>
    private static int MopUp(Board board, int colourIndex, int mine, int enemies, float enemyEndgameT)
    {
        // The lead must be more than 200: 700 against 500 earns nothing.
        if (mine <= enemies + 200 || enemyEndgameT <= 0) return 0;
        var enemyKing = board.KingSquare[colourIndex ^ 1];
        // KingSquare is 0 for a side without a king, so a square the enemy does not occupy means
        // there is no king to drive.
        if (!ContainsSquare(board.ColourBitboards[colourIndex ^ 1], enemyKing)) return 0;
        var distance = PrecomputedMoveData.OrthogonalDistance(board.KingSquare[colourIndex], enemyKing);
        // With a weight of 1, a centre distance of 6 and kings 2 apart, this is 60 + 4 * 12 = 108.
        return (int)(enemyEndgameT * (10 * PrecomputedMoveData.CentreManhattanDistance[enemyKing] + 4 * (14 - distance)));
    }

    private static int PawnScore(int colourIndex, ulong pawns, ulong enemyPawns)
    {
        var passed = PassedPawnMask[colourIndex];
        var (score, isolated) = (0, 0);
        for (var rest = pawns; rest != 0;)
        {
            var square = PopLSB(ref rest);
            // Only enemy pawns are asked about, so both of two doubled pawns can count as passed.
            // White's 48 (a7) and Black's 8 (a2) both give index 1.
            if ((passed[square] & enemyPawns) == 0) score += PassedPawnBonuses[colourIndex == Board.WhiteIndex ? 7 - (square >> 3) : square >> 3];
            if ((AdjacentFiles(square & 7) & pawns) == 0) isolated++;
        }
        // Capped because a position may hold more than eight pawns, while the table ends at 8.
        return score + IsolatedPawnPenaltyByCount[Math.Min(isolated, 8)];
    }

    private static int KingShelter(Board board, int colourIndex, ulong pawns, in Material enemy, float enemyEndgameT, int enemyPlaces)
    {
        if (enemyEndgameT >= 1) return 0;
        var king = board.KingSquare[colourIndex];
        var file = king & 7;
        int penalty;
        if (file is 3 or 4)
        {
            // A king still on the d or e file is judged by how well the enemy pieces stand: a
            // place score of −10 or less costs nothing, 55 costs 25, 120 or more costs 50.
            penalty = (int)(50 * Math.Clamp((enemyPlaces + 10) / 130f, 0, 1));
        }
        else
        {
            penalty = MissingShield(king, colourIndex == Board.WhiteIndex, pawns);
            // Squaring makes several gaps far worse than one: a missing outer pawn costs 16, all
            // three 15 * 15 = 225.
            penalty *= penalty;
        }

        // Open files matter only when the enemy has two rooks, or a rook and a queen, to use them.
        if (enemy.Rooks > 1 || enemy.Rooks > 0 && enemy.Queens > 0)
        {
            var first = Math.Clamp(file, 1, 6);
            for (var open = first; open <= first + 1; open++)
            {
                var mask = FileA << open;
                if ((enemy.Pawns & mask) != 0) continue;
                // The enemy has no pawn on this file. It costs less while a pawn of ours still
                // stands on it, and more when it is the king's own.
                penalty += (pawns & mask) != 0 ? (open == file ? 25 : 15) : (open == file ? 40 : 25);
            }
        }

        var weight = 1 - enemyEndgameT;
        // Without enemy queens the danger shrinks to 60 %: a penalty of 100 at weight 0.5 costs
        // 30.
        return (int)(-penalty * (enemy.Queens == 0 ? weight * 0.6f : weight));
    }

    /// <summary>Three files in front of a castled king: a pawn one step ahead is best, two steps ahead is half a shield.</summary>
    private static int MissingShield(int king, bool white, ulong pawns)
    {
        // The leftmost of the three files: kings on g and h both look at f, g and h.
        var first = Math.Clamp(king & 7, 1, 6) - 1;
        var ranksAhead = white ? 7 - (king >> 3) : king >> 3;
        // On the last rank this is 0, so the loop never asks for squares beyond the board.
        var files = ranksAhead >= 2 ? 3 : ranksAhead;
        var near = ((king >> 3) + (white ? 1 : -1)) * 8 + first;
        var far = near + (white ? 8 : -8);
        var penalty = 0;
        for (var i = 0; i < files; i++)
        {
            if (ContainsSquare(pawns, near + i)) continue;
            // King g1 with pawns on f2, g3 and h2: only g2 is empty, and g3 lowers its cost from 7
            // to 6.
            penalty += KingPawnShieldScores[ranksAhead >= 2 && ContainsSquare(pawns, far + i) ? i + 3 : i];
        }
        return penalty;
    }

    /// <summary>
    /// A shift by one carries the a file over to h and the h file over to a; the masks remove what
    /// wrapped round, leaving edge files a single neighbour.
    /// </summary>
    private static ulong AdjacentFiles(int file) => (FileA << file) >> 1 & NotHFile | (FileA << file) << 1 & NotAFile;

    private static ulong[] BuildPassedPawnMask(bool white)
    {
        var masks = new ulong[64];
        for (var square = 0; square < 64; square++)
        {
            var file = square & 7;
            var files = FileA << file | AdjacentFiles(file);
            var rank = square >> 3;
            // C# takes a shift count modulo 64, so for rank 7 a shift by 64 would select the whole
            // board instead of nothing.
            masks[square] = white ? (rank == 7 ? 0 : files & ulong.MaxValue << 8 * (rank + 1)) : files & (1UL << 8 * rank) - 1;
        }
        return masks;
    }
}
