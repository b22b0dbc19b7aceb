using Engine;

namespace Game;

/// <summary>The simplest way to play a side: take the first thing that can be taken, else move by chance.</summary>
public static class GreedyChoice
{
    public static MoveSet? FindMove(GameState state, PlayerSide side)
    {
        var evaluator = new LegalMoveEvaluator(state);
        var figures = state.figures.FindAll(figure => figure.side == side && !figure.eaten);
        foreach (var figure in figures)
        {
            foreach (var set in evaluator.FindLegalMoves(figure, false))
            {
                if (state.GetFigureAtPosition(set.primaryMove.toPosition) is { edible: true } target && target.side != side) return set;
            }
        }
        foreach (var figure in Shuffled(figures))
        {
            foreach (var set in Shuffled(evaluator.FindLegalMoves(figure, false)))
            {
                if (state.GetFigureAtPosition(set.primaryMove.toPosition)?.side != side) return set;
            }
        }
        return null;
    }

    /// <summary>One draw for each item in its order, even for a single one: runs save where the generator stands.</summary>
    private static IEnumerable<T> Shuffled<T>(List<T> items)
    {
        var keys = items.ConvertAll(_ => Chance.Rules.Float());
        return items.Select((item, i) => (item, key: keys[i])).OrderBy(entry => entry.key).Select(entry => entry.item);
    }
}
