using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Up to three pawns for this battle fall in around a figure, in front first.</summary>
public sealed class RollCall : CardHandler
{
    private const int MostRecruits = 3;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) =>
        All(whiteOnly, figure => figure.position.GetNeighbours().Any(cell => HasRoom(context.game, cell)));

    /// <summary>On a mine, too. Only the king enters a way out that the storm has left open.</summary>
    private static bool HasRoom(GameController game, BoardPosition cell) => !game.IsOccupiedByFigure(cell) && !game.IsPositionInStorm(cell);

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(FirstFigureTarget(context), true) is not { } captain) return;
        await context.BeginEffect();
        var caster = Caster;
        var center = game.GetBoardRenderer().GetCellCenter(captain.position);
        var cells = captain.position.GetNeighbours().OrderByDescending(cell => caster == PlayerSide.Black ? -cell.y : cell.y)
            .Where(cell => HasRoom(game, cell)).Take(MostRecruits).ToList();
        var muster = BoardCeremony.Create(game, center, BoardCeremony.Muster);
        var arrivals = new List<Task>();
        foreach (var cell in cells)
        {
            var type = cell.Forward(caster) == null ? FigureType.Queen : FigureType.Pawn;
            var recruit = new Figure(type, caster, cell) { temporary = true };
            var mined = game.HasMine(cell);
            game.AddFigure(recruit, animate: false);
            if (mined || game.GetFigureRenderer(recruit).OrNull() is not { } view) continue;
            var index = arrivals.Count;
            arrivals.Add(game.Watch(() => view.PlayRecruitArrival(center, index)));
        }
        try { await Task.WhenAll(arrivals); }
        finally { muster.Node.Destroy(); }
    }
}
