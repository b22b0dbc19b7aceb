using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Hands an enemy piece to the Corrupted side.</summary>
public sealed class Corruption() : FigureCard(All(notWhite, notKing, notQueen, humans, basic, notImmune))
{
    protected override async Task Affect(CardHandler.Context context, Card card, Figure figure)
    {
        var battle = context.game.GetGameState()!.ascensionBattle!;
        battle.corruptionTurn = battle.turn;
        figure.qualifiers.Add(FigureQualifier.Overtaking);
        if (context.game.GetFigureRenderer(figure).OrNull() is { } view) await context.game.Watch(() => view.PlayTransitionAnimation(PlayerSide.Corrupted, null));
        else figure.side = PlayerSide.Corrupted;
    }
}
