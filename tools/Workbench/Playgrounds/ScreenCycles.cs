using System.Numerics;
using Engine;
using Game.Fx;
using Game.UI;

namespace Workbench;

/// <summary>What comes and goes between battles.</summary>
internal static class ScreenCycles
{
    /// <summary>A conversation crumbles away while the fog lifts from the board, and returns over the fog.</summary>
    [TestScene("dialogue-and-fog")]
    private static void DialogueAndFog()
    {
        var board = Playground.Board("Conversation and fog take turns.");
        var fog = new Node("Fog", board.Node) { Position2 = board.Area.Center }.Add<BoardFog>();
        var canvas = Widgets.AddCanvas("Conversation", 10).Node;
        var hall = canvas.AddPanel("Hall");
        hall.Rect.Pin(Alignment.Center, size: new Vector2(560, 200));
        hall.Node.AddLabel("Words", "", 20).Text = "The court awaits your answer.";
        var stage = canvas.Add(new FullscreenDialogueSystem { container = hall.Node, canvasGroup = hall.Node.Add(new Group()) });
        fog.CoverImmediate();
        Playground.Repeat(stage, 1.5, async () =>
        {
            await Task.WhenAll(fog.Reveal(), stage.HideCancellable());
            await Wait.Seconds(1.5, stage.Lifetime);
            await fog.Cover();
            await stage.ShowCancellable();
        }).Forget();
    }
}
