namespace Game.Cards;

/// <summary>Two action points.</summary>
public sealed class EnergyDrink : CardHandler
{
    public bool Applicable(CardHandler.Context context) => context.game.GetGameState()!.actionPoints < GameController.MAX_ACTION_POINTS;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        await context.BeginEffect();
        context.game.GrantActionPoints(2);
    }
}
