using System.Numerics;
using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A speech that wins the enemies around a figure over, for this battle.</summary>
public sealed class Propaganda : CardHandler
{
    private static readonly FigureFilterWrapper notRivalHero = new(figure => figure.type != FigureType.King || GameController.instance?.BattleRules.IsHero(PlayerSide.Black) != true);
    private static readonly FigureFilterWrapper enemyFilter = opponents & notImmune & notQueen & notRivalHero;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => All(whiteOnly, HasNeighbors(enemyFilter, context.Sees));

    public CardHandler.Impact? GetImpact(CardHandler.Context context, BoardPosition position) =>
        context.game.GetVisibleFigure(position) is { } figure && FirstFigureTarget(context)(figure)
            ? new CardHandler.Impact { affectedPositions = GetImpactedEnemies(figure, context.game.GetGameState()!).FindAll(context.game.IsVisible) }
            : null;

    public static List<BoardPosition> GetImpactedEnemies(Figure figure, GameState gameState) =>
        [.. figure.position.GetNeighbours().Where(cell => gameState.ContainsFigure(cell, enemyFilter))];

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(FirstFigureTarget(context), true) is not { } speaker) return;
        await context.BeginEffect();
        var board = game.GetBoardRenderer();
        var center = board.GetCellCenter(speaker.position);
        var broadcast = BoardCeremony.Create(game, center, BoardCeremony.Broadcast);
        var running = new List<Task>();
        if (game.GetFigureRenderer(speaker).OrNull() is { } speakerView) running.Add(game.Watch(speakerView.PlayPropagandaRally));
        var converts = 0;
        foreach (var cell in GetImpactedEnemies(speaker, game.GetGameState()!))
        {
            var figure = game.GetFigure(cell)!;
            game.AwardAscensionConversion(speaker, figure);
            var view = game.GetFigureRenderer(figure).OrNull();
            var before = view?.figureSprite.Sprite;
            figure.Cure(Caster);
            if (view == null) continue;
            var distance = Vector2.Distance(view.Node.Position2, center) / board.cellSize;
            var delay = converts++ * 0.065f + distance * 0.16f + 0.3f;
            running.Add(game.Watch(() => view.PlayRecruitReform(before, RecruitKind.Convert, delay)));
        }
        try { await Task.WhenAll(running); }
        finally { broadcast.Node.Destroy(); }
    }
}
