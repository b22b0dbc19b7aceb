using System.Numerics;
using Engine;

namespace Game;

/// <summary>The board: from cells to the world and back, and the spots that mark cells.</summary>
public sealed partial class BoardRenderer : Component
{
    public enum RenderMode
    {
        Normal = 0,
        SelectCell = 1,
    }

    /// <summary>A marked cell; at most one is shown for each distinct record.</summary>
    public readonly record struct Spot(BoardPosition position, bool attacking, bool selfHarming, bool forceOverlay, bool enemy);

    public int width = 8;
    public int height = 8;
    public float cellSize = 1;
    public RenderMode mode;
    public FogOfWarManager? fogOfWarManager;
    public PositionFilter? positionFilter;
    public Action<BoardPosition>? onCellClicked;

    /// <summary>Seen from Black's seat.</summary>
    public bool flipped;

    private readonly List<Spot> _spots = [];

    public BoardPosition GetBoardPosition(Vector2 point)
    {
        var local = (point - Node.Position2) / cellSize;
        var cell = new BoardPosition((int)MathF.Floor(local.X + width / 2), (int)MathF.Floor(local.Y + height / 2));
        return flipped ? new BoardPosition(width - 1 - cell.x, height - 1 - cell.y) : cell;
    }

    public Vector2 GetCellCenter(BoardPosition position)
    {
        if (flipped) position = new BoardPosition(width - 1 - position.x, height - 1 - position.y);
        return Node.Position2 + new Vector2(position.x - width / 2 + 0.5f, position.y - height / 2 + 0.5f) * cellSize;
    }

    public bool Covers(BoardPosition position) => position.x >= 0 && position.x < width && position.y >= 0 && position.y < height;

    public bool IsValidPosition(BoardPosition position) => Covers(position) && (positionFilter == null || positionFilter(position));

    public void AddSpot(BoardPosition position, bool attacking, bool selfHarming, bool forceOverlay) =>
        AddSpot(new Spot(position, attacking, selfHarming, forceOverlay, enemy: false));

    public void AddSpot(Spot spot)
    {
        if (!_spots.Contains(spot)) _spots.Add(spot);
    }

    public List<Spot> GetAllSpots() => [.. _spots];

    public void CopySpotsTo(List<Spot> list)
    {
        list.Clear();
        list.AddRange(_spots);
    }

    public void ClearAllSpots() => _spots.Clear();

    public void ClearAllNonEnemySpots() => _spots.RemoveAll(spot => !spot.enemy);

    public void ClearEnemyDangerSpots() => _spots.RemoveAll(spot => spot.enemy);
}
