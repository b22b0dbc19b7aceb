namespace Chess.Core;

/// <summary>Names of moves: the UCI notation of programs, and this engine's variant of the algebraic one.</summary>
public static class MoveUtility
{
    private const string Promotions = "qnrb";

    public static string GetMoveNameUCI(Move move)
    {
        if (move.IsNull) return "";
        var name = BoardHelper.SquareNameFromIndex(move.StartSquare) + BoardHelper.SquareNameFromIndex(move.TargetSquare);
        return move.IsPromotion ? name + Promotions[move.MoveFlag - Move.PromoteToQueenFlag] : name;
    }

    /// <summary>Reads a move as the position gives it meaning; whether it is legal is not looked at.</summary>
    public static Move GetMoveFromUCIName(string name, Board board)
    {
        var start = BoardHelper.SquareIndexFromName(name);
        var target = name.Length < 4 ? -1 : BoardHelper.SquareIndexFromName(name.AsSpan(2));
        if (start < 0 || target < 0) throw new FormatException($"'{name}' is no move");

        var files = Math.Abs(BoardHelper.FileIndex(start) - BoardHelper.FileIndex(target));
        var flag = Piece.PieceType(board.Square[start]) switch
        {
            Piece.King when IsCastling(board, start, target) => Move.CastleFlag,
            Piece.Pawn when name.Length > 4 => Promotions.IndexOf(name[^1]) is var index and >= 0 ? Move.PromoteToQueenFlag + index : Move.NoFlag,
            Piece.Pawn when Math.Abs(start - target) == 16 => Move.PawnTwoUpFlag,
            Piece.Pawn when files == 1 && board.Square[target] == Piece.None => Move.EnPassantCaptureFlag,
            _ => Move.NoFlag,
        };
        return new Move(start, target, flag);
    }

    /// <summary>Every piece is named, pawns too: Pe4, Pexd5, Nbd2, R1a3, Pe8=Q+.</summary>
    public static string GetMoveNameSAN(Move move, Board board)
    {
        if (move.IsNull) return "Null";
        if (move.MoveFlag == Move.CastleFlag) return move.TargetSquare < move.StartSquare ? "O-O-O" : "O-O";

        var generator = new MoveGenerator();
        var type = Piece.PieceType(board.Square[move.StartSquare]);
        var start = BoardHelper.SquareNameFromIndex(move.StartSquare);
        var name = char.ToUpperInvariant(Piece.GetSymbol(type)).ToString();

        if (type is not (Piece.Pawn or Piece.King))
        {
            var rival = generator.GenerateMoves(board).FirstOrDefault(other =>
                other.StartSquare != move.StartSquare && other.TargetSquare == move.TargetSquare
                && Piece.PieceType(board.Square[other.StartSquare]) == type);
            if (!rival.IsNull) name += BoardHelper.FileIndex(rival.StartSquare) != BoardHelper.FileIndex(move.StartSquare) ? start[0] : start[1];
        }

        if (board.Square[move.TargetSquare] != Piece.None || move.MoveFlag == Move.EnPassantCaptureFlag)
        {
            name += type == Piece.Pawn ? $"{start[0]}x" : "x";
        }
        name += BoardHelper.SquareNameFromIndex(move.TargetSquare);
        if (move.IsPromotion) name += $"={Piece.GetSymbol(move.PromotionPieceType)}";

        board.MakeMove(move, inSearch: true);
        var replies = generator.GenerateMoves(board).Length;
        board.UnmakeMove(move);
        return generator.InCheck ? name + (replies > 0 ? "+" : "#") : name;
    }

    /// <summary>The first legal move that the name fits, else the null move.</summary>
    public static Move GetMoveFromSAN(Board board, string name)
    {
        var text = string.Concat(name.Where(letter => !"+#x-".Contains(letter)));
        return new MoveGenerator().GenerateMoves(board).FirstOrDefault(move => Fits(move, board, text));
    }

    private static bool Fits(Move move, Board board, string text)
    {
        var type = Piece.PieceType(board.Square[move.StartSquare]);
        if (text is "OO" or "OOO") return type == Piece.King && move.TargetSquare == move.StartSquare + (text == "OO" ? 2 : -2);
        if (text.Length < 2) return false;

        var promotion = text.IndexOf('=');
        var promotes = promotion > 0 && promotion + 1 < text.Length ? Piece.GetPieceTypeFromSymbol(text[promotion + 1]) : Piece.None;
        if (promotes != move.PromotionPieceType) return false;
        if (promotion > 0) text = text[..promotion];

        var start = BoardHelper.SquareNameFromIndex(move.StartSquare);
        if (text[0] is >= 'a' and <= 'h')
        {
            if (type != Piece.Pawn || start[0] != text[0]) return false;
        }
        else
        {
            if (type != Piece.GetPieceTypeFromSymbol(text[0])) return false;
            if (text.Length == 4 && !start.Contains(text[1])) return false;
        }
        return text.EndsWith(BoardHelper.SquareNameFromIndex(move.TargetSquare), StringComparison.Ordinal);
    }

    /// <summary>The distance alone does not tell: a yassified king slides that far, too.</summary>
    private static bool IsCastling(Board board, int start, int target)
    {
        var white = board.IsWhiteToMove;
        var state = board.CurrentGameState;
        return start == (white ? 4 : 60)
            && (target == start + 2 && state.HasKingsideCastleRight(white) || target == start - 2 && state.HasQueensideCastleRight(white));
    }
}
