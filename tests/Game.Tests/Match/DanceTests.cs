using Engine;
using Xunit;

namespace Game.Tests;

public sealed class DanceTests
{
    [Fact]
    public void The_player_can_move_while_the_opponents_piece_is_on_its_way()
    {
        using var battle = new Battle("r6k/8/8/8/8/8/8/R6K w - - 0 1");
        Assert.True(battle.Host.StepUntil(() => !Interactions.uxLocked, 10));
        battle.State.isDanceModeActive = true;
        var answer = battle.Game.ExecutePreparedAIMove();
        Assert.True(battle.Host.StepUntil(() => battle.State.figures.Exists(figure => figure.side == PlayerSide.Black && figure.position != figure.initialPosition), 5));
        Assert.False(answer.IsCompleted);
        Assert.False(Interactions.uxLocked);
        battle.Run(answer);
    }

    [Fact]
    public void The_floor_keeps_the_musics_time_and_rests_while_a_menu_is_open()
    {
        using var battle = new Battle(new ProfileState(), new BoardSetupConfig
        {
            figures = BoardText.Parse("k7/8/8/8/8/8/8/R6K w - - 0 1").figures,
            useDanceMode = true,
            // Not as long as a whole number of frames, so that whoever counts frames falls behind.
            danceModeSoundtrack = Clip.From(new float[(int)(32 * 60 / 31.5 * Mixer.Rate)], 1),
        });
        battle.BlackPlays = _ => null;
        var (floor, music) = (battle.Game.danceFloor!, battle.Game.soundtrackController!);
        // Only the clock is tried here: nobody moves, and so nobody wins.
        var (beats, lastBeat) = (new List<double>(), 0.0);
        floor.OnAIPreparation = null;
        floor.OnBeatComplete = () =>
        {
            Assert.False(Interactions.ScreenIsOpen);
            beats.Add(music.DancePosition!.Value % floor.BeatInterval);
            Assert.True(Clocks.Real.Seconds - lastBeat > floor.BeatInterval - 0.05, "A beat was cut short.");
            lastBeat = Clocks.Real.Seconds;
        };
        var (pause, pauses) = (battle.Game.menu!, 0);
        for (var until = 0.0; until < 300; pauses++)
        {
            until += 7.3;
            while (Clocks.Real.Seconds < until) battle.Host.Step(0.0173f);
            pause.Show();
            Assert.Null(floor.ReportPlayerMove(default));
            until += 2.9;
            while (Clocks.Real.Seconds < until) battle.Host.Step(0.0173f);
            pause.Resume();
            lastBeat = Clocks.Real.Seconds;
        }
        Assert.InRange(beats.Count, 2 * pauses, 4 * pauses);
        Assert.All(beats, late => Assert.InRange(late, 0, 0.0173 + 0.006));
    }

    /// <summary>A danced board, with a beat at the test's word. Black's rook waits in the corner.</summary>
    private static CardTable Dance(string fen, string changes = "", params List<Card> hand)
    {
        var table = new CardTable(fen, changes, hand);
        Assert.True(table.Battle.Host.StepUntil(() => !Interactions.uxLocked, 10));
        table.State.isDanceModeActive = true;
        return table;
    }

