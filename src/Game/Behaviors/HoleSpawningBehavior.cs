using Engine;

namespace Game.Behaviors;

/// <summary>A hole lets a Black piece out beside it after each of Black's turns.</summary>
public sealed class HoleSpawningBehavior : IFigureBehavior
{
    public bool ShouldActivate(BehaviorContext context) => context.Figure?.type == FigureType.Hole;

    public static FigureType TypeForRandomValue(float randomValue) => randomValue switch
    {
        < 0.6f => FigureType.Pawn,
        < 0.75f => FigureType.Knight,
        < 0.9f => FigureType.Bishop,
        _ => FigureType.Rook,
    };

    public async Task OnTurnEnd(GameController gameController, Figure hole)
    {
        var state = gameController.GetGameState()!;
        if (!state.isWhiteTurn || state.GetFigureAtPosition(hole.position)?.type != FigureType.Hole) return;
        var free = hole.position.GetNeighbours().Where(cell => state.GetFigureAtPosition(cell) == null && !gameController.IsClaimedByStorm(cell)).ToList();
        if (free.Count == 0) return;

        var view = gameController.GetFigureRenderer(hole).OrNull();
        var visible = view?.figureSprite.Enabled == true;
        view?.PulseHole();
        var cell = Chance.Rules.Pick(free);
        var figure = new Figure(TypeForRandomValue(Chance.Rules.Float()), PlayerSide.Black, cell) { temporary = true };
        gameController.AddFigure(figure, animate: !visible);
        if (!visible || gameController.GetFigureRenderer(figure).OrNull() is not { isBeingDestroyed: false } born || !state.figures.Contains(figure)) return;
        await born.PlayHoleSpawnAnimation(view!, gameController.GetBoardRenderer().cellSize);
    }
}
