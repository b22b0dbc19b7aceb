/*
 * Changes the board in place by one move and takes it back. MakeMove updates pieces, king squares
 * and Zobrist key step by step, then pushes a GameState with what cannot be recomputed; UnmakeMove
 * pops that state and reverses the piece moves. Moves must be taken back in reverse order, and
 * only those made with inSearch, since UnmakeMove does not touch the repetition history or the
 * move list. Shift, Add and Remove keep the square array and both sets of bitboards in step.
 */
namespace Chess.Core;

public sealed partial class Board
{
    // What remains of the castling rights when a move starts or ends on a square.
    private static readonly int[] RightsKept = BuildRightsKept();

    /// <summary>Makes a move; inside a search the game's own history is left alone.</summary>
    public void MakeMove(Move move, bool inSearch = false)
    {
        if (move.IsNull) throw new InvalidOperationException("Cannot make null move!");
        var start = move.StartSquare;
        var target = move.TargetSquare;
        var flag = move.MoveFlag;
        var piece = Square[start];
        // Nothing has changed yet and no state is pushed, so such a move must not be followed by
        // UnmakeMove.
        if (piece == Piece.None) return;

        var us = MoveColourIndex;
        var colour = us << 4;
        // Flipping bit 3 gives the square one rank behind the target, where the passed pawn
        // stands: 44 (e6) becomes 36 (e5), 20 (e3) becomes 28 (e4).
        var captureSquare = flag == Move.EnPassantCaptureFlag ? target ^ 8 : target;
        var captured = Square[captureSquare];
        if (Piece.PieceType(captured) == Piece.King) throw new InvalidOperationException(KingCaptureReport(move, captured));

        ref readonly var old = ref _states[_top];
        var rights = old.CastlingRights;
        // The old en passant file leaves the key here. File 0 has the key 0, so no test is needed.
        var key = old.ZobristKey ^ Zobrist.SideToMove ^ Zobrist.EnPassantFile[old.EnPassantFile];
        var fifty = old.FiftyMoveCounter + 1;
        var newFile = 0;

        if (captured != Piece.None)
        {
            // This must come before Shift: Remove empties the square, which would wipe out the
            // piece that has just arrived.
            Remove(captured, captureSquare, us ^ 1);
            key ^= Zobrist.Pieces[captured << 6 | captureSquare];
            fifty = 0;
        }

        Shift(piece, start, target, us);
        key ^= Zobrist.Pieces[piece << 6 | start];

        var type = piece & 15;
        if (type == Piece.Pawn)
        {
            fifty = 0;
            if (flag == Move.PawnTwoUpFlag)
            {
                // Stored from 1 so that 0 can mean none: a pawn from 12 (e2) gives 5.
                newFile = (start & 7) + 1;
                key ^= Zobrist.EnPassantFile[newFile];
            }
            else if (flag >= Move.PromoteToQueenFlag)
            {
                Remove(piece, target, us);
                piece = move.PromotionPieceType | colour;
                Add(piece, target, us);
            }
        }
        else if (type == Piece.King)
        {
            KingSquare[us] = target;
            if (flag == Move.CastleFlag)
            {
                var (from, to) = RookWay(target);
                Shift(Piece.Rook | colour, from, to, us);
                key ^= Zobrist.Pieces[(Piece.Rook | colour) << 6 | from] ^ Zobrist.Pieces[(Piece.Rook | colour) << 6 | to];
            }
        }
        // Added only now, because a promotion has replaced the piece by then.
        key ^= Zobrist.Pieces[piece << 6 | target];

        if (rights != 0)
        {
            // The start square covers a king or rook that leaves, the target a rook that is taken.
            // A rook going from a1 to a8 with all rights keeps 15 & 13 & 7 = 5, the two king
            // sides.
            var kept = rights & RightsKept[start] & RightsKept[target];
            key ^= Zobrist.CastlingRights[rights] ^ Zobrist.CastlingRights[kept];
            rights = kept;
        }

        IsWhiteToMove = !IsWhiteToMove;
        PlyCount++;
        _knowsInCheck = false;
        Push(new GameState(captured & 15, newFile, rights, fifty, key));

        if (inSearch) return;
        // A capture or pawn move cannot be undone by later moves, so no earlier position can come
        // back.
        if (fifty == 0) RepetitionPositionHistory.Clear();
        RepetitionPositionHistory.Add(key);
        AllGameMoves.Add(move);
    }