    [Fact]
    public void What_lasts_for_turns_ends_with_the_beats_whether_or_not_anybody_moves()
    {
        using var table = Dance("r3k2r/8/8/3p4/8/8/PP6/R3K2R", "", Card.freeze, Card.outstaff, Card.garden, Card.recall);
        var (state, game) = (table.State, table.Game);
        var recall = state.hand.Find(card => card.type == CardType.Recall)!;
        Assert.False(game.Offers(recall));
        table.Play(state.hand.Find(card => card.type == CardType.Freeze)!, "d5");
        table.Play(state.hand.Find(card => card.type == CardType.Outstaff)!, "a2");
        table.Play(state.hand.Find(card => card.type == CardType.Garden)!, "e4");
        List<string> seen = [Seen()];
        for (var beat = 1; beat <= 4; beat++)
        {
            // Moves of the player's count nothing, however many there are.
            if (beat == 2)
            {
                foreach (var to in "f1 e1 f1".Split(' ')) table.Battle.Run(game.MakePlayerTurn(MoveSet.FromMove(new Move(state.GetKing(PlayerSide.White)!, BoardPosition.FromFen(to)))));
                Assert.Equal(2, state.fullMoveNumber);
            }
            table.Battle.Run(game.ExecutePreparedAIMove());
            seen.Add(Seen());
        }
        Assert.Equal("Frozen Black 11,  Black 11,  Black 12,  White 12,  White 13", string.Join(", ", seen));
        state.actionPoints = 2;
        Assert.True(game.Offers(recall));

        string Seen() => $"{string.Join(' ', state.At("d5").qualifiers)} {state.At("a2").side} {state.mana}";
    }

    [Fact]
    public void An_investment_counts_beats_and_no_steps()
    {
        using var table = Dance("r3k2r/8/8/8/8/8/8/R3K2R", "", Card.investment);
        var (state, game) = (table.State, table.Game);
        table.Play(state.hand[0]);
        foreach (var to in "f1 e1 f1 e1".Split(' ')) table.Battle.Run(game.MakePlayerTurn(MoveSet.FromMove(new Move(state.GetKing(PlayerSide.White)!, BoardPosition.FromFen(to)))));
        for (var beat = 1; beat <= 4; beat++)
        {
            Assert.Single(state.ascensionBattle!.effects.investments);
            table.Battle.Run(game.ExecutePreparedAIMove());
        }
        Assert.Empty(state.ascensionBattle!.effects.investments);
    }

    [Fact]
    public void Nobody_dances_while_the_player_looks_at_a_present()
    {
        var profile = new ProfileState { seenTutorials = [.. Enum.GetValues<TutorialType>()] };
        using var battle = new Battle(profile, new BoardSetupConfig { figures = BoardText.Parse("r3k3/8/8/8/8/8/P7/R3K3").figures, useDanceMode = true });
        var (state, game) = (battle.State, battle.Game);
        game.AddFigure(new Figure(FigureType.Present, PlayerSide.None, BoardPosition.FromFen("b1")) { presentType = PresentType.Fan }, animate: false);
        Assert.True(battle.Host.StepUntil(() => !Interactions.uxLocked, 10));
        game.MakePlayerTurn(MoveSet.FromMove(new Move(state.At("a1"), BoardPosition.FromFen("b1")))).Forget();
        Assert.True(battle.Host.StepUntil(() => game.celebrationPopup!.IsVisible, 5));
        var beat = state.fullMoveNumber;
        battle.Host.StepUntil(() => false, 6);
        Assert.Equal(beat, state.fullMoveNumber);
        game.celebrationPopup!.Hide(false).Forget();
        Assert.True(battle.Host.StepUntil(() => state.fullMoveNumber > beat, 6));
    }

    /// <summary>Only moves and cards of the player's own do.</summary>
    [Theory]
    [InlineData("a1=ShapeShifter")]
    [InlineData("a1=Waldo")]
    [InlineData("a5=Hole")]
    public void What_the_floor_does_by_itself_ties_nobodys_hands(string changes)
    {
        using var table = Dance("r3k3/8/8/8/8/8/P6P/R3K3", changes);
        Cards.ShapeShifter.ApplyShapeShifterEffect(table.State.At("a1"));
        table.Battle.Run(table.Game.MakePlayerTurn(MoveSet.FromMove(new Move(table.State.At("h2"), BoardPosition.FromFen("h3")))));
        table.Game.ExecutePreparedAIMove().Forget();
        var moved = false;
        Assert.False(table.Battle.Host.StepUntil(() =>
        {
            moved |= table.State.figures.Exists(figure => table.Game.GetFigureRenderer(figure)!.IsAnimating);
            return Interactions.uxLocked;
        }, 1.5));
        Assert.True(moved);
    }

