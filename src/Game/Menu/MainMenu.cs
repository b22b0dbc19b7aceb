using System.Numerics;
using Engine;

namespace Game.Menu;

/// <summary>The first menu: home, and the ways to play. It makes room for the pages that belong to a choice and comes back after them.</summary>
public sealed class MainMenu : Component
{
    private const float Left = 98, Top = -62, Width = 300, PrimaryHeight = 52, Height = 44, Gap = 16;

    /// <summary>Makes room for the other pages.</summary>
    public required Node Logo { get; init; }

    private Node _home = null!;
    private SaveSlotMenu _saveSlotMenu = null!;
    private DifficultyMenu _difficultyMenu = null!;

    protected override void OnCreated()
    {
        Interactions.ReleaseAll();
        TutorialProgress.Initialize();
        _saveSlotMenu = Page<SaveSlotMenu>("Save Slots");
        _difficultyMenu = Page<DifficultyMenu>("Difficulty");
        BuildHome();
    }

    private T Page<T>(string name) where T : Component, new()
    {
        var rect = Node.AddRect(name);
        rect.Node.Active = false;
        return rect.Node.Add<T>();
    }

    private void BuildHome()
    {
        _home = Node.AddRect("Home").Node;
        var y = Top;
        Button Add(string name, string key, Action clicked, CourtButtonRole role = CourtButtonRole.Secondary)
        {
            var button = _home.AddButton(name, key, clicked, role);
            var height = role == CourtButtonRole.Primary ? PrimaryHeight : Height;
            button.Rect.Pin(Alignment.Left, new Vector2(Left, -y - height / 2), new Vector2(Width, height));
            var label = button.Node.GetInChildren<Label>()!;
            (label.Font, label.CharacterSpacing) = (Font.Heading, 1);
            y += height + Gap;
            return button;
        }

        var first = Add("Campaign", "cta_campaign", OnStoryGame, CourtButtonRole.Primary);
        Add("Settings", "cta_settings", OnSettings);
        if (Scenes.Knows("Credits")) Add("Credits", "cta_credits", () => SceneChange.To("Credits"));
        Add("Exit", "cta_exit", OnQuit, CourtButtonRole.Quiet);
        _home.Add(new MenuPage { First = first });
    }

    public void OnStoryGame() => Show(_saveSlotMenu.Node);

    private void Show(Node page)
    {
        foreach (var other in (Node[])[_home, _saveSlotMenu.Node, _difficultyMenu.Node]) other.Active = other == page;
        Logo.Active = page == _home;
    }

    public void ShowHome() => Show(_home);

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
