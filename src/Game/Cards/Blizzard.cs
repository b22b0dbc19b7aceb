using Engine;
using Game.Ascension;

namespace Game.Cards;

/// <summary>Freezes everything on and around a cell for a turn, friend and foe.</summary>
public sealed class Blizzard : CardHandler
{
    /// <summary>Offered where the player sees somebody who would freeze; it catches the others, too.</summary>
    public FigureFilter FirstFigureTarget(CardHandler.Context context) =>
        figure => Around(figure.position).Any(cell => context.game.GetVisibleFigure(cell) is { } caught && FigureFilters.freezable.Invoke(caught));

    private static IEnumerable<BoardPosition> Around(BoardPosition center) => center.GetNeighbours().Prepend(center);

    public CardHandler.Impact? GetImpact(CardHandler.Context context, BoardPosition position) =>
        context.game.GetVisibleFigure(position) == null ? null : new CardHandler.Impact { affectedPositions = [.. Around(position)] };

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(FirstFigureTarget(context), true) is not { } target) return;
        await context.BeginEffect();
        var center = target.position;
        var caught = Around(center).Select(game.GetFigure).OfType<Figure>().Where(FigureFilters.freezable.Invoke).ToList();
        await Interactions.LockingUxAsync(() => Sweep(game, center, caught, Freeze));

        void Freeze(Figure figure)
        {
            if (game.GetFigure(figure.position) != figure || !FigureFilters.freezable.Invoke(figure)) return;
            figure.qualifiers.Add(FigureQualifier.Frozen);
            game.AscensionSchedule(figure, TimedEffect.Qualifier, 1, FigureQualifier.Frozen);
            game.GetFigureRenderer(figure).OrNull()?.Render(figure);
        }
    }

    /// <summary>The storm's front crosses the cells from left to right and reaches each figure once.</summary>
    private static async Task Sweep(GameController game, BoardPosition center, List<Figure> figures, Action<Figure> freeze)
    {
        var board = game.GetBoardRenderer();
        var middle = board.GetCellCenter(center);
        var storm = BoardCeremony.Create(game, middle, BoardCeremony.Blizzard);
        var ahead = figures.OrderBy(Reached).ToList();
        for (var age = 0f; age < storm.Duration; age += Math.Clamp(Clocks.Game.Step, 0, 0.05f))
        {
            foreach (var figure in ahead.FindAll(figure => age >= Reached(figure)))
            {
                ahead.Remove(figure);
                freeze(figure);
            }
            await Wait.NextFrame(game.Lifetime);
        }

        float Reached(Figure figure)
        {
            var way = (board.GetCellCenter(figure.position) - middle) / board.cellSize;
            return 0.3f + 0.14f * (way.X + 1) + 0.018f * (way.Y + 1);
        }
    }
}