    /// <summary>Takes back the last move of a search, which the caller names.</summary>
    public void UnmakeMove(Move move)
    {
        var start = move.StartSquare;
        var target = move.TargetSquare;
        var flag = move.MoveFlag;
        var capturedType = _states[_top].CapturedPieceType;

        // The side is turned back first, so that the colour below is that of the player who made
        // the move.
        IsWhiteToMove = !IsWhiteToMove;
        PlyCount--;
        _top--;
        _knowsInCheck = false;

        var us = MoveColourIndex;
        var colour = us << 4;
        var piece = Square[target];
        // The promoted piece becomes a pawn again while still on the target, so that Shift carries
        // a pawn home.
        if (flag >= Move.PromoteToQueenFlag)
        {
            Remove(piece, target, us);
            piece = Piece.Pawn | colour;
            Add(piece, target, us);
        }
        Shift(piece, target, start, us);

        if (capturedType != Piece.None)
        {
            // The captured piece returns after Shift, which empties the target. The colour bit is
            // the opponent's, so type 7 taken by White comes back as the full wall code 23.
            Add(capturedType | colour ^ Piece.Black, flag == Move.EnPassantCaptureFlag ? target ^ 8 : target, us ^ 1);
        }

        if ((piece & 15) == Piece.King)
        {
            KingSquare[us] = start;
            if (flag == Move.CastleFlag)
            {
                var (from, to) = RookWay(target);
                Shift(Piece.Rook | colour, to, from, us);
            }
        }
    }

    /// <summary>
    /// A king landing on 6 moves the rook from 7 to 5, one landing on 2 from 0 to 3; Black's
    /// squares are 56 higher.
    /// </summary>
    private static (int From, int To) RookWay(int kingTarget) =>
        (kingTarget & 7) == 6 ? (kingTarget + 1, kingTarget - 1) : (kingTarget - 2, kingTarget + 1);

    private void Shift(int piece, int from, int to, int colourIndex)
    {
        // One XOR clears the start and sets the target, which works only if the piece is on the
        // first and the second is empty.
        var both = 1UL << from | 1UL << to;
        PieceBitboards[piece] ^= both;
        ColourBitboards[colourIndex] ^= both;
        Square[from] = Piece.None;
        Square[to] = piece;
    }

    private void Add(int piece, int square, int colourIndex)
    {
        PieceBitboards[piece] ^= 1UL << square;
        ColourBitboards[colourIndex] ^= 1UL << square;
        Square[square] = piece;
    }

    private void Remove(int piece, int square, int colourIndex)
    {
        PieceBitboards[piece] ^= 1UL << square;
        ColourBitboards[colourIndex] ^= 1UL << square;
        Square[square] = Piece.None;
    }

    private void Push(in GameState state)
    {
        // The stack doubles when full, so a long game or deep search does not run out of states.
        if (++_top == _states.Length) Array.Resize(ref _states, _states.Length * 2);
        _states[_top] = state;
    }

    private string KingCaptureReport(Move move, int captured) =>
        $"Cannot capture a king! Move: {move.StartSquare}->{move.TargetSquare} (flag: {move.MoveFlag}), captured piece: {captured}, FEN before move: {CurrentFEN}";

    private static int[] BuildRightsKept()
    {
        var kept = new int[64];
        Array.Fill(kept, 15);
        kept[0] = ~GameState.WhiteQueenside & 15;
        kept[7] = ~GameState.WhiteKingside & 15;
        kept[4] = kept[0] & kept[7];
        kept[56] = ~GameState.BlackQueenside & 15;
        kept[63] = ~GameState.BlackKingside & 15;
        kept[60] = kept[56] & kept[63];
        return kept;
    }
}
