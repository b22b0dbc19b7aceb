/*
 * Builds a still picture of the way out on a darkened hall, with four lines of hints over it.
 * Nothing moves here: the curtain, the scroll and the labels are handed to ScrollHintScreen, which
 * takes over from there.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The end for whoever has beaten everybody and still cannot leave: what the way out looks like, and where it may be found.</summary>
public static partial class ScrollHintScene
{
    public const string Name = "Scroll Hint";

    private static readonly string[] Hints = ["scroll_hint_1", "scroll_hint_2", "scroll_hint_3", "scroll_hint_4"];

    public static void Build()
    {
        HallBackground.Build();
        Soundtrack.menu.Make();
        var canvas = Widgets.AddCanvas("Canvas", 0).Node;
        canvas.AddImage("Shade", color: CourtTheme.Ink.WithAlpha(0.82f)).TakesHits = false;
        var scroll = canvas.AddImage("Scroll", Resources.Sprite("Scenes/WayOut"));
        scroll.Rect.Pin(Alignment.Center, size: scroll.NativeSize);
        scroll.TakesHits = false;

        List<Label> hints = [];
        for (var i = 0; i < Hints.Length; i++)
        {
            var hint = canvas.AddLabel($"Hint {i + 1}", Hints[i], 26);
            // The rows stand at 90, 30, -30 and -90, evenly about the centre. Each is 60 high, so
            // they touch without overlapping; a fifth hint would upset the balance.
            hint.Rect.Pin(Alignment.Center, new Vector2(0, 90 - 60 * i), new Vector2(1000, 60));
            hint.Color = CourtTheme.Paper;
            hints.Add(hint);
        }
        new Node("Scroll Hint Screen").Add(new ScrollHintScreen { overlay = Curtain.Create(), scrollObject = scroll.Node, hintTexts = hints });
    }
}
