using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Everybody back to where they began.</summary>
public sealed class Recall : CardHandler
{
    /// <summary>Offered when the player sees somebody who would go.</summary>
    public bool Applicable(CardHandler.Context context) =>
        context.game.GetGameState()! is { fullMoveNumber: > 1 } state && FindRecalled(state).Exists(entry => context.game.IsVisible(entry.Figure.position));

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        await context.BeginEffect();
        var recalled = FindRecalled(game.GetGameState()!);
        foreach (var (figure, home) in recalled) figure.position = home;
        await Task.WhenAll(recalled.ConvertAll(entry =>
        {
            Task Move() => game.MoveFigure(entry.Figure, entry.Home);
            return game.GetFigureRenderer(entry.Figure).OrNull()?.WithRecallMotion(Move) ?? Move();
        }));
    }

    /// <summary>
    /// Who can go home so that no two figures share a cell afterwards. One that has to stay may keep another from its home, so this
    /// asks until nobody drops out.
    /// </summary>
    private static List<(Figure Figure, BoardPosition Home)> FindRecalled(GameState state)
    {
        var recalled = state.figures.FindAll(figure => !figure.eaten && movable.Invoke(figure)).ConvertAll(figure => (Figure: figure, Home: HomeOf(figure, state)));
        recalled.RemoveAll(entry => entry.Figure.position == entry.Home);
        while (recalled.FindIndex(HomeIsTaken) is >= 0 and var left) recalled.RemoveAt(left);
        return recalled;

        bool HomeIsTaken((Figure Figure, BoardPosition Home) entry) =>
            recalled.Find(other => other.Home == entry.Home).Figure != entry.Figure
            || state.figures.Exists(other => other.position == entry.Home && !recalled.Exists(going => going.Figure == other));
    }

    /// <summary>Where this battle put it. For a hostage that is not its place in the army.</summary>
    private static BoardPosition HomeOf(Figure figure, GameState state)
    {
        var atFirst = figure.temporary ? null : state.figuresAtTheStartOfTheRound.Find(other => other.initialSide == figure.initialSide && other.initialPosition == figure.initialPosition);
        return atFirst?.position ?? figure.initialPosition;
    }
}
