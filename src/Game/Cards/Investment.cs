using Engine;

namespace Game.Cards;

/// <summary>Up to ten mana now for twice the mana from captures in the coming turns.</summary>
public sealed class Investment : CardHandler, ILastingEffect
{
    /// <summary>In how many turns it pays, with the one in which it is played.</summary>
    internal const int Turns = 4;

    private const int MostPaid = 10;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        var state = game.GetGameState()!;
        var paid = Math.Min(state.mana, MostPaid);
        state.mana -= paid;
        game.AscensionInvestment(card);
    }

    public void TurnsCounted(GameController game)
    {
        var battle = game.GetGameState()!.ascensionBattle!;
        foreach (var (id, end) in battle.effects.investments.ToList())
        {
            if (end > battle.turn)
            {
                game.activeEffectsManager?.UpdateEffectTurns(id, end - battle.turn);
                continue;
            }
            battle.effects.investments.Remove(id);
            game.activeEffectsManager?.RemoveEffect(id).Forget();
        }
    }

    public void BattleResumed(GameController game)
    {
        var battle = game.GetGameState()!.ascensionBattle!;
        foreach (var (id, end) in battle.effects.investments)
        {
            game.activeEffectsManager?.RegisterEffect(id, Card.investment, end - battle.turn);
            game.AttachInvestment(id);
        }
    }
}
