using Engine;
using Game;
using Game.Hotseat;
using Game.UI;
using Xunit;

namespace Workbench.Tests;

/// <summary>Pages on which nothing can be chosen ask for a click, and whoever plays with keys has none.</summary>
public sealed class WayOnTests
{
    [Theory]
    [InlineData("present-found", Key.Enter)]
    [InlineData("present-found", Key.Space)]
    [InlineData("versus-verdict", Key.Enter)]
    [InlineData("escape-halftime", Key.Space)]
    public void Keys_lead_on_from_there(string scene, Key key)
    {
        using var stage = Stage.Open(new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-way-on").FullName]), View.None);
        stage.Load(scene);
        bool Waits() => GameController.instance?.celebrationPopup is { IsVisible: true } || Scenes.Find<HotseatVersusVerdict>() != null
            || Scenes.Find<HotseatScreen>() != null && Scenes.FindAll<MenuPage>().Count == 0;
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
        using var stage = Stage.Open(new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-way-on").FullName]), View.None);
        stage.Load("ascension-deck");
        bool TellsToClick() => Scenes.FindAll<Label>().Exists(label => label.Text.Contains(Localization.GetString("ascension_remove_click")[..8], StringComparison.Ordinal));
        Assert.True(stage.Host.StepUntil(TellsToClick, 30));
        Input.InjectPad(PadButton.LeftStick);
        Assert.True(stage.Host.StepUntil(() => !TellsToClick(), 0.2));
    }
}
