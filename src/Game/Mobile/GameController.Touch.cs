/*
 * Joins the match to the touch classes: layout goes to MobileSceneLayout, while card drags and
 * cell choices are looked up in the Current of their own classes.
 */
using Game.Mobile;

namespace Game;

/// <summary>Where touch play and narrow windows reach into the match.</summary>
public sealed partial class GameController : IPhoneLayout
{
    void IPhoneLayout.LayOut(MobileViewport viewport)
    {
        // Layout runs again after each resize, so the component is added only if absent. A narrow
        // window elsewhere gets the layout without it.
        if (MobilePlatform.Active) Node.GetOrAdd<MobileBoardTouch>();
        MobileSceneLayout.LayOutBattle(this, viewport);
    }

    void IPhoneLayout.LayOutWide() => MobileSceneLayout.LayOutWideBattle(this);

    private bool UsesTouchTargeting => MobilePlatform.Active;
    private bool IsDraggingCardByTouch => MobileCardDrag.Current != null;
    private Task<BoardPosition> SelectCellByTouch(CellFilter predicate) => MobileCellTargeting.Select(this, predicate, Lifetime);
    private void CancelOpenCellTargeting() => MobileCellTargeting.Current?.Cancel();

    private bool TapOpenCellTargeting(BoardPosition position)
    {
        // False leaves the tap to the caller.
        if (MobileCellTargeting.Current is not { } choice) return false;
        choice.Tap(position);
        return true;
    }
}
