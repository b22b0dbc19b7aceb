using Engine;
using Game;
using Game.UI;

namespace Workbench;

/// <summary>An empty board without a battle, with some words on what its keys do.</summary>
internal static class Playground
{
    public static BoardRenderer Board(string title, params string[] keys)
    {
        new Node("Main Camera").Add(new Camera { Background = Color.Hex("0F0B13") });
        var node = new Node("Board");
        var board = node.Add<BoardRenderer>();
        node.Add<BoardTable>();
        var help = Widgets.AddCanvas("Keys", 0).Node.AddLabel("Help", "", 14, alignment: Alignment.TopLeft);
        help.Rect.Top(12, 12, 260, 300);
        help.Text = string.Join("\n", [title, .. keys]);
        return board;
    }

    /// <summary>Words below the keys that follow what is chosen.</summary>
    public static void Tell(Func<string> state)
    {
        var label = Widgets.AddCanvas("State", 0).Node.AddLabel("State", "", 14, alignment: Alignment.TopLeft);
        label.Rect.Top(12, 320, 260, 120);
        label.Node.Add(new Told { Label = label, State = state });
    }

    private sealed class Told : Component
    {
        public required Label Label { get; init; }
        public required Func<string> State { get; init; }

        protected override void OnUpdate() => Label.Text = State();
    }

    /// <summary>The cell under the pointer.</summary>
    public static BoardPosition? Pointed(BoardRenderer board)
    {
        if (Inputs.GetPointerWorldPosition() is not { } pointer) return null;
        var at = (pointer - board.Area.Min) / board.cellSize;
        return at is { X: >= 0 and < 8, Y: >= 0 and < 8 } ? new BoardPosition((int)at.X, (int)at.Y) : null;
    }

    public static FigureRenderer Piece(BoardRenderer board, Figure figure)
    {
        var view = FigureRenderer.Create(board.Node, board.GetCellCenter(figure.position));
        view.Render(figure);
        return view;
    }

    /// <summary>Plays an effect again and again, with a pause before each time, for as long as its owner lives.</summary>
    public static async Task Repeat(Component owner, double pause, Func<Task> effect)
    {
        while (true)
        {
            await Wait.Seconds(pause, owner.Lifetime);
            await effect();
        }
    }
}
