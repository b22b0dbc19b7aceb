using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>The menu over a running battle. While it is open the table takes no input.</summary>
public sealed partial class InGameMenu : Component, IOverTable
{
    private const string LockId = "InGameMenu";
    private const float Width = 320, ButtonHeight = 36, TitleHeight = 68, Below = 20;

    private readonly List<Button> _buttons = [];
    private Node _panel = null!;
    private Button _deck = null!, _items = null!, _resign = null!;
    private MenuPage _page = null!;
    private bool _asks;

    public static InGameMenu Create(Node? parent = null)
    {
        var canvas = Widgets.AddCanvas("Pause", 200, parent);
        canvas.Node.Active = false;
        return canvas.Node.Add<InGameMenu>();
    }

    protected override void OnCreated()
    {
        Node.AddImage("Court pause backdrop", color: new Color(0.015f, 0.02f, 0.03f, 0.86f));
        _panel = Node.AddPanel("Court pause panel").Node;
        _panel.AddLabel("Title", "ui_paused", 30, heading: true).Rect.Top(16, 16, Width - 32, 36);
        var resume = Add("Resume", "cta_resume", Resume, CourtButtonRole.Primary);
        _deck = Add("Deck", "cta_view_deck", ShowDeck, CourtButtonRole.Secondary);
        _items = Add("Items", "cta_view_items", ShowItems, CourtButtonRole.Secondary);
        Add("Rules", "cta_view_tutorials", ShowTutorialLog, CourtButtonRole.Secondary);
        Add("Settings", "cta_settings", SettingsUIManager.Open, CourtButtonRole.Secondary);
        // Runs and matches are left without a question.
        Add("Main Menu", "cta_main_menu", () => QuitToMenu().Forget(), CourtButtonRole.Secondary).IsFinal = true;
        _resign = Add("Resign", "cta_resign", () => Resign().Forget(), CourtButtonRole.Destructive);
        _page = Node.Add(new MenuPage { First = resume, Left = Resume });
    }

    private Button Add(string name, string key, Action clicked, CourtButtonRole role)
    {
        var button = _panel.AddButton(name, key, clicked, role);
        _buttons.Add(button);
        return button;
    }

    protected override void OnEnabled()
    {
        Interactions.Hold(LockId);
        var game = GameController.instance.OrNull();
        _deck.Node.Active = game?.BattleRules.ShowsDeck != false;
        _items.Node.Active = game?.BattleRules.HasBelongings != false;
        // Between battles there is nothing to give up.
        _resign.Node.Active = game is { BattleGoesOn: true };
        Arrange();
    }

    private void Arrange()
    {
        var y = TitleHeight;
        foreach (var button in _buttons)
        {
            if (!button.Node.Active) continue;
            button.Rect.Top(20, y, Width - 40, ButtonHeight);
            y += ButtonHeight + CourtTheme.ButtonGap;
        }
        _panel.Rect!.Pin(Alignment.Center, size: new Vector2(Width, y - CourtTheme.ButtonGap + Below));
        Mobile.MobileSceneLayout.Refresh(this);
    }

    protected override void OnDisabled() => Interactions.Release(LockId);

    public void Show() => Node.Active = true;

    public void Resume() => Node.Active = false;

    void IOverTable.Leave() => Resume();

    /// <summary>Not while a question, or the settings, lie over it, nor over something else that is being read.</summary>
    public void Toggle()
    {
        if (Node.Active ? _page.IsOnTop : !Interactions.ScreenIsOpen && Scenes.Find<PopupDialogue>() == null) Node.Active = !Node.Active;
    }

    /// <summary>The battle goes on when it is closed, as with the other pages.</summary>
    public void ShowDeck()
    {
        Resume();
        if (GameController.instance is { } game) DeckView.Create().ShowCards([.. game.GetCurrentProfileState().deck]);
    }

    public void ShowItems()
    {
        Resume();
        if (GameController.instance is { } game) ItemsView.Create().ShowPresents([.. game.GetCurrentProfileState().presents]);
    }

    public void ShowTutorialLog()
    {
        Resume();
        if (GameController.instance?.tutorialController is not { } tutorials) return;
        tutorials.Clear();
        TutorialLogView.Create().ShowTutorials(tutorials.TutorialsInLog());
    }

    private async Task<bool> Ask(string what, Func<object?[]>? values = null, string? title = null)
    {
        if (_asks) return false;
        _asks = true;
        try
        {
            return await PopupDialogue.Confirmation(what, Node, values, title) && this.Exists();
        }
        finally
        {
            _asks = false;
        }
    }

    /// <summary>Runs save themselves, and so does the campaign between two battles; one of its battles is lost unless it has only just begun.</summary>
    private async Task QuitToMenu()
    {
        var game = GameController.instance;
        if (game is { HasPersistentBattle: false, BattleGoesOn: true } && !SavedJustNow && !await Ask("quit_midgame")) return;
        Resume();
        if (game.Exists()) await game.ReturnToMainScreen();
    }

    private static bool SavedJustNow
    {
        get
        {
            var slot = SaveSlotManager.GetSlotInfo(SaveSlotManager.CurrentSlot);
            return slot.exists && (DateTime.Now - slot.lastModified).TotalSeconds is >= 0 and <= 5;
        }
    }

    private async Task Resign()
    {
        if (GameController.instance is not { } game) return;
        var resignation = game.BattleRules.Resignation;
        if (!await Ask(resignation.Question, resignation.Names, resignation.Title)) return;
        Resume();
        game.OrNull()?.PlayerResign(resignation);
    }
}
