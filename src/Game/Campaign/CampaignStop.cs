using Engine;

namespace Game;

/// <summary>What comes next in a campaign that stands between two rounds. The numbers are stored.</summary>
public enum CampaignPlace
{
    /// <summary>The opponent has been met, and the battle begins.</summary>
    Battle = 0,

    /// <summary>A won battle asks how to go on.</summary>
    Victory = 1,

    /// <summary>Cards, or the shrine after a boss.</summary>
    Shop = 2,

    /// <summary>What the beaten opponent has to say.</summary>
    Story = 3,

    /// <summary>A lost battle asks how to go on.</summary>
    Defeat = 4,

    /// <summary>Figures, before a new run.</summary>
    Armoury = 5,

    /// <summary>Cards, after a round whose opponent let the player pass.</summary>
    Passage = 6,

    /// <summary>The ladder has been climbed.</summary>
    Finale = 7,
}

/// <summary>
/// Where a campaign goes on when the player stops between two rounds. It is stored with everything that has happened up to there, so
/// that nothing happens twice and nothing is undone.
/// </summary>
public sealed class CampaignStop
{
    public CampaignPlace place;

    /// <summary>The player runs on to the next boss.</summary>
    public bool rush;

    /// <summary>What ended the battle whose verdict is shown here.</summary>
    public VerdictReason reason;

    /// <summary>The dice as they lay before a battle: whoever leaves it comes back to the same board, hand and finds.</summary>
    public DiceState? dice;

    /// <summary>The goods of the open shop, those that were sold among them.</summary>
    public List<DescentShopOffer>? shopOffers;
    public HashSet<string> soldOffers = [];
    public int shopRerolls;

    public List<ShopItem> Stock(Func<List<ShopItem>> generate)
    {
        shopOffers ??= generate().ConvertAll(DescentShopOffer.FromItem);
        return shopOffers.ConvertAll(offer => offer.ToItem());
    }

    public void Restocked()
    {
        shopOffers = null;
        soldOffers.Clear();
        shopRerolls++;
    }
}
