using System.Numerics;
using Engine;
using Game;
using Game.UI;

namespace Workbench;

/// <summary>Buttons on a board that a pad goes through, and what each of them hears.</summary>
internal sealed class GamepadPlayground : Component
{
    private const string Id = "playground";

    [TestScene("pad-buttons")]
    private static void Build()
    {
        var board = Playground.Board("Take a pad.", "The log tells what each button hears.");
        string[] texts = ["cta_back", "cta_continue", "label_exit"];
        for (var i = 0; i < 9; i++)
        {
            var at = board.Area.Center + new Vector2(i % 3 - 1, i / 3 - 1) * 2.2f;
            Button3D.Create(board.Node, $"Button {i + 1}", at, texts[i % 3]);
        }
        board.Node.Add<GamepadPlayground>();
    }

    protected override void OnStarted()
    {
        var context = new BoardFocusContext(Id);
        foreach (var button in Node.GetAllInChildren<Button3D>())
        {
            void Tell(string what) => Logging.Info($"{button.Node.Name} '{button.Label?.Text}' {what}");
            button.onClick += () => Tell("clicked");
            button.onFocusEnter += () => Tell("focused");
            button.onFocusExit += () => Tell("unfocused");
            context.RegisterElement(button);
        }
        FocusManager.Instance!.RegisterContext(context);
        FocusManager.Instance.SetActiveContext(context);
        // Nobody holds a pad where frames are stepped by hand.
        PadButton[] way = [PadButton.Right, PadButton.Down, PadButton.Left, PadButton.Up];
        var step = 0;
        if (Host.SteppedByHand) Playground.Repeat(this, 0.5, () =>
        {
            Input.InjectPad(way[step++ % way.Length]);
            return Task.CompletedTask;
        }).Forget();
    }

    protected override void OnDestroyed() => FocusManager.Instance?.UnregisterContext(Id);
}
