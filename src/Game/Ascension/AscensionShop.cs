/*
 * Rolls a visit's stock with the run's dice, stores it in run.shop, and trades it against the
 * profile's mana, deck and roster. The constructor rolls only when the run has no shop, which
 * AscensionMode brings about after each won battle that doesn't end the run. Bought goods stay in
 * the stock and are only counted as sold. Saving is left to the caller.
 */
namespace Game.Ascension;

/// <summary>
/// One visit to the shop before a battle: up to three recruits and three cards, new goods for a rising price, and one card that can be
/// thrown away. The stock stands in the run, so that a reloaded visit shows the same.
/// </summary>
public sealed class AscensionShop
{
    private const int RemovalPrice = 3, CopiesOfACard = 5, Offers = 3;

    /// <summary>
    /// The order matters here and for the rooks: the first free slot is the one offered, so pawns
    /// come from e2 outwards. Among the minor pieces a shuffle decides.
    /// </summary>
    public static readonly IReadOnlyList<string> PawnSlots = ["e2", "c2", "f2", "b2", "g2", "a2", "h2", "d2"];
    public static readonly IReadOnlyList<string> MinorSlots = ["b1", "c1", "g1", "f1"];
    public static readonly IReadOnlyList<string> RookSlots = ["a1", "h1"];

    public readonly ProfileState profile;
    public readonly RunState run;

    public AscensionShop(ProfileState profile)
    {
        (this.profile, run) = (profile, profile.ascension!);
        if (run.shop == null) Roll(newVisit: true);
        // Roll has already filled both; these two lines matter only for a stored visit that lacks
        // them.
        run.shop!.recruits ??= GenerateRecruits();
        run.shop.soldCards ??= [];
    }

    private ShopState Visit => run.shop!;

    /// <summary>
    /// Rises within a visit: 1, 3, 5 and so on, and starts again at 1 with a new ShopState.
    /// </summary>
    public int RerollPrice => 2 * Visit.rerolls + 1;

    /// <summary>With those already bought.</summary>
    public List<RecruitOffer> RecruitStock => Visit.recruits!;

    public List<RecruitOffer> Recruits() => RecruitStock.FindAll(offer => !Sold(offer));

    public List<Card> AvailableCards => Visit.cards.FindAll(card => !Sold(card));

    /// <summary>
    /// An offer has no mark of its own; it is sold once the roster has its slot.
    /// </summary>
    public bool Sold(RecruitOffer offer) => Owned(offer.slot!);

    /// <summary>
    /// A card outside the present stock has index -1 and counts as sold, so Buy refuses it.
    /// </summary>
    public bool Sold(Card card) => Visit.cards.IndexOf(card) is var index && (index < 0 || Visit.soldCards.Contains(index));

    /// <summary>Every home square has somebody.</summary>
    public bool ArmyIsComplete => PawnSlots.Concat(MinorSlots).Concat(RookSlots).All(Owned);

    public bool Owned(string slot) => run.roster.Exists(entry => entry.slot == slot);

    /// <summary>
    /// Whatever the first three arms miss comes out as a bishop, so pass only slots from the three
    /// lists.
    /// </summary>
    public static FigureType Type(string slot) => slot switch
    {
        [_, '2'] => FigureType.Pawn,
        "a1" or "h1" => FigureType.Rook,
        "b1" or "g1" => FigureType.Knight,
        _ => FigureType.Bishop,
    };

    /// <summary>Whether the deck has room for one more of its kind.</summary>
    public bool Capacity(Card card) =>
        profile.deck.Count(other => other.type == card.type && other.commissionFlavour == card.commissionFlavour) < (CardTypes.Unique(card.type) ? 1 : CopiesOfACard);

    /// <summary>
    /// The types are those of the roster and of the recruits on offer, so a pawn card may appear
    /// before the first pawn is bought.
    /// </summary>
    public bool HasPrerequisite(Card card, List<FigureType> types) =>
        (!CardTypes.NeedsPawns(card.type) || types.Contains(FigureType.Pawn))
        && (card.type != CardType.Cure || profile.deck.Exists(other => other.type == CardType.Corruption));

    /// <summary>Whether a card is of use in the first battle.</summary>
    public static bool OpeningApplicable(Card card) => CardTypes.OfUseAtFirst(card.type);

    public bool Buy(RecruitOffer offer)
    {
        if (!Recruits().Contains(offer) || profile.storedMana < offer.price) return false;
        profile.storedMana -= offer.price;
        run.Recruit(profile, offer.slot!, offer.type, offer.flavour);
        return true;
    }

    public bool Buy(Card card)
    {
        var price = CardTypes.ShopPrice(card.type);
        if (Sold(card) || !Capacity(card) || profile.storedMana < price) return false;
        profile.storedMana -= price;
        card.ascensionCardId = Guid.NewGuid().ToString();
        profile.deck.Add(card);
        // Stores the place in the stock, which is why a sold card must stay in the list: taking it
        // out would shift the others.
        Visit.soldCards.Add(Visit.cards.IndexOf(card));
        return true;
    }

