using Engine;
using Game.Behaviors;
using Xunit;

namespace Game.Tests;

/// <summary>What a battle must not do: go on after its end, stand still, or reach into the next one.</summary>
public sealed class MatchTests
{
    private static void Settle(Battle battle) => Assert.True(battle.Host.StepUntil(() => battle.State.isWhiteTurn && !Interactions.uxLocked, 20));

    private static MoveSet Move(GameState state, string move) => MoveSet.FromMove(new Move(state.At(move), BoardPosition.FromFen(move[2..])));

    [Fact]
    public void A_defeat_on_Blacks_move_ends_turns_and_draws()
    {
        var profile = new ProfileState { deck = [.. Enumerable.Range(0, 12).Select(_ => Card.wall)] };
        using var battle = new Battle(profile, "r6k/8/8/8/8/8/P7/7K");
        Settle(battle);
        battle.Run(battle.Game.DiscardAllCardsInHand());
        var (state, pile) = (battle.State, battle.State.currentDeck.Count);
        Assert.True(pile > 0);
        battle.BlackPlays = now => Move(now, "a8a2");
        battle.Run(battle.Game.MakePlayerTurn(Move(state, "h1g1")));
        Assert.True(battle.Host.StepUntil(() => battle.Result != null, 20));
        battle.Host.StepUntil(() => false, 2);
        Assert.Equal(GameResultStatus.Loss, battle.Result!.Value.status);
        Assert.False(state.isWhiteTurn);
        Assert.Equal(pile, state.currentDeck.Count);
    }

    [Fact]
    public void White_can_still_lose_to_the_corrupted_when_the_black_king_is_gone()
    {
        using var battle = new Battle("7k/8/8/p7/8/8/8/R6K", "a5=Corrupted");
        Settle(battle);
        battle.Run(battle.Game.RemoveFigureCancellable(battle.State.At("h8"), false, false, false));
        Assert.True(battle.Game.IsRunningGame());
        battle.Run(battle.Game.RemoveFigureCancellable(battle.State.At("a1"), false, false, false));
        Assert.True(battle.Host.StepUntil(() => battle.Result != null, 10));
        Assert.Equal(GameResultStatus.Loss, battle.Result!.Value.status);
    }

    /// <summary>Whoever takes a pawn has won, and is paid in full.</summary>
    private sealed class PawnHunt : BattleRules
    {
        public override int Pay(Figure attacker, int points) => base.Pay(attacker, 10 * points);

        public override bool CheckEnd()
        {
            if (!Game.GetGameState()!.figures.Exists(figure => figure is { side: PlayerSide.Black, type: FigureType.Pawn })) Game.OnWhiteVictory();
            return Game.HasVerdict;
        }
    }

    [Fact]
    public void A_mode_of_its_own_changes_what_it_says_and_nothing_else()
    {
        var board = BoardText.Parse("r6k/8/8/3p4/4P3/8/8/Q6K", "").figures;
        (int Mana, bool Over) Take(Func<BattleRules>? rules)
        {
            using var battle = new Battle(new ProfileState(), new BoardSetupConfig { figures = [.. board.Select(figure => figure.Clone())] }, rules);
            Settle(battle);
            battle.Run(battle.Game.MakePlayerTurn(Move(battle.State, "e4d5")));
            battle.Host.StepUntil(() => battle.Result != null, 3);
            Assert.Empty(battle.Errors);
            return (battle.State.mana, battle.Result?.status == GameResultStatus.Victory);
        }

        var campaign = Take(null);
        Assert.False(campaign.Over);
        Assert.Equal((10 * campaign.Mana, true), Take(() => new PawnHunt()));
    }

    [Fact]
    public void Nothing_of_one_battle_reaches_the_next()
    {
        using var battle = new Battle("r6k/8/8/8/8/8/8/R6K");
        Settle(battle);
        var game = battle.Game;
        game.AddOnPreFigureEatenHook((_, _, _) => Task.FromResult(true));
        game.AddOnPostCardPlayedHook((_, _) => throw new InvalidOperationException("A card of the last battle"));
        game.OnStartDragFigure(battle.State.At("a1"));
        game.AddSprite(new BoardPosition(3, 3), Assets.Figure(FigureType.Pawn, PlayerSide.White), "Left over", Material.Default, 0);
        var late = new TaskCompletionSource();
        game.AddOnFigureRemovedHook(_ => late.Task);
        var duke = new Figure(FigureType.Rook, PlayerSide.Black, new BoardPosition(3, 7)) { qualifiers = [FigureQualifier.Royal] };
        game.AddFigure(duke, animate: false);
        var removal = game.RemoveFigureCancellable(duke, false, false, false);
        game.PlayerResign();
        Assert.True(battle.Host.StepUntil(() => battle.Result != null, 10));

        game.PlayerResign();
        var next = game.RunGameCancellable(1, presentsEnabled: false);
        Assert.True(battle.Host.StepUntil(game.IsRunningGame, 20));
        late.SetResult();
        battle.Run(removal);
        Settle(battle);
        Assert.False(next.IsCompleted);
        Assert.Equal(4, battle.State.figures.Count);
        Assert.Null(Scenes.Find("Left over"));
        battle.Run(game.RunPostCardPlayedHooksCancellable(Card.wall));
        Assert.False(battle.Run(game.RunOnPreFigureEatenHooks(battle.State.figures[0], battle.State.figures[^1], GameController.AttackStyle.Shoot)));
        Assert.Empty(battle.Errors);
    }

