using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>Puts a line of pawns together into one piece: the longer the line, the stronger.</summary>
public sealed class Assemble : CardHandler
{
    private static readonly FigureFilterWrapper hasPawnsAboveInColumn = new(figure => OwnPawnAt(figure.position.Forward(Caster)) != null);
    private static readonly FigureFilterWrapper hasPawnsBesideInRow =
        new(figure => OwnPawnAt(figure.position.Left(Caster)) != null || OwnPawnAt(figure.position.Right(Caster)) != null);

    private static readonly FigureFilterWrapper filter = pawnOnly & whiteOnly & notFrozen & (hasPawnsAboveInColumn | hasPawnsBesideInRow);

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    public CardHandler.Impact? GetImpact(CardHandler.Context context, BoardPosition position) =>
        context.game.GetVisibleFigure(position) is { } figure && filter.Invoke(figure)
            ? new CardHandler.Impact { affectedPositions = FindLine(figure).ConvertAll(pawn => pawn.position) }
            : null;

    private static Figure? OwnPawnAt(BoardPosition? position) =>
        position is { } cell && GameController.instance!.GetFigure(cell) is { type: FigureType.Pawn, eaten: false } pawn && pawn.side == Caster ? pawn : null;

    /// <summary>The pawn and those ahead of it; only when there are none, those beside it.</summary>
    private static List<Figure> FindLine(Figure pawn)
    {
        List<Figure> line = [pawn, .. Chain(pawn, cell => cell.Forward(Caster))];
        if (line.Count == 1) line.AddRange([.. Chain(pawn, cell => cell.Left(Caster)), .. Chain(pawn, cell => cell.Right(Caster))]);
        return line;
    }

    private static IEnumerable<Figure> Chain(Figure from, Func<BoardPosition, BoardPosition?> step)
    {
        for (var next = OwnPawnAt(step(from.position)); next != null; next = OwnPawnAt(step(next.position))) yield return next;
    }

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(filter, true) is not { } core) return;
        game.GetBoardRenderer().ClearAllSpots();
        await context.BeginEffect();
        await Interactions.LockingUxAsync(() => Merge(game, core, FindLine(core)));
    }

    private static async Task Merge(GameController game, Figure core, List<Figure> line)
    {
        var center = game.GetBoardRenderer().GetCellCenter(core.position);
        var charge = BoardCeremony.Create(game, center, BoardCeremony.Charge, loops: true);
        try { await game.Watch(() => Gather(game, core, line)); }
        finally { charge.Node.Destroy(); }

        // On the dance floor the enemy goes on meanwhile, and may have taken some of them, or won them over.
        line.RemoveAll(pawn => OwnPawnAt(pawn.position) != pawn);
        if (line.Count < 2)
        {
            game.RenderState(false);
            return;
        }
        core = line[0];
        var type = line.Count switch
        {
            >= 4 => FigureType.Queen,
            3 => FigureType.Rook,
            _ => Chance.Rules.Float() < 0.5f ? FigureType.Knight : FigureType.Bishop,
        };
        // Whoever is there for this battle only leaves after it, and so does what is made of nobody else.
        var owned = line.Find(pawn => !pawn.temporary) ?? core;
        var piece = new Figure(type, Caster, core.position, owned.initialPosition) { ascensionSlot = owned.ascensionSlot, temporary = owned.temporary };
        // Before the pawns go: with nobody but its king the side would have lost.
        game.AddFigure(piece, animate: false);
        foreach (var pawn in line) await game.RemoveFigureCancellable(pawn, animated: false, shatter: false, replaced: true);
        BoardCeremony.Create(game, center, BoardCeremony.Forge);
        if (game.GetFigureRenderer(piece).OrNull() is { } view) await game.Watch(view.PlayAssembledReveal);
    }

    /// <summary>The nearest pawns set off first; the core waits for them.</summary>
    private static Task Gather(GameController game, Figure core, List<Figure> line)
    {
        var center = game.GetBoardRenderer().GetCellCenter(core.position);
        var others = line.Skip(1).OrderBy(pawn => pawn.position.DistanceTo(core.position)).ToList();
        Task Pull() => Task.WhenAll(others.Select((pawn, i) => game.GetFigureRenderer(pawn).OrNull()?.PlayAssemblyPull(center, i) ?? Task.CompletedTask).ToList());
        return game.GetFigureRenderer(core).OrNull()?.PlayAssemblyCore(Pull) ?? Pull();
    }
}
