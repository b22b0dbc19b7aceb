using System.Numerics;
using Engine;
using Game;
using Game.Hotseat;
using Game.Mobile;
using Game.Settings;
using Game.UI;
using Xunit;

namespace Workbench.Tests;

/// <summary>Pages whose answers can't be taken back, and a press that was meant for what stood there before.</summary>
public sealed class HastyPressTests
{
    /// <param name="goesOn">Somebody waits for the answer in that scene, so a later press is seen to give it.</param>
    [Theory]
    [InlineData("victory", false)]
    [InlineData("defeat", false)]
    [InlineData("versus-result")]
    [InlineData("escape-halftime")]
    [InlineData("escape-result")]
    [InlineData("descent-won")]
    [InlineData("descent-lost")]
    [InlineData("ascension-won")]
    [InlineData("finale")]
    [InlineData("presents", false)]
    [InlineData("difficulty", false)]
    [InlineData("story-options")]
    public void It_answers_nothing_there(string scene, bool goesOn = true)
    {
        using var stage = Stage.Open(new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-haste").FullName]), View.None);
        stage.Load(scene);
        MenuPage? page = null;
        Assert.True(stage.Host.StepUntil(() => (page = Scenes.FindAll<MenuPage>().Find(page => page.IsOnTop)) != null, 30));
        bool IsAnswered(Action press)
        {
            press();
            stage.Host.StepUntil(() => false, 0.1);
            return !page.Exists() || !page.Node.ActiveInTree || !page.IsOnTop;
        }
        void Click()
        {
            var chosen = Focus.Selected!.Rect!;
            Input.InjectClick(chosen.ToScreen(chosen.Area.Center));
        }

        Assert.False(IsAnswered(() => Input.InjectKey(Key.Enter)) || IsAnswered(Click) || IsAnswered(() => Input.InjectPad(PadButton.South)));
        if (!goesOn) return;
        stage.Host.StepUntil(() => false, 0.5);
        Assert.True(IsAnswered(() => Input.InjectKey(Key.Enter)) || stage.Host.StepUntil(() => IsAnswered(() => { }), 3));
    }

    [Fact]
    public void Nor_does_it_take_the_last_position_of_a_Versus_away()
    {
        using var stage = Stage.Open(new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-haste").FullName]), View.None);
        stage.Load("versus-verdict");
        Assert.True(stage.Host.StepUntil(() => Scenes.Find<HotseatVersusVerdict>() != null, 30));
        bool Ends(Action press)
        {
            press();
            return stage.Host.StepUntil(() => Scenes.Find<HotseatVersusVerdict>() == null, 1.5);
        }
        Assert.False(Ends(() =>
        {
            Input.InjectKey(Key.Enter);
            Input.InjectClick(new Vector2(640, 300));
        }));
        // Somebody takes a picture of it.
        Assert.False(Ends(() => Input.InjectKey(Key.Command)));
        Assert.True(Ends(() => Input.InjectKey(Key.Enter)));
    }

    [Fact]
    public void Nor_does_it_skip_the_score_of_an_Escape()
    {
        using var stage = Stage.Open(new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-haste").FullName]), View.None);
        stage.Load("escape-halftime");
        Assert.True(stage.Host.StepUntil(() => Scenes.Find<HotseatScreen>() != null, 30));
        bool IsCounted(Action press)
        {
            press();
            return stage.Host.StepUntil(() => Scenes.FindAll<MenuPage>().Count > 0, 1);
        }
        Assert.False(IsCounted(() =>
        {
            Input.InjectKey(Key.Control);
            Input.InjectClick(new Vector2(640, 700));
        }));
        Assert.True(IsCounted(() => Input.InjectClick(new Vector2(640, 700))));
    }

    /// <summary>As impatient people do it.</summary>
    private static void PressTwice(Stage stage, string name)
    {
        stage.Host.StepUntil(() => false, 1);
        var button = Scenes.FindAll<Button>().Find(button => button.Name == name)!.Rect;
        var pixel = button.ToScreen(button.Area.Center);
        for (var time = 0; time < 2; time++)
        {
            if (MobilePlatform.Active) Input.InjectTap(pixel);
            else Input.InjectClick(pixel);
            stage.Host.StepUntil(() => false, 0.15);
        }
    }

    /// <summary>On a phone, "Reset" comes to lie under the finger that has just opened the settings.</summary>
    [Fact]
    public void Whoever_opens_the_settings_with_two_taps_keeps_them()
    {
        using var stage = Stage.Open(new Arguments(["--phone", "--data", Directory.CreateTempSubdirectory("velmora-haste").FullName]), View.None);
        stage.Load("Main Menu");
        SettingsManager.Instance!.UpdateSetting(nameof(GameSettings.Language), "ru", autoSave: true);
        PressTwice(stage, "Settings");
        Assert.NotNull(Scenes.Find<SettingsUIManager>());
        Assert.Equal("ru", SettingsManager.Instance.Settings.Language);
    }

    /// <summary>Below it lies a price.</summary>
    [Fact]
    public void Whoever_has_read_of_an_offer_on_a_phone_and_goes_back_with_two_taps_buys_nothing()
    {
        using var stage = Stage.Open(new Arguments(["--phone", "--size", "360x780", "--data", Directory.CreateTempSubdirectory("velmora-haste").FullName]), View.None);
        stage.Load("card-shop-tap");
        Assert.True(stage.Host.StepUntil(() => MobileCardInspector.Current != null, 30));
        PressTwice(stage, "Back");
        var offers = Scenes.FindAll<Button>().FindAll(button => button.Name.StartsWith("Buy ", StringComparison.Ordinal));
        Assert.Equal(3, offers.Count(offer => offer.CanBeUsed));
    }

    /// <summary>Below them lie the middle offer, or the way out.</summary>
    [Theory]
    [InlineData("card-shop", "Resume")]
    [InlineData("shrine-scroll", "Resume")]
    [InlineData("shrine", "Close")]
    public void Whoever_comes_back_to_a_shop_with_two_clicks_buys_nothing_and_stays(string scene, string button)
    {
        using var stage = Stage.Open(new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-haste").FullName]), View.None);
        stage.Load(scene);
        stage.Host.StepUntil(() => false, 5);
        Input.InjectKey(Key.Escape);
        Assert.True(stage.Host.StepUntil(() => GameController.instance!.MenuOpen, 0.2));
        if (button == "Close") Scenes.Find<InGameMenu>()!.ShowDeck();
        var mana = GameController.instance!.GetCurrentProfileState().storedMana;
        PressTwice(stage, button);
        Assert.False(stage.Host.StepUntil(() => Scenes.Find<MobileShopView>() == null && Scenes.Find<ShrineShop>() is not { IsVisited: true }, 3));
        Assert.Equal(mana, GameController.instance.GetCurrentProfileState().storedMana);
    }

    [Fact]
    public void Whoever_sacrifices_with_two_clicks_is_asked_whom()
    {
        using var stage = Stage.Open(new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-haste").FullName]), View.None);
        stage.Load("versus-hand");
        Assert.True(stage.Host.StepUntil(() => GameController.instance is { CanUseVersusShop: true }, 30));
        PressTwice(stage, "Sacrifice");
        Assert.True(GameController.instance!.Sacrificing);
        stage.Host.StepUntil(() => false, 0.5);
        PressTwice(stage, "Sacrifice");
        Assert.False(GameController.instance.Sacrificing);
    }

    /// <summary>The pad's cursor comes back to the queen.</summary>
    [Fact]
    public void Whoever_sacrifices_with_two_presses_of_a_pad_is_asked_whom_too()
    {
        using var stage = Stage.Open(new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-haste").FullName]), View.None);
        stage.Load("versus-hand");
        Assert.True(stage.Host.StepUntil(() => GameController.instance is { CanUseVersusShop: true }, 30));
        void Push(params PadButton[] buttons)
        {
            foreach (var button in buttons)
            {
                Input.Inject(new InputEvent(InputKind.PadDown) { PadButton = button });
                stage.Host.StepUntil(() => false, 0.1);
                Input.Inject(new InputEvent(InputKind.PadUp) { PadButton = button });
                stage.Host.StepUntil(() => false, 0.1);
            }
        }
        Push(PadButton.LeftStick, PadButton.Down, PadButton.Down, PadButton.Down, PadButton.Down);
        Push(PadButton.LeftShoulder, PadButton.Down, PadButton.South, PadButton.South);
        Assert.True(GameController.instance!.Sacrificing);
        stage.Host.StepUntil(() => false, 0.5);
        Push(PadButton.South);
        Assert.False(GameController.instance.Sacrificing);
    }

    [Fact]
    public void Whoever_declines_twice_stays_in_the_match()
    {
        using var stage = Stage.Open(new Arguments(["--data", Directory.CreateTempSubdirectory("velmora-haste").FullName]), View.None);
        stage.Load("versus-resign");
        Assert.True(stage.Host.StepUntil(() => Scenes.Find<PopupDialogue>() != null, 30));
        PressTwice(stage, "No");
        stage.Host.StepUntil(() => false, 3);
        Assert.True(GameController.instance is { MenuOpen: true });
    }

    [Fact]
    public void Whoever_goes_back_with_two_clicks_stays_in_the_game()
    {
        using var stage = Stage.Open(new Arguments(["--size", "390x844", "--data", Directory.CreateTempSubdirectory("velmora-haste").FullName]), View.None);
        stage.Load("modes");
        PressTwice(stage, "Back");
        Assert.False(Host.IsQuitting);
    }
}
