using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Everybody back to where they began.</summary>
public sealed class Recall : CardHandler
{
    public bool Applicable(CardHandler.Context context) => context.game.GetGameState()!.fullMoveNumber > 1;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        var recalled = FindRecalled(game.GetGameState()!.figures);
        foreach (var figure in recalled) figure.position = figure.initialPosition;
        await Task.WhenAll(recalled.ConvertAll(figure =>
        {
            Task Move() => game.MoveFigure(figure, figure.initialPosition);
            return game.GetFigureRenderer(figure).OrNull()?.WithRecallMotion(Move) ?? Move();
        }));
    }

    /// <summary>
    /// Who can go home so that no two figures share a cell afterwards. One that has to stay may keep another from its home, so this
    /// asks until nobody drops out.
    /// </summary>
    private static List<Figure> FindRecalled(List<Figure> figures)
    {
        var recalled = figures.FindAll(figure => !figure.eaten && movable.Invoke(figure) && figure.position != figure.initialPosition);
        while (recalled.Find(HomeIsTaken) is { } left) recalled.Remove(left);
        return recalled;

        bool HomeIsTaken(Figure figure) =>
            recalled.Find(other => other.initialPosition == figure.initialPosition) != figure
            || figures.Exists(other => other.position == figure.initialPosition && !recalled.Contains(other));
    }
}
