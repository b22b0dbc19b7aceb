using Engine;
using Game.UI;
using Xunit;

namespace Game.Tests;

public class ShrineTests
{
    private static Customer AtTheAltar(int mana, bool withTheWayOut = false)
    {
        var customer = new Customer(new ProfileState { storedMana = mana }, game =>
        {
            game.powerupShopContainer!.Active = true;
            return withTheWayOut ? game.shrineShop!.RunSessionCancellable(new EscapeScrollShopSession(game.GetCurrentProfileState())) : game.PowerupShopFlowCancellable();
        });
        customer.WaitFor("The altar", () => Scenes.Find<PowerupRenderer>() != null);
        // Until the camera has arrived.
        customer.Steps(90);
        return customer;
    }

    private static void ClickOn(Customer customer, Node thing)
    {
        Input.InjectClick(Camera.Main!.WorldToScreen(thing.Position2));
        customer.Steps(2);
    }

    private static void AssertBackAtTheTable(Customer customer)
    {
        customer.WaitFor("The way back", () => customer.Visit!.IsCompleted);
        Assert.Equal(SceneTable.Middle.X, Camera.Main!.Node.Position2.X, 3);
        Assert.Empty(customer.Errors);
    }

    [Fact]
    public void A_click_takes_what_can_be_paid()
    {
        using var customer = AtTheAltar(mana: 500);
        ClickOn(customer, Scenes.Find<PowerupRenderer>()!.Node);
        // While the favour rises nobody can leave without it, or take it twice.
        ClickOn(customer, Scenes.Find<PowerupRenderer>()!.Node);
        AssertBackAtTheTable(customer);
        var type = Assert.Single(customer.Profile.unlockedPowerups);
        Assert.Equal(500 - PowerupTypes.Cost(type), customer.Profile.storedMana);
    }

    [Fact]
    public void Whoever_comes_back_from_the_menu_with_two_clicks_takes_nothing()
    {
        using var customer = AtTheAltar(mana: 500);
        customer.Press(Key.Escape);
        var resume = Customer.Buttons("Resume")[0].Rect;
        var pixel = resume.ToScreen(resume.Area.Center);
        for (var click = 0; click < 2; click++)
        {
            Input.InjectClick(pixel);
            customer.Steps(12);
        }
        customer.Steps(60);
        Assert.Empty(customer.Profile.unlockedPowerups);
        Input.InjectClick(pixel);
        AssertBackAtTheTable(customer);
        Assert.Single(customer.Profile.unlockedPowerups);
    }

    [Fact]
    public void Who_cannot_pay_keeps_everything_and_walks_on()
    {
        using var customer = AtTheAltar(mana: 1);
        ClickOn(customer, Scenes.Find<PowerupRenderer>()!.Node);
        customer.Steps(60);
        Assert.False(customer.Visit!.IsCompleted);
        ClickOn(customer, Scenes.FindAll<Button3D>().Single(button => button.Name == "Skip").Node);
        AssertBackAtTheTable(customer);
        Assert.Empty(customer.Profile.unlockedPowerups);
        Assert.Equal(1, customer.Profile.storedMana);
    }

    [Fact]
    public void Keys_and_pad_reach_the_altar_too()
    {
        foreach (var press in (Action<Customer>[])[customer => customer.Press(Key.Enter), customer => customer.Press(PadButton.South)])
        {
            foreach (var withTheWayOut in (bool[])[false, true])
            {
                using var customer = AtTheAltar(mana: 500, withTheWayOut);
                bool HasTaken() => customer.Profile.unlockedPowerups.Count > 0 || customer.Profile.readyToLeave;
                // The first one only shows what the next one takes, and a double press is no next one.
                press(customer);
                press(customer);
                customer.Steps(60);
                Assert.False(HasTaken());
                Assert.Single(Scenes.FindAll<Tooltip>());
                press(customer);
                AssertBackAtTheTable(customer);
                Assert.True(HasTaken());
            }
        }
        using (var customer = AtTheAltar(mana: 500))
        {
            customer.Press(PadButton.East);
            AssertBackAtTheTable(customer);
            Assert.Empty(customer.Profile.unlockedPowerups);
        }
    }

    /// <summary>The next press would take the favour instead.</summary>
    [Fact]
    public void Whoever_pauses_on_the_way_out_is_still_there_afterwards()
    {
        using var customer = AtTheAltar(mana: 500);
        customer.Press(Key.Down);
        customer.Press(Key.Escape);
        Assert.True(GameController.instance!.MenuOpen);
        customer.Press(Key.Escape);
        customer.Steps(40);
        customer.Press(Key.Enter);
        AssertBackAtTheTable(customer);
        Assert.Empty(customer.Profile.unlockedPowerups);
    }
}
