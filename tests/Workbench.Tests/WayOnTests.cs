using Engine;
using Game;
using Game.Hotseat;
using Game.Tutorial;
using Game.UI;
using Xunit;

namespace Workbench.Tests;

/// <summary>Pages on which nothing can be chosen ask for a click, and whoever plays with keys has none.</summary>
public sealed class WayOnTests
{
    private static Stage Open(string scene, string device = "")
    {
        var stage = Stage.Open(new Arguments([device, "--data", Directory.CreateTempSubdirectory("velmora-way-on").FullName]), View.None);
        stage.Load(scene);
        return stage;
    }

    [Theory]
    [InlineData("present-found", Key.Enter)]
    [InlineData("present-found", Key.Space)]
    [InlineData("versus-verdict", Key.Enter)]
    [InlineData("escape-halftime", Key.Space)]
    [InlineData("tutorial-card-shop", Key.Space)]
    public void Keys_lead_on_from_there(string scene, Key key)
    {
        using var stage = Open(scene);
        bool Waits() => GameController.instance?.celebrationPopup is { IsVisible: true } || Scenes.Find<HotseatVersusVerdict>() != null
            || Scenes.Find<HotseatScreen>() != null && Scenes.FindAll<MenuPage>().Count == 0 || Scenes.Find<TutorialWindow>() != null;
        Assert.True(stage.Host.StepUntil(Waits, 30));
        stage.Host.StepUntil(() => false, 1);
        Assert.True(Waits());
        Input.InjectKey(key);
        Assert.True(stage.Host.StepUntil(() => !Waits(), 1));
    }

    /// <summary>A click on the words does nothing, so they name what is to be clicked.</summary>
    [Fact]
    public void A_mouse_is_told_what_to_click_to_remove_a_card_and_a_pad_is_not()
    {
        using var stage = Open("ascension-deck");
        bool TellsToClick() => Scenes.FindAll<Label>().Exists(label => label.Text.Contains(Localization.GetString("ascension_remove_click")[..8], StringComparison.Ordinal));
        Assert.True(stage.Host.StepUntil(TellsToClick, 30));
        Input.InjectPad(PadButton.LeftStick);
        Assert.True(stage.Host.StepUntil(() => !TellsToClick(), 0.2));
    }

    [Fact]
    public void A_pad_that_only_lies_beside_the_keyboard_is_told_nothing()
    {
        using var stage = Open("Main Menu");
        Input.Inject(new InputEvent(InputKind.PadAdded) { Text = "Pad" });
        stage.Host.StepUntil(() => false, 1);
        Assert.False(Inputs.IsGamepadMode());
    }

    /// <summary>Whoever wants to pause must not lose the visit, though a pad was used last.</summary>
    [Theory]
    [InlineData("card-shop", "")]
    [InlineData("card-shop", "--pad")]
    [InlineData("shrine", "")]
    [InlineData("shrine", "--pad")]
    [InlineData("descent-altar", "")]
    [InlineData("descent-altar", "--pad")]
    public void Escape_opens_the_menu_where_nobody_comes_back_to(string scene, string device)
    {
        using var stage = Open(scene, device);
        stage.Host.StepUntil(() => false, 5);
        Input.InjectKey(Key.Escape);
        Assert.True(stage.Host.StepUntil(() => GameController.instance is { MenuOpen: true }, 0.2));
    }

    /// <summary>It would be deaf: the verdict hears every key before it.</summary>
    [Fact]
    public void The_verdict_of_a_Versus_closes_a_menu_that_was_opened_while_the_king_fell()
    {
        using var stage = Open("versus-verdict");
        Assert.True(stage.Host.StepUntil(() => GameController.instance?.IsRunningGame() == true, 30));
        Assert.True(stage.Host.StepUntil(() => !GameController.instance!.IsRunningGame(), 30));
        Input.InjectKey(Key.Escape);
        Assert.True(stage.Host.StepUntil(() => GameController.instance!.MenuOpen, 0.2));
        Assert.True(stage.Host.StepUntil(() => Scenes.Find<HotseatVersusVerdict>() != null, 30));
        Assert.False(GameController.instance!.MenuOpen);
    }
}
