using Engine;

namespace Game.Behaviors;

/// <summary>Waldo is somewhere else at the start of each of its side's turns.</summary>
public sealed class WaldoTeleportBehavior : IFigureBehavior
{
    static WaldoTeleportBehavior() => Host.Ended += () => TestPositionOverride = null;

    /// <summary>Chooses the destination in tests.</summary>
    public static Func<GameController, BoardPosition?>? TestPositionOverride { get; set; }

    public bool ShouldActivate(BehaviorContext context) => context.Figure?.hasWaldoEffect == true;

    public async Task OnTurnEnd(GameController gameController, Figure figure)
    {
        var state = gameController.GetGameState()!;
        // On the dance floor a turn of both sides begins with each move of the player's.
        if (!state.isDanceModeActive && figure.side != (state.isWhiteTurn ? PlayerSide.White : PlayerSide.Black)) return;
        // Whoever dances faster than he jumps would see him where he no longer is.
        if (state.isDanceModeActive && gameController.GetFigureRenderer(figure).OrNull()?.IsAnimating == true) return;
        if (figure.eaten || !figure.hasWaldoEffect || gameController.GetFigure(figure.position) == null || figure.qualifiers.Contains(FigureQualifier.Frozen)) return;
        await TeleportFigure(gameController, figure);
    }

    public static async Task TeleportFigure(GameController gameController, Figure figure)
    {
        if ((TestPositionOverride?.Invoke(gameController) ?? gameController.FindRandomEmptySpot(0, 7, 0, 7)) is not { } destination) return;
        await gameController.TeleportFigure(figure, destination, TeleportStyle.Waldo);
        gameController.CheckForMate();
    }
}
