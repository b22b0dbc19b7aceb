using Engine;

namespace Game.Cards;

/// <summary>Gives one figure a qualifier, for good or for a turn. Nine cards do just this.</summary>
public sealed class AssignQualifier(FigureQualifier qualifier, FigureFilter filter, bool permanent) : CardHandler
{
    private readonly FigureQualifier _qualifier = qualifier;
    private readonly FigureFilter _filter = filter;
    private readonly bool _permanent = permanent;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => _filter;

    public bool Applicable(CardHandler.Context context) => context.HasTarget(_filter);

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        if (await context.SelectFigure(_filter, true) is not { } figure) return;
        await context.BeginEffect();
        var view = context.game.GetFigureRenderer(figure).OrNull();
        var before = view?.figureSprite.Sprite;
        figure.qualifiers.Add(_qualifier);
        if (!_permanent && context.game.HasPersistentBattle) context.game.AscensionSchedule(figure, "qualifier", 1, _qualifier);
        else if (!_permanent) context.game.ScheduleInTurns(1, () => figure.qualifiers.Remove(_qualifier));
        if (view != null) await view.PlayQualifierArrival(_qualifier, before);
    }
}
