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
        game.AscensionMemory(card);
    }
}
