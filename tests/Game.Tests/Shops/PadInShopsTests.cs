using Engine;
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
        using var customer = new Customer(profile, game => inRun ? game.CrossGameShopFlow() : game.InterGameShopFlow(true));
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
