using Engine;

namespace Game.UI;

/// <summary>A question with yes and no over everything else. Each showing gives one answer.</summary>
public sealed class PopupDialogue : Component, IOverTable
{
    private readonly TaskCompletionSource<bool> _answer = new();

    /// <summary>False when the screen below goes away before the player has answered.</summary>
    /// <param name="question">Its texts are <c>confirmation_QUESTION_title</c> and <c>confirmation_QUESTION_message</c>.</param>
    /// <param name="values">What the message has places for.</param>
    /// <param name="title">The question whose title it shares.</param>
    public static async Task<bool> Confirmation(string question, Node? container = null, Func<object?[]>? values = null, string? title = null)
    {
        var canvas = Widgets.AddCanvas("Popup", 400, container == null ? null : Canvas.Of(container)?.Node.Parent);
        try
        {
            canvas.Node.AddImage("Scrim", color: CourtTheme.Ink.WithAlpha(0.7f));
            return await canvas.Node.AddRect("Popup Dialogue").Node.Add<PopupDialogue>().Ask(question, values, title);
        }
        finally
        {
            if (canvas.Exists()) canvas.Node.Destroy();
        }
    }

    public Task<bool> Ask(string question, Func<object?[]>? values = null, string? title = null)
    {
        var panel = Node.AddNotice(width: 460);
        panel.AddLabel("Title", $"confirmation_{title ?? question}_title", 24, heading: true);
        panel.AddLabel("Content", "", 20).Says(() => string.Format(Localization.GetString($"confirmation_{question}_message"), values?.Invoke() ?? []));
        var answers = panel.AddAnswers();
        var no = answers.AddAnswer("No", "cta_no", NoClicked);
        answers.AddAnswer("Yes", "cta_yes", YesClicked, CourtButtonRole.Primary).IsFinal = true;
        Node.Add(new MenuPage { First = no, Left = NoClicked });
        return _answer.Task;
    }

    public void YesClicked() => _answer.TrySetResult(true);

    public void NoClicked() => _answer.TrySetResult(false);

    void IOverTable.Leave() => NoClicked();

    protected override void OnDestroyed() => _answer.TrySetResult(false);
}
