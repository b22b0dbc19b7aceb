using System.Numerics;

namespace Chess.Core;

/// <summary>How a game between two engines stands.</summary>
public enum GameResult
{
    NotStarted,
    InProgress,
    WhiteIsMated,
    BlackIsMated,
    Stalemate,
    Repetition,
    FiftyMoveRule,
    InsufficientMaterial,
    DrawByArbiter,
    WhiteTimeout,
    BlackTimeout,
    WhiteIllegalMove,
    BlackIllegalMove,
}

/// <summary>Judges games of the engine on its own board. Battles of the game have their own verdicts.</summary>
public static class Arbiter
{
    public static bool IsDrawResult(GameResult result) => result is >= GameResult.Stalemate and <= GameResult.DrawByArbiter;

    public static bool IsWhiteWinsResult(GameResult result) =>
        result is GameResult.BlackIsMated or GameResult.BlackTimeout or GameResult.BlackIllegalMove;

    public static bool IsBlackWinsResult(GameResult result) =>
        result is GameResult.WhiteIsMated or GameResult.WhiteTimeout or GameResult.WhiteIllegalMove;

    public static bool IsWinResult(GameResult result) => IsWhiteWinsResult(result) || IsBlackWinsResult(result);

    public static GameResult GetGameState(Board board)
    {
        if (!board.HasKing(board.MoveColourIndex ^ 1)) return board.IsWhiteToMove ? GameResult.BlackIsMated : GameResult.WhiteIsMated;

        var generator = new MoveGenerator();
        if (generator.GenerateMoves(board).Length == 0)
        {
            if (!generator.InCheck) return GameResult.Stalemate;
            return board.IsWhiteToMove ? GameResult.WhiteIsMated : GameResult.BlackIsMated;
        }
        if (board.FiftyMoveCounter >= 100) return GameResult.FiftyMoveRule;
        if (board.RepetitionPositionHistory.Count(key => key == board.ZobristKey) >= 3) return GameResult.Repetition;
        return InsufficentMaterial(board) ? GameResult.InsufficientMaterial : GameResult.InProgress;
    }

    /// <summary>Whether neither side could mate; only the pieces of chess are looked at.</summary>
    public static bool InsufficentMaterial(Board board)
    {
        if ((Both(Piece.Pawn) | Both(Piece.Rook) | Both(Piece.Queen)) != 0) return false;
        var bishops = Both(Piece.Bishop);
        var minors = BitOperations.PopCount(bishops | Both(Piece.Knight));
        if (minors != 2) return minors < 2;

        var white = board.PieceBitboards[Piece.Bishop];
        var black = board.PieceBitboards[Piece.Bishop | Piece.Black];
        return white != 0 && black != 0
            && BoardHelper.LightSquare(BitOperations.TrailingZeroCount(white)) == BoardHelper.LightSquare(BitOperations.TrailingZeroCount(black));

        ulong Both(int type) => board.PieceBitboards[type] | board.PieceBitboards[type | Piece.Black];
    }
}
