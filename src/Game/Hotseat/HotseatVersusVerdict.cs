using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>Why a Versus has ended, said beside the board while the last position can still be seen. A click or some seconds end it.</summary>
public sealed class HotseatVersusVerdict : Component
{
    private const float Hold = 5, MinimumHold = 0.6f, Width = 380, Height = 132;

    private Group _fade = null!;
    private Rect _card = null!;
    private bool _tapped;

    public static async Task Show(BoardRenderer board, string title, string reason)
    {
        var canvas = Widgets.AddCanvas("Versus verdict", 94);
        try
        {
            var verdict = canvas.Node.Add(new HotseatVersusVerdict());
            verdict.Build(board, canvas, title, reason);
            await verdict.Play();
        }
        finally
        {
            if (canvas.Exists()) canvas.Node.Destroy();
        }
    }

    private void Build(BoardRenderer board, Canvas canvas, string title, string reason)
    {
        _fade = Node.Add(new Group { Opacity = 0 });
        var anywhere = Node.AddImage("Tap", color: Color.Clear);
        var button = anywhere.Node.Add<Button>();
        (button.Colors, button.Navigable) = (null, false);
        button.Clicked += () => _tapped = true;

        var panel = Node.AddPanel("Verdict");
        panel.TakesHits = false;
        _card = panel.Rect;
        // Over the board's lowest row; the marked king stands higher up in most endings.
        var foot = canvas.Rect.FromScreen(Camera.Main!.WorldToScreen(new Vector2(board.Node.Position2.X, board.Area.Y)));
        _card.Pin(Alignment.Center, new Vector2(MathF.Round(foot.X), MathF.Round(foot.Y) + Height / 2 + 20), new Vector2(Width, Height));
        void Add(string name, string text, float size, Color color, float y, float height, bool heading = false)
        {
            var label = _card.Node.AddLabel(name, "", size, heading);
            label.Rect.Top(16, y, Width - 32, height);
            (label.Text, label.Color, label.TakesHits, label.MinimumSize) = (text, color, false, 14);
        }

        Add("Title", title, 30, CourtTheme.Paper, 12, 38, heading: true);
        Add("Reason", reason, 20, Color.Lerp(CourtTheme.Muted, CourtTheme.Paper, 0.7f), 52, 46);
        Add("Hint", Localization.GetString("hotseat_versus_tap_result"), 14, CourtTheme.Muted, 104, 18);
    }

    private async Task Play()
    {
        var t = 0f;
        for (; t < Hold && !(t >= MinimumHold && (_tapped || Inputs.Confirm())); t += HotseatMatch.FrameTime)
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
