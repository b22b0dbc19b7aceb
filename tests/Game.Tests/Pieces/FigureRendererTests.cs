using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class FigureRendererTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());
    private readonly Node _board = new("Figures");

    public void Dispose() => _host.Dispose();

    private FigureRenderer Place(FigureType type, PlayerSide side = PlayerSide.White, float x = 0.5f, params FigureQualifier[] qualifiers)
    {
        var view = FigureRenderer.Create(_board, new Vector2(x, 0.5f));
        view.Render(new Figure(type, side, new BoardPosition(0, 0)) { qualifiers = [.. qualifiers] });
        return view;
    }

    private double SecondsUntil(Task task)
    {
        var start = Clocks.Game.Seconds;
        for (var i = 0; i < 600 && !task.IsCompleted; i++) _host.Step();
        Assert.True(task.IsCompleted, "It never ended.");
        return Clocks.Game.Seconds - start;
    }

    [Theory]
    [InlineData(FigureType.Knight, 2, 0.4)]
    [InlineData(FigureType.Rook, 7, 0.4)]
    [InlineData(FigureType.Pawn, 1, 0.312)]
    [InlineData(FigureType.Pawn, 0.1f, 0.087)]
    public void A_move_takes_its_time_and_ends_exactly_on_its_target(FigureType type, float distance, double seconds)
    {
        var view = Place(type);
        var target = new Vector2(0.5f + distance, 0.5f);
        var landings = 0;
        var move = view.PlayMoveAnimation(target, easeOut: true, onLanding: () => landings++);
        Assert.True(view.PlayMoveAnimation(target, easeOut: true).IsCompleted, "A second move to the same point is dropped.");
        Assert.True(Interactions.uxLocked);

        // Each of the up to three phases ends on a whole frame.
        Assert.InRange(SecondsUntil(move), seconds, seconds + 3 / 60.0);
        Assert.Equal((target, 1, false), (view.Node.Position2, landings, Interactions.uxLocked));
        Assert.False(view.PlayMoveAnimation(new Vector2(0.5f), easeOut: true).IsCompleted);
    }

    [Fact]
    public void A_piece_destroyed_in_flight_frees_the_players_hands()
    {
        var view = Place(FigureType.Queen);
        var move = view.PlayMoveAnimation(new Vector2(4.5f, 0.5f), easeOut: true);
        _host.Step();
        view.Node.Destroy();
        SecondsUntil(move);
        Assert.True(move.IsCanceled);
        Assert.False(Interactions.uxLocked);
    }

    [Fact]
    public void Animations_of_one_piece_never_overlap()
    {
        var view = Place(FigureType.Pawn);
        var (running, most) = (0, 0);
        Task Block() => view.SequenceAnimation(async () =>
        {
            most = Math.Max(most, ++running);
            await Wait.Seconds(0.1);
            running--;
        });
        SecondsUntil(Task.WhenAll(Block(), Block(), Block()));
        Assert.Equal(1, most);
    }

    [Fact]
    public void A_victim_falls_once_and_is_broken_when_the_attack_ends()
    {
        var (attacker, victim) = (Place(FigureType.Knight), Place(FigureType.Rook, PlayerSide.Black, 2.5f));
        var falls = 0;
        void Count(FigureRenderer view, Figure figure) => falls++;
        FigureRenderer.Falling += Count;
        try
        {
            SecondsUntil(attacker.PlayApproachAnimation(victim.Node));
            Assert.Equal(victim.Node.Position2 + new Vector2(0, 0.55f), attacker.Node.Position2);
            var attack = attacker.PlayAttackAnimation(victim.Node, () => victim.PlayMeleeDeath(-Vector2.UnitY, 1));
            Assert.InRange(SecondsUntil(attack), 0.62, 0.72);
            SecondsUntil(victim.PlayMeleeDeath(-Vector2.UnitY, 1));
        }
        finally
        {
            FigureRenderer.Falling -= Count;
        }
        Assert.Equal((1, true), (falls, victim.isBeingDestroyed));
        Assert.Equal(victim.Node.Position2, attacker.Node.Position2);
        Assert.DoesNotContain(victim.Node.GetAllInChildren<Drawing>(), drawing => drawing.Enabled);
    }

    [Theory]
    [InlineData(PlayerSide.White)]
    [InlineData(PlayerSide.Corrupted)]
    public void The_side_changes_at_once_and_a_death_meanwhile_holds_nobody_up(PlayerSide side)
    {
        var view = Place(FigureType.Pawn, PlayerSide.Black);
        var change = view.PlayTransitionAnimation(side, null);
        Assert.Equal(side, view.figure.side);
        for (var i = 0; i < 10; i++) _host.Step();
        view.PlaySniperDeath(Vector2.UnitX, 1);
        Assert.InRange(SecondsUntil(change), 0, 1.2);
        Assert.True(change.IsCompletedSuccessfully);
    }

    [Fact]
    public void Ice_grows_with_the_qualifier_and_melts_before_the_piece_breaks()
    {
        var view = Place(FigureType.Pawn, PlayerSide.Black, 0.5f, FigureQualifier.Frozen);
        for (var i = 0; i < 60; i++) _host.Step();
        Assert.NotNull(view.Node.FindDeep("Ice Cube"));
        Assert.InRange(SecondsUntil(view.PlayPreDestructionAnimation()), 0.48, 0.55);
        _host.Step();
        Assert.Null(view.Node.FindDeep("Ice Cube"));
        Assert.True(view.PlayPreDestructionAnimation().IsCompleted);
    }

    [Theory]
    [InlineData(6)]
    [InlineData(60)]
    public void Nothing_that_a_piece_wears_outlives_it_even_if_it_was_just_coming(int framesBefore)
    {
        foreach (var qualifier in Enum.GetValues<FigureQualifier>())
        {
            var view = Place(FigureType.Pawn, PlayerSide.Black);
            view.figure.qualifiers.Add(qualifier);
            view.PlayQualifierArrival(qualifier, view.figureSprite.Sprite).Forget();
            view.Render(view.figure);
            for (var i = 0; i < framesBefore; i++) _host.Step();
            view.PlaySniperDeath(Vector2.UnitY, 1);
            for (var i = 0; i < 60; i++) _host.Step();
            Assert.Equal((qualifier, ""), (qualifier, string.Join(", ", view.Node.GetAllInChildren<SpriteDrawing>().Where(drawing => drawing.Enabled).Select(drawing => drawing.Node.Name))));
        }
    }

    [Fact]
    public void A_shape_shifter_keeps_its_shape_until_its_change_begins()
    {
        var view = Place(FigureType.Pawn, PlayerSide.White, 0.5f, FigureQualifier.ShapeShifter);
        var before = view.figureSprite.Sprite!;
        var busy = view.SequenceAnimation(async () => await Wait.Seconds(0.2));
        view.figure.type = FigureType.Queen;
        var change = view.PlayShapeShiftAnimation(before);
        view.Render(view.figure);
        Assert.Same(before, view.figureSprite.Sprite);
        SecondsUntil(busy);
        SecondsUntil(change);
        Assert.Same(view.GetSprite(), view.figureSprite.Sprite);
        Assert.NotSame(before, view.figureSprite.Sprite);
    }

    [Fact]
    public void What_a_piece_wears_fits_its_new_rank()
    {
        var promoted = Place(FigureType.Pawn, PlayerSide.White, 0.5f, FigureQualifier.Royal, FigureQualifier.Frozen);
        var queen = Place(FigureType.Queen, PlayerSide.White, 2.5f, FigureQualifier.Royal, FigureQualifier.Frozen);
        for (var i = 0; i < 60; i++) _host.Step();
        promoted.figure.type = FigureType.Queen;
        promoted.Render(promoted.figure);
        for (var i = 0; i < 2; i++) _host.Step();
        Assert.Equal(Places(queen), Places(promoted));

        static IEnumerable<(string, Vector2, Vector2?)> Places(FigureRenderer view) => view.Node.FindDeep("Body")!.GetAllInChildren<SpriteDrawing>()
            .Select(drawing => (drawing.Node.Name, drawing.Node.Position2 - view.Node.Position2, (Vector2?)drawing.SlicedSize)).OrderBy(part => part.Name);
    }

    [Fact]
    public void What_a_piece_wears_is_squeezed_with_it()
    {
        var view = Place(FigureType.Pawn, PlayerSide.White, 0.5f, FigureQualifier.Bodyguard);
        _host.Step();
        var wings = view.Node.FindDeep("GuardianSign")!.GetInChildren<SpriteDrawing>()!;
        var (width, least) = (wings.Bounds.Width, float.MaxValue);
        var jump = view.PlaySpatialTeleport(new Vector2(3.5f, 0.5f), TeleportStyle.Waldo);
        for (var i = 0; i < 600 && !jump.IsCompleted; i++)
        {
            _host.Step();
            least = Math.Min(least, wings.Bounds.Width);
        }
        Assert.InRange(least / width, 0, 0.1f);
        _host.Step();
        Assert.Equal(width, wings.Bounds.Width, 3);
    }

    [Fact]
    public void A_sign_that_comes_waits_for_its_burst_while_the_others_stay()
    {
        var view = Place(FigureType.Pawn, PlayerSide.White, 0.5f, FigureQualifier.Royal);
        _host.Step();
        view.figure.qualifiers.Add(FigureQualifier.Amulet);
        var arrival = view.PlayQualifierArrival(FigureQualifier.Amulet, null);
        view.Render(view.figure);
        for (var i = 0; i < 6; i++) _host.Step();
        Assert.Equal((true, false), (Shown("RoyalSign"), Shown("AmuletSign")));
        for (var i = 0; i < 24; i++) _host.Step();
        Assert.Equal((true, true), (Shown("RoyalSign"), Shown("AmuletSign")));
        SecondsUntil(arrival);

        bool Shown(string sign) => view.Node.FindDeep(sign)!.GetAllInChildren<SpriteDrawing>(inactive: true).Exists(drawing => drawing.Enabled);
    }

    [Fact]
    public void A_board_that_has_not_changed_costs_nothing()
    {
        var views = Enumerable.Range(0, 32).Select(i => Place((FigureType)(i % 6), (PlayerSide)(i % 3), i, FigureQualifier.Sage)).ToList();
        void Redraw()
        {
            foreach (var view in views)
            {
                view.Render(view.figure);
                view.mode = FigureRenderer.Mode.Drag;
            }
        }
        for (var i = 0; i < 5; i++)
        {
            Redraw();
            _host.Step();
        }
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 20; i++)
        {
            Redraw();
            _host.Step();
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
