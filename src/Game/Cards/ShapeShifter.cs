namespace Game.Cards;

/// <summary>A figure that is somebody else every turn.</summary>
public static class ShapeShifter
{
    /// <summary>Chooses what the figure turns into next, and keeps changing it at each following turn.</summary>
    public static void ApplyShapeShifterEffect(Figure figure)
    {
        if (!figure.qualifiers.Contains(FigureQualifier.ShapeShifter) || GameController.instance is not { } game) return;
        figure.shapeShifterNextType = FigureTypeUtils.RandomType(includeKing: false);
        game.ScheduleInTurns(1, () =>
        {
            if (!game.GetGameState()!.figures.Contains(figure) || !figure.qualifiers.Contains(FigureQualifier.ShapeShifter)) return;
            figure.type = figure.shapeShifterNextType ?? figure.type;
            game.RenderState(false);
            ApplyShapeShifterEffect(figure);
        });
    }
}
