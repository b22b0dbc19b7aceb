using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>One step up the ladder; a piece of the Corrupted side stays one.</summary>
public sealed class Promotion() : FigureCard(notKing & notQueen & regularFigure & (basic & whiteOnly | corrupted))
{
    protected override async Task Affect(CardHandler.Context context, Card card, Figure figure)
    {
        var game = context.game;
        var type = FigureTypeUtils.Promote(figure.type);
        var before = game.GetFigureRenderer(figure).OrNull()?.figureSprite.Sprite;
        Task Reform(Figure promoted) =>
            game.Watch(() => game.GetFigureRenderer(promoted).OrNull()?.PlayRecruitReform(before, RecruitKind.Promotion) ?? Task.CompletedTask);

        if (game.BattleRules.PromotesInPlace || figure.side == PlayerSide.Corrupted)
        {
            game.PromoteFigure(figure, type);
            game.RenderState(false);
            await Reform(figure);
            return;
        }

        // A new figure, so that its new rank is what it began with, and goes on into the next rounds.
        var replacement = figure.Clone(type);
        figure.successor = replacement;
        // It is still the piece that was chosen in this turn, and that has moved: no echo raises it once more, and no king castles with it.
        var state = game.GetGameState()!;
        state.selectedFiguresThisTurn.Add(replacement);
        if (state.HasMoved(figure)) state.movedFigures.Add(replacement);
        game.AddFigure(replacement, animate: false);
        var reform = Reform(replacement);
        await game.RemoveFigureCancellable(figure, animated: false, shatter: false, replaced: true);
        await reform;
    }
}
