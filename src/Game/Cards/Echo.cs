namespace Game.Cards;

/// <summary>The next light card that is played acts once more, on a target of chance.</summary>
public sealed class Echo : CardHandler
{
    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        if (game.HasPersistentBattle)
        {
            game.AscensionEcho(card);
            return;
        }

        var effect = $"echo_{Guid.NewGuid()}";
        game.activeEffectsManager?.RegisterEffect(effect, card, null);
        game.AddOnPostCardPlayedHook(async (played, _) =>
        {
            if (played == card || !CardTypes.Repeatable(played.type)) return true;
            Logging.Info($"[Echo] On Post Card Played - {played.name}");
            game.SetForceSelection();
            try
            {
                Logging.Info($"[Echo] Playing card - {played.name}");
                await game.PlayCardInterjection(card);
                // This context has begun its effect long ago, so the repetition costs nothing.
                await played.handler!.HandleCardCancellable(context, played);
            }
            catch (UserInterruptedException) { }
            catch (Exception error) when (error is not OperationCanceledException) { Logging.Error(error); }
            finally
            {
                game.ClearForcedSelection();
                if (game.activeEffectsManager is { } effects) await effects.RemoveEffect(effect);
            }
            return false;
        });
    }
}