    [Fact]
    public void Whoever_has_danced_while_a_card_asks_is_marked_as_a_target_again()
    {
        using var table = Dance("r3k3/8/8/8/8/8/P6P/R3K3", "", Card.freeze);
        var (game, host) = (table.Game, table.Battle.Host);
        game.OnCardSelectedCancellable(table.State.hand[0]).Forget();
        Assert.True(host.StepUntil(() => game.OfferedFigures.Count > 0, 5));
        table.State.preparedAiMove = MoveSet.FromMove(new Move(table.State.At("a8"), BoardPosition.FromFen("a5")));
        table.Battle.Run(game.ExecutePreparedAIMove());
        host.StepUntil(() => false, limit: 0.5);
        Assert.Contains(table.State.At("a5"), game.OfferedFigures);
        Assert.All(game.OfferedFigures, figure => Assert.True(game.GetFigureRenderer(figure)!.Node.Find("Vortex") is { Active: true }));
        game.CancelActiveCard();
        host.StepUntil(() => false, limit: 1);
        Assert.All(table.State.figures, figure => Assert.False(game.GetFigureRenderer(figure)!.Node.Find("Vortex") is { Active: true }));
    }

    [Fact]
    public void The_ways_of_a_piece_in_the_hand_change_with_the_floor()
    {
        using var table = Dance("r3k3/8/8/8/8/8/P6P/4K2R", "h1=ShapeShifter");
        var figure = table.State.At("h1");
        Cards.ShapeShifter.ApplyShapeShifterEffect(figure);
        table.Game.OnStartDragFigure(figure);
        Assert.Equal("f1 g1", Ways());
        figure.shapeShifterNextType = FigureType.Knight;
        table.Battle.Run(table.Game.ExecutePreparedAIMove());
        Assert.True(table.Game.Holds(figure));
        Assert.Equal("f2 g3", Ways());

        string Ways() => string.Join(' ', table.Game.boardRenderer.GetAllSpots().Select(spot => spot.position.ToFen()).Order());
    }

    [Theory]
    [InlineData("h8=Frozen", false)]
    [InlineData("", true)]
    public void A_beat_passes_without_a_verdict_while_an_enemy_will_thaw(string changes, bool won)
    {
        using var table = Dance("7r/8/8/8/8/8/P7/R3K3", changes);
        table.Battle.BlackPlays = null;
        if (won) foreach (var cell in "g8 h7".Split(' ')) table.State.figures.Add(Figure.Wall(BoardPosition.FromFen(cell)));
        table.Battle.Run(table.Game.ExecutePreparedAIMove());
        table.Battle.Host.StepUntil(() => table.Battle.Result != null, 3);
        Assert.Equal(won, table.Battle.Result != null);
    }

    /// <summary>It was chosen shortly before the beat, and much may have happened since.</summary>
    [Theory]
    [InlineData("a8=Frozen", "")]
    [InlineData("", "a5")]
    public void A_move_that_has_become_impossible_is_not_danced(string changes, string wall)
    {
        using var table = Dance("r3k3/8/8/8/8/8/P7/4K3", changes);
        if (wall != "") table.State.figures.Add(Figure.Wall(BoardPosition.FromFen(wall)));
        table.State.preparedAiMove = MoveSet.FromMove(new Move(table.State.At("a8"), BoardPosition.FromFen("a2")));
        table.Battle.Run(table.Game.ExecutePreparedAIMove());
        Assert.Equal(PlayerSide.White, table.State.At("a2").side);
    }

    /// <summary>It is thought of on a copy of the board.</summary>
    [Fact]
    public void A_pawn_taken_in_passing_is_the_one_on_the_floor()
    {
        using var table = Dance("4k2r/8/8/8/1p6/8/P7/4K3");
        table.Battle.Run(table.Game.MakePlayerTurn(MoveSet.FromMove(new Move(table.State.At("a2"), BoardPosition.FromFen("a4")))));
        table.Battle.BlackPlays = state => new LegalMoveEvaluator(state).FindLegalMoves(state.At("b4"), true).Find(set => set.primaryMove.toPosition == BoardPosition.FromFen("a3"));
        table.Battle.Run(table.Game.ExecutePreparedAIMove());
        Assert.Equal("a3 e1 e8 h8", string.Join(' ', table.Board().Keys.Order()));
    }

