using Engine;
using Game.Ascension;

namespace Game.Cards;

/// <summary>A bone for the dog in the war machine: it is away for three turns. Another bone meanwhile keeps it away from then on.</summary>
public sealed class Treat : CardHandler, ILastingEffect
{
    private const int TurnsAway = 3;

    public string TimedKind => "treat";

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        game.AscensionEffects.timed.RemoveAll(row => row.kind == TimedKind);
        game.AscensionSchedule(null, TimedKind, TurnsAway);
        await Task.WhenAll(game.LaunchTreat(), game.SendMegapieceAway());
    }

    public void FallDue(GameController game, TimedEffect row) => game.BringBackMegapiece().Forget();
}
