using Engine;
using Game.Ascension;
using Game.Tutorial;
using Game.UI;
using Xunit;

namespace Game.Tests;

public class ShopScreenTests
{
    private static Task CardShop(GameController game) => game.InterGameShopFlow(true);

    private static Task FigureShop(GameController game) => game.CrossGameShopFlow();

    private static void AssertGone(Customer customer)
    {
        customer.WaitFor("The way out", () => customer.Visit!.IsCompleted);
        customer.WaitFor("Clear air", () => !Interactions.uxLocked);
        Assert.Null(Customer.Shop);
        Assert.True(customer.Visit!.IsCompletedSuccessfully);
        Assert.Empty(customer.Errors);
    }

    [Fact]
    public void The_mouse_buys_restocks_and_leaves()
    {
        using var customer = new Customer(new ProfileState { storedMana = 10 }, CardShop);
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
        AssertGone(customer);
    }

    [Fact]
    public void New_goods_are_for_sale_whatever_was_bought_before()
    {
        var stop = new CampaignStop { place = CampaignPlace.Shop, soldOffers = [.. Card.allCards.Select(card => card.type.ToString())] };
        using var customer = new Customer(new ProfileState { storedMana = 10, stop = stop }, CardShop);
        customer.WaitForShop();
        Assert.All(Customer.Buttons("Details "), offer => Assert.False(offer.CanBeUsed));
        customer.Click(Customer.Buttons("Restock")[0]);
        customer.Steps(40);
        Assert.All(Customer.Buttons("Details "), offer => Assert.True(offer.CanBeUsed));
    }

    [Fact]
    public void Keys_alone_buy_and_leave()
    {
        using var customer = new Customer(new ProfileState { storedMana = 3 }, FigureShop);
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
        AssertGone(customer);
    }

    [Fact]
    public void A_pad_alone_buys_and_leaves_with_its_second_cancel()
    {
        using var customer = new Customer(new ProfileState { storedMana = 30 }, FigureShop);
        customer.Press(PadButton.Up);
        customer.WaitForShop();
        customer.Press(PadButton.South);
        Assert.Equal(FigureType.Pawn, Assert.Single(customer.Profile.purchasedFigures).type);

        customer.Press(PadButton.Right);
        Assert.NotEmpty(Scenes.FindAll<Tooltip>());
        customer.Press(PadButton.East);
        Assert.Empty(Scenes.FindAll<Tooltip>());
        Assert.NotNull(Customer.Shop);
        customer.Press(PadButton.East);
        AssertGone(customer);
    }

    /// <summary>To a mouse, nothing was chosen.</summary>
    [Fact]
    public void The_first_press_of_a_pad_that_is_taken_up_there_shows_what_the_next_one_buys()
    {
        using var customer = new Customer(new ProfileState { storedMana = 30 }, FigureShop);
        customer.WaitForShop();
        customer.Press(PadButton.South);
        Assert.Empty(customer.Profile.purchasedFigures);
        Assert.StartsWith("Details ", Focus.Selected?.Name);
        customer.Press(PadButton.South);
        Assert.Single(customer.Profile.purchasedFigures);
    }

    /// <summary>In an Ascension, where "Deck" lies to the left of them.</summary>
    [Fact]
    public void A_pad_goes_on_to_the_next_card_when_one_is_bought()
    {
        var shop = new AscensionShop(AscensionSave.NewRun(Tier.Baron, 7));
        (shop.profile.storedMana, shop.run.shop!.visitStep) = (60, 1);
        using var customer = new Customer(shop.profile, game => AscensionShopPresentation.Run(game, shop));
        customer.Press(PadButton.Up);
        customer.WaitForShop();
        for (var bought = 1; bought <= 3; bought++)
        {
            Assert.StartsWith("Details ", Focus.Selected?.Name);
            customer.Press(PadButton.South);
            customer.Steps(30);
            Assert.Equal(bought, shop.profile.deck.Count);
        }
    }

    [Fact]
    public void Whoever_takes_up_a_pad_is_told_its_button()
    {
        using var customer = new Customer(new ProfileState { storedMana = 30 }, FigureShop);
        customer.WaitForShop();
        static Node? Button() => Assert.Single(Scenes.FindAll<Tooltip>()).Node.Find("Panel/Buy");
        customer.Press(Key.Enter);
        Assert.Null(Button());
        customer.Press(PadButton.LeftStick);
        Assert.NotNull(Button());
    }

    /// <summary>In a run of the descent.</summary>
    [Fact]
    public void Where_figures_are_replaced_at_once_the_next_one_takes_the_same_place()
    {
        using var customer = new Customer(new ProfileState { storedMana = 50, descent = new DescentState() }, FigureShop);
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
        using var customer = new Customer(new ProfileState { storedMana = 10 }, CardShop, knowsShops: false);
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
        using var customer = new Customer(new ProfileState { storedMana = 10 }, CardShop);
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
        using var customer = new Customer(new ProfileState { storedMana = 10, unlockedPowerups = [PowerupType.Opportunity] }, CardShop);
        customer.WaitForShop();
        foreach (var left in new[] { 10, 9 })
        {
            customer.Click(Customer.Buttons("Restock")[0]);
            Assert.Equal(left, customer.Profile.storedMana);
            customer.Steps(60);
        }
    }
}
