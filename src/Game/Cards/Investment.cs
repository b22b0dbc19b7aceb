using Engine;

namespace Game.Cards;

/// <summary>Up to ten mana now for twice the mana from captures in the coming turns.</summary>
public sealed class Investment : CardHandler
{
    private const int MostPaid = 10, Turns = 5;

    // One object for all, so that each investment that ends takes one of them away.
    private static readonly GameController.ManaMultiplierDelegate doubled = (attacker, _) => attacker.side == PlayerSide.White ? 2 : 1;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        var state = game.GetGameState()!;
        var paid = Math.Min(state.mana, MostPaid);
        state.mana -= paid;
        game.AscensionInvestment(card);
    }
}
