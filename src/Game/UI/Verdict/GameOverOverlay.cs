using System.Numerics;
using Engine;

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

    private readonly List<Button> _buttons = [];
    private TaskCompletionSource<Decision> _decision = new();
    private ResultPresentation _presentation = null!;
    private Button? _rush;
    private Label _exitText = null!;
    private bool _asks;

    public bool Won { get; init; }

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
        var veil = Node.AddImage("Veil", Resources.Sprite($"Scenes/Verdict/{kind}Veil"));
        veil.Rect.Pin(Alignment.Center, size: veil.NativeSize);
        var emblem = Node.AddImage("Emblem", Resources.Sprite($"Scenes/Verdict/{kind}"));
        emblem.Rect.Pin(Alignment.Center, new Vector2(0, 150), emblem.NativeSize);
        _presentation = Node.AddRect("Outcome word").Pin(Alignment.Center, new Vector2(0, -20), new Vector2(720, 116)).Node.Add(new ResultPresentation { Won = Won });

        Add("Continue", "cta_continue", Decision.Continue);
        if (Won) _rush = Add("Rush", "cta_rush", Decision.Rush);
        _exitText = Add("Exit", "", Decision.Exit).Node.GetInChildren<Label>(inactive: true)!;
        Node.Add(new MenuPage { First = _buttons[0] });
    }

    private Button Add(string name, string key, Decision decision)
    {
        var button = Node.AddButton(name, key, () => Decide(decision).Forget());
        button.Add(new ResultButton { Outcome = _presentation, Won = Won, Primary = _buttons.Count == 0 });
        _buttons.Add(button);
        return button;
    }

    /// <summary>Whoever leaves the campaign after a victory pays with the deck, which nobody expects of a button that saves.</summary>
    private async Task Decide(Decision decision)
    {
        if (_asks) return;
        if (decision == Decision.Exit && Won && GameArguments.gameMode == GameArguments.Mode.Story)
        {
            _asks = true;
            try
            {
                if (!await PopupDialogue.Confirmation(Localization.GetString("confirmation_leave_victory_title"), Localization.GetString("confirmation_leave_victory_message"), Node)) return;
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
        _exitText.Text = Localization.GetString(GameArguments.IsSaveable(GameArguments.gameMode) ? "cta_save_and_exit" : "cta_exit");
        if (_rush != null) _rush.Node.Active = CanRush;
        Arrange();
        _presentation.Restart();
    }

    private void Arrange()
    {
        var shown = _buttons.FindAll(button => button.Node.Active);
        var widths = shown.ConvertAll(button => MathF.Max(ButtonWidth, 2 * MathF.Ceiling(button.Node.GetInChildren<Label>(inactive: true)!.PreferredSize.X / 2) + 2 * TextMargin));
        var left = -(widths.Sum() + CourtTheme.ButtonGap * (shown.Count - 1)) / 2;
        for (var i = 0; i < shown.Count; i++)
        {
            shown[i].Rect.Pin(Alignment.Center, new Vector2(left + widths[i] / 2, -130), new Vector2(widths[i], ButtonHeight));
            left += widths[i] + CourtTheme.ButtonGap;
        }
    }

    /// <summary>Whether the player knows the way to the next boss well enough to run it.</summary>
    private static bool CanRush =>
        GameArguments.gameMode == GameArguments.Mode.Story && GameController.instance is { } game
        && Rounds.CanRush(game.GetCurrentProfileState().currentRoundId, game.GetCurrentProfileState().maxAchievedRoundId);

    public async Task<Decision> AskForNextStep()
    {
        await Wait.NextFrame(Lifetime);
        if (Answer != null) _decision.TrySetResult(Answer());
        while (!_decision.Task.IsCompleted) await Wait.NextFrame(Lifetime);
        Node.Active = false;
        return _decision.Task.Result;
    }
}
