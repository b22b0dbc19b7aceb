namespace Chess.Core;

/// <summary>What a move changes and cannot recompute when it is taken back.</summary>
/// <param name="CapturedPieceType">The type taken by the move that led here, 0 for none.</param>
/// <param name="EnPassantFile">1 to 8 for the file of a pawn that has just moved two squares, else 0.</param>
/// <param name="CastlingRights">Bits 1 and 2: White's king side and queen side; 4 and 8: Black's.</param>
/// <param name="FiftyMoveCounter">Plies since the last capture or pawn move.</param>
/// <param name="ZobristKey">The key of the position.</param>
public readonly record struct GameState(
    int CapturedPieceType, int EnPassantFile, int CastlingRights, int FiftyMoveCounter, ulong ZobristKey)
{
    public const int WhiteKingside = 1;
    public const int WhiteQueenside = 2;
    public const int BlackKingside = 4;
    public const int BlackQueenside = 8;

    public bool HasKingsideCastleRight(bool white) => (CastlingRights & (white ? WhiteKingside : BlackKingside)) != 0;

    public bool HasQueensideCastleRight(bool white) => (CastlingRights & (white ? WhiteQueenside : BlackQueenside)) != 0;
}
