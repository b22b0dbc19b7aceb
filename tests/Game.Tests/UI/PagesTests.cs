using System.Numerics;
using Engine;
using Game.Mobile;
using Game.Settings;
using Game.UI;
using Xunit;

namespace Game.Tests;

public sealed class PagesTests
{
    [Fact]
    public void Whoever_leaves_the_settings_finds_them_chosen_in_the_pause_menu()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        void Press(params Key[] keys)
        {
            foreach (var key in keys)
            {
                Input.InjectKey(key);
                for (var i = 0; i < 3; i++) battle.Host.Step();
            }
        }
        battle.Game.menu!.Show();
        battle.Host.Step();
        for (var i = 0; i < 6 && Focus.Selected?.Name != "Settings"; i++) Press(Key.Down);
        Press(Key.Enter, Key.Escape);
        Assert.True(battle.Game.menu.Node.Active);
        Assert.Equal("Settings", Focus.Selected?.Name);
    }

    [Fact]
    public void A_mouse_that_moves_chooses_what_it_is_over_and_one_that_rests_leaves_the_choice_to_the_keys()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        void Step()
        {
            for (var i = 0; i < 3; i++) battle.Host.Step();
        }
        Input.InjectMove(Vector2.Zero);
        battle.Game.menu!.Show();
        Step();
        var first = Focus.Selected;
        var settings = battle.Game.menu.Node.GetAllInChildren<Button>().Find(button => button.Node.Name == "Settings")!;
        var area = settings.Node.Rect!;
        Input.Inject(new InputEvent(InputKind.PointerMove) { Point = area.ToScreen(area.Area.Center) });
        Step();
        Assert.NotEqual(first, settings.Node);
        Assert.Equal(settings.Node, Focus.Selected);
        Input.InjectKey(Key.Up);
        Step();
        Assert.NotEqual(settings.Node, Focus.Selected);
    }

    [Fact]
    public void The_deck_is_turned_and_left_by_keys_without_opening_the_pause_menu()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        battle.Game.menu!.Show();
        battle.Game.menu.ShowDeck();
        var deck = Scenes.Find<DeckView>()!;
        deck.ShowCards([.. Enumerable.Repeat(0, 13).Select(_ => Card.Of(CardType.Wall))]);
        battle.Host.Step();
        Assert.True(Interactions.uxLocked);
        deck.PrevPage();
        deck.NextPage();
        deck.NextPage();
        Assert.Equal((1, 2), (deck.CurrentPage, deck.TotalPages));

        Input.InjectKey(Key.Escape);
        battle.Host.Step();
        battle.Host.Step();
        Assert.False(deck.Exists());
        Assert.False(battle.Game.menu.Node.Active);
        Assert.False(Interactions.uxLocked);
        Assert.Empty(battle.Errors);
    }

    [Fact]
    public void Whoever_turns_pages_goes_on_turning_until_the_last_one()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        var deck = DeckView.Create();
        deck.ShowCards([.. Enumerable.Repeat(Card.wall, 25)]);
        battle.Host.Step();
        deck.nextButton.Select();
        foreach (var chosen in (string[])["Next", "Thing"])
        {
            Input.InjectKey(Key.Enter);
            battle.Host.Step();
            Assert.Equal(chosen, Focus.Selected?.Name);
        }
        Assert.Equal((2, 3), (deck.CurrentPage, deck.TotalPages));
    }

    [Fact]
    public void A_pads_shoulder_buttons_turn_pages_wherever_it_is_on_them()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        var deck = DeckView.Create();
        deck.ShowCards([.. Enumerable.Repeat(Card.wall, 25)]);
        battle.Host.Step();
        foreach (var (chosen, button, page) in ((string, PadButton, int)[])
            [("Thing", PadButton.RightShoulder, 1), ("Close", PadButton.RightShoulder, 2), ("Close", PadButton.RightShoulder, 2), ("Previous", PadButton.LeftShoulder, 1)])
        {
            deck.Node.GetAllInChildren<Button>().Find(control => control.Name == chosen)!.Select();
            Input.InjectPad(button);
            battle.Host.Step();
            battle.Host.Step();
            Assert.Equal((page, chosen), (deck.CurrentPage, Focus.Selected?.Name));
        }
    }

    [Fact]
    public void Enter_presses_what_is_chosen_in_the_pause_menu_and_closes_no_explanation_below_it()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        battle.Game.tutorialController!.Explain(TutorialType.Losing);
        battle.Game.menu!.Show();
        battle.Host.StepUntil(() => false, 1);
        Input.InjectKey(Key.Enter);
        battle.Host.StepUntil(() => false, 0.5);
        Assert.Equal((false, true), (battle.Game.MenuOpen, battle.Game.tutorialController.IsExplaining));
    }

    [Fact]
    public void A_page_that_opens_below_the_pause_menu_leaves_it_before_the_player()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        battle.Game.menu!.Show();
        var shop = Widgets.AddCanvas("Shop", 50).Node;
        shop.Add(new MenuPage { First = shop.AddButton("Leave", "", () => { }), Left = () => Assert.Fail("The page below was left") });
        battle.Host.Step();
        Input.InjectKey(Key.Escape);
        battle.Host.Step();
        battle.Host.Step();
        Assert.False(battle.Game.menu.Node.Active);
        Assert.True(shop.Get<MenuPage>()!.IsOnTop);
    }

    [Fact]
    public void So_does_an_altar_and_a_pad_closes_the_menu_as_ever()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        battle.Game.menu!.Show();
        new Node("Altar").Add(new Menu3DFocusController());
        foreach (var button in (PadButton[])[PadButton.Up, PadButton.Start])
        {
            Input.InjectPad(button);
            battle.Host.Step();
            battle.Host.Step();
        }
        Assert.False(battle.Game.menu.Node.Active);
    }

    /// <summary>Both would be open for good: each switches off what lies under it.</summary>
    [Theory]
    [InlineData("card")]
    [InlineData("deck")]
    [InlineData("smoke")]
    public void The_pause_menu_opens_over_nothing_that_is_read_or_on_its_way(string what)
    {
        MobilePlatform.Preview = true;
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        battle.Game.tutorialController!.Clear();
        var deck = DeckView.Create();
        deck.ShowCards([Card.armor]);
        if (what == "card") MobileCardInspector.Show(Card.armor);
        if (what == "smoke")
        {
            deck.closeButton.Click();
            MobileCourtTransition.Close().Forget();
        }
        Input.InjectPad(PadButton.Start);
        battle.Host.Step();
        battle.Host.Step();
        Assert.False(battle.Game.MenuOpen);
        Assert.Empty(battle.Errors);
    }

    [Fact]
    public void A_deck_that_loses_the_card_it_tells_of_falls_silent()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        var deck = DeckView.Create();
        deck.ShowCards([Card.armor, Card.ghost]);
        battle.Host.Step();
        deck.Node.GetAllInChildren<Button>().FindAll(button => button.Name == "Thing")[1].Select();
        battle.Host.Step();
        var told = deck.Node.GetAllInChildren<Label>().Find(label => label.Name == "Description")!;
        Assert.Contains(Card.ghost.name, told.Text);
        deck.ShowCards([Card.armor]);
        Assert.Equal("", told.Text);
    }

    [Fact]
    public void Settings_that_are_left_with_another_language_are_not_laid_out_again()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/4K3");
        Display.Resize(600, 900);
        SettingsUIManager.Open();
        battle.Host.Step();
        SettingsManager.Instance!.UpdateSetting(nameof(GameSettings.Language), "de", autoSave: false);
        battle.Host.Step();
        Input.InjectKey(Key.Escape);
        battle.Host.Step();
        battle.Host.Step();
        Assert.Null(Scenes.Find<SettingsUIManager>());
        Assert.Equal("en", Localization.CurrentLanguage);
        Assert.Empty(battle.Errors);
    }
}
