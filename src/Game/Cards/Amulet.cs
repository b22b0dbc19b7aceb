using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A charm that thaws and heals the figures around its bearer at each new turn.</summary>
public sealed class Amulet() : FigureCard(whiteOnly & noAuras & notKing & notQueen), ILastingEffect
{
    protected override async Task Affect(CardHandler.Context context, Card card, Figure figure)
    {
        figure.qualifiers.Add(FigureQualifier.Amulet);
        await context.PlayArrival(figure, FigureQualifier.Amulet);
    }

    public void TurnBegins(GameController game, Figure figure) => game.CleanseWithAmulet(figure);
}
