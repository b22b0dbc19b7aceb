using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>Short messages at the top of the window, over every scene: what went wrong, and what to do. The newest stands below the others.</summary>
public sealed partial class Toasts : Component
{
    private const float Fade = 0.25f, Width = 520;

    /// <summary>However briefly somebody wants it told, there must be time to read it.</summary>
    private const float SecondsAtLeast = 3, SecondsForALetter = 0.05f;

    private const int Most = 3;

    private Node? _messages;

    protected override void OnCreated() => Logging.ShowToast = (message, seconds, _) => Show(message, seconds);

    private void Show(string message, float seconds)
    {
        var messages = _messages ??= CreateList();
        var shown = messages.Children.Where(old => !old.IsGone).ToList();
        if (shown.Find(old => old.GetInChildren<Label>()?.Text == message) is { } same) same.Destroy();
        else if (shown.Count >= Most) shown[0].Destroy();

        var panel = messages.AddPanel("Message").Node;
        panel.Add(new Column { Padding = new Edges(24, 16), ExpandsWidth = true });
        panel.AddLabel("Text", "", 20).Text = message;
        var group = panel.Add(new Group { Opacity = 0, TakesHits = false });
        Tween.Run(Fade, t => group.Opacity = t, owner: panel).On(Clocks.Unscaled);
        Tween.Run(Fade, t => group.Opacity = 1 - t, owner: panel).On(Clocks.Unscaled)
            .After(MathF.Max(seconds, MathF.Max(SecondsAtLeast, message.Length * SecondsForALetter))).Then(panel.Destroy);
    }

    private Node CreateList()
    {
        var list = Widgets.AddCanvas("Toast", 900, Node).Node.AddRect("Messages").Pin(Alignment.Top, new Vector2(0, -20), new Vector2(Width, 0));
        list.Node.Add(new Column { Spacing = CourtTheme.ButtonGap, ExpandsWidth = true });
        list.Node.Add(new Fitter { Height = Fit.Preferred });
        list.Node.Add(new PhoneForm(viewport => list.Width = MathF.Min(Width, viewport.Safe.Width - 24)));
        return list.Node;
    }
}
