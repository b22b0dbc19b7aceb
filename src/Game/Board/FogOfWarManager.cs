/*
 * Holds two values from 0 to 1 for each cell: _target, which the rules read and the reveal and
 * hide calls write, and _current, which the picture shows. OnUpdate eases _current towards
 * _target, and ForceTextureUpdate copies it into a texture with one pixel per cell, which the
 * fog's material receives. The immediate calls and HideAll set both arrays and so skip the easing.
 * Calls made before OnStarted still count, because the arrays exist from the beginning and
 * OnStarted ends by writing them to the new texture.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The fog over cells that the player has not seen. A cell counts as seen as soon as the rules say so; the picture follows. Its node stands
/// on the board's lower left corner.
/// </summary>
public sealed class FogOfWarManager : Component
{
    private const float Overhang = 3;

    public int boardSize = 8;
    public float cellSize = 1;
    public float revealAnimationSpeed = 2;
    /// <summary>Above the markers of hidden cells, below the hand.</summary>
    public int sortingOrder = 10;

    /// <summary>Draws every cell's edge, green where the rules count it as seen and red where they don't.</summary>
    public bool showDebugGrid;

    /// <summary>
    /// Both arrays run row by row from the lowest row and need boardSize × boardSize entries; 64
    /// fits the default of 8, and HideAll allocates them for the present boardSize.
    /// </summary>
    private float[] _target = new float[64];
    private float[] _current = new float[64];
    private Texture? _revealedCells;
    private MeshDrawing? _plane;
    private MeshDrawing? _debugGrid;
    private int _seenMoves = -1;

    /// <summary>
    /// On a board of 8, cell (3, 2) has index 19. The index is filled in even when the result is
    /// false, and may then belong to another cell: (-1, 1) gives 7. Use it only after a true
    /// result.
    /// </summary>
    private bool TryIndex(BoardPosition cell, out int index)
    {
        index = cell.y * boardSize + cell.x;
        return cell.x >= 0 && cell.y >= 0 && cell.x < boardSize && cell.y < boardSize;
    }

    /// <summary>Opens a cell at least so far; it never closes by this.</summary>
    public void RevealCell(BoardPosition cell, float revealAmount)
    {
        // The larger value wins, so a cell at 0.6 that is asked for 0.3 stays at 0.6. Cells off
        // the board are ignored.
        if (TryIndex(cell, out var i)) _target[i] = MathF.Max(_target[i], Math.Clamp(revealAmount, 0, 1));
    }

    /// <summary>
    /// IsCellRevealed turns false at once, while the picture closes over the next updates.
    /// </summary>
    public void HideCell(BoardPosition cell)
    {
        if (TryIndex(cell, out var i)) _target[i] = 0;
    }

    public void RevealCells(IEnumerable<BoardPosition> cells, float revealAmount)
    {
        foreach (var cell in cells) RevealCell(cell, revealAmount);
    }

    /// <summary>Without an animation. Follow a batch with <see cref="ForceTextureUpdate"/>.</summary>
    public void RevealCellImmediate(BoardPosition cell, float revealAmount)
    {
        if (TryIndex(cell, out var i)) _target[i] = _current[i] = MathF.Max(Math.Clamp(revealAmount, 0, 1), _current[i]);
    }

    public void RevealRadius(BoardPosition center, int radius, float revealAmount)
    {
        foreach (var cell in Disc(center, radius)) RevealCell(cell, revealAmount);
        ForceTextureUpdate();
    }

    public void RevealRadiusImmediate(BoardPosition center, int radius, float revealAmount)
    {
        foreach (var cell in Disc(center, radius)) RevealCellImmediate(cell, revealAmount);
        // Needed here: target and current are now equal for these cells, so OnUpdate sees no
        // movement in them and would not refresh the texture on their account.
        ForceTextureUpdate();
    }

    public bool IsRadiusRevealed(BoardPosition center, int radius)
    {
        foreach (var cell in Disc(center, radius))
        {
            // Cells off the board don't count against the disc, so one that reaches over the
            // border can still be revealed, and one wholly outside gives true.
            if (TryIndex(cell, out _) && !IsCellRevealed(cell)) return false;
        }
        return true;
    }

    private static IEnumerable<BoardPosition> Disc(BoardPosition center, int radius)
    {
        for (var dy = -radius; dy <= radius; dy++)
        {
            for (var dx = -radius; dx <= radius; dx++)
            {
                // Compares squares, so no root is needed. Radius 1 gives 5 cells and radius 2
                // gives 13: (2, 1) drops out because 5 is more than 4.
                if (dx * dx + dy * dy <= radius * radius) yield return new BoardPosition(center.x + dx, center.y + dy);
            }
        }
    }

    /// <summary>The end of a battle: everything opens.</summary>
    public void RevealAll() => Array.Fill(_target, 1);

    public void HideAll()
    {
        _target = new float[boardSize * boardSize];
        _current = new float[boardSize * boardSize];
        ForceTextureUpdate();
    }

    /// <summary>
    /// Reads the target, so the answer can be true while the cloud is still opening. Exactly 0.5 is
    /// not enough.
    /// </summary>
    public bool IsCellRevealed(BoardPosition cell) => TryIndex(cell, out var i) && _target[i] > 0.5f;

    /// <summary>How far the picture has opened.</summary>
    public float GetCellRevealValue(BoardPosition cell) => TryIndex(cell, out var i) ? _current[i] : 0;

    protected override void OnStarted()
    {
        _revealedCells = new Texture(new Bitmap(boardSize, boardSize), "revealed cells");
        var clouds = Resources.Texture("Board/FogTile");
        _plane = new Node("FogOfWarPlane", Node) { LocalPosition = new Vector3(0, 0, -0.1f) }.Add(new MeshDrawing
        {
            Texture = new Texture(clouds.Source!, clouds.Name) { Repeat = true },
            Material = new Material("FogOfWarBoard"),
            Order = sortingOrder,
        });
        var side = cellSize * boardSize;
        // The plane reaches past the board on every side: with the defaults it runs from -3 to 11
        // and is 14 wide.
        _plane.Reach = new Area(-Overhang, -Overhang, side + 2 * Overhang, side + 2 * Overhang);
        // The plane's width in art pixels divided by the tile's width, so that one pixel of the
        // tile covers one art pixel.
        var repeats = _plane.Reach.Width * Sprite.ArtPixelsPerUnit / clouds.Width;
        _plane.Fill = mesh => mesh.Quad(_plane.Reach, new Vector4(0, 0, repeats, repeats), Color32.White);
        _plane.Values.Set("_RevealedCells", _revealedCells);
        _plane.Values.Set("_BoardSize", boardSize);
        _plane.Values.Set("_BoardWorldSize", side);
        ForceTextureUpdate();
    }

    protected override void OnUpdate()
    {
        // The origin is handed over again only when the node's move count differs from the one
        // last seen.
        if (_plane != null && _seenMoves != Node.Moves)
        {
            _seenMoves = Node.Moves;
            _plane.Values.Set("_BoardOrigin", Node.Position2);
        }
        var moved = false;
        for (var i = 0; i < _target.Length; i++)
        {
            // Easing by a share of the gap only creeps up on the target. This threshold lets a
            // cell come to rest; without it the texture would be rewritten long after any visible
            // change.
            if (MathF.Abs(_current[i] - _target[i]) <= 0.001f) continue;
            // With the default speed, a step of 1/60 second closes 1/30 of the remaining gap. The
            // clamp keeps a long step from shooting past the target.
            _current[i] += (_target[i] - _current[i]) * Math.Clamp(Clocks.Game.Step * revealAnimationSpeed, 0, 1);
            moved = true;
        }
        if (moved) ForceTextureUpdate();
        // Once the grid exists this must run even with showDebugGrid off, since DrawDebugGrid is
        // what disables it.
        if (showDebugGrid || _debugGrid != null) DrawDebugGrid();
    }

    private void DrawDebugGrid()
    {
        if (_debugGrid == null)
        {
            _debugGrid = new Node("FogDebugGrid", Node) { LocalPosition = new Vector3(0, 0, -0.15f) }.Add(new MeshDrawing { Order = sortingOrder, Fill = FillDebugGrid });
            _debugGrid.Reach = new Area(0, 0, cellSize * boardSize, cellSize * boardSize);
        }
        _debugGrid.Enabled = showDebugGrid;
        // The colours follow _target, which may have changed since the last fill.
        _debugGrid.MarkDirty();
    }

    private void FillDebugGrid(Mesh mesh)
    {
        const float Line = 1 / Sprite.ArtPixelsPerUnit;
        for (var i = 0; i < _target.Length; i++)
        {
            var color = _target[i] > 0.5f ? new Color32(90, 220, 120) : new Color32(220, 80, 80);
            // Each frame is one art pixel smaller than its cell, which leaves a gap so that the
            // edges of neighbours stay apart.
            var (x, y, side) = (i % boardSize * cellSize, i / boardSize * cellSize, cellSize - Line);
            mesh.Quad(new Area(x, y, side, Line), Vector4.Zero, color);
            mesh.Quad(new Area(x, y + side - Line, side, Line), Vector4.Zero, color);
            mesh.Quad(new Area(x, y, Line, side), Vector4.Zero, color);
            mesh.Quad(new Area(x + side - Line, y, Line, side), Vector4.Zero, color);
        }
    }

    /// <summary>Shows the values as they are now.</summary>
    public void ForceTextureUpdate()
    {
        // Before OnStarted there is no texture; the arrays keep the values until then.
        if (_revealedCells == null) return;
        var pixels = _revealedCells.Source!.Pixels;
        // Only the red channel carries the value. Adding 0.5 rounds instead of cutting off, so 0.5
        // becomes 128. On a board of 8, index 0 goes to pixel 56, the start of the bottom row.
        for (var i = 0; i < _current.Length; i++)
        {
            // Pictures count their rows from the top.
            pixels[(boardSize - 1 - i / boardSize) * boardSize + i % boardSize] = new Color32((byte)(_current[i] * 255 + 0.5f), 0, 0);
        }
        _revealedCells.Changed();
    }
}
