using Engine;

namespace Game.Cards;

/// <summary>The next card that is played comes back into the hand.</summary>
public sealed class Memory : CardHandler, ILastingEffect
{
    public bool Applicable(CardHandler.Context context) => !Waits(context.game);

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (!Applicable(context)) return;
        await context.BeginEffect();
        game.AscensionMemory(card);
    }

    /// <summary>Each player has a memory of their own.</summary>
    internal static string EffectOf(PlayerSide owner) => owner == PlayerSide.Black ? "memory:black" : "memory";

    private static bool Waits(GameController game) => game.BlackCasts ? game.AscensionEffects.memoryBlack : game.AscensionEffects.memory;

    public async Task CardPlayed(GameController game, Card card)
    {
        var effects = game.AscensionEffects;
        if (card.type == CardType.Memory || !Waits(game)) return;
        Logging.Lifecycle($"[Memory] On Post Card Played - {card.name}");
        if (game.BlackCasts) effects.memoryBlack = false;
        else effects.memory = false;
        await game.GiveVersusCard(game.ActingSide, card.NewInstance());
        game.activeEffectsManager?.RemoveEffect(game.MemoryEffectId).Forget();
    }

    public void BattleResumed(GameController game)
    {
        if (game.AscensionEffects.memory) Show(PlayerSide.White);
        if (game.AscensionEffects.memoryBlack) Show(PlayerSide.Black);

        void Show(PlayerSide owner) => game.activeEffectsManager?.RegisterEffect(EffectOf(owner), Card.memory, null, owner);
    }
}
