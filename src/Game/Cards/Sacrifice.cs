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
        if (game.HasPersistentBattle)
        {
            game.AscensionSacrifice(card);
            return;
        }

        var (effect, turnEnded) = ($"sacrifice_{Guid.NewGuid()}", false);
        game.activeEffectsManager?.RegisterEffect(effect, card, null);
        game.AddOnPostCardPlayedHook((played, _) =>
        {
            if (turnEnded) return Task.FromResult(false);
            if (played == card) return Task.FromResult(true);
            Logging.Lifecycle($"[Sacrifice] Removing card {played.name} from deck");
            game.GrantMana(null, Reward);
            if (!game.IsReplaying) game.GetCurrentProfileState().deck.Remove(played);
            return Task.FromResult(true);
        });
        game.onNewTurn += End;

        void End()
        {
            turnEnded = true;
            game.onNewTurn -= End;
            game.activeEffectsManager?.RemoveEffect(effect).Forget();
        }
    }
}
