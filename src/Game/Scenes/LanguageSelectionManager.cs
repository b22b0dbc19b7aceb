using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game;

/// <summary>The first question: which language. It is asked in the language that the player points at.</summary>
public sealed partial class LanguageSelectionManager : Component
{
    public const string SceneName = "Language Selection";

    private const float ButtonWidth = 232, ButtonHeight = 40, Padding = 20, PromptHeight = 30, HintHeight = 18, Gap = CourtTheme.ButtonGap;

    private readonly List<Button> _choices = [];
    private Rect _panel = null!;
    private Label _prompt = null!, _hint = null!;
    private string? _hovered;
    private Vector2 _laidOutFor;

    public static void Build()
    {
        HallBackground.Build();
        new Node("Sounds").Add<AudioFx>();
        var canvas = Widgets.AddCanvas("Canvas", 0);
        canvas.Node.AddRect("Container").Node.Add<LanguageSelectionManager>();
    }

    protected override void OnCreated()
    {
        _panel = Node.AddPanel("Panel").Rect;
        _prompt = Node.Children[0].AddLabel("Title", "", 24, heading: true);
        _hint = Node.Children[0].AddLabel("Hint", "", 18);
        _hint.Color = CourtTheme.Aside;
        foreach (var label in (Label[])[_prompt, _hint]) (label.Wraps, label.MinimumSize) = (false, 12);
        for (var i = 0; i < Languages.Codes.Length; i++)
        {
            var code = Languages.Codes[i];
            var button = _panel.Node.AddButton(Languages.NativeNames[i], "", () => SelectLanguage(code));
            button.Node.GetInChildren<Label>()!.Text = Languages.NativeNames[i];
            button.StateChanged += state => Consider(code, state);
            _choices.Add(button);
        }
        var current = Math.Max(0, Array.IndexOf(Languages.Codes, SettingsManager.Instance?.Settings.Language ?? "en"));
        Node.Add(new MenuPage { First = _choices[current] });
        ShowPrompt();
    }

    private void Consider(string code, ControlState state)
    {
        if (state == ControlState.Hovered) _hovered = code;
        else if (_hovered == code) _hovered = null;
        ShowPrompt();
    }

    private void ShowPrompt()
    {
        var selected = _choices.FindIndex(choice => choice.IsSelected);
        var language = _hovered ?? (selected >= 0 ? Languages.Codes[selected] : Localization.CurrentLanguage);
        // Both typefaces have capitals only; which ones is a rule of the language that is shown.
        _prompt.Text = Languages.ToUpper(Localization.GetStringIn(language, "language_prompt"), language);
        _prompt.FitHeading();
        _hint.Text = Languages.ToUpper(Localization.GetStringIn(language, "language_prompt_hint"), language);
    }

    protected override void OnLateUpdate()
    {
        var size = Node.Rect!.Size;
        if (size == _laidOutFor) return;
        _laidOutFor = size;
        var room = size - new Vector2(24);
        // Two columns wherever a window is; a narrow one makes them narrower, and higher for a finger.
        const int columns = 2;
        var buttonWidth = MathF.Min(ButtonWidth, MathF.Floor((room.X - Gap - 2 * Padding) / columns));
        var buttonHeight = MobileViewport.IsNarrow ? 48 : ButtonHeight;
        var rows = (_choices.Count + columns - 1) / columns;
        var width = columns * buttonWidth + (columns - 1) * Gap;
        var hintAt = rows * buttonHeight + (rows - 1) * Gap + 64 + 12;
        _prompt.Rect.Top(6, 18, width + 2 * Padding - 12, PromptHeight);
        _prompt.FitHeading();
        _hint.Wraps = MobileViewport.IsNarrow && !MobileViewport.Current.Lies;
        var hintHeight = _hint.Wraps ? 2 * HintHeight : HintHeight;
        _hint.Rect.Top(6, hintAt, width + 2 * Padding - 12, hintHeight);
        for (var i = 0; i < _choices.Count; i++)
        {
            _choices[i].Rect.Top(i / rows * (buttonWidth + Gap) + Padding, i % rows * (buttonHeight + Gap) + 64, buttonWidth, buttonHeight);
        }
        var panel = new Vector2(width + 2 * Padding, hintAt + hintHeight + 16);
        _panel.Pin(Alignment.Center, size: panel);
        _panel.Node.LocalScale = new Vector2(MathF.Min(1, MathF.Min(room.X / panel.X, room.Y / panel.Y)));
    }

    private static void SelectLanguage(string code)
    {
        if (Scenes.IsChanging) return;
        SettingsHelper.SetLanguage(code);
        Localization.LoadLanguage(code);
        LanguageChoice.Make();
        Log.Message($"Language selected: {code}");
        SceneChange.To(ConsentManager.HasGivenConsent() ? MainMenuScene.Name : PrivacyScene.Name);
    }
}
