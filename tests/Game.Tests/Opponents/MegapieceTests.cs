using System.Numerics;
using Xunit;

namespace Game.Tests;

/// <summary>The boss with the war machine: when it drops treats, fires and calls soldiers, and what its absence changes.</summary>
public sealed class MegapieceTests : IDisposable
{
    private readonly Battle _battle = new("8/8/8/8/7R/8/PPP5/4K3");
    private readonly MegapieceAi _boss = new();

    public MegapieceTests()
    {
        _battle.State.megapieceHealth = 3;
        _boss.InitializeMegapieceArea(_battle.Game);
        Assert.True(_battle.Host.StepUntil(() => !Interactions.uxLocked, 10));
    }

    public void Dispose() => _battle.Dispose();

    private MegapieceAi.Context Context => new() { game = _battle.Game };

    private List<Figure> Standing(FigureType type) => _battle.State.figures.FindAll(figure => figure.type == type);

    private void Turn() => _battle.Run(_boss.OnTurn(Context));

    [Fact]
    public void It_announces_a_strike_in_the_fifth_turn_and_fires_it_in_the_next_when_a_treat_falls_too()
    {
        for (var turn = 0; turn < 4; turn++)
        {
            Turn();
            Assert.Empty(_battle.State.announcedBoardHits);
            Assert.Empty(Standing(FigureType.DogTreat));
        }
        Turn();
        // Only the rook has gone so far ahead.
        Assert.Equal([BoardPosition.FromFen("h4")], _battle.State.announcedBoardHits);

        Turn();
        Assert.Empty(_battle.State.announcedBoardHits);
        Assert.Empty(Standing(FigureType.Rook).FindAll(rook => rook.side == PlayerSide.White));
        Assert.Single(Standing(FigureType.DogTreat));
    }

    [Fact]
    public void A_soldier_arrives_where_it_was_announced_unless_somebody_stands_there()
    {
        Turn();
        var first = Assert.Single(_battle.State.announcedSpawnPositions);
        Turn();
        Assert.Equal(PlayerSide.Black, _battle.Game.GetFigure(first)!.side);

        var second = Assert.Single(_battle.State.announcedSpawnPositions);
        var pawn = _battle.State.At("a2");
        pawn.position = second;
        Turn();
        Assert.Equal([pawn], _battle.State.figures.FindAll(figure => figure.position == second));
    }

    [Fact]
    public void While_it_is_away_its_place_is_free_and_whoever_stands_there_is_pushed_aside_when_it_returns()
    {
        var exit = BoardPosition.FromFen("d8");
        for (var turn = 0; turn < 5; turn++) Turn();
        _boss.OnGoAway(Context);
        Assert.All(MegapieceAi.GetMegapieceBlockedPositions(), cell => Assert.Null(_battle.Game.GetFigure(cell)));
        Assert.Contains(exit, _battle.State.exitSquares);
        Assert.Empty(_battle.State.announcedBoardHits);
        var soldiers = _battle.State.figures.Count;
        Turn();
        Assert.Equal(soldiers, _battle.State.figures.Count);

        var pawn = _battle.State.At("b2");
        pawn.position = exit;
        _battle.Run(_boss.OnComeBack(Context));
        Assert.Equal(BoardPosition.FromFen("b8"), pawn.position);
        Assert.All(MegapieceAi.GetMegapieceBlockedPositions(), cell => Assert.Equal(FigureType.Wall, _battle.Game.GetFigure(cell)!.type));
        Assert.DoesNotContain(exit, _battle.State.exitSquares);
    }

    [Fact]
    public void Nobody_has_won_while_it_stands()
    {
        _battle.Game.CheckForMate();
        Assert.False(_battle.Game.HasVerdict);
        _battle.State.megapieceHealth = 0;
        _battle.Game.CheckForMate();
        Assert.True(_battle.Game.HasVerdict);
    }

    [Fact]
    public void A_rocket_strikes_whoever_stood_there_when_it_was_fired()
    {
        var (rook, target) = (_battle.State.At("h4"), BoardPosition.FromFen("h4"));
        var flight = SingleCellRocketAttack.Perform(_battle.Game, target, BoardPosition.FromFen("d8"));
        Assert.True(Interactions.uxLocked);
        rook.position = BoardPosition.FromFen("h5");
        var late = _battle.State.At("c2");
        late.position = target;
        _battle.Run(flight);
        Assert.False(Interactions.uxLocked);
        Assert.DoesNotContain(rook, _battle.State.figures);
        Assert.Contains(late, _battle.State.figures);

        _battle.Run(SingleCellRocketAttack.Perform(_battle.Game, BoardPosition.FromFen("g5"), BoardPosition.FromFen("e8")));
        Assert.Contains(late, _battle.State.figures);
        Assert.Empty(_battle.Errors);
    }

    [Fact]
    public void A_flight_that_another_one_replaces_does_not_count_as_arrived()
    {
        var (home, landings) = (new Vector2(0, 2), 0);
        var machine = Game.Fx.MegapieceAnimator.Create(_battle.Game.Node, home).Get<Game.Fx.MegapieceAnimator>()!;
        var departure = machine.FetchDeparture(new Vector2(-7, 15));
        Assert.True(_battle.Host.StepUntil(() => machine.Node.Position2.Y > 5, 2));

        var back = machine.FetchReturn(home, () => landings++);
        Assert.True(departure.IsCanceled);
        _battle.Run(back);
        Assert.Equal((home, 1), (machine.Node.Position2, landings));
    }
}
