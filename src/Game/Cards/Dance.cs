using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Two pieces of one side change places.</summary>
public sealed class Dance : CardHandler
{
    private static readonly FigureFilterWrapper filter = whiteOnly & movable;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public bool Applicable(CardHandler.Context context) => context.FiguresMatchingFilter(filter).Count > 1;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(filter, true) is not { } first) return;
        if (await context.SelectFigure(All(filter, figure => figure.position != first.position), true) is not { } second) return;
        await context.BeginEffect();
        (first.position, second.position) = (second.position, first.position);
        async Task Waltz(Figure figure, bool partner)
        {
            var cell = figure.position;
            await game.Watch(() => game.GetFigureRenderer(figure).OrNull()?.PlayDanceAnimation(game.GetBoardRenderer().GetCellCenter(cell), partner) ?? Task.CompletedTask);
            await game.TreadOn(cell, figure);
        }
        await Task.WhenAll(Waltz(first, false), Waltz(second, true));
    }
}
