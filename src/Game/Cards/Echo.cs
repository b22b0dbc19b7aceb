namespace Game.Cards;

/// <summary>The next light card that is played acts once more, on a target of chance.</summary>
public sealed class Echo : CardHandler
{
    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        game.AscensionEcho(card);
    }
}
