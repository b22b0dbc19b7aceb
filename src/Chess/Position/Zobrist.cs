namespace Chess.Core;

/// <summary>The random keys whose combination identifies a position; the same in every run, so that searches repeat.</summary>
public static class Zobrist
{
    internal static readonly ulong[] Pieces = new ulong[32 * 64];
    internal static readonly ulong[] CastlingRights = new ulong[16];
    internal static readonly ulong[] EnPassantFile = new ulong[9];
    internal static readonly ulong SideToMove;

    static Zobrist()
    {
        var random = new Random(29426028);
        for (var piece = 0; piece <= Piece.MaxPieceIndex; piece++)
        {
            if (Piece.PieceType(piece) is Piece.None or > Piece.Pony) continue;
            for (var square = 0; square < 64; square++) Pieces[piece << 6 | square] = Next();
        }
        for (var i = 0; i < 16; i++) CastlingRights[i] = Next();
        for (var i = 1; i < 9; i++) EnPassantFile[i] = Next();
        SideToMove = Next();

        ulong Next() => (ulong)random.NextInt64() << 32 ^ (ulong)random.NextInt64();
    }

    /// <summary>The key built from nothing; a board keeps the same value move by move.</summary>
    public static ulong CalculateZobristKey(Board board)
    {
        var state = board.CurrentGameState;
        var key = EnPassantFile[state.EnPassantFile] ^ CastlingRights[state.CastlingRights];
        for (var square = 0; square < 64; square++) key ^= Pieces[board.Square[square] << 6 | square];
        return board.IsWhiteToMove ? key : key ^ SideToMove;
    }
}
