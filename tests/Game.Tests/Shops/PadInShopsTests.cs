using Engine;
using Game.UI;
using Xunit;

namespace Game.Tests;

public class PadInShopsTests
{
    /// <summary>After a purchase the pad stands on the next offer, and after the last one on what leads on.</summary>
    [Fact]
    public void Whoever_presses_twice_buys_one_card_each_time_and_nothing_after_the_last()
    {
        using var customer = new Customer(new ProfileState { storedMana = 200 }, game => game.InterGameShopFlow(true));
        customer.Press(PadButton.Up);
        customer.WaitForShop();
        for (var bought = 1; bought <= 3; bought++)
        {
            customer.Press(PadButton.South);
            customer.Press(PadButton.South);
            customer.Steps(40);
            Assert.Equal(bought, customer.Profile.deck.Count);
        }
        Assert.Equal(200 - customer.Profile.deck.Sum(card => CardTypes.ShopPrice(card.type)), customer.Profile.storedMana);
        Assert.False(customer.Visit!.IsCompleted);
    }

    [Fact]
    public void Whoever_cancels_what_is_told_of_an_offer_is_still_in_the_shop()
    {
        using var customer = new Customer(new ProfileState { storedMana = 30 }, game => game.CrossGameShopFlow());
        customer.Press(PadButton.Up);
        customer.WaitForShop();
        customer.Press(PadButton.Right);
        Assert.NotNull(Scenes.Find<Tooltip>());
        customer.Press(PadButton.East);
        customer.Steps(90);
        Assert.Null(Scenes.Find<Tooltip>());
        Assert.True(Customer.Buttons("Leave shop")[0].CanBeUsed);
    }

    [Theory]
    [InlineData(false, 19, false)]
    [InlineData(false, 20, true)]
    [InlineData(true, 1, false)]
    [InlineData(true, 500, true)]
    public void Only_those_who_can_pay_are_told_the_button_that_buys(bool atTheAltar, int mana, bool told)
    {
        using var customer = new Customer(new ProfileState { storedMana = mana }, game => atTheAltar ? game.PowerupShopFlowCancellable() : game.CrossGameShopFlow());
        customer.Press(PadButton.Up);
        if (!atTheAltar)
        {
            customer.WaitForShop();
            customer.Press(PadButton.Right);
        }
        customer.WaitFor("What is on offer", () => Scenes.Find<Tooltip>() != null);
        Assert.Equal(told, Scenes.Find<Tooltip>()!.Node.Find("Panel/Buy") != null);
    }
}
