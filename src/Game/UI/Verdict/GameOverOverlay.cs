using System.Globalization;
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>The end of a battle: the verdict in large letters, and what the player wants to do now.</summary>
public sealed partial class GameOverOverlay : Component
{
    public enum Decision
    {
        Continue = 0,
        Rush = 1,
        Exit = 2,
    }

    private const float ButtonWidth = 236, ButtonHeight = 52, TextMargin = 36;
    private static readonly Vector2 EmblemPlace = new(0, 150), WordPlace = new(0, -20);

    private readonly List<Button> _buttons = [];
    private TaskCompletionSource<Decision> _decision = new();
    private Image _veil = null!, _emblem = null!;
    private ResultPresentation _presentation = null!;
    private Button? _rush;
    private Label _exitText = null!;
    private Label _reason = null!, _hint = null!;
    private string _rushHint = "", _soldiersHint = "", _shownHint = "";
    private bool _asks;

    public bool Won { get; init; }

    static GameOverOverlay() => Host.Ended += () => Answer = null;

    /// <summary>Answers instead of the player, for tools and tests.</summary>
    public static Func<Decision>? Answer { get; set; }

    public static GameOverOverlay Create(bool won, Node? parent = null)
    {
        var canvas = Widgets.AddCanvas(won ? "Victory" : "Game Over", 120, parent);
        canvas.Node.Active = false;
        return canvas.Node.Add(new GameOverOverlay { Won = won });
    }

    protected override void OnCreated()
    {
        var kind = Won ? "Victory" : "Defeat";
        _veil = Node.AddImage("Veil", Resources.Sprite($"Scenes/Verdict/{kind}Veil"));
        _veil.Rect.Pin(Alignment.Center, size: _veil.NativeSize);
        _emblem = Node.AddImage("Emblem", Resources.Sprite($"Scenes/Verdict/{kind}"));
        _emblem.Rect.Pin(Alignment.Center, EmblemPlace, _emblem.NativeSize);
        _presentation = Node.AddRect("Outcome word").Pin(Alignment.Center, WordPlace, new Vector2(720, 116)).Node.Add(new ResultPresentation { Won = Won });

        _reason = Node.AddLabel("Reason", "", 20);
        _reason.Color = CourtTheme.Paper;
        _reason.Rect.Pin(Alignment.Center, new Vector2(0, -84), new Vector2(900, 24));
        _hint = Node.AddLabel("Hint", "", 20);
        _hint.Color = CourtTheme.Brass;
        _hint.Rect.Pin(Alignment.Center, new Vector2(0, -112), new Vector2(900, 24));

        Add("Continue", "cta_continue", Decision.Continue);
        if (Won) _rush = Add("Rush", "cta_rush", Decision.Rush);
        _exitText = LettersOf(Add("Exit", "", Decision.Exit));
        Node.Add(new MenuPage { First = _buttons[0], IsFinal = true });
        Localization.Follow(this, Tell);
    }

    private Button Add(string name, string key, Decision decision)
    {
        var button = Node.AddButton(name, key, () => Decide(decision).Forget());
        button.Add(new ResultButton { Outcome = _presentation, Won = Won, Primary = _buttons.Count == 0 });
        _buttons.Add(button);
        return button;
    }

    /// <summary>
    /// Whoever leaves the campaign here pays for it, which nobody expects of a button that saves: after a victory with the deck, after a
    /// defeat with the visit to the soldiers.
    /// </summary>
    private string? LeavingCosts => GameArguments.gameMode != GameArguments.Mode.Story ? null : Won ? "leave_victory" : _soldiersHint.Length > 0 ? "leave_defeat" : null;

    private async Task Decide(Decision decision)
    {
        if (_asks) return;
        if (decision == Decision.Exit && LeavingCosts is { } question)
        {
            _asks = true;
            try
            {
                if (!await PopupDialogue.Confirmation(question, Node)) return;
            }
            finally
            {
                _asks = false;
            }
        }
        _decision.TrySetResult(decision);
    }

