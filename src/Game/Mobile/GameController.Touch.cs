namespace Game;

/// <summary>Where touch play reaches into the match.</summary>
public sealed partial class GameController
{
    private bool UsesTouchTargeting => false;
    private bool IsDraggingCardByTouch => false;
    private Task<BoardPosition> SelectCellByTouch(CellFilter predicate) => AwaitCell();
    private void CancelOpenCellTargeting() { }
    private bool TapOpenCellTargeting(BoardPosition position) => false;
}
