using Engine;
using Xunit;

namespace Game.Tests;

public sealed class BoardPositionTests
{
    private static string Names(IEnumerable<BoardPosition> cells) => string.Join(' ', cells.Select(cell => cell.ToFen()));

    [Fact]
    public void Steps_are_seen_from_the_sides_own_seat()
    {
        var e4 = BoardPosition.FromFen("e4");
        string Steps(PlayerSide side) => Names(new[] { e4.Forward(side), e4.Backward(side), e4.Left(side), e4.Right(side) }.OfType<BoardPosition>());
        Assert.Equal("e5 e3 d4 f4", Steps(PlayerSide.White));
        Assert.Equal("e3 e5 f4 d4", Steps(PlayerSide.Black));
        Assert.Equal("", Steps(PlayerSide.Corrupted));
        Assert.Null(BoardPosition.FromFen("a8").Forward(PlayerSide.White));
        Assert.Null(BoardPosition.FromFen("a1").Forward(PlayerSide.Black));
    }

    [Fact]
    public void Neighbours_come_in_a_fixed_order()
    {
        Assert.Equal("b1 a2 b2", Names(BoardPosition.FromFen("a1").GetNeighbours()));
        Assert.Equal("d3 e3 f3 d4 f4 d5 e5 f5", Names(BoardPosition.FromFen("e4").GetNeighbours()));
        Assert.Equal("d3 d4 d5 e3 e5 f3 f4 f5", Names(BoardPosition.FromFen("e4").GetNeighbours(1)));
        Assert.Equal("a3 b3 c1 c2 c3", Names(BoardPosition.FromFen("a1").GetNeighbours(2)));
        Assert.Equal("b6 c6 d6", Names(BoardPosition.Square(3, 1, 5, 5)));
        Assert.Throws<ArgumentOutOfRangeException>(() => BoardPosition.FromFen("a1").GetNeighbours(-1).ToList());
    }

    [Fact]
    public void Random_cells_draw_twice_and_keep_to_their_bounds()
    {
        Chance.Rules.Seed(5);
        var cells = Enumerable.Range(0, 500).Select(_ => BoardPosition.Random(-3, 20, 4, 4)).ToList();
        var after = Chance.Rules.State;
        Assert.All(cells, cell => Assert.Equal(4, cell.y));
        Assert.Equal(8, cells.Select(cell => cell.x).Distinct().Count());

        Chance.Rules.Seed(5);
        for (var i = 0; i < 1000; i++) Chance.Rules.Int(8);
        Assert.Equal(Chance.Rules.State, after);

        var all = BoardPosition.Square(0, 7, 0, 7).ToHashSet();
        all.Remove(BoardPosition.FromFen("g7"));
        Assert.Equal("g7", BoardPosition.RandomWithExcludedPositions(all, 0, 7, 0, 7).ToFen());
    }
}
