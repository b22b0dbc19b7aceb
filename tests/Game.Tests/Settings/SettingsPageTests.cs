using Engine;
using Game.Menu;
using Game.Settings;
using Game.UI;
using Xunit;

namespace Game.Tests;

public sealed class SettingsPageTests : MenuVisit
{
    private static GameSettings Set => SettingsManager.Instance!.Settings;

    private static T Row<T>(string name) where T : Component => Scenes.FindAll<T>().Find(row => row.Name == name)!;

    private static Engine.Slider Music => Row<VolumeSlider>("Music Volume").Node.GetInChildren<Engine.Slider>()!;

    private void Open()
    {
        SettingsUIManager.Open();
        Step();
    }

    [Fact]
    public void Cancelling_takes_back_everything_but_the_window()
    {
        Open();
        var apply = Row<Button>("Apply");
        Assert.False(apply.Interactable);
        Music.Value = 0.2f;
        Row<DropDown>("Language Dropdown").Value = Array.IndexOf(Languages.Codes, "de");
        Assert.Equal("de", Localization.CurrentLanguage);
        // Saved at once, this must not save the others.
        Row<Toggle>("Fullscreen").IsOn = false;
        Input.Inject(new InputEvent(InputKind.FocusLost));
        Step();
        Assert.True(apply.Interactable);

        Press(Key.Escape);
        Assert.Null(Scenes.Find<SettingsUIManager>());
        Assert.Equal((0.8f, "en", false), (Set.MusicVolume, Set.Language, Set.Fullscreen));
        Assert.Equal("en", Localization.CurrentLanguage);
        Assert.False(Display.FullScreen);
        SettingsManager.Instance!.LoadSettings();
        Assert.Equal((0.8f, "en", false), (Set.MusicVolume, Set.Language, Set.Fullscreen));
    }

    [Fact]
    public void Apply_is_lit_while_something_differs()
    {
        Open();
        var (apply, full) = (Row<Button>("Apply"), Row<Toggle>("Fullscreen"));
        foreach (var (change, lit) in ((Action, bool)[])
        [
            (() => full.IsOn = false, true), (() => full.IsOn = true, false),
            (() => Music.Value = 0.5f, true), (() => Music.Value = 0.8f, false),
            (() => full.IsOn = false, true), (apply.Click, false),
            (() => Row<DropDown>("Resolution").Value = 1, true), (apply.Click, false),
        ])
        {
            change();
            Assert.Equal(lit, apply.Interactable);
        }
        Assert.False(Display.FullScreen);
        Step();
        Assert.True(Focus.Selected!.Get<Selectable>()!.CanBeUsed);
    }

    [Theory]
    [InlineData("keys", "keys")]
    [InlineData("pad", "pad")]
    [InlineData("mouse", "mouse")]
    [InlineData("mouse", "keys")]
    [InlineData("mouse", "pad")]
    public void A_language_is_chosen_from_its_list(string opens, string chooses)
    {
        Open();
        var list = Row<DropDown>("Language Dropdown");
        void Use(PadButton button, Key key)
        {
            if (chooses == "keys")
            {
                Press(key);
                return;
            }
            // A direction counts while it is held.
            foreach (var kind in (InputKind[])[InputKind.PadDown, InputKind.PadUp])
            {
                Input.Inject(new InputEvent(kind) { PadButton = button });
                Step();
            }
        }
        void Click(Rect rect)
        {
            Input.InjectClick(rect.ToScreen(rect.Area.Center));
            Step();
        }
        if (opens == "mouse") Click(list.Node.Rect!);
        else Use(PadButton.South, Key.Enter);
        Assert.True(list.IsExpanded);
        if (chooses == "mouse")
        {
            Click(list.List!.Content.Node.Children[2].Rect!);
        }
        else
        {
            Use(PadButton.Down, Key.Down);
            Use(PadButton.Down, Key.Down);
            Use(PadButton.South, Key.Enter);
        }
        Assert.False(list.IsExpanded);
        Assert.Equal("de", Localization.CurrentLanguage);
        Assert.Equal(list.Node, Focus.Selected);
    }

    [Fact]
    public void Defaults_reach_every_row()
    {
        Open();
        Row<DropDown>("Language Dropdown").Value = 3;
        Row<Toggle>("Fullscreen").IsOn = false;
        foreach (var slider in Scenes.FindAll<Engine.Slider>()) slider.Value = 0.3f;
        Row<Button>("Apply").Click();
        Row<Button>("Reset").Click();
        Assert.Equal([1, 0.8f, 1, 1], Scenes.FindAll<Engine.Slider>().Select(slider => slider.Value));
        Assert.Equal((0, true, false), (Row<DropDown>("Language Dropdown").Value, Row<Toggle>("Fullscreen").IsOn, Row<DropDown>("Resolution").Interactable));
        Assert.True(Set.SameAs(GameSettings.CreateDefault()));
    }

    [Theory]
    [InlineData("{}", 1f, "en")]
    [InlineData("""{"_masterVolume":0.25,"_language":null}""", 0.25f, "en")]
    [InlineData("""{"_language":"de"}""", 1f, "de")]
    public void A_record_that_lacks_settings_leaves_them_at_their_defaults(string stored, float master, string language)
    {
        var settings = GameSettings.Read(stored);
        Assert.Equal((master, 0.8f, language, true, 1f, 1920), (settings.MasterVolume, settings.MusicVolume, settings.Language, settings.VSync, settings.UIScale, settings.ResolutionWidth));
    }

    [Fact]
    public void Whoever_goes_back_finds_chosen_what_led_away()
    {
        string Chosen() => Focus.Selected?.Name ?? "nothing";
        Press(Key.Down);
        Press(Key.Down);
        Press(Key.Enter);
        Assert.NotNull(Scenes.Find<SettingsUIManager>());
        Press(Key.Escape);
        Assert.Equal("Settings", Chosen());

        Press(Key.Up);
        Press(Key.Up);
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Equal("Slot", Chosen());
        Press(Key.Down);
        Press(Key.Enter);
        Assert.Equal("Royalty", Chosen());
        var second = Scenes.FindAll<SaveSlotUI>(inactive: true)[1].Button;
        Press(Key.Escape);
        Assert.Equal(second.Node, Focus.Selected);
        Press(Key.Escape);
        Assert.Equal("Campaign", Chosen());
        Press(Key.Escape);
        Assert.Equal("Play", Chosen());
    }
}
