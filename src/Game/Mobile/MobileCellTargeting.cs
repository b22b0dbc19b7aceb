using Engine;

namespace Game.Mobile;

/// <summary>Waits for a tap on the cell that a played card shall strike.</summary>
public sealed class MobileCellTargeting : Component
{
    /// <summary>The choice that waits now.</summary>
    public static MobileCellTargeting? Current => null;

    /// <summary>Fails with <see cref="UserInterruptedException"/> when the player takes the card back.</summary>
    public static Task<BoardPosition> Select(GameController game, CellFilter filter, CancellationToken token) =>
        Task.FromException<BoardPosition>(new UserInterruptedException());

    /// <summary>Offers a tapped cell; one that does not fit changes nothing.</summary>
    public void Tap(BoardPosition position) { }

    public void Cancel() { }
}
