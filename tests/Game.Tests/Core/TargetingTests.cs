using Xunit;
using static Game.FigureFilters;

namespace Game.Tests;

public sealed class TargetingTests : IDisposable
{
    private readonly Battle _battle = new("4k3/8/8/3p4/4P3/8/PPP5/R3K3", "a2=Frozen b2=Berserker h5=Wall");

    public void Dispose() => _battle.Dispose();

    private static BoardPosition Cell(string name) => BoardPosition.FromFen(name);

    private CardHandler.Context Context() => new() { game = _battle.Game };

    private string Matching(FigureFilter filter) => string.Join(' ', Context().FiguresMatchingFilter(filter).Select(cell => cell.ToFen()).Order());

    [Fact]
    public void Named_filters_choose_from_the_board()
    {
        Assert.Equal("a1 a2 b2 c2 e1 e4", Matching(whiteOnly));
        Assert.Equal("d5 e8 h5", Matching(notWhite));
        Assert.Equal("d5 e8", Matching(opponents));
        Assert.Equal("a1 c2 d5 e1 e4 e8", Matching(basic));
        Assert.Equal("a1 c2 d5 e1 e4 e8", Matching(freezable));
        Assert.Equal("d5 e4", Matching(canAttackSomeone));
        Assert.Equal("a1 b2 c2 d5 e1 e4 e8", Matching(hasValidMoves));
        Assert.Equal("a1 a2 b2 c2 e4", Matching(whiteOnly & HasNeighbors(pawnOnly)));
        Assert.Equal("a1 a2 b2 c2 d5 e1 e4 e8 h5", Matching(All()));
        Assert.Equal("d5 e1", Matching(kingOnly & whiteOnly | pawnOnly & notWhite));
        Assert.Equal("d5 e8", string.Join(' ', Context().CellsMatchingFilter(CellFilters.hasEnemy).Select(cell => cell.ToFen())));
    }

    [Fact]
    public void Preset_targets_are_used_from_the_front()
    {
        var context = Context();
        (context.target, context.secondTarget) = (Cell("e4"), Cell("d5"));
        Assert.Same(_battle.State.At("e4"), _battle.Run(context.SelectFigure(whiteOnly, true)));
        Assert.Equal(Cell("e4"), context.lastSelectedPosition);
        Assert.Equal(Cell("d5"), _battle.Run(context.SelectMove(_battle.State.At("a2"), CellFilters.hasEnemy, null)));
        Assert.Equal(_battle.State.At("e4"), Assert.Single(_battle.State.selectedFiguresThisTurn));

        var open = context.SelectFigure(whiteOnly, true);
        _battle.Host.Step();
        Assert.False(open.IsCompleted);
        _battle.Game.OnFigureClicked(_battle.State.At("c2"));
        Assert.Same(_battle.State.At("c2"), _battle.Run(open));
    }

    [Theory]
    [InlineData(true, typeof(UserInterruptedException))]
    [InlineData(false, typeof(InvalidOperationException))]
    public void A_preset_that_does_not_fit_is_a_cancel_or_an_error(bool cancels, Type failure)
    {
        Assert.Throws(failure, () => _battle.Run(new CardHandler.Context { game = _battle.Game, target = Cell("d5"), cancelInvalidTarget = cancels }.SelectFigure(whiteOnly, true)));
        Assert.Throws(failure, () => _battle.Run(new CardHandler.Context { game = _battle.Game, target = Cell("d5"), cancelInvalidTarget = cancels }.SelectCell(CellFilters.unoccupied)));
    }

    [Fact]
    public void The_effect_begins_once_at_the_last_target()
    {
        var began = new List<BoardPosition?>();
        var context = Context();
        context.target = Cell("c2");
        context.beforeEffect = cell =>
        {
            began.Add(cell);
            return Task.CompletedTask;
        };
        _battle.Run(context.SelectFigure(whiteOnly, true));
        Assert.Same(context.BeginEffect(), context.BeginEffect(Cell("h8")));
        Assert.Equal([Cell("c2")], began);
    }
}
