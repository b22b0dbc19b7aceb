using Engine;

namespace Game.Cards;

/// <summary>Every other card played this turn leaves the deck for good, for three mana each.</summary>
public sealed class Sacrifice : CardHandler
{
    private const int Reward = 3;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        game.AscensionSacrifice(card);
    }
}
