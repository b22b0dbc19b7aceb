using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>One piece that the army has lost drops back onto its first cell.</summary>
public sealed class Reinforcements : CardHandler
{
    public bool Applicable(CardHandler.Context context) => GetMissingFigures(context).Count > 0;

    /// <summary>Whoever could come back now. They are records of the army, not figures of this board.</summary>
    public static List<Figure> GetMissingFigures(CardHandler.Context context)
    {
        var (game, caster) = (context.game, Caster);
        var state = game.GetGameState()!;
        // Whoever is lent comes back by itself.
        var present = state.figures.FindAll(figure => (figure.side == caster || Outstaff.IsLent(game, figure)) && figure is { eaten: false, temporary: false });
        return [.. game.BattleRules.Roster.Where(figure => figure.side == caster && figure.type != FigureType.King
            && !present.Exists(other => other.initialPosition == figure.initialPosition)
            && !(figure.ascensionSlot is { } slot && state.figures.Exists(other => !other.eaten && other.ascensionSlot == slot))
            && !game.IsOccupiedByFigure(figure.position))];
    }

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (GetMissingFigures(context).MinBy(_ => Chance.Rules.Float()) is not { } missing) return;
        context.Require(() => !game.IsOccupiedByFigure(missing.position));
        await context.BeginEffect(missing.position);
        var figure = missing.Clone();
        var mined = game.HasMine(figure.position);
        game.AddFigure(figure, animate: false);
        if (!mined && game.GetFigureRenderer(figure).OrNull() is { } view) await game.Watch(view.PlayReinforcementArrival);
    }
}
