using Engine;
using Game.Tutorial;
using Game.UI;
using Xunit;

namespace Game.Tests;

public class ShopScreenTests
{
    [Fact]
    public void The_mouse_buys_restocks_and_leaves()
    {
        using var customer = new Customer(new ProfileState { storedMana = 10 }, Customer.CardShop);
        customer.WaitForShop();
        var offers = Customer.Buttons("Details ");
        Assert.Equal(3, offers.Count);

        customer.Click(offers[0]);
        var bought = Assert.Single(customer.Profile.deck);
        var left = 10 - CardTypes.ShopPrice(bought.type);
        Assert.Equal(left, customer.Profile.storedMana);
        customer.Click(offers[0]);
        Assert.Single(customer.Profile.deck);

        foreach (var price in new[] { 1, 3 })
        {
            // A double click brings new goods once.
            customer.Click(Customer.Buttons("Restock")[0]);
            customer.Click(Customer.Buttons("Restock")[0]);
            customer.Steps(40);
            Assert.Equal(left -= price, customer.Profile.storedMana);
            Assert.All(Customer.Buttons("Details "), offer => Assert.True(offer.CanBeUsed));
        }
        customer.Click(Customer.Buttons("Leave shop")[0]);
        customer.AssertGone();
    }

    private static CampaignStop AtTheShop(bool allSold) =>
        new() { place = CampaignPlace.Shop, soldOffers = allSold ? [.. Card.allCards.Select(card => card.type.ToString())] : [] };

    /// <summary>Also after a return into a shop where nothing is left.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_is_in_a_hurry_buys_and_leaves_as_soon_as_the_goods_light_up(bool allSold)
    {
        using var customer = new Customer(new ProfileState { storedMana = 10, stop = AtTheShop(allSold) }, Customer.CardShop);
        customer.WaitFor("The way out", () => Customer.Buttons("Leave shop") is [{ CanBeUsed: true }]);
        if (!allSold)
        {
            customer.Click(Customer.Buttons("Details ")[0]);
            Assert.Single(customer.Profile.deck);
        }
        customer.Click(Customer.Buttons("Leave shop")[0]);
        Assert.True(Customer.Shop!.IsTransitioning);
        customer.AssertGone();
    }

    /// <summary>Who read the story with Enter, beside a mouse that has just been moved. The first thing there is an offer, new goods, or the way out.</summary>
    [Theory]
    [InlineData(10, false)]
    [InlineData(10, true)]
    [InlineData(0, true)]
    public void Keys_that_hurry_on_use_nothing_that_has_just_come(int mana, bool allSold)
    {
        using var customer = new Customer(new ProfileState { storedMana = mana, stop = AtTheShop(allSold) }, Customer.CardShop);
        Input.InjectMove(new(200, 300));
        customer.Steps(1);
        Input.InjectMove(new(640, 100));
        customer.WaitFor("The way out", () => Customer.Buttons("Leave shop") is [{ CanBeUsed: true }]);
        bool HasActed() => customer.Profile.storedMana < mana || Customer.Shop!.IsTransitioning;
        for (var i = 0; i < 8; i++) customer.Press(Key.Enter);
        Assert.False(HasActed());
        customer.Steps(10);
        customer.Press(Key.Enter);
        Assert.True(HasActed());
    }

    [Fact]
    public void New_goods_are_for_sale_whatever_was_bought_before()
    {
        using var customer = new Customer(new ProfileState { storedMana = 10, stop = AtTheShop(allSold: true) }, Customer.CardShop);
        customer.WaitForShop();
        Assert.All(Customer.Buttons("Details "), offer => Assert.False(offer.CanBeUsed));
        customer.Click(Customer.Buttons("Restock")[0]);
        customer.Steps(40);
        Assert.All(Customer.Buttons("Details "), offer => Assert.True(offer.CanBeUsed));
    }

    [Fact]
    public void Keys_alone_buy_and_leave()
    {
        using var customer = new Customer(new ProfileState { storedMana = 3 }, Customer.FigureShop);
        customer.WaitForShop();
        // A key that was meant for the story before buys nothing.
        customer.Press(Key.Space);
        Assert.Empty(customer.Profile.purchasedFigures);

        // The first press shows what the next one buys.
        customer.Press(Key.Enter);
        Assert.Empty(customer.Profile.purchasedFigures);
        customer.Press(Key.Enter);
        Assert.Equal(new BoardPosition(4, 1), Assert.Single(customer.Profile.purchasedFigures).position);
        Assert.Equal(2, customer.Profile.storedMana);
        // The others are too dear.
        customer.Press(Key.Enter);
        Assert.Single(customer.Profile.purchasedFigures);

        for (var i = 0; i < 3 && Focus.Selected?.Name != "Leave shop"; i++) customer.Press(i == 0 ? Key.Down : Key.Right);
        customer.Press(Key.Enter);
        customer.AssertGone();
    }

