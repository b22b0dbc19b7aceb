using Engine;

namespace Game.Powerups;

/// <summary>At the start of each battle one pawn finds that it is more than that.</summary>
public sealed class EnlightenmentHandler : IPowerupHandler
{
    private static readonly FigureType[] Ranks = [FigureType.Knight, FigureType.Bishop, FigureType.Rook, FigureType.Queen];

    public void OnRoundStart(GameController gameController)
    {
        var pawns = gameController.GetGameState()?.figures.FindAll(figure =>
            figure is { side: PlayerSide.White, type: FigureType.Pawn, wasPromotedFromPawn: false, temporary: false });
        if (pawns is not { Count: > 0 }) return;
        var pawn = Chance.Rules.Pick(pawns);
        pawn.Promote(Chance.Rules.Pick(Ranks));
        Logging.Info($"Enlightenment: Promoted pawn at {pawn.position} to {pawn.type}");
    }
}
