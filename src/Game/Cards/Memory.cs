namespace Game.Cards;

/// <summary>The next card that is played comes back into the hand.</summary>
public sealed class Memory : CardHandler
{
    public bool Applicable(CardHandler.Context context) => context.game.activeEffectsManager?.IsEffectActive(context.game.MemoryEffectId) != true;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (!Applicable(context)) return;
        await context.BeginEffect();
        if (game.HasPersistentBattle)
        {
            game.AscensionMemory(card);
            return;
        }

        var effect = game.MemoryEffectId;
        game.activeEffectsManager?.RegisterEffect(effect, card, null);
        game.AddOnPostCardPlayedHook(async (played, _) =>
        {
            if (played == card || played.type is CardType.Commission or CardType.Drill) return true;
            Logging.Lifecycle($"[Memory] On Post Card Played - {played.name}");
            await game.AddCardToHand(played.NewInstance());
            if (game.activeEffectsManager is { } effects) await effects.RemoveEffect(effect);
            return false;
        });
    }
}
