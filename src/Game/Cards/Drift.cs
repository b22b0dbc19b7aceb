using Engine;
using static Game.FigureFilters;

namespace Game.Cards;

/// <summary>A piece makes a move and skids one cell aside, if it likes.</summary>
public sealed class Drift : CardHandler
{
    private static readonly FigureFilterWrapper filter = whiteOnly & movable & hasValidMoves;

    public FigureFilter FirstFigureTarget(CardHandler.Context context) => filter;

    /// <summary>The move itself and the plain moves to both sides of its end, where those cells can be entered.</summary>
    public static List<Move> ApplyDrift(CardHandler.Context context, Move move)
    {
        BoardPosition?[] sides = [move.toPosition.Left(Caster), move.toPosition.Right(Caster)];
        return [move, .. sides.OfType<BoardPosition>().Where(cell => context.game.GetFigure(cell) is not { } there || MayTake(there))
            .Select(cell => new Move(move.figure, cell) { via = move.toPosition })];

        bool MayTake(Figure figure) => figure.edible && figure.side != Caster && !context.game.GetGameState()!.IsOutOfReach(figure);
    }

    public async Task HandleCardCancellable(CardHandler.Context context, Card card)
    {
        var game = context.game;
        if (await context.SelectFigure(filter, true) is not { } figure) return;
        var cell = await context.SelectMove(figure, CellFilters.any, [.. Moves().SelectMany(move => ApplyDrift(context, move)).Select(MoveSet.FromMove)]);
        context.Require(() => Pivot() != null);
        await context.BeginEffect();

        var pivot = Pivot()?.toPosition ?? cell;
        Task Slide() => game.ExecuteMove(new Move(figure, cell) { via = pivot }, ordinaryPlayerMove: false);
        await (game.GetFigureRenderer(figure).OrNull()?.WithDriftMotion(game.GetBoardRenderer().GetCellCenter(pivot), Slide) ?? Slide());

        List<Move> Moves() => new LegalMoveEvaluator(game.GetGameState()!).FindLegalMoves(figure, true).ConvertAll(set => set.primaryMove);

        // It heads for the move that it drifts from; a cell that it may enter anyway is its own.
        Move? Pivot()
        {
            var moves = Moves();
            return moves.Find(move => move.toPosition == cell) ?? moves.Find(move => ApplyDrift(context, move).Exists(drift => drift.toPosition == cell));
        }
    }
}
