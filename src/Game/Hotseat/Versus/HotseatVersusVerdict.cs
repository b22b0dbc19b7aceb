using Engine;

namespace Game.Hotseat;

/// <summary>Why a Versus has ended, said beside the board while the last position can still be seen. A click, a key or some seconds end it.</summary>
public sealed partial class HotseatVersusVerdict : Component
{
    private const float Hold = 5, Left = 22, Width = 312, Height = 200;

    private Group _fade = null!;
    private bool _tapped;

    public static async Task Show(Func<string> title, Func<string> reason)
    {
        var canvas = Widgets.AddCanvas("Versus verdict", 94);
        try
        {
            var verdict = canvas.Node.Add(new HotseatVersusVerdict());
            verdict.Build(title, reason);
            await verdict.Play();
        }
        finally
        {
            if (canvas.Exists()) canvas.Node.Destroy();
        }
    }

    private void Build(Func<string> title, Func<string> reason)
    {
        _fade = Node.Add(new Group { Opacity = 0 });
        Node.AddImage("Tap", color: Color.Clear).Node.Add(new PressAnywhere { Pressed = () => _tapped = true });

        var panel = Node.AddPanel("Verdict");
        panel.TakesHits = false;
        // Where the shop was, below the table's emblem: the whole of the last position stays in sight.
        panel.Rect.OnTable(Left, 300, Width, Height);
        Label Add(string name, Func<string>? text, float size, Color color, float y, float height, bool heading = false)
        {
            var label = panel.Node.AddLabel(name, "", size, heading);
            label.Rect.Top(16, y, Width - 32, height);
            (label.Color, label.TakesHits, label.MinimumSize) = (color, false, 14);
            if (text != null) label.Says(text);
            return label;
        }

        Add("Title", title, 24, CourtTheme.Paper, 16, 64, heading: true);
        Add("Reason", reason, 20, Color.Lerp(CourtTheme.Muted, CourtTheme.Paper, 0.7f), 84, 76);
        var hint = Add("Hint", null, 20, CourtTheme.Muted, 164, 24);
        hint.Node.Add(new WayOnHint { Key = Mobile.MobilePlatform.Active ? "hotseat_versus_tap_result_touch" : "hotseat_versus_tap_result", PadKey = "cta_continue" });
    }

    private async Task Play()
    {
        var t = 0f;
        for (; t < Hold && !_tapped; t += HotseatMatch.FrameTime)
        {
            _fade.Opacity = Math.Clamp(t / 0.3f, 0, 1);
            await Wait.NextFrame(Lifetime);
        }
        for (t = 0; t < 0.25f; t += HotseatMatch.FrameTime)
        {
            _fade.Opacity = 1 - 4 * t;
            await Wait.NextFrame(Lifetime);
        }
    }
}
