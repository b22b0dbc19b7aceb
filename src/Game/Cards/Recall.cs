using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Everybody back to where they began.</summary>
public sealed class Recall : CardHandler
{
    /// <summary>Offered when the player sees somebody who would go.</summary>
    public bool Applicable(CardHandler.Context context) =>
        context.game.GetGameState()! is { fullMoveNumber: > 1 } state && FindRecalled(state).Exists(figure => context.game.IsVisible(figure.position));

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        var state = game.GetGameState()!;
        var recalled = FindRecalled(state);
        foreach (var figure in recalled) figure.position = HomeOf(figure, state);
        await Task.WhenAll(recalled.ConvertAll(figure =>
        {
            Task Move() => game.MoveFigure(figure, HomeOf(figure, state));
            return game.GetFigureRenderer(figure).OrNull()?.WithRecallMotion(Move) ?? Move();
        }));
    }

    /// <summary>
    /// Who can go home so that no two figures share a cell afterwards. One that has to stay may keep another from its home, so this
    /// asks until nobody drops out.
    /// </summary>
    private static List<Figure> FindRecalled(GameState state)
    {
        var recalled = state.figures.FindAll(figure => !figure.eaten && movable.Invoke(figure) && figure.position != HomeOf(figure, state));
        while (recalled.Find(HomeIsTaken) is { } left) recalled.Remove(left);
        return recalled;

        bool HomeIsTaken(Figure figure)
        {
            var home = HomeOf(figure, state);
            return recalled.Find(other => HomeOf(other, state) == home) != figure || state.figures.Exists(other => other.position == home && !recalled.Contains(other));
        }
    }

    /// <summary>Where this battle put it. For a hostage that is not its place in the army.</summary>
    private static BoardPosition HomeOf(Figure figure, GameState state)
    {
        var atFirst = figure.temporary ? null : state.figuresAtTheStartOfTheRound.Find(other => other.initialSide == figure.initialSide && other.initialPosition == figure.initialPosition);
        return atFirst?.position ?? figure.initialPosition;
    }
}