    [Fact]
    public void Cards_wait_for_their_owners_turn()
    {
        using var battle = new Battle("r6k/8/8/8/8/8/8/R6K", "", Card.wall);
        Settle(battle);
        battle.State.isWhiteTurn = false;
        battle.Run(battle.Game.OnCardSelectedCancellable(battle.State.hand[0], new BoardPosition(3, 3)));
        Assert.Single(battle.State.hand);
        Assert.Equal(2, battle.State.actionPoints);
    }

    [Fact]
    public void A_capture_ends_the_chance_to_take_in_passing()
    {
        using var battle = new Battle("r6k/8/8/8/8/8/8/R6K");
        Settle(battle);
        battle.State.enPassantTarget = new BoardPosition(3, 2);
        battle.Run(battle.Game.AttackFigureAtPosition(battle.State.At("a1"), new BoardPosition(0, 7), GameController.AttackStyle.Melee));
        Assert.Null(battle.State.enPassantTarget);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_fails_at_a_turns_end_holds_up_nobody(bool cancelled)
    {
        using var battle = new Battle("r6k/p7/8/8/8/8/P7/R6K");
        Settle(battle);
        var (state, ran) = (battle.State, 0);
        var wanderer = state.At("a8");
        wanderer.hasWaldoEffect = true;
        battle.Game.OnFigureQualified(wanderer);
        battle.Game.ScheduleInTurns(1, () => throw new InvalidOperationException("A scheduled action"));
        battle.Game.ScheduleInTurns(1, () => ran++);
        var asked = 0;
        WaldoTeleportBehavior.TestPositionOverride = _ =>
        {
            asked++;
            throw cancelled ? new OperationCanceledException() : new InvalidOperationException("A behaviour");
        };
        for (var turn = 2; turn <= 3; turn++)
        {
            battle.Run(battle.Game.MakePlayerTurn(Move(state, turn == 2 ? "h1g1" : "g1h1")));
            Assert.True(battle.Host.StepUntil(() => state.isWhiteTurn && state.fullMoveNumber == turn && !Interactions.uxLocked, 20));
        }
        Assert.Equal((2, 1), (asked, ran));
        Assert.Single(battle.Errors, error => error.Contains("A scheduled action"));
    }

    [Fact]
    public void A_removal_that_outlasts_the_wait_is_not_counted_off_twice()
    {
        using var battle = new Battle("rr5k/8/8/8/8/8/8/R6K");
        Settle(battle);
        var late = new TaskCompletionSource();
        battle.Game.AddOnFigureRemovedHook(_ => late.Task);
        var removal = battle.Game.RemoveFigureCancellable(battle.State.At("a8"), false, false, false);
        battle.Run(battle.Game.WaitForFigureMutationsToCompleteCancellable());
        late.SetResult();
        battle.Run(removal);
        Assert.True(battle.Game.WaitForFigureMutationsToCompleteCancellable().IsCompletedSuccessfully);
    }

    [Fact]
    public void A_further_board_that_cannot_be_laid_out_does_not_cost_the_victory()
    {
        var setup = new BoardSetupConfig { figures = BoardText.Parse("r6k/8/8/8/8/8/8/R6K").figures, extraRounds = [null!] };
        using var battle = new Battle(new ProfileState(), setup);
        Settle(battle);
        battle.Game.OnWhiteVictory();
        Assert.True(battle.Host.StepUntil(() => battle.Result != null, 20));
        Assert.Equal(GameResultStatus.Victory, battle.Result!.Value.status);
    }

    [Fact]
    public void An_open_card_ends_with_its_battle()
    {
        using var battle = new Battle("r6k/8/8/8/8/8/8/R6K", "", Card.wall);
        Settle(battle);
        var play = battle.Game.OnCardSelectedCancellable(battle.State.hand[0]);
        Assert.True(battle.Host.StepUntil(() => battle.Game.OfferedCells.Count > 0, 10));
        battle.Game.PlayerResign();
        battle.Run(play);
        Assert.False(battle.Game.CardInPlay);
        Assert.Equal(GameResultStatus.Loss, battle.Result!.Value.status);
    }

    [Fact]
    public void Figures_without_a_view_follow_the_rules_too()
    {
        using var battle = new Battle(new ProfileState { totalLostGames = 400 }, "r6k/8/8/8/8/8/8/R6K");
        Settle(battle);
        var hidden = new Figure(FigureType.Knight, PlayerSide.Black, new BoardPosition(3, 3)) { visible = false };
        battle.Game.AddFigure(hidden, animate: false);
        var rook = battle.State.At("a1");
        for (var i = 0; i < 200; i++) Assert.False(battle.Run(battle.Game.RunOnPreFigureEatenHooks(hidden, rook, GameController.AttackStyle.Melee)));
        Assert.Equal(("a1", "d4"), (rook.position.ToFen(), hidden.position.ToFen()));
        battle.Run(battle.Game.TeleportFigure(hidden, new BoardPosition(4, 4), TeleportStyle.Nope));
        Assert.Equal("e5", hidden.position.ToFen());
    }
}
