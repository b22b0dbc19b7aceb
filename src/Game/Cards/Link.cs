using System.Numerics;
using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Ties two figures of one kind together: when one leaves the board, the other falls.</summary>
public sealed class Link : CardHandler, ILastingEffect
{
    private static readonly FigureFilterWrapper commonFilter = movable & notKing;

    private static bool Linkable(GameController game, Figure a, Figure b) =>
        a != b && a.type == b.type && commonFilter.Invoke(a) && commonFilter.Invoke(b) && !game.AreLinked(a, b);

    public FigureFilter FirstFigureTarget(CardHandler.Context context) =>
        figure => context.game.GetVisibleFigures().Exists(other => Linkable(context.game, figure, other));

    private static FigureFilter SecondFigureTarget(CardHandler.Context context, Figure first) => figure => Linkable(context.game, first, figure);

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        if (await context.SelectFigure(FirstFigureTarget(context), true) is not { } first) return;
        if (await context.SelectFigure(SecondFigureTarget(context, first), true) is not { } second) return;
        await context.BeginEffect();
        var beam = ApplyLink(context, first, second);
        await context.game.Watch(beam.PlayLinking);
    }

    public static LinkVisualEffect ApplyLink(CardHandler.Context context, Figure first, Figure second)
    {
        context.game.AddLink(first, second);
        Logging.Info($"[Link] Created link between {first} and {second}");
        return ShowBeam(context.game, first, second);
    }

    private static LinkVisualEffect ShowBeam(GameController game, Figure first, Figure second)
    {
        var beam = LinkVisualEffect.Create(game, first, second);
        game.RegisterCleanupOnGameEnd(beam.Node);
        return beam;
    }

    /// <summary>The other one falls, too. After a promotion the link holds the new figure instead.</summary>
    public Task FigureRemoved(GameController game, Figure figure)
    {
        Discharge(game, figure);
        return Task.CompletedTask;
    }

    private static void Discharge(GameController game, Figure figure)
    {
        foreach (var link in game.AscensionEffects.links.FindAll(link => link.Other(figure) != null))
        {
            var other = link.Other(figure)!;
            var beam = LinkVisualEffect.Between(figure, other);
            game.RemoveLink(figure, other);
            if (figure.successor is { } successor)
            {
                beam?.Node.Destroy();
                if (game.StandsOnBoard(other)) ApplyLink(new CardHandler.Context { game = game }, successor, other);
                continue;
            }
            Logging.Info($"[Link] Destroying {other}");
            Destroy(game, figure, other, beam?.Discharge(figure) ?? 0);
        }
    }

    public void ShowOnBoard(GameController game)
    {
        foreach (var link in game.AscensionEffects.links)
        {
            if (game.StandsOnBoard(link.first) && game.StandsOnBoard(link.second)) ShowBeam(game, link.first!, link.second!).SkipLinking();
        }
    }

    private static void Destroy(GameController game, Figure removed, Figure other, float delay)
    {
        if (!game.GetGameState()!.figures.Contains(other) || game.BattleRules.Spares(other, redraw: false)) return;
        if (game.GetFigureRenderer(other).OrNull() is { } view)
        {
            var way = view.figureSprite.Bounds.Center - game.GetBoardRenderer().GetCellCenter(removed.position);
            view.PlayLinkDeath(way.Length() > 0.00001f ? Vector2.Normalize(way) : Vector2.Zero, delay);
        }
        game.RemoveFigureCancellable(other, animated: false, shatter: false, replaced: false).Forget();
        Logging.Info($"[Link] Finished destroying link for {removed}");
        // A whole chain falls in one turn, before anybody acts again.
        if (!game.GetGameState()!.figures.Contains(other)) Discharge(game, other);
    }
}
