using Engine;

namespace Game;

/// <summary>What depends on a figure's type alone.</summary>
public static class FigureTypeUtils
{
    public static bool Movable(FigureType figureType) => figureType is <= FigureType.King or FigureType.Hole or FigureType.Pony;

    public static bool ImmuneToEffects(FigureType figureType) =>
        figureType is FigureType.Wall or FigureType.Present or FigureType.DogTreat or FigureType.Pod;

    public static bool CanBeDrawnFromRandomPool(FigureType figureType) => figureType <= FigureType.King;

    /// <summary>Jumps instead of passing the cells between.</summary>
    public static bool IsLeapingPiece(FigureType figureType) => figureType is FigureType.Knight or FigureType.Pony;

    public static int GetPointReward(FigureType type, Figure? attacker) => type switch
    {
        FigureType.Pawn => 1,
        FigureType.Knight or FigureType.Bishop or FigureType.Pony => 2,
        FigureType.Rook => 3,
        FigureType.Queen or FigureType.Pod => 5,
        _ => 0,
    };

    public static int GetPointReward(Figure target, Figure? attacker) => target.wasPromotedFromPawn ? 1 : GetPointReward(target.type, attacker);

    public static FigureType Promote(FigureType type) => type switch
    {
        FigureType.Pawn => Chance.Rules.Float() < 0.5f ? FigureType.Bishop : FigureType.Knight,
        FigureType.Knight or FigureType.Bishop or FigureType.Pony => FigureType.Rook,
        FigureType.Rook => FigureType.Queen,
        _ => type,
    };

    public static FigureType RandomType(bool includeKing)
    {
        while (true)
        {
            var type = (FigureType)Chance.Rules.Int(0, 12);
            if (type < FigureType.King || includeKing && type == FigureType.King) return type;
        }
    }

    public static string LocalizedName(FigureType type)
    {
        var key = $"figure_{type.ToString().ToLowerInvariant()}";
        var text = Localization.GetString(key);
        return text == key ? type.ToString() : text;
    }
}
