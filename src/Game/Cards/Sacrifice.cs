using Engine;

namespace Game.Cards;

/// <summary>Every other card played this turn leaves the deck for good, for three mana each.</summary>
public sealed class Sacrifice : CardHandler, ILastingEffect
{
    private const int Reward = 3;

    /// <summary>A second one in the same turn would pay nothing.</summary>
    public bool Applicable(CardHandler.Context context) => !context.game.AscensionEffects.sacrifice;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        game.AscensionSacrifice(card);
    }

    public void TurnBegins(GameController game)
    {
        if (!game.AscensionEffects.sacrifice) return;
        game.AscensionEffects.sacrifice = false;
        game.activeEffectsManager?.RemoveEffect("sacrifice").Forget();
    }

    public Task CardPlayed(GameController game, Card card)
    {
        if (!game.AscensionEffects.sacrifice || card.type == CardType.Sacrifice) return Task.CompletedTask;
        Logging.Lifecycle($"[Sacrifice] Removing card {card.name} from deck");
        game.GrantMana(null, Reward);
        if (!game.IsReplaying) game.RemoveOwnedSingleUseCard(card);
        return Task.CompletedTask;
    }

    public void BattleResumed(GameController game)
    {
        if (game.AscensionEffects.sacrifice) game.activeEffectsManager?.RegisterEffect("sacrifice", Card.sacrifice, null);
    }
}
