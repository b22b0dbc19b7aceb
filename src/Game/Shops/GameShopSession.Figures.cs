using Engine;

namespace Game;

/// <summary>The figures on offer: one pawn, one minor piece and one rook, each for a cell of its own.</summary>
public sealed partial class GameShopSession
{
    private readonly record struct Place(FigureType Type, BoardPosition Cell)
    {
        public string Id => $"{Cell.ToFen()}_{Type.ToString().ToLowerInvariant()}";
    }

    private static readonly Place[] Pawns = Places(FigureType.Pawn, "e2", "c2", "f2", "b2", "g2", "a2", "h2", "d2");
    private static readonly Place[] MinorPieces = [.. Places(FigureType.Knight, "b1", "g1"), .. Places(FigureType.Bishop, "c1", "f1")];
    private static readonly Place[] Rooks = Places(FigureType.Rook, "a1", "h1");
    private static readonly Place Queen = Places(FigureType.Queen, "d1")[0];

    private static Place[] Places(FigureType type, params string[] cells) => [.. cells.Select(cell => new Place(type, BoardPosition.FromFen(cell)))];

    private int Owned(Place[] places) => places.Count(place => profileState.purchasedItems.Contains(place.Id));

    /// <summary>Each pawn costs one more than the last.</summary>
    private int PawnPrice => Owned(Pawns) is var owned && owned < Pawns.Length ? owned + 1 : 30;

    private void AddFigures(List<ShopItem> items)
    {
        var pawns = Array.FindAll(Pawns, IsFree);
        var minorPieces = Array.FindAll(MinorPieces, IsFree);
        var rooks = Array.FindAll(Rooks, IsFree);
        Log.Message($"[SHOP] Available pawns: {pawns.Length}");
        Log.Message($"[SHOP] Available bishops/knights: {minorPieces.Length}");
        Log.Message($"[SHOP] Available rooks: {rooks.Length}");

        if (IsDescent && IsFree(Queen)) items.Add(Offer(Queen, ApplyDiscount(100), refreshes: false));
        if (pawns.Length > 0) items.Add(Offer(pawns[0], PawnPrice));
        if (minorPieces.Length > 0) items.Add(Offer(minorPieces.MinBy(_ => Chance.Rules.Float()), Owned(MinorPieces) == 0 ? 20 : 40));
        if (rooks.Length > 0) items.Add(Offer(rooks[0], Owned(Rooks) == 0 ? 40 : 80));
        Log.Message($"[SHOP] Total figure items: {items.Count}");
    }

    /// <summary>A run can lose figures for good and buy them again; the campaign remembers what was bought.</summary>
    private bool IsFree(Place place) => IsDescent
        ? !profileState.purchasedFigures.Exists(figure => figure.initialPosition == place.Cell)
        : !profileState.purchasedItems.Contains(place.Id);

    private static ShopItem Offer(Place place, int price, bool refreshes = true) => new(
        place.Id, $"{place.Type} ({place.Cell.ToFen()})", new Figure(place.Type, PlayerSide.White, place.Cell),
        Assets.Figure(place.Type, PlayerSide.White), price, null, refreshes);
}
