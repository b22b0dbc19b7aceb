/*
 * Packs a move into one number: bits 0 to 5 hold the start, 6 to 11 the target and the rest the
 * flag.
 */
namespace Chess.Core;

/// <summary>An engine move in 16 bits: start square, target square and a flag for what is special about it.</summary>
public readonly record struct Move(ushort Value)
{
    public const int NoFlag = 0;
    public const int EnPassantCaptureFlag = 1;
    public const int CastleFlag = 2;
    public const int PawnTwoUpFlag = 3;
    /// <summary>
    /// Promotions must stay the highest flags, since they are recognised by a comparison with this
    /// one.
    /// </summary>
    public const int PromoteToQueenFlag = 4;
    public const int PromoteToKnightFlag = 5;
    public const int PromoteToRookFlag = 6;
    public const int PromoteToBishopFlag = 7;

    /// <summary>
    /// From 12 to 28 with flag 3 gives 12 + 1792 + 12288 = 14092. Squares above 63 would spill into
    /// the next field.
    /// </summary>
    public Move(int start, int target, int flag = NoFlag) : this((ushort)(start | target << 6 | flag << 12))
    {
    }

    public static Move NullMove => default;

    public int StartSquare => Value & 63;

    public int TargetSquare => Value >> 6 & 63;

    public int MoveFlag => Value >> 12;

    public bool IsNull => Value == 0;

    public bool IsPromotion => MoveFlag >= PromoteToQueenFlag;

    public int PromotionPieceType => MoveFlag switch
    {
        PromoteToQueenFlag => Piece.Queen,
        PromoteToKnightFlag => Piece.Knight,
        PromoteToRookFlag => Piece.Rook,
        PromoteToBishopFlag => Piece.Bishop,
        _ => Piece.None,
    };

    public override string ToString() => IsNull ? "null" : MoveUtility.GetMoveNameUCI(this);
}
