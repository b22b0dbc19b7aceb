using Game.Ascension;

namespace Game.Cards;

/// <summary>When the turn ends, it comes straight back, and the same side moves again.</summary>
public sealed class Combo : CardHandler, ILastingEffect
{
    public string TimedKind => "combo";

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        // It waits for the end of a turn, whichever that is, and for no turn to come.
        game.AscensionEffects.timed.Add(new TimedEffect { kind = TimedKind, due = int.MaxValue, caster = game.ActingSide });
    }

    /// <summary>Of two that wait, each takes a turn of its own.</summary>
    public bool TakesTurnBack(GameController game)
    {
        var rows = game.AscensionEffects.timed;
        var waiting = rows.FindIndex(row => row.kind == TimedKind && row.caster == PlayerSide.White != game.GetGameState()!.isWhiteTurn);
        if (waiting >= 0) rows.RemoveAt(waiting);
        return waiting >= 0;
    }
}
