using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Pays for a lost piece, one mana more for each turn that it has lasted.</summary>
public sealed class Insurance() : FigureCard(whiteOnly & notKing)
{
    protected override async Task Affect(CardHandler.Context context, Card card, Figure figure)
    {
        var game = context.game;
        game.AscensionInsurance(figure, card);
    }
}
