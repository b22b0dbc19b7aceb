using Engine;
using Game.Ascension;

namespace Game.Cards;

/// <summary>Gives one figure a qualifier that it has not yet, for good or for a turn. Ten cards do just this.</summary>
public sealed class AssignQualifier(FigureQualifier qualifier, FigureFilter filter, bool permanent) : FigureCard(FigureFilters.All(filter, figure => !figure.qualifiers.Contains(qualifier)))
{
    protected override async Task Affect(CardHandler.Context context, Card card, Figure figure)
    {
        var view = context.game.GetFigureRenderer(figure).OrNull();
        var before = view?.figureSprite.Sprite;
        figure.qualifiers.Add(qualifier);
        if (!permanent) context.game.AscensionSchedule(figure, TimedEffect.Qualifier, 1, qualifier);
        await context.PlayArrival(figure, qualifier, before);
    }
}
