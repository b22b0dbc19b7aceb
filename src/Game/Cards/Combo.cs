namespace Game.Cards;

/// <summary>When the turn ends, it is passed once more, and the same side moves again.</summary>
public sealed class Combo : CardHandler
{
    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        var mine = game.GetGameState()!.isWhiteTurn;
        game.onTurnEnd += PassOnceMore;

        void PassOnceMore(GameState state)
        {
            // Of two that wait, each takes a turn of its own.
            if (state.isWhiteTurn == mine) return;
            game.onTurnEnd -= PassOnceMore;
            game.PassTurn();
        }
    }
}