    /// <summary>In a run of the descent.</summary>
    [Fact]
    public void Where_figures_are_replaced_at_once_the_next_one_takes_the_same_place()
    {
        using var customer = new Customer(new ProfileState { storedMana = 50, descent = new DescentState() }, Customer.FigureShop);
        customer.WaitForShop();
        Assert.Empty(Customer.Buttons("Restock"));
        var pawn = Customer.Buttons("Details ").Find(offer => offer.Name.EndsWith("_pawn"))!;
        var place = pawn.Rect.ToScreen(pawn.Rect.Area.Center);
        customer.Click(pawn);
        Assert.False(Customer.Buttons("Leave shop")[0].CanBeUsed);
        customer.WaitFor("The replacement", () => Customer.Buttons("Leave shop")[0].CanBeUsed);
        var next = Customer.Buttons("Details ").Find(offer => offer.Name.EndsWith("_pawn"))!;
        Assert.NotEqual(pawn.Name, next.Name);
        Assert.Equal(place, next.Rect.ToScreen(next.Rect.Area.Center));
        Assert.Empty(customer.Errors);
    }

    [Fact]
    public void Whoever_closes_the_explanation_has_not_bought_anything()
    {
        using var customer = new Customer(new ProfileState { storedMana = 10 }, Customer.CardShop, knowsShops: false);
        customer.Press(PadButton.Up);
        customer.WaitForShop();
        customer.WaitFor("The explanation", () => Scenes.Find<TutorialWindow>() != null);
        customer.Steps(40);
        customer.Press(PadButton.Right);
        Assert.Null(Assert.Single(Scenes.FindAll<Tooltip>()).Node.Find("Panel/Buy"));
        // Until it is closed, that is all the pad's buttons do.
        static int Signs() => Scenes.FindAll<ControllerGlyph>().Count(sign => sign.Get<Image>() is { Enabled: true });
        Assert.Equal(1, Signs());
        customer.Press(PadButton.South);
        customer.Steps(40);
        Assert.Null(Scenes.Find<TutorialWindow>());
        // To buy, on the offer and on what tells about it.
        Assert.Equal(2, Signs());
        Assert.Equal(10, customer.Profile.storedMana);
        customer.Press(PadButton.South);
        Assert.True(customer.Profile.storedMana < 10);
        Assert.Empty(customer.Errors);
    }

    [Fact]
    public void The_menu_opens_over_the_shop_and_leads_out_of_it()
    {
        using var customer = new Customer(new ProfileState { storedMana = 10 }, Customer.CardShop);
        customer.WaitForShop();
        customer.Press(Key.Right);
        customer.Press(Key.Right);
        var chosen = Focus.Selected;
        for (var visit = 0; visit < 2; visit++)
        {
            customer.Press(Key.Escape);
            Assert.False(Customer.Buttons("Leave shop")[0].CanBeUsed);
            customer.Press(Key.Escape);
            Assert.True(Customer.Buttons("Leave shop")[0].CanBeUsed);
            Assert.Equal(chosen, Focus.Selected);
        }

        customer.Press(Key.Escape);
        // Nothing to give up here, and nothing to lose by leaving.
        Assert.Empty(Customer.Buttons("Resign"));
        customer.Steps(40);
        customer.Click(Customer.Buttons("Main Menu")[0]);
        customer.WaitFor("The main menu", () => Scenes.Name == "Main Menu");
        customer.Steps(5);
        Assert.False(Interactions.uxLocked);
        Assert.Empty(customer.Errors);
    }

    [Fact]
    public void A_shop_that_is_torn_down_leaves_nothing_behind()
    {
        var closings = 0;
        using var customer = new Customer(new ProfileState { storedMana = 10 }, game =>
        {
            game.crossGameShopContainer!.Active = true;
            return game.shop!.RunSessionCancellable(new GameShopSession(game.GetCurrentProfileState(), null, true, true, false), onClosing: () => closings++);
        });
        customer.WaitForShop();
        GameController.instance!.crossGameShopContainer!.Active = false;
        customer.WaitFor("The end", () => customer.Visit!.IsCompleted);
        customer.Steps(2);
        Assert.True(customer.Visit!.IsCanceled);
        Assert.Equal(1, closings);
        Assert.False(Interactions.uxLocked);
        Assert.Null(Customer.Shop);
    }

    [Fact]
    public void Opportunity_gives_the_first_restock()
    {
        using var customer = new Customer(new ProfileState { storedMana = 10, unlockedPowerups = [PowerupType.Opportunity] }, Customer.CardShop);
        customer.WaitForShop();
        foreach (var left in new[] { 10, 9 })
        {
            customer.Click(Customer.Buttons("Restock")[0]);
            Assert.Equal(left, customer.Profile.storedMana);
            customer.Steps(60);
        }
    }
}
