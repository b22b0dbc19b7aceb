using Engine;
using Game.Ascension;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A figure that is somebody else every turn.</summary>
public sealed class ShapeShifter : CardHandler, ILastingEffect
{
    private const int MostDraws = 50;
    private const string Change = "shape";

    private static readonly FigureFilter filter = All(notKing, basic);

    public string TimedKind => Change;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        Logging.Info("Shape Shifter - Started");
        if (await context.SelectFigure(filter, true) is not { } figure) return;
        await context.BeginEffect();
        figure.qualifiers.Add(FigureQualifier.ShapeShifter);
        AssignNextType(figure);
        ScheduleRotateType(context, figure);
        await context.PlayArrival(figure, FigureQualifier.ShapeShifter);
        Logging.Info("Shape Shifter - Completed");
    }

    /// <summary>Announces the next type; until then it moves as what it is.</summary>
    public static void AssignNextType(Figure figure)
    {
        for (var i = 0; i < MostDraws; i++)
        {
            figure.shapeShifterNextType = FigureTypeUtils.RandomType(includeKing: false);
            if (figure.shapeShifterNextType != figure.type) return;
        }
    }

    /// <summary>The next change comes a full move later, and each one arranges the following.</summary>
    public static void ScheduleRotateType(CardHandler.Context context, Figure figure) => context.game.AscensionSchedule(figure, Change, 1);

    public void FallDue(GameController game, TimedEffect row)
    {
        var figure = row.figure!;
        // Whoever has been turned meanwhile has lost the gift.
        if (!figure.qualifiers.Contains(FigureQualifier.ShapeShifter)) return;
        var next = figure.shapeShifterNextType ?? figure.type;
        Logging.Info($"{figure} turned into {next}");
        TransformFigure(game, figure, next);
        ApplyShapeShifterEffect(figure);
    }

    public static void TransformFigure(GameController game, Figure figure, FigureType type)
    {
        var view = game.GetFigureRenderer(figure).OrNull();
        var before = view?.figureSprite.Sprite;
        figure.type = type;
        if (before != null) view!.PlayShapeShiftAnimation(before).Forget();
    }

    /// <summary>Sets a shape-shifter going that came with the board or out of a save.</summary>
    public static void ApplyShapeShifterEffect(Figure figure)
    {
        if (!figure.qualifiers.Contains(FigureQualifier.ShapeShifter)) return;
        AssignNextType(figure);
        ScheduleRotateType(new CardHandler.Context { game = GameController.instance! }, figure);
    }
}
