using Engine;
using Game.Mobile;

namespace Game.Ascension;

/// <summary>One half of a visit: recruits, then cards. Whatever changes is saved at once.</summary>
public sealed class AscensionShopSession(GameController game, AscensionShop shop, bool figures) : IFixedStockShopSession
{
    private ProfileState Profile => shop.profile;

    public bool Figures => figures;

    public string ContinueLabel => Localization.GetString(figures ? "tutorial_card_shop_title" : "ascension_deploy");

    public string ProgressLabel => $"{Rules.Name(shop.run.tier)} · {shop.run.round}/{Rules.RoundCount}";

    public int RestockPrice => shop.RerollPrice;

    // Each restock gives the offers new names, so that an old one can't be bought any more.
    private string IdOf(RecruitOffer offer) => $"recruit:{shop.run.shop!.rerolls}:{offer.slot}";

    public List<ShopItem> GetAvailableItems() => figures
        ? shop.RecruitStock.ConvertAll(offer => new ShopItem(IdOf(offer), TitleOf(offer), Recruit(offer), IconOf(offer), offer.price, null, false)
        {
            // What piece it is can be seen.
            Caption = offer.flavour == Flavour.None ? null : () => Flavours.Name(offer.flavour),
            Name = () => TitleOf(offer),
        })
        : [.. shop.run.shop!.cards.Select((card, index) =>
            new ShopItem($"card:{shop.run.shop.rerolls}:{index}", card.name, card, CardTypes.CardSprite(card), CardTypes.ShopPrice(card.type), null, false))];

    private static Figure Recruit(RecruitOffer offer) => new(offer.type, PlayerSide.White, BoardPosition.FromFen(offer.slot!)) { ascensionSlot = offer.slot };

    private static string TitleOf(RecruitOffer offer) => offer.flavour == Flavour.None ? FigureTypeUtils.LocalizedName(offer.type) : $"{Flavours.Name(offer.flavour)} · {FigureTypeUtils.LocalizedName(offer.type)}";

    private static Sprite IconOf(RecruitOffer offer) =>
        offer.flavour == Flavour.None ? AscensionView.PieceSprite(Recruit(offer)) : AscensionArt.FigureSprite(offer.flavour, offer.type);

    private RecruitOffer? OfferOf(ShopItem item) => item.data is Figure figure ? shop.RecruitStock.Find(offer => offer.slot == figure.ascensionSlot && IdOf(offer) == item.id) : null;

    public bool IsSold(ShopItem item) => item.data switch
    {
        Figure => OfferOf(item) is not { } offer || shop.Sold(offer),
        Card card => shop.Sold(card),
        _ => true,
    };

    public bool TryPurchase(ShopItem item)
    {
        if (IsSold(item) || !GetAvailableItems().Exists(other => other.id == item.id && other.price == item.price)) return false;
        var bought = item.data switch
        {
            Figure => shop.Buy(OfferOf(item)!),
            Card card => shop.Buy(card),
            _ => false,
        };
        if (bought) game.SaveAscensionBoundary();
        return bought;
    }

    public bool TryRestock()
    {
        if (!shop.Reroll()) return false;
        game.SaveAscensionBoundary();
        return true;
    }

    public string Describe(ShopItem item) => item.data switch
    {
        Figure when OfferOf(item) is { flavour: not Flavour.None } offer => Flavours.Description(offer.flavour),
        Figure figure => string.Format(Localization.GetString("ascension_ordinary"), Localization.InSentence(FigureTypeUtils.LocalizedName(figure.type))),
        Card card => Description(card),
        _ => "",
    };

    public static string Description(Card card) => ModeCards.IsModeCard(card.type) ? ModeCards.ShortDescription(card) : CardTexts.Description(card, withCost: true);

    public int GetAvailableMoney() => Profile.storedMana;

    public bool HasDeck => Profile.deck.Count > 0;

    /// <summary>One card can be thrown away in each visit.</summary>
    public void ShowDeck(Action closed)
    {
        // Two presses in one frame open one deck.
        if (Scenes.Find<DeckView>() != null) return;
        var deck = DeckView.Create();
        // A pad's sign hangs on the card itself. To a mouse, the name alone would look like a button.
        deck.actionHint = () => $"<color=#{(shop.CanRemove ? "C4B49C" : "908582")}>{Localization.GetString(Inputs.IsGamepadMode() ? "ascension_remove" : "ascension_remove_click")}</color>";
        deck.canChoose = () => shop.CanRemove;
        deck.ShowCards([.. Profile.deck]);
        deck.onCardChosen = card =>
        {
            // A finger reads a card first, and that window asks already.
            if (MobilePlatform.Active) MobileCardInspector.ShowAction(card, "ascension_remove", () => Remove(deck, card), () => shop.CanRemove);
            else AskToRemove(deck, card).Forget();
        };
        deck.onClose = () =>
        {
            deck.Node.Destroy();
            closed();
        };
    }

    private async Task AskToRemove(DeckView deck, Card card)
    {
        if (shop.CanRemove && await AscensionView.Confirm("ascension_remove", () => [card.name])) Remove(deck, card);
    }

    private void Remove(DeckView deck, Card card)
    {
        if (!shop.Remove(card)) return;
        game.SaveAscensionBoundary();
        if (deck.Exists()) deck.ShowCards([.. Profile.deck]);
    }

    public void OnPurchase(ShopItem item) => throw new InvalidOperationException("Use TryPurchase for a fixed-stock visit.");

    public void WithdrawMoney(int amount) => throw new InvalidOperationException("Use TryPurchase or TryRestock for a fixed-stock visit.");
}
