using System.Numerics;
using Engine;

namespace Game.Menu;

/// <summary>The first menu: home, and the ways to play. It makes room for the pages that belong to a choice and comes back after them.</summary>
public sealed partial class MainMenu : Component
{
    private const float Left = 98, Top = -62, Width = 300, PrimaryHeight = 52, Height = 44, DetailHeight = 20, Gap = 16;

    /// <summary>Makes room for the other pages.</summary>
    public required Node Logo { get; init; }

    private Node _home = null!;
    private Node _modes = null!;
    private ButtonColumn _modeButtons = null!;
    private Button _campaign = null!;
    private SaveSlotMenu _saveSlotMenu = null!;
    private DifficultyMenu _difficultyMenu = null!;

    protected override void OnCreated()
    {
        if (!Host.SteppedByHand) ProfileSaver.WarmUp().Forget();
        Interactions.ReleaseAll();
        TutorialProgress.Initialize();
        _saveSlotMenu = Page<SaveSlotMenu>("Save Slots");
        _difficultyMenu = Page<DifficultyMenu>("Difficulty");
        _home = Node.AddRect("Home").Node;
        _modes = Node.AddRect("Modes").Node;
        _modes.Active = false;
        BuildHome();
        BuildModes();
        MobileVersionHintView.Attach(Node, MobileVersionHint.Current);
    }

    private T Page<T>(string name) where T : Component, new()
    {
        var rect = Node.AddRect(name);
        rect.Node.Active = false;
        return rect.Node.Add<T>();
    }

    private void BuildHome()
    {
        var buttons = new ButtonColumn(_home);
        var first = buttons.Add("Play", "cta_play", ShowModes, CourtButtonRole.Primary);
        var ascension = buttons.Add("Ascension", "ascension_mode_title", () => SceneChange.To(AscensionScene.Name));
        // On a phone, "Cancel" in the settings stands there.
        ascension.IsFinal = Mobile.MobilePlatform.Active;
        buttons.Add("Settings", "cta_settings", OnSettings);
        if (Scenes.Knows("Credits")) buttons.Add("Credits", "cta_credits", () => SceneChange.To("Credits"));
        // "Back" on the page before stands in the same place.
        buttons.Add("Exit", "cta_exit", OnQuit, CourtButtonRole.Quiet).IsFinal = true;
        _home.Add(new MenuPage { First = first });
    }

    private void BuildModes()
    {
        _modeButtons = new ButtonColumn(_modes);
        var first = _campaign = _modeButtons.Add("Campaign", "cta_campaign", OnStoryGame, CourtButtonRole.Primary);
        AddDescent();
        var hotseat = _modeButtons.Add("Pass and Play", "hotseat_mode_title", OnHotseatGame);
        ShowDetail(hotseat, AddDetail(hotseat, "hotseat_mode_detail"));
        // And here "Play" on the page before.
        _descent.IsFinal = hotseat.IsFinal = Mobile.MobilePlatform.Active;
        _modeButtons.Arrange();
        _modeButtons.Add("Back", "cta_back", ShowHome, CourtButtonRole.Quiet);
        _modes.Add(new MenuPage { First = first, Left = ShowHome });
    }

    /// <summary>The menu's buttons, one below the other.</summary>
    private sealed class ButtonColumn(Node page)
    {
        private readonly List<Button> _buttons = [];

        public Button Add(string name, string key, Action clicked, CourtButtonRole role = CourtButtonRole.Secondary)
        {
            var button = page.AddButton(name, key, clicked, role);
            button.Rect.Size = new Vector2(Width, role == CourtButtonRole.Primary ? PrimaryHeight : Height);
            _buttons.Add(button);
            Letter(button);
            Arrange();
            return button;
        }

        /// <summary>After a button was shown, hidden or made higher.</summary>
        public void Arrange()
        {
            var y = Top;
            foreach (var button in _buttons)
            {
                if (!button.Node.Active) continue;
                var height = button.Rect.Height;
                button.Rect.Pin(Alignment.Left, new Vector2(Left, -y - height / 2), new Vector2(Width, height));
                y += height + Gap;
            }
        }
    }

    /// <summary>A new role takes these letters away.</summary>
    private static Label Letter(Button button)
    {
        var label = button.Node.GetInChildren<Label>(inactive: true)!;
        (label.Font, label.CharacterSpacing) = (Font.Heading, 1);
        return label;
    }

    /// <summary>What stands below a button's name.</summary>
    private static Label AddDetail(Button button, string key)
    {
        var detail = button.Node.AddLabel("Detail", key, 20);
        detail.Rect.Pin(Alignment.Bottom, new Vector2(0, 8), new Vector2(Width - 24, DetailHeight + 4));
        (detail.Color, detail.Wraps, detail.MinimumSize) = (CourtTheme.Brass, false, 14);
        return detail;
    }

    private static void ShowDetail(Button button, Label detail, bool shown = true)
    {
        detail.Enabled = shown;
        var height = shown ? DetailHeight : 0;
        button.Rect.Size = new Vector2(Width, Height + height);
        Letter(button).Margins = new Edges(12, 4, 12, 4 + height);
    }

    public void OnStoryGame() => Show(_saveSlotMenu.Node);

    public static void OnHotseatGame()
    {
        HotseatMatch.Start();
        StartGame(GameArguments.Mode.Hotseat);
    }

    private void Show(Node page)
    {
        // From the first page to the last, so that going back is told from going on.
        Node[] pages = [_home, _modes, _saveSlotMenu.Node, _difficultyMenu.Node];
        var open = Array.Find(pages, other => other.Active);
        if (open != null && Array.IndexOf(pages, open) < Array.IndexOf(pages, page)) open.Get<MenuPage>()!.KeepChoice();
        foreach (var other in pages) other.Active = other == page;
        Logo.Active = page == _home || page == _modes;
        // The window may have been turned while another page was open.
        Mobile.MobileSceneLayout.Refresh(this);
    }

    public void ShowHome() => Show(_home);

    public void ShowModes()
    {
        RefreshDescent();
        CampaignLook.ApplyFurthest(_campaign);
        Show(_modes);
    }

    public void ShowSaveSlots() => Show(_saveSlotMenu.Node);

    public void ShowDifficulty() => Show(_difficultyMenu.Node);

    public SaveSlotMenu SaveSlots => _saveSlotMenu;

    private static void OnSettings() => SettingsUIManager.Open();

    /// <summary>Leaves by the same way as closing the window: whatever has to be saved is saved.</summary>
    private static void OnQuit() => Host.Quit();

    /// <summary>Into the table's scene, by way of the loading one.</summary>
    public static void StartGame(GameArguments.Mode mode)
    {
        GameArguments.gameMode = mode;
        SceneChange.To(LoadingScreen.SceneName);
    }
}
