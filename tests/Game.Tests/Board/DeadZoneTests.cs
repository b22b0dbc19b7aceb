/*
 * Checks how board cells rot and how the helpers pick cells. The first test lets time pass on a
 * host and changes a state by hand in between; the others call static functions of DeadZoneManager
 * and need no node.
 */
using Engine;
using Xunit;
using static Game.DeadZoneEffect.DeadZoneState;

namespace Game.Tests;

public sealed class DeadZoneTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());

    public void Dispose() => _host.Dispose();

    /// <summary>A cell rots by itself until it is dead, unless somebody saves it in time; a warning changes nothing by itself.</summary>
    [Fact]
    public void A_cell_rots_until_it_is_dead_or_saved()
    {
        var zones = new Node("Zones").Add<DeadZoneManager>();
        var (lost, saved, warned) = (new BoardPosition(0, 0), new BoardPosition(1, 0), new BoardPosition(2, 0));
        zones.StartCorruption([lost, saved]);
        zones.SetWarningCells([warned]);
        // At 2 the cells are still corrupting, and after 1.5 more the unsaved one is dead, so the
        // rescue has to fall between these two waits.
        _host.StepUntil(() => false, limit: 2);
        zones.SetDeadZoneState(saved, Normal);
        Assert.Equal(Corrupting, zones.GetOrCreateDeadZone(lost).CurrentState);
        _host.StepUntil(() => false, limit: 1.5);
        Assert.Equal([Dead, Normal, Warning], new[] { lost, saved, warned }.Select(cell => zones.GetOrCreateDeadZone(cell).CurrentState));

        zones.ClearAll();
        Assert.Equal(Normal, zones.GetOrCreateDeadZone(lost).CurrentState);
    }

    /// <summary>
    /// The cases are a corner with three neighbours, an edge with five and an inner cell with
    /// eight. The order is checked too: rank by rank from below, each from left to right.
    /// </summary>
    [Theory]
    [InlineData("a1", "b1 a2 b2")]
    [InlineData("h4", "g3 h3 g4 g5 h5")]
    [InlineData("d4", "c3 d3 e3 c4 e4 c5 d5 e5")]
    public void Neighbours_lie_on_the_board(string cell, string neighbours) =>
        Assert.Equal(neighbours, string.Join(' ', DeadZoneManager.GetAdjacentPositions(BoardPosition.FromFen(cell)).Select(near => near.ToFen())));

    [Fact]
    public void Drawn_cells_and_edges_never_repeat()
    {
        // Asking for more than the board holds gives its 64 cells once each.
        Assert.Equal(64, DeadZoneManager.GetRandomPositions(100).Distinct().Count());
        var edge = DeadZoneManager.GetEdgePositions();
        // Four edges of eight cells share four corners: 4 * 8 - 4 = 28.
        Assert.Equal((28, 28), (edge.Count, edge.Distinct().Count()));
        Assert.Equal("a1 a8 b1 b8 a2 h2", string.Join(' ', edge.Take(6).Select(cell => cell.ToFen())));
    }
}