    protected override void OnEnabled()
    {
        // A decision from before has nothing to do with this verdict.
        _decision = new TaskCompletionSource<Decision>();
        if (_rush != null) _rush.Node.Active = CanRush;
        Tell();
        _presentation.Restart();
    }

    private void Tell()
    {
        _exitText.Text = Localization.GetString(GameArguments.IsSaveable(GameArguments.gameMode) ? "cta_save_and_exit" : "cta_exit");
        _reason.Text = VerdictTexts.Tell(GameController.instance.OrNull()?.VerdictReason ?? VerdictReason.Untold);
        (_rushHint, _soldiersHint) = (Localization.GetString(PassesShrine ? "cta_rush_past_shrine" : "cta_rush_description"), SoldiersHint());
        TellHint();
        Arrange();
    }

    protected override void OnUpdate() => TellHint();

    /// <summary>What the chosen button does beyond its name.</summary>
    private void TellHint()
    {
        var hint = _rush is { State: ControlState.Hovered or ControlState.Selected or ControlState.Pressed } ? _rushHint : _soldiersHint;
        if (hint != _shownHint) _hint.ShowWithSigns(_shownHint = hint);
        _reason.Node.Active = !_rushHintTakesReasonsPlace || hint != _rushHint;
    }

    /// <summary>After a defeat mana has another use than before.</summary>
    private string SoldiersHint() =>
        !Won && GameArguments.gameMode == GameArguments.Mode.Story && GameController.instance.OrNull()?.GetCurrentProfileState().storedMana is > 0 and var mana
            ? string.Format(CultureInfo.InvariantCulture, Localization.GetString("verdict_soldiers"), mana)
            : "";

    /// <summary>The way on keeps its place above the others, whichever of them there are, so that nobody takes another one by habit.</summary>
    private void Arrange()
    {
        var first = _buttons[0];
        first.Rect.Pin(Alignment.Center, new Vector2(0, -164), new Vector2(WidthOf(first), ButtonHeight));
        var shown = _buttons.FindAll(button => button != first && button.Node.Active);
        var widths = shown.ConvertAll(WidthOf);
        var left = -(widths.Sum() + CourtTheme.ButtonGap * (shown.Count - 1)) / 2;
        for (var i = 0; i < shown.Count; i++)
        {
            shown[i].Rect.Pin(Alignment.Center, new Vector2(left + widths[i] / 2, -164 - ButtonHeight - CourtTheme.ButtonGap), new Vector2(widths[i], ButtonHeight));
            left += widths[i] + CourtTheme.ButtonGap;
        }
    }

    private static float WidthOf(Button button) => MathF.Max(ButtonWidth, 2 * MathF.Ceiling(LettersOf(button).PreferredSize.X / 2) + 2 * TextMargin);

    private static Label LettersOf(Button button) => button.Node.GetInChildren<Label>(inactive: true)!;

    /// <summary>Whether the player knows the way to the next boss well enough to run it.</summary>
    private static bool CanRush =>
        GameArguments.gameMode == GameArguments.Mode.Story && GameController.instance is { } game
        && Rounds.CanRush(game.GetCurrentProfileState().currentRoundId, game.GetCurrentProfileState().maxAchievedRoundId);

    private static bool PassesShrine => Rounds.HasShrine(GameController.instance.OrNull()?.GetCurrentProfileState().currentRoundId);

    public async Task<Decision> AskForNextStep()
    {
        await Wait.NextFrame(Lifetime);
        if (Answer != null) _decision.TrySetResult(Answer());
        while (!_decision.Task.IsCompleted) await Wait.NextFrame(Lifetime);
        // In touch play it goes behind the smoke that leads on.
        Node.Active = MobilePlatform.Active;
        return _decision.Task.Result;
    }
}