    /// <summary>The dance goes on while a guardian is on its way, and somebody else may take the piece in danger.</summary>
    [Fact]
    public void A_guardian_who_comes_too_late_stays_at_its_post()
    {
        using var table = Dance("r6k/8/8/8/8/8/P7/4K1N1", "g1=Bodyguard");
        var attack = table.Game.AttackFigureAtPosition(table.State.At("a8"), BoardPosition.FromFen("a2"), GameController.AttackStyle.Melee);
        table.Battle.Host.StepUntil(() => false, 0.2);
        table.Game.RemoveFigureCancellable(table.State.At("a2"), false, false, false).Forget();
        table.Battle.Run(attack);
        Assert.Equal("a8 e1 g1 h8", string.Join(' ', table.Board().Keys.Order()));
    }

    [Theory]
    [InlineData(0.05f, DanceFloor.TimingQuality.Perfect)]
    [InlineData(0.95f, DanceFloor.TimingQuality.Perfect)]
    [InlineData(0.15f, DanceFloor.TimingQuality.Good)]
    [InlineData(0.75f, DanceFloor.TimingQuality.Good)]
    [InlineData(0.5f, DanceFloor.TimingQuality.OffBeat)]
    public void A_move_is_graded_by_its_distance_from_the_beat(float progress, DanceFloor.TimingQuality quality) =>
        Assert.Equal(quality, new DanceFloor().EvaluateMoveTiming(progress));

    [Fact]
    public void A_floor_tells_its_rows_and_can_wait_dance_once_or_keep_silent()
    {
        using var battle = new Battle("r6k/8/8/8/8/8/8/R6K w - - 0 1");
        var floor = battle.Game.danceFloor!;
        var (beats, rows, last) = (0, new SortedSet<int>(), 0f);
        (floor.OnBeatComplete, floor.OnBeatProgress) = (() => beats++, progress => last = progress);
        (floor.waveStartDelay, floor.loopWave) = (1, false);
        floor.Node.Active = true;
        floor.StartDanceFloor();
        Dance(0.9f);
        Assert.Equal((0, 0f, "0"), (beats, last, string.Join(' ', rows)));
        Dance(0.9f);
        Assert.Equal((1, false, "0 1 2 3 4 5 6 7 8"), (beats, floor.IsWaveActive, string.Join(' ', rows)));
        Assert.InRange(last, 0.9f, 1);
        (floor.enableBeatEvents, floor.enableTimingFeedback, floor.loopWave, floor.waveStartDelay) = (false, false, true, 0);
        floor.StartDanceFloor();
        Dance(1.2f);
        Assert.Equal((1, true, null), (beats, floor.IsWaveActive, floor.ReportPlayerMove(default)));

        void Dance(float seconds)
        {
            for (var i = 0; i < seconds * 60; i++)
            {
                battle.Host.Step();
                rows.Add(floor.GetCurrentRow());
            }
        }
    }

    [Fact]
    public void The_floor_can_be_danced_on_without_music()
    {
        using var battle = new Battle("r6k/8/8/8/8/8/8/R6K w - - 0 1");
        var floor = battle.Game.danceFloor!;
        var beats = 0;
        floor.OnBeatComplete = () => beats++;
        floor.Node.Active = true;
        floor.SetBPM(60);
        floor.ToggleWave();
        Beats(3.5f, expected: 3);
        floor.SetBPM(120);
        Beats(2.1f, expected: 3);
        floor.TriggerSingleWave();
        Beats(5, expected: 1);
        Assert.False(floor.IsWaveActive);

        void Beats(float seconds, int expected)
        {
            beats = 0;
            for (var i = 0; i < seconds * 60; i++) battle.Host.Step();
            Assert.Equal(expected, beats);
        }
    }
}
