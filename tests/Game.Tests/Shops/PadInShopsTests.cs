using Engine;
using Game.Ascension;
using Game.UI;
using Xunit;

namespace Game.Tests;

public class PadInShopsTests
{
    /// <summary>After a purchase the pad stands on another offer, and after the last one on what leads on. In a run, figures are replaced first.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Impatient_presses_buy_one_thing_each_time_and_nothing_after_the_last(bool inRun)
    {
        var profile = new ProfileState { storedMana = 500, descent = inRun ? new DescentState() : null };
        using var customer = new Customer(profile, inRun ? Customer.FigureShop : Customer.CardShop);
        customer.Press(PadButton.Up);
        customer.WaitForShop();
        for (var bought = 1; bought <= 3; bought++)
        {
            customer.Press(PadButton.South);
            var left = profile.storedMana;
            customer.Press(PadButton.South);
            customer.WaitFor("The shop", () => Customer.Buttons("Leave shop")[0].CanBeUsed);
            customer.Press(PadButton.South);
            customer.Steps(40);
            Assert.Equal((bought, left), (profile.deck.Count + profile.purchasedFigures.Count, profile.storedMana));
        }
        Assert.False(customer.Visit!.IsCompleted);
    }

    [Theory]
    [InlineData(false, 19, false)]
    [InlineData(false, 20, true)]
    [InlineData(true, 1, false)]
    [InlineData(true, 500, true)]
    public void Only_those_who_can_pay_are_told_the_button_that_buys(bool atTheAltar, int mana, bool told)
    {
        using var customer = new Customer(new ProfileState { storedMana = mana }, game => atTheAltar ? game.PowerupShopFlowCancellable() : Customer.FigureShop(game));
        customer.Press(PadButton.Up);
        if (!atTheAltar)
        {
            customer.WaitForShop();
            customer.Press(PadButton.Right);
        }
        customer.WaitFor("What is on offer", () => Scenes.Find<Tooltip>() != null);
        Assert.Equal(told, Scenes.Find<Tooltip>()!.Node.Find("Panel/Buy") != null);
    }

    [Fact]
    public void A_pad_alone_buys_and_leaves_with_its_second_cancel()
    {
        using var customer = new Customer(new ProfileState { storedMana = 30 }, Customer.FigureShop);
        customer.Press(PadButton.Up);
        customer.WaitForShop();
        customer.Press(PadButton.South);
        Assert.Equal(FigureType.Pawn, Assert.Single(customer.Profile.purchasedFigures).type);

        customer.Press(PadButton.Right);
        Assert.NotEmpty(Scenes.FindAll<Tooltip>());
        // A double press closes no more than one.
        customer.Press(PadButton.East);
        customer.Press(PadButton.East);
        customer.Steps(90);
        Assert.Empty(Scenes.FindAll<Tooltip>());
        Assert.True(Customer.Buttons("Leave shop")[0].CanBeUsed);
        customer.Press(PadButton.East);
        customer.AssertGone();
    }

    /// <summary>To a mouse, nothing was chosen.</summary>
    [Fact]
    public void The_first_press_of_a_pad_that_is_taken_up_there_shows_what_the_next_one_buys()
    {
        using var customer = new Customer(new ProfileState { storedMana = 30 }, Customer.FigureShop);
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
    public void Whoever_has_thrown_out_the_last_card_of_the_deck_has_an_offer_chosen()
    {
        var shop = new AscensionShop(AscensionSave.NewRun(Tier.Baron, 7));
        (shop.profile.storedMana, shop.run.shop!.visitStep, shop.profile.deck) = (60, 1, [Card.Of(CardType.Wall)]);
        using var customer = new Customer(shop.profile, game => AscensionShopPresentation.Run(game, shop));
        customer.Press(PadButton.Up);
        customer.WaitForShop();
        Customer.Buttons("Deck")[0].Select();
        customer.Press(PadButton.South);
        customer.Steps(40);
        Assert.True(shop.Remove(shop.profile.deck[0]));
        customer.Press(PadButton.East);
        customer.Steps(5);
        Assert.StartsWith("Details ", Focus.Selected?.Name);
    }

    [Fact]
    public void In_a_wide_shop_price_tags_lead_to_price_tags_and_past_those_that_are_sold()
    {
        using var customer = new Customer(new ProfileState { storedMana = 500 }, Customer.FigureShop);
        customer.Press(PadButton.Up);
        customer.WaitForShop();
        var tags = Customer.Buttons("Buy ");
        void Go(PadButton way, Button to)
        {
            customer.Press(way);
            Assert.Equal(to.Name, Focus.Selected?.Name);
        }

        Go(PadButton.Down, tags[0]);
        Go(PadButton.Down, Customer.Buttons("Restock")[0]);
        Go(PadButton.Up, tags[0]);
        Go(PadButton.Right, tags[1]);
        Go(PadButton.Down, Customer.Buttons("Leave shop")[0]);
        Go(PadButton.Up, tags[2]);
        Go(PadButton.Left, tags[1]);
        customer.Press(PadButton.South);
        Go(PadButton.Down, tags[0]);
        Go(PadButton.Right, tags[2]);
    }

    [Fact]
    public void Whoever_takes_up_a_pad_is_told_its_button()
    {
        using var customer = new Customer(new ProfileState { storedMana = 30 }, Customer.FigureShop);
        customer.WaitForShop();
        static Node? Button() => Assert.Single(Scenes.FindAll<Tooltip>()).Node.Find("Panel/Buy");
        customer.Press(Key.Enter);
        Assert.Null(Button());
        customer.Press(PadButton.LeftStick);
        Assert.NotNull(Button());
    }
}
