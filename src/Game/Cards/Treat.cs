using Engine;

namespace Game.Cards;

/// <summary>A bone for the dog in the war machine: it is away for three turns.</summary>
public sealed class Treat : CardHandler
{
    private const int TurnsAway = 3;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        await Task.WhenAll(game.LaunchTreat(), game.SendMegapieceAway());
        game.ScheduleInTurns(TurnsAway, () => game.BringBackMegapiece().Forget());
    }
}
