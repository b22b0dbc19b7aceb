using Engine;
using Xunit;

namespace Game.Tests;

public sealed class ShopTests : IDisposable
{
    private readonly Host _host = new(new HostOptions { Seed = 5 });

    public void Dispose() => _host.Dispose();

    private static PowerupManager With(ProfileState profile)
    {
        var powerups = new PowerupManager();
        powerups.Initialize(profile);
        return powerups;
    }

    private static string Describe(IEnumerable<ShopItem> items) => string.Join(", ", items.Select(item => $"{item.id} {item.price}"));

    [Theory]
    [InlineData("", "e2_pawn 1", "20", "a1_rook 40")]
    [InlineData("e2 c2 f2", "b2_pawn 4", "20", "a1_rook 40")]
    [InlineData("d2 b1 a1", "e2_pawn 2", "40", "h1_rook 80")]
    [InlineData("e2 c2 f2 b2 g2 a2 h2 b1 g1 c1", "d2_pawn 8", "f1_bishop 40", "a1_rook 40")]
    [InlineData("e2 c2 f2 b2 g2 a2 h2 d2 b1 g1 c1 f1 a1 h1")]
    public void Each_figure_costs_more_than_the_last_whatever_the_discount(string owned, params string[] offers)
    {
        var profile = new ProfileState { unlockedPowerups = [PowerupType.Astute] };
        foreach (var cell in owned.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var kind = cell[1] == '2' ? "pawn" : cell[0] switch { 'a' or 'h' => "rook", 'b' or 'g' => "knight", _ => "bishop" };
            profile.purchasedItems.Add($"{cell}_{kind}");
        }
        var items = ShopSessions.Figures(profile, With(profile)).GetAvailableItems();
        Assert.Equal(offers.Length, items.Count);
        Assert.All(offers.Zip(items), pair => Assert.EndsWith(pair.First, $"{pair.Second.id} {pair.Second.price}"));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 2)]
    [InlineData(5, 4)]
    [InlineData(8, 6)]
    [InlineData(15, 12)]
    [InlineData(20, 16)]
    [InlineData(100, 80)]
    public void A_fifth_off_is_rounded_to_the_nearest(int price, int discounted)
    {
        var profile = new ProfileState { unlockedPowerups = [PowerupType.Astute] };
        Assert.Equal(discounted, new GameShopSession(profile, With(profile), false, true, true).ApplyDiscount(price));
        Assert.Equal(price, new GameShopSession(profile, null, false, true, true).ApplyDiscount(price));
    }

    /// <summary>Every kind of card that the shop offers in many visits.</summary>
    private static HashSet<CardType> Offered(ProfileState profile, bool duplicates = true)
    {
        var session = ShopSessions.Cards(profile, With(profile), duplicates);
        var types = new HashSet<CardType>();
        for (var i = 0; i < 300; i++)
        {
            var items = session.GetAvailableItems();
            Assert.Equal(items.Count, items.DistinctBy(item => item.id).Count());
            Assert.Equal(items.Select(item => item.price).Order(), items.Select(item => item.price));
            Assert.InRange(items.Count, 0, 3);
            types.UnionWith(items.Select(item => ((Card)item.data!).type));
        }
        return types;
    }

    [Fact]
    public void The_card_shop_offers_only_what_the_profile_can_use()
    {
        var rich = new ProfileState { storedMana = 30, purchasedItems = ["h2_pawn"] };
        Assert.Equal(Card.allCards.Select(card => card.type).Order(), Offered(rich).Order());

        rich.deck = [Card.Of(CardType.ICBM), .. Enumerable.Repeat(CardType.Wall, 5).Select(Card.Of), .. Enumerable.Repeat(CardType.Sage, 4).Select(Card.Of)];
        rich.purchasedItems.Add("Garden");
        Assert.Equal([CardType.Wall, CardType.ICBM], Card.allCards.Select(card => card.type).Except(Offered(rich)).Order());
        Assert.DoesNotContain(CardType.Garden, Offered(rich, duplicates: false));

        Assert.All(Offered(new ProfileState { storedMana = 3, purchasedItems = ["a2_pawn"] }), type => Assert.True(CardTypes.ShopPrice(type) < 5));
    }

    [Fact]
    public void Cards_for_pawns_wait_for_a_pawn_in_the_campaign_alone()
    {
        var profile = new ProfileState { storedMana = 30 };
        var missing = Card.allCards.Select(card => card.type).Except(Offered(profile)).ToList();
        // Those that act on pawns, and those that a young army has no use for.
        Assert.Empty(((CardType[])[CardType.RoadRoller, CardType.Assemble, CardType.Promotion]).Except(missing));
        profile.purchasedItems.Add("a2_pawn");
        Assert.Equal(Card.allCards.Count, Offered(profile).Count);
        profile.purchasedItems.Clear();
        GameArguments.gameMode = GameArguments.Mode.Descent;
        Assert.Equal(Card.allCards.Count, Offered(profile).Count);
    }

    [Fact]
    public void Purchases_reach_the_army_and_the_deck()
    {
        var profile = new ProfileState { storedMana = 100 };
        Assert.Equal(3, AutoShopper.Visit(ShopSessions.Figures(profile, With(profile))).Count);
        Assert.Equal(100 - 1 - 20 - 40, profile.storedMana);
        Assert.Equal(3, profile.purchasedFigures.Count);
        var cards = AutoShopper.Visit(ShopSessions.Cards(profile, With(profile), true));
        Assert.Equal(cards.Select(item => item.data), profile.deck);
        Assert.All(profile.deck, card => Assert.NotNull(card.handler));
        Assert.DoesNotContain(profile.deck, Card.allCards.Contains);
    }

    [Fact]
    public void The_shrine_sells_each_favour_once_and_heroism_and_charisma_only_where_figures_stay_dead()
    {
        foreach (var (difficulty, count) in new[] { (Difficulty.Royalty, 9), (Difficulty.Nobility, 7), (Difficulty.Story, 7) })
        {
            var profile = new ProfileState { difficulty = difficulty };
            for (var i = 0; i < count; i++)
            {
                profile.storedMana = 300;
                var item = Assert.Single(AutoShopper.Visit(ShopSessions.Shrine(profile, With(profile))));
                var price = PowerupTypes.Cost((PowerupType)item.data!) * (profile.unlockedPowerups.IndexOf(PowerupType.Astute) is >= 0 and var at && at < i ? 0.8 : 1);
                Assert.Equal((int)price, item.price);
            }
            Assert.Equal(count, profile.unlockedPowerups.Distinct().Count());
            Assert.Empty(ShopSessions.Shrine(profile, With(profile)).GetAvailableItems());
        }
    }

    [Fact]
    public void The_scroll_waits_for_the_blood_queens_story_and_a_friend()
    {
        var profile = new ProfileState();
        bool Sells() => ShopSessions.Shrine(profile, With(profile)) is EscapeScrollShopSession;
        profile.storyState.booleans["Blood_Queen_Route_Exit"] = true;
        Assert.False(Sells());
        profile.storyState.booleans["Zezu_Route_Memory_Like"] = true;
        Assert.True(Sells());
        Assert.Equal("scroll_of_escape 0", Describe(AutoShopper.Visit(ShopSessions.Shrine(profile, With(profile)))));
        Assert.True(profile.readyToLeave);
        Assert.False(Sells());
    }

    [Fact]
    public void A_run_keeps_its_stock_and_replaces_bought_figures()
    {
        var profile = new ProfileState { descent = new DescentState(), storedMana = 500 };
        profile.purchasedFigures = DescentRules.StartingArmy().FindAll(figure => figure.initialPosition.ToFen() is not ("d1" or "b1" or "g1" or "a2"));
        IShopSession Visit() => new GameShopSession(profile, null, true, true, false);

        var stock = Visit().GetAvailableItems();
        Assert.Equal("d1_queen 100, a2_pawn 1", Describe(stock.Take(2)));
        Assert.Equal(Describe(stock), Describe(Visit().GetAvailableItems()));

        var session = Visit();
        session.WithdrawMoney(10);
        Assert.Equal((500, 0), (profile.storedMana, profile.descent.shopRerolls));
        session.OnPurchase(stock[2]);
        session.WithdrawMoney(stock[2].price);
        var other = stock[2].id == "b1_knight" ? "g1_knight" : "b1_knight";
        Assert.Equal($"d1_queen 100, a2_pawn 1, {other} 40", Describe(Visit().GetAvailableItems()));
        Assert.Equal(480, new ProfileState(File.ReadAllText(DescentSave.RunPath)).storedMana);
    }

    [Fact]
    public void Pawns_that_a_run_has_lost_make_the_next_one_no_dearer()
    {
        var profile = new ProfileState { descent = new DescentState(), storedMana = 500 };
        var army = DescentRules.StartingArmy();
        DescentRules.KeepSurvivors(profile, army);
        DescentRules.KeepSurvivors(profile, army.FindAll(figure => figure.type != FigureType.Pawn || figure.position.ToFen() is "e2" or "c2"));
        Assert.Equal("f2_pawn 3", Describe(new GameShopSession(profile, null, true, false, false).GetAvailableItems()));
    }

    [Fact]
    public void A_run_never_stores_a_debt()
    {
        var profile = new ProfileState { descent = new DescentState(), storedMana = 5 };
        new PowerupShopSession(profile, null).WithdrawMoney(8);
        Assert.Equal(0, new ProfileState(File.ReadAllText(DescentSave.RunPath)).storedMana);
    }

    [Fact]
    public void A_restock_in_a_runs_card_shop_drops_the_stock_and_counts()
    {
        var profile = new ProfileState { descent = new DescentState(), storedMana = 30 };
        var session = new GameShopSession(profile, null, false, true, true);
        session.GetAvailableItems();
        session.WithdrawMoney(2);
        Assert.Equal((28, 1, null), (profile.storedMana, profile.descent.shopRerolls, profile.descent.shopOffers));
    }
}
