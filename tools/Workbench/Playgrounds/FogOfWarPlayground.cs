using Engine;
using Game;

namespace Workbench;

/// <summary>Paints holes into the fog of an empty board, and closes them again.</summary>
internal sealed class FogOfWarPlayground : Component
{
    public enum InteractionMode
    {
        SingleCell = 0,
        Radius = 1,
        Line = 2,
        Pattern = 3,
    }

    private InteractionMode _currentMode;
    private int _currentRadius = 2;

    public required FogOfWarManager FogManager { get; init; }
    public required BoardRenderer Board { get; init; }

    [TestScene("fog-playground")]
    private static void Build()
    {
        var board = Playground.Board("Fog of war", "Left: reveal, right: hide", "Space: cell, disc, cross, star", "1 to 5: the disc's radius", "A: reveal all, C: hide all", "G: what the rules see");
        var fog = new Node("Fog", board.Node) { Position2 = board.Area.Min }.Add(new FogOfWarManager { cellSize = board.cellSize });
        var playground = board.Node.Add(new FogOfWarPlayground { FogManager = fog, Board = board });
        Playground.Tell(() => $"Mode: {playground._currentMode}\nRadius: {playground._currentRadius}");
        fog.RevealRadius(new BoardPosition(4, 4), 2, 1);
    }

    protected override void OnUpdate()
    {
        if (Input.Take(Key.Space)) _currentMode = (InteractionMode)(((int)_currentMode + 1) % 4);
        if (Input.Take(Key.G)) FogManager.showDebugGrid = !FogManager.showDebugGrid;
        if (Input.Take(Key.C)) FogManager.HideAll();
        if (Input.Take(Key.A)) FogManager.RevealAll();
        for (var radius = 1; radius <= 5; radius++)
        {
            if (Input.Take(Key.Digit1 + radius - 1)) _currentRadius = radius;
        }
        var (reveals, hides) = (Input.IsHeld(PointerButton.Left), Input.IsHeld(PointerButton.Right));
        if (!reveals && !hides || Playground.Pointed(Board) is not { } cell) return;
        foreach (var place in Shape(cell))
        {
            if (reveals) FogManager.RevealCell(place, 1);
            else FogManager.HideCell(place);
        }
    }

    /// <summary>What lies beyond the board is ignored by the fog.</summary>
    private IEnumerable<BoardPosition> Shape(BoardPosition cell)
    {
        var around = Enumerable.Range(-_currentRadius, 2 * _currentRadius + 1);
        var star = Enumerable.Range(-2, 5);
        return _currentMode switch
        {
            InteractionMode.Radius => from y in around from x in around where x * x + y * y <= _currentRadius * _currentRadius select new BoardPosition(cell.x + x, cell.y + y),
            InteractionMode.Line => Enumerable.Range(0, 8).SelectMany(i => new[] { new BoardPosition(i, cell.y), new BoardPosition(cell.x, i) }),
            InteractionMode.Pattern => star.SelectMany(i => new[] { new BoardPosition(cell.x + i, cell.y), new BoardPosition(cell.x, cell.y + i), new BoardPosition(cell.x + i, cell.y + i), new BoardPosition(cell.x + i, cell.y - i) }),
            _ => [cell],
        };
    }
}
