using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// The board: from cells to the world and back, clicks on cells, and the marks that show where things can go. It knows no rules; the
/// match controller says which marks to show.
/// </summary>
public sealed partial class BoardRenderer : Component
{
    public enum RenderMode
    {
        Normal = 0,

        /// <summary>A cell is being chosen; the one under the pointer is marked.</summary>
        SelectCell = 1,
    }

    private static readonly PositionFilter EveryCell = _ => true;

    public int width = 8;
    public int height = 8;
    public float cellSize = 1;
    public RenderMode mode;
    public FogOfWarManager? fogOfWarManager;

    /// <summary>Cells it rejects are neither marked under the pointer nor clicked.</summary>
    public PositionFilter positionFilter = EveryCell;

    public Action<BoardPosition>? onCellClicked;

    /// <summary>Seen from Black's seat.</summary>
    public bool flipped;

    private Vector2? _pressedAt;

    public Vector2 GetCellCenter(int x, int y) => GetCellCenter(new BoardPosition(x, y));

    /// <summary>Cells beside the board have their place, too.</summary>
    public Vector2 GetCellCenter(BoardPosition position)
    {
        if (flipped) position = Mirror(position);
        return Node.Position2 + new Vector2(position.x + 0.5f - width / 2f, position.y + 0.5f - height / 2f) * cellSize;
    }

    public BoardPosition GetBoardPosition(Vector2 point)
    {
        var local = (point - Node.Position2) / cellSize;
        var cell = new BoardPosition((int)MathF.Floor(local.X + width / 2), (int)MathF.Floor(local.Y + height / 2));
        return flipped ? Mirror(cell) : cell;
    }

    private BoardPosition Mirror(BoardPosition position) => new(width - 1 - position.x, height - 1 - position.y);

    public Vector2 MinCellCenter => Vector2.Min(GetCellCenter(0, 0), GetCellCenter(width - 1, height - 1));

    public Vector2 MaxCellCenter => Vector2.Max(GetCellCenter(0, 0), GetCellCenter(width - 1, height - 1));

    /// <summary>The cells' outline in the world.</summary>
    public Area Area => Area.Around(Node.Position2, new Vector2(width, height) * cellSize);

    public bool IsOverBoard(Vector2 point) => Area is var area && point.X >= area.X && point.Y >= area.Y && point.X <= area.Max.X && point.Y <= area.Max.Y;

    public bool Covers(BoardPosition position) => position.x >= 0 && position.x < width && position.y >= 0 && position.y < height;

    public bool IsValidPosition(BoardPosition position) => Covers(position) && positionFilter(position);

    public void SetFogOfWarManager(FogOfWarManager manager) => fogOfWarManager = manager;

    private bool IsRevealed(BoardPosition position) =>
        !fogOfWarManager.Exists() || !fogOfWarManager.Node.ActiveInTree || fogOfWarManager.IsCellRevealed(position);

    // A press on a piece is the piece's and the cell's below it; only what the interface takes is nobody else's.
    protected override void OnEnabled() => Input.Happened += Notice;

    protected override void OnDisabled() => Input.Happened -= Notice;

    private void Notice(InputEvent happened)
    {
        if (happened is { Kind: InputKind.PointerDown, Button: PointerButton.Left } && Pointer.InterfaceAt(happened.Point) == null) _pressedAt = happened.Point;
    }

    protected override void OnUpdate()
    {
        // Where the press was, and not where a quick hand has taken the pointer since.
        var pressedAt = _pressedAt;
        var pressed = pressedAt != null || VirtualCursorManager.Instance is { IsActive: true } cursor && cursor.WasConfirmPressedThisFrame();
        _pressedAt = null;
        if (Mobile.MobilePlatform.Active && !Inputs.IsGamepadMode())
        {
            // Fingers have a way of their own.
            ClearHoveredSpot();
            return;
        }
        if (mode != RenderMode.SelectCell) ClearHoveredSpot();
        else if (Pointer.IsOverInterface && !Inputs.IsGamepadMode()) return;
        if ((pressedAt is { } pixel ? Camera.Main?.ScreenToWorld(pixel) : Inputs.GetPointerWorldPosition()) is not { } point) return;

        var cell = GetBoardPosition(point);
        if (!IsValidPosition(cell))
        {
            ClearHoveredSpot();
            return;
        }
        if (mode == RenderMode.SelectCell && _hoveredCell != cell) AddHoveredSpot(cell);
        // A locked board still answers the card that asks for a cell.
        if (pressed && (mode == RenderMode.SelectCell || !Interactions.uxLocked)) onCellClicked?.Invoke(cell);
    }
}
