namespace Game.Cards;

/// <summary>The next light card that is played acts once more, on a target of chance.</summary>
public sealed class Echo : CardHandler, ILastingEffect
{
    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        game.AscensionEcho(card);
    }

    public bool Repeats => true;

    /// <summary>All that wait repeat the same card. None is spent on one that would do nothing more, such as a second sacrifice in a turn.</summary>
    public async Task CardPlayed(GameController game, Card card)
    {
        if (card.type is CardType.Echo or CardType.Sacrifice || !CardTypes.Repeatable(card.type)) return;
        foreach (var echo in game.AscensionEffects.echoes.ToList())
        {
            if (FindsTarget(game, card.handler!)) await Repeat(game, card, echo);
        }
    }

    private static bool FindsTarget(GameController game, CardHandler handler)
    {
        var context = new CardHandler.Context { game = game };
        return handler.Applicable(context) && (handler.FirstFigureTarget(context) is not { } target || game.LeftToChance(target).Count > 0);
    }

    private static async Task Repeat(GameController game, Card card, string echo)
    {
        game.AscensionEffects.echoes.Remove(echo);
        game.SetForceSelection();
        try
        {
            await game.PlayCardInterjection(Card.echo);
            var context = new CardHandler.Context { game = game };
            if (!card.handler!.Applicable(context)) return;
            game.GetGameState()!.ascensionBattle!.cardsPlayed++;
            await card.handler.HandleCardCancellable(context, card);
        }
        catch (UserInterruptedException) { }
        finally
        {
            game.ClearForcedSelection();
            if (game.activeEffectsManager is { } pills) await pills.RemoveEffect(echo);
        }
    }

    public void BattleResumed(GameController game)
    {
        foreach (var echo in game.AscensionEffects.echoes) game.activeEffectsManager?.RegisterEffect(echo, Card.echo, null);
    }
}
