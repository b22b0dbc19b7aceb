using Engine;

namespace Game.Mobile;

/// <summary>Waits for a tap on the cell that a played card shall strike. A tap elsewhere changes nothing; an interruption takes the card back.</summary>
public sealed class MobileCellTargeting : Component
{
    private readonly TaskCompletionSource<BoardPosition> _chosen = new();
    private GameController _game = null!;
    private CellFilter _filter = null!;
    private MobileViewport _viewport = null!;

    /// <summary>The choice that waits now.</summary>
    public static MobileCellTargeting? Current
    {
        get => field.OrNull();
        private set;
    }

    /// <summary>Fails with <see cref="UserInterruptedException"/> when the player takes the card back.</summary>
    public static async Task<BoardPosition> Select(GameController game, CellFilter filter, CancellationToken token)
    {
        Current?.Cancel();
        var choice = game.Node.Add<MobileCellTargeting>();
        (choice._game, choice._filter, choice._viewport) = (game, filter, MobileViewport.Current);
        Current = choice;
        choice.MarkCells();
        using var ended = token.Register(choice.Cancel);
        try
        {
            return await choice._chosen.Task;
        }
        finally
        {
            if (Current == choice) Current = null;
            if (game.Exists()) game.boardRenderer.ClearAllNonEnemySpots();
            if (choice.Exists()) choice.Destroy();
        }
    }

    /// <summary>No pointer rests on a cell to ask whether it would do.</summary>
    private void MarkCells()
    {
        var state = _game.GetGameState()!;
        foreach (var cell in state.Cells())
        {
            if (_filter(cell, state)) _game.boardRenderer.AddSpot(cell, attacking: false, selfHarming: false, forceOverlay: false);
        }
    }

    /// <summary>Offers a tapped cell; one that does not fit changes nothing.</summary>
    public void Tap(BoardPosition position)
    {
        if (_game.boardRenderer.IsValidPosition(position) && _filter(position, _game.GetGameState()!)) _chosen.TrySetResult(position);
    }

    public void Cancel() => _chosen.TrySetException(new UserInterruptedException());

    protected override void OnEnabled() => Input.Happened += CancelWithoutFocus;

    protected override void OnDisabled()
    {
        Input.Happened -= CancelWithoutFocus;
        Cancel();
    }

    protected override void OnUpdate()
    {
        if (_viewport != MobileViewport.Current || MobileBoardTouch.SeveralFingers) Cancel();
    }

    private void CancelWithoutFocus(InputEvent happened)
    {
        if (happened.Kind == InputKind.FocusLost) Cancel();
    }
}
