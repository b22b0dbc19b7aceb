namespace Chess.Core;

/// <summary>What a square is worth to a piece. The tables are written as White sees the board, rank 8 first.</summary>
public static class PieceSquareTable
{
