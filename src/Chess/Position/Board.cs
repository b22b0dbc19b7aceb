namespace Chess.Core;

/// <summary>
/// One position of the engine. Moves are made and taken back in place; everything a search asks for is kept up to date on
/// the way. One thread uses a board at a time.
/// </summary>
public sealed partial class Board
{
    public const int WhiteIndex = 0;
    public const int BlackIndex = 1;

    /// <summary>The piece code on every square.</summary>
    public readonly int[] Square = new int[64];

    /// <summary>By colour index; 0 for a side without a king, so ask <see cref="HasKing"/> first.</summary>
    public readonly int[] KingSquare = new int[2];

    /// <summary>By piece code.</summary>
    public readonly ulong[] PieceBitboards = new ulong[32];

    /// <summary>By colour index; walls are among Black's.</summary>
    public readonly ulong[] ColourBitboards = new ulong[2];

    /// <summary>By colour index: this side's king also slides like a queen.</summary>
    public readonly bool[] IsKingYassified = new bool[2];

    private GameState[] _states = new GameState[512];
    private int _top;
    private bool _inCheck;
    private bool _knowsInCheck;

    private Board()
    {
    }

    public ulong AllPiecesBitboard => ColourBitboards[0] | ColourBitboards[1];

    public bool IsWhiteToMove { get; private set; }

    public int PlyCount { get; private set; }

    public GameState CurrentGameState => _states[_top];

    public int FiftyMoveCounter => _states[_top].FiftyMoveCounter;

    public ulong ZobristKey => _states[_top].ZobristKey;

    public int MoveColourIndex => IsWhiteToMove ? WhiteIndex : BlackIndex;

    /// <summary>Keys of the positions of the game back to the last capture or pawn move, oldest first.</summary>
    public List<ulong> RepetitionPositionHistory { get; } = [];

    /// <summary>The moves of the game; those of a search are not among them.</summary>
    public List<Move> AllGameMoves { get; } = [];

    public string GameStartFEN { get; private set; } = "";

    public string CurrentFEN => FenUtility.CurrentFen(this, alwaysIncludeEPSquare: true);

    public bool HasKing(int colourIndex) => PieceBitboards[Piece.King | colourIndex << 4] != 0;

    public static Board CreateBoard(string fen = FenUtility.StartPositionFEN)
    {
        var board = new Board();
        board.LoadPosition(fen);
        return board;
    }

    public void LoadPosition(string fen)
    {
        var position = FenUtility.PositionFromFen(fen);
        GameStartFEN = fen;
        Array.Clear(PieceBitboards);
        Array.Clear(ColourBitboards);
        Array.Clear(KingSquare);
        AllGameMoves.Clear();
        RepetitionPositionHistory.Clear();

        for (var square = 0; square < 64; square++)
        {
            var piece = position.Squares[square];
            Square[square] = piece;
            if (piece == Piece.None) continue;
            PieceBitboards[piece] |= 1UL << square;
            ColourBitboards[piece >> 4] |= 1UL << square;
            if (Piece.PieceType(piece) == Piece.King) KingSquare[piece >> 4] = square;
        }

        IsKingYassified[WhiteIndex] = position.WhiteKingYassified;
        IsKingYassified[BlackIndex] = position.BlackKingYassified;
        IsWhiteToMove = position.WhiteToMove;
        PlyCount = Math.Max(0, 2 * position.MoveCount + (IsWhiteToMove ? 0 : 1) - 2);
        _top = 0;
        _knowsInCheck = false;
        _states[0] = new GameState(0, PossibleEnPassantFile(position.EpFile), PossibleRights(position.CastlingRights), position.FiftyMovePlyCount, 0);
        _states[0] = _states[0] with { ZobristKey = Zobrist.CalculateZobristKey(this) };
        RepetitionPositionHistory.Add(ZobristKey);
    }

    /// <summary>Whether the side to move is attacked by a slider, a knight or a pawn. Ponies count in <see cref="MoveGenerator"/> only.</summary>
    public bool IsInCheck()
    {
        if (!_knowsInCheck)
        {
            _inCheck = IsAttackedKing(MoveColourIndex);
            _knowsInCheck = true;
        }
        return _inCheck;
    }

    internal bool IsAttackedKing(int colourIndex)
    {
        if (!HasKing(colourIndex)) return false;
        var king = KingSquare[colourIndex];
        var enemy = (colourIndex ^ 1) << 4;
        var pieces = PieceBitboards;
        var queens = pieces[Piece.Queen | enemy];
        return (Magic.GetRookAttacks(king, AllPiecesBitboard) & (pieces[Piece.Rook | enemy] | queens)) != 0
            || (Magic.GetBishopAttacks(king, AllPiecesBitboard) & (pieces[Piece.Bishop | enemy] | queens)) != 0
            || (BitBoardUtility.KnightAttacks[king] & pieces[Piece.Knight | enemy]) != 0
            || (BitBoardUtility.PawnAttacks(1UL << king, colourIndex == WhiteIndex) & pieces[Piece.Pawn | enemy]) != 0;
    }

    public override string ToString() => BoardHelper.CreateDiagram(this, blackAtTop: IsWhiteToMove);

    /// <summary>A right without its king and rook at home would let the king castle from anywhere.</summary>
    private int PossibleRights(int rights)
    {
        foreach (var (right, king, rook, colour) in ((int, int, int, int)[])
            [(GameState.WhiteKingside, 4, 7, 0), (GameState.WhiteQueenside, 4, 0, 0),
             (GameState.BlackKingside, 60, 63, 16), (GameState.BlackQueenside, 60, 56, 16)])
        {
            if (Square[king] != (Piece.King | colour) || Square[rook] != (Piece.Rook | colour)) rights &= ~right;
        }
        return rights;
    }

    /// <summary>The pawn may have been removed or changed since it moved; taking it then would conjure one up.</summary>
    private int PossibleEnPassantFile(int file)
    {
        if (file == 0) return 0;
        var target = BoardHelper.IndexFromCoord(file - 1, IsWhiteToMove ? 5 : 2);
        var pawn = IsWhiteToMove ? target - 8 : target + 8;
        return Square[target] == Piece.None && Square[pawn] == Piece.MakePiece(Piece.Pawn, !IsWhiteToMove) ? file : 0;
    }
}
