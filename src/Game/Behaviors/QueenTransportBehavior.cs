using Engine;

namespace Game.Behaviors;

/// <summary>In two rounds of the Blood Queen her captured queen returns in the place of a lesser piece.</summary>
public sealed class QueenTransportBehavior : IFigureBehavior
{
    static QueenTransportBehavior() => Host.Ended += () => forceEnable = false;

    public static bool forceEnable { get; set; }

    public bool ShouldActivate(BehaviorContext context) => forceEnable || context.ProfileState.currentRoundId is "Vampire" or "Blood Queen Final";

    public void OnFigureEaten(GameController gameController, Figure figure, Figure? attacker)
    {
        if (figure is not { side: PlayerSide.Black, type: FigureType.Queen }) return;
        Logging.Info("Triggering QueenTransport");
        var hosts = gameController.GetGameState()!.figures.FindAll(other => other is
        {
            side: PlayerSide.Black, eaten: false, type: FigureType.Pawn or FigureType.Knight or FigureType.Bishop or FigureType.Rook,
        } && !Cards.Outstaff.IsLent(gameController, other)); // that one goes home to the player
        if (hosts.Count == 0) return;
        var host = Chance.Rules.Pick(hosts);
        var queen = host.Clone();
        (queen.type, queen.shapeShifterNextType) = (FigureType.Queen, host.shapeShifterNextType);
        Logging.Info($"Transporting Queen to {host.position}");
        // She lives in its body: what turns will end or change there is hers, and so are its links.
        foreach (var row in gameController.AscensionEffects.timed.FindAll(row => row.figure == host)) row.figure = queen;
        host.successor = queen;
        gameController.AddFigure(queen, animate: true);
        gameController.RemoveFigureCancellable(host, animated: false, shatter: false, replaced: false).Forget();
    }
}
