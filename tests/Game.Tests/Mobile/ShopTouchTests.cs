using System.Numerics;
using Engine;
using Game.Mobile;
using Xunit;

namespace Game.Tests;

public sealed class ShopTouchTests
{
    private static void Tap(Customer customer, string button)
    {
        customer.WaitFor(button, () => MobileCourtTransition.Current is not { Opacity: > 0 } && Customer.Buttons(button).Exists(found => found.CanBeUsed));
        var rect = Customer.Buttons(button).Find(found => found.CanBeUsed)!.Rect;
        Input.InjectTap(rect.ToScreen(rect.Area.Center));
        customer.Steps(3);
    }

    [Fact]
    public void A_finger_reads_an_offer_and_buys_it_there()
    {
        MobilePlatform.Preview = true;
        using var customer = new Customer(new ProfileState { storedMana = 50 }, game => game.InterGameShopFlow(true));
        Display.Resize(390, 844);
        Tap(customer, "Details ");
        Assert.NotNull(MobileCardInspector.Current);
        Assert.Empty(customer.Profile.deck);
        customer.Steps(30);
        Tap(customer, "Back");
        Assert.Equal((0, 50), (customer.Profile.deck.Count, customer.Profile.storedMana));

        Tap(customer, "Details ");
        // A double tap buys nothing.
        Tap(customer, "Action");
        Assert.Empty(customer.Profile.deck);
        customer.Steps(30);
        Tap(customer, "Action");
        var bought = Assert.Single(customer.Profile.deck);
        Assert.Equal(50 - CardTypes.ShopPrice(bought.type), customer.Profile.storedMana);
        Assert.Null(MobileCardInspector.Current);

        // Who cannot pay may still read.
        customer.Profile.storedMana = 0;
        customer.Steps(1);
        Tap(customer, "Details ");
        Assert.False(Customer.Buttons("Action")[0].Interactable);
        customer.Steps(30);
        Tap(customer, "Back");
        customer.Steps(30);
        Tap(customer, "Leave shop");
        customer.WaitFor("The way out", () => customer.Visit!.IsCompleted);
        Assert.Empty(customer.Errors);
    }

    [Fact]
    public void The_shrine_is_a_screen_where_its_altar_finds_no_room()
    {
        MobilePlatform.Preview = true;
        using var customer = new Customer(new ProfileState { storedMana = 500 }, game => game.PowerupShopFlowCancellable());
        Display.Resize(390, 844);
        Tap(customer, "Buy ");
        customer.WaitFor("The way out", () => customer.Visit!.IsCompleted);
        Assert.Single(customer.Profile.unlockedPowerups);
        Assert.InRange(customer.Profile.storedMana, 0, 499);
        Assert.Empty(customer.Errors);
    }

    /// <summary>With a mouse: the window is turned while the goods are looked at, and some are bought in either form.</summary>
    [Fact]
    public void A_shop_turns_with_its_window_and_back()
    {
        using var customer = new Customer(new ProfileState { storedMana = 50 }, game => game.CrossGameShopFlow());
        customer.WaitForShop();
        string Places()
        {
            customer.Steps(60);
            return string.Join('\n', Customer.Shop!.Node.GetAllInChildren<Rect>().Select(rect => $"{rect.Name} {rect.AnchoredPosition} {rect.Size} {rect.Node.LocalScale}"));
        }
        Input.InjectMove(new Vector2(2));
        var wide = Places();
        Display.Resize(390, 844);
        Assert.NotEqual(wide, Places());
        Assert.All(Customer.Buttons("Buy "), tag => Assert.InRange(tag.Rect.ToScreen(tag.Rect.Area.Center).X, 50, 340));
        Display.Resize(1280, 720);
        Assert.Equal(wide, Places());

        Display.Resize(390, 844);
        customer.Steps(2);
        customer.Click(Customer.Buttons("Buy ").Find(tag => tag.CanBeUsed)!);
        Assert.Single(customer.Profile.purchasedFigures);
        Assert.Empty(customer.Errors);
    }
}
