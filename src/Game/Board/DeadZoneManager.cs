/*
 * Keeps at most one DeadZoneEffect per board cell, on a child node placed over that cell. The
 * state calls all go through GetOrCreateDeadZone, so a cell gets its effect when it is first
 * mentioned; after that the effect times its own glow and rot. Clearing destroys the node and
 * drops the entry, so the next call for that cell starts anew. The static helpers only work out
 * lists of cells.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The dying cells of a board of 8×8, and who might be next.</summary>
public sealed class DeadZoneManager : Component
{
    private const int Size = 8;

    private readonly Dictionary<BoardPosition, DeadZoneEffect> _deadZoneEffects = [];

    /// <summary>The lower left corner of a1.</summary>
    public Vector2 boardOrigin;
    public float cellSize = 1;
    public Vector2 cellOffset = new(0.5f);

    public Vector2 GetWorldPosition(BoardPosition cell) => boardOrigin + new Vector2(cell.x, cell.y) * cellSize + cellOffset;

    public DeadZoneEffect GetOrCreateDeadZone(BoardPosition cell)
    {
        if (!_deadZoneEffects.TryGetValue(cell, out var effect))
        {
            // The place is worked out once, here: a later change of boardOrigin or cellSize does
            // not move an effect that exists.
            _deadZoneEffects[cell] = effect = new Node($"DeadZone_{cell.x}_{cell.y}", Node) { Position2 = GetWorldPosition(cell) }.Add<DeadZoneEffect>();
        }
        return effect;
    }

    /// <summary>
    /// A state that the cell already has changes nothing, so a repeated warning does not restart
    /// its pulse.
    /// </summary>
    public void SetDeadZoneState(BoardPosition cell, DeadZoneEffect.DeadZoneState state) => GetOrCreateDeadZone(cell).SetState(state);

    public void SetWarningCells(IEnumerable<BoardPosition> cells)
    {
        foreach (var cell in cells) SetDeadZoneState(cell, DeadZoneEffect.DeadZoneState.Warning);
    }

    public void StartCorruption(IEnumerable<BoardPosition> cells)
    {
        foreach (var cell in cells) SetDeadZoneState(cell, DeadZoneEffect.DeadZoneState.Corrupting);
    }

    public void ClearCell(BoardPosition cell)
    {
        if (_deadZoneEffects.Remove(cell, out var effect)) effect.Node.Destroy();
    }

    public void ClearAll()
    {
        // ClearCell takes entries out of the dictionary, so the loop walks over a copy of the
        // keys.
        foreach (var cell in _deadZoneEffects.Keys.ToList()) ClearCell(cell);
    }

    /// <summary>
    /// Row by row from below, without the cell itself; a corner such as (0, 0) has 3 neighbours, an
    /// inner cell 8.
    /// </summary>
    public static List<BoardPosition> GetAdjacentPositions(BoardPosition cell) =>
        [.. from y in Enumerable.Range(cell.y - 1, 3) from x in Enumerable.Range(cell.x - 1, 3)
            where (x != cell.x || y != cell.y) && x is >= 0 and < Size && y is >= 0 and < Size select new BoardPosition(x, y)];

    /// <summary>The 28 cells along the border.</summary>
    public static List<BoardPosition> GetEdgePositions()
    {
        List<BoardPosition> edge = [];
        for (var i = 0; i < Size; i++)
        {
            edge.AddRange([new BoardPosition(i, 0), new BoardPosition(i, Size - 1)]);
            // The line above has already added the corners at i = 0 and i = 7; leaving them out
            // here gives 16 + 12 cells with no duplicates.
            if (i is > 0 and < Size - 1) edge.AddRange([new BoardPosition(0, i), new BoardPosition(Size - 1, i)]);
        }
        return edge;
    }

    public static List<BoardPosition> GetRandomPositions(int count)
    {
        List<BoardPosition> drawn = [];
        // Repeated draws are thrown away, so the count is capped at the 64 cells there are;
        // without the cap a larger count would loop forever.
        while (drawn.Count < Math.Min(count, Size * Size))
        {
            var cell = new BoardPosition(Chance.Decoration.Int(0, Size), Chance.Decoration.Int(0, Size));
            if (!drawn.Contains(cell)) drawn.Add(cell);
        }
        return drawn;
    }
}