    public bool CanRemove => !Visit.removedCard && profile.storedMana >= RemovalPrice;

    /// <summary>Throws a card out of the deck, once in a visit.</summary>
    public bool Remove(Card card)
    {
        // Being able to pay is tested first, so that the card leaves the deck only if it can be
        // charged, and mana is taken only if the card was there.
        if (!CanRemove || !profile.deck.Remove(card)) return false;
        profile.storedMana -= RemovalPrice;
        return Visit.removedCard = true;
    }

    public bool Reroll()
    {
        if (profile.storedMana < RerollPrice) return false;
        profile.storedMana -= RerollPrice;
        // Raised after paying, since the price is computed from it, and before Roll, since
        // RollCards gives the opening selection only at 0.
        Visit.rerolls++;
        Roll(newVisit: false);
        return true;
    }

    private void Roll(bool newVisit)
    {
        // One Random serves slot, perks and cards in turn, so changing the order or number of
        // draws changes the stock that a run gets.
        var random = run.Random();
        // A reroll keeps the ShopState, and with it the count of rerolls and the used-up card
        // removal.
        if (newVisit) run.shop = new ShopState();
        Visit.minorSlot = Generator.Shuffled(MinorSlots.Where(slot => !Owned(slot)), random).FirstOrDefault();
        foreach (var slot in PawnSlots.Concat(MinorSlots).Concat(RookSlots).Where(slot => !Owned(slot)))
        {
            var perks = Flavours.Eligible(Type(slot));
            Visit.flavours[slot] = random.NextDouble() < 0.5 ? perks[random.Next(perks.Count)] : Flavour.None;
        }
        // Must come before RollCards, which reads the recruits on offer to judge which cards are
        // of use.
        Visit.recruits = GenerateRecruits();
        Visit.soldCards = [];
        RollCards(random);
    }

    private List<RecruitOffer> GenerateRecruits()
    {
        List<RecruitOffer> offers = [];
        // With three pawns owned the fourth costs 4, plus the price of its perk. The first minor
        // piece costs 20 and later ones 40; the first rook costs 40, the second 80.
        Offer(PawnSlots.FirstOrDefault(slot => !Owned(slot)), PawnSlots.Count(Owned) + 1);
        Offer(Visit.minorSlot is { } minor && !Owned(minor) ? minor : null, MinorSlots.Any(Owned) ? 40 : 20);
        Offer(RookSlots.FirstOrDefault(slot => !Owned(slot)), RookSlots.Any(Owned) ? 80 : 40);
        return offers;

        void Offer(string? slot, int price)
        {
            if (slot == null) return;
            var flavour = Visit.flavours.GetValueOrDefault(slot);
            offers.Add(new RecruitOffer { slot = slot, type = Type(slot), flavour = flavour, price = price + Flavours.Price(flavour) });
        }
    }

    private void RollCards(Random random)
    {
        List<FigureType> types = [.. run.roster.Select(entry => entry.type), .. Recruits().Select(offer => offer.type)];
        var modeCards = Generator.Shuffled(ModeCards.All().Where(card => Capacity(card)
            && (card.type != CardType.Commission || types.Exists(type => Flavours.Eligible(card.commissionFlavour, type)))), random);
        var standard = Generator.Shuffled(Card.allCards.Where(card => Capacity(card) && HasPrerequisite(card, types)), random);

        var cards = Visit.cards = [];
        // The first stock of a run is steered: a Bounty, a standard card for at most 3 that helps
        // at once, and a Commission. Every other roll takes one mode card and two standard ones.
        // If something is missing, the loop below fills up to three with cards unlike those
        // present.
        if (run.round == 1 && Visit.rerolls == 0)
        {
            Add(modeCards.Find(card => card.type == CardType.Bounty));
            Add(standard.Find(card => CardTypes.ShopPrice(card.type) <= 3 && OpeningApplicable(card)));
            Add(modeCards.Find(card => card.type == CardType.Commission));
        }
        else
        {
            Add(modeCards.FirstOrDefault());
            foreach (var card in standard.Take(2)) Add(card);
        }
        while (cards.Count < Offers && modeCards.Concat(standard).FirstOrDefault(card => !cards.Exists(other => IsSame(card, other))) is { } next) Add(next);

        void Add(Card? card)
        {
            // The stock gets an instance of its own, because Buy writes an id into the card and
            // puts that same object into the deck.
            if (card != null) cards.Add(card.NewInstance());
        }
    }

    /// <summary>
    /// Commissions of different flavours count as different cards, so a stock may hold two of them.
    /// </summary>
    private static bool IsSame(Card card, Card other) => card.type == other.type && card.commissionFlavour == other.commissionFlavour;
}
