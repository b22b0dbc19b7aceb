using Engine;
using Game.Mobile;
using Game.Tutorial;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>Something else changes while somebody reads, buys or listens.</summary>
public sealed class InterruptionTests
{
    [Fact]
    public void An_explanation_in_a_shop_is_as_wide_as_ever_after_the_window_was_upright()
    {
        using var customer = new Customer(new ProfileState { storedMana = 20 }, game => game.InterGameShopFlow(true), knowsShops: false);
        Display.Resize(390, 844);
        customer.WaitFor("The explanation", () => Scenes.Find<TutorialWindow>() != null);
        customer.Steps(90);
        Display.Resize(1280, 720);
        customer.Steps(60);
        Assert.Equal(940, Scenes.Find<TutorialWindow>()!.Node.Rect!.Width);
        Assert.Empty(customer.Errors);
    }

    [Fact]
    public void The_altar_becomes_a_screen_when_the_window_is_turned()
    {
        using var customer = new Customer(new ProfileState { storedMana = 200 }, game => game.PowerupShopFlowCancellable());
        customer.WaitFor("The altar", () => Scenes.Find<ShrineShop>() is { IsVisited: true } && !Interactions.uxLocked);
        customer.Steps(90);
        Display.Resize(390, 844);
        customer.WaitForShop();
        customer.Click(Customer.Buttons("Buy").Single());
        customer.WaitFor("The way on", () => customer.Visit!.IsCompleted);
        Assert.Single(customer.Profile.unlockedPowerups);
        Assert.Empty(customer.Errors);
    }

    [Fact]
    public void An_opponent_says_a_line_once_whatever_language_is_chosen_meanwhile()
    {
        using var battle = new Battle(new ProfileState { currentRoundId = "General" }, "4k3/pppp4/8/8/8/8/PPPP4/4K2Q");
        var speaker = battle.Game.characterInterjections!;
        var text = speaker.Node.GetAllInChildren<Label>(inactive: true).Find(label => label.Name == "Text")!;
        // A floor whose guards say nothing leaves the box hidden.
        speaker._overrideCharacter = Character.SilverQueen;
        speaker.OnRoundStart().Forget();
        battle.Host.StepUntil(() => false, limit: 1);
        speaker._overrideCharacter = null;
        speaker.OnRoundStart().Forget();
        battle.Host.Step();
        Localization.LoadLanguage("ru");
        battle.Host.StepUntil(() => false, limit: 3);
        Assert.NotEmpty(text.Text);
        Assert.DoesNotContain(text.Text, char.IsAsciiLetter);
    }

    [Fact]
    public void What_was_said_in_an_upright_window_has_room_in_a_wide_one()
    {
        using var battle = new Battle(new ProfileState { currentRoundId = "General" }, "4k3/pppp4/8/8/8/8/PPPP4/4K2Q");
        new Node("Layout", Scenes.Persistent).Add<MobileSceneLayout>();
        var text = battle.Game.characterInterjections!.Node.GetAllInChildren<Label>(inactive: true).Find(label => label.Name == "Text")!;
        battle.Host.StepUntil(() => false, limit: 1);
        var box = text.Node.Parent!.Rect!;
        Display.Resize(390, 844);
        battle.Host.Step();
        text.Text = string.Join(' ', Enumerable.Repeat("And another one.", 12));
        Display.Resize(1280, 720);
        battle.Host.Step();
        Assert.InRange(text.Measure(box.Width - text.Margins.Width).Y, 60, box.Height - text.Margins.Height);
    }

    [Fact]
    public void A_place_comes_back_though_it_was_hidden_while_the_window_was_upright()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        new Node("Layout", Scenes.Persistent).Add<MobileSceneLayout>();
        var page = Widgets.AddCanvas("Page", 10).Node;
        var portrait = page.AddRect("Portrait").Pin(Alignment.Center, size: new System.Numerics.Vector2(300));
        var form = page.Add(new PhoneForm(_ => portrait.Width = 100));
        Display.Resize(390, 844);
        battle.Host.Step();
        portrait.Node.Active = false;
        MobileSceneLayout.Refresh(form);
        battle.Host.Step();
        Display.Resize(1280, 720);
        battle.Host.Step();
        Assert.Equal(300, portrait.Width);
    }
}
