using System.Numerics;
using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Ties two figures of one kind together: when one leaves the board, the other falls.</summary>
public sealed class Link : CardHandler
{
    private static readonly FigureFilterWrapper commonFilter = movable & notKing;

    private static bool Linkable(GameController game, Figure a, Figure b) =>
        a != b && a.type == b.type && commonFilter.Invoke(a) && commonFilter.Invoke(b) && !game.AreLinked(a, b);

    public FigureFilter FirstFigureTarget(CardHandler.Context context) =>
        figure => context.game.GetGameState()!.figures.Exists(other => Linkable(context.game, figure, other));

    private static FigureFilter SecondFigureTarget(CardHandler.Context context, Figure first) => figure => Linkable(context.game, first, figure);

    public bool Applicable(CardHandler.Context context)
    {
        var visible = context.game.GetVisibleFigures();
        return visible.Exists(a => visible.Exists(b => Linkable(context.game, a, b)));
    }

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        if (await context.SelectFigure(FirstFigureTarget(context), true) is not { } first) return;
        if (await context.SelectFigure(SecondFigureTarget(context, first), true) is not { } second) return;
        await context.BeginEffect();
        await ApplyLink(context, first, second).PlayLinking();
    }

    public static LinkVisualEffect ApplyLink(CardHandler.Context context, Figure first, Figure second)
    {
        var game = context.game;
        var saved = game.AscensionLink(first, second);
        var beam = LinkVisualEffect.Create(game, first, second);
        game.RegisterCleanupOnGameEnd(beam.Node);
        Logging.Info($"[Link] Created link between {first} and {second}");

        GameController.OnFigureRemoved? hook = null;
        hook = removed =>
        {
            if (removed != first && removed != second) return Task.CompletedTask;
            var other = removed == first ? second : first;
            Logging.Info($"[Link] Destroying {other}");
            game.RemoveOnFigureRemovedHook(hook!);
            game.RemoveLink(first, second);
            game.RemoveAscensionLink(saved, first, second);
            Destroy(game, removed, other, beam.Exists() ? beam.Discharge(removed) : 0);
            return Task.CompletedTask;
        };
        game.AddOnFigureRemovedHook(hook);
        game.AddLink(first, second);
        return beam;
    }

    private static void Destroy(GameController game, Figure removed, Figure other, float delay)
    {
        if (!game.GetGameState()!.figures.Contains(other) || game.ShieldVersusKing(other, redraw: false)) return;
        if (game.GetFigureRenderer(other).OrNull() is { } view)
        {
            var way = view.figureSprite.Bounds.Center - game.GetBoardRenderer().GetCellCenter(removed.position);
            view.PlayLinkDeath(way.Length() > 0.00001f ? Vector2.Normalize(way) : Vector2.Zero, delay);
        }
        game.RemoveFigureCancellable(other, animated: false, shatter: false, replaced: false).Forget();
        Logging.Info($"[Link] Finished destroying link for {removed}");
    }
}
