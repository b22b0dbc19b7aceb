using Engine;
using Xunit;

namespace Game.Tests;

public sealed class BrannockAiTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());
    private readonly List<string> _log = [];

    public BrannockAiTests()
    {
        Log.ToConsole = false;
        Log.Written += (text, _, level) => _log.Add($"{level}: {text}");
    }

    public void Dispose() => _host.Dispose();

    public static TheoryData<string> AllRounds => new(Rounds.rounds);

    // What the engine answers is played without another check, so its idea of every board must fit the rules.
    [Theory]
    [MemberData(nameof(AllRounds))]
    public void Plays_by_the_rules_on_every_board_of_the_campaign(string round)
    {
        var profile = new ProfileState { currentRoundId = round };
        profile.purchasedFigures.AddRange(FenUtils.ParseFen("8/8/8/8/8/8/PPPΩΨPPP/RNBY1BNR w - - 0 1"));
        var state = new GameState { figures = new GameProgressionBoardSetupStrategy(profile).GetBoardSetup().figures };
        using var ai = new BrannockAi(1);
        for (var turn = 0; turn < 15; turn++)
        {
            if (GreedyChoice.FindMove(state, PlayerSide.White) is not { } white) break;
            Apply(state, white);
            if (!state.figures.Exists(figure => figure.side == PlayerSide.Black)) break;
            if (PickMove(ai, state) is not { } black) break;
            var (figure, target) = (black.primaryMove.figure, black.primaryMove.toPosition);
            Assert.True(
                new LegalMoveEvaluator(state).FindLegalMoves(figure, true).Exists(set => set.primaryMove.toPosition == target),
                $"{figure} to {target} on {state.ToFEN()}");
            Apply(state, black);
            if (state.GetKing(PlayerSide.White) == null) break;
        }
        Assert.DoesNotContain(_log, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("Intro")]
    [InlineData("Floor 001")]
    [InlineData("Floor 003")]
    [InlineData("General")]
    public void Knows_its_answers_to_a_new_players_first_moves(string round)
    {
        var profile = new ProfileState { currentRoundId = round, maxAchievedRoundId = round };
        var state = new GameState { figures = new GameProgressionBoardSetupStrategy(profile).GetBoardSetup().figures };
        state.MakeMove(BoardPosition.FromFen("d1"), BoardPosition.FromFen("d3"));
        state.PassTurn();
        using var ai = new BrannockAi(1);
        using var bot = new Quorvel.Bot(1, BrannockAi.ReadBook(Resources.Text("Book.txt")));
        bot.SetPosition(ai.PositionForEngine(state));
        Assert.NotNull(BrannockAi.ReadAnswer(bot.StartThinking(Chess.Core.SearchLimit.Plies(1)).Result, state));
        Assert.True(bot.LatestMoveIsBookMove);
    }

    [Fact]
    public void The_same_seed_gives_the_same_answers()
    {
        Assert.Equal(Answers(), Answers());

        string Answers()
        {
            Chance.Rules.Seed(11);
            var state = Position("o1b2n1o/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR b KQ - 0 1");
            using var ai = new BrannockAi(0.5f);
            using var weak = new BrannockAi(0.01f);
            var answers = "";
            for (var i = 0; i < 8; i++)
            {
                var set = PickMove(i % 2 == 0 ? ai : weak, state)!;
                answers += set.primaryMove.ToString();
                Apply(state, set);
                state.isWhiteTurn = false;
            }
            return answers;
        }
    }

    [Theory]
    [InlineData(null)]
    [InlineData("pos a\ne2e4 many")]
    [InlineData("pos a\ne2e4 1\npos a\ne2e4 1")]
    public void Plays_without_a_book_that_cannot_be_read(string? text)
    {
        Assert.Null(BrannockAi.ReadBook(text));
        Assert.Single(_log, line => line.StartsWith("Error", StringComparison.Ordinal));
    }

    [Fact]
    public void Takes_the_king_at_once()
    {
        var state = Position("8/8/8/8/4r3/8/3Q4/4K3 b - - 0 1");
        using var ai = new BrannockAi(1);
        Assert.Equal(BoardPosition.FromFen("e1"), Answer(ai, state)!.primaryMove.toPosition);
    }

    [Theory]
    [InlineData("4k2r/8/8/8/8/8/8/4K3 b k - 0 1", "e8g8", "e8g8 h8f8")]
    [InlineData("r3k3/8/8/8/8/8/8/4K3 b q - 0 1", "e8c8", "e8c8 a8d8")]
    [InlineData("4ķ3/8/8/8/8/8/8/4K3 b - - 0 1", "e8g8", "e8g8")]
    [InlineData("8/8/8/8/8/8/1p6/4K3 b - - 0 1", "b2b1n", "b2b1Queen")]
    [InlineData("8/8/8/8/8/8/1p6/4K3 b - - 0 1", "c2c1", null)]
    [InlineData("8/8/8/8/8/8/1p6/4K3 b - - 0 1", "", null)]
    public void Reads_the_engines_answer(string fen, string answer, string? expected)
    {
        var set = BrannockAi.ReadAnswer(answer, Position(fen));
        Assert.Equal(expected, set == null ? null : string.Join(' ', set.moves.Select(move => $"{move.figure.position.ToFen()}{move.toPosition.ToFen()}{move.promotion}")));
    }

    [Fact]
    public void Takes_in_passing_only_an_ordinary_pawn()
    {
        var state = Position("8/8/8/8/4p3/8/3P4/4K3 w - - 0 1");
        state.MakeMove(BoardPosition.FromFen("d2"), BoardPosition.FromFen("d4"));
        var pawn = state.GetFigureAtPosition(BoardPosition.FromFen("d4"))!;
        var move = BrannockAi.ReadAnswer("e4d3", state)!.primaryMove;
        Assert.Equal([pawn], move.eatAdditionalFigures!);
        Assert.Equal([MoveTag.Slice], move.tags!);

        pawn.qualifiers.Add(FigureQualifier.Armored);
        Assert.Null(BrannockAi.ReadAnswer("e4d3", state)!.primaryMove.eatAdditionalFigures);
        pawn.qualifiers.Clear();
        state.figures.Remove(pawn);
        Assert.Null(BrannockAi.ReadAnswer("e4d3", state)!.primaryMove.eatAdditionalFigures);
    }

    /// <summary>White may have shot instead of moving.</summary>
    [Fact]
    public void Takes_nobody_in_passing_because_its_own_pawn_was_the_last_to_pass()
    {
        var state = Position("8/3p4/8/8/2pP4/2P5/8/4K3 b - - 0 1");
        state.MakeMove(BoardPosition.FromFen("d7"), BoardPosition.FromFen("d5"));
        using var ai = new BrannockAi(1);
        Assert.Null(PickMove(ai, state));
    }

    /// <summary>The dance thinks on one.</summary>
    [Fact]
    public void Takes_in_passing_on_a_copy_as_on_the_board()
    {
        var state = Position("8/8/8/8/4p3/4P3/3P4/4K3 b - - 0 1");
        state.MakeMove(BoardPosition.FromFen("d2"), BoardPosition.FromFen("d4"));
        using var ai = new BrannockAi(1);
        var copy = state.Clone();
        Assert.Contains(" d3 ", ai.PositionForEngine(copy));
        Assert.Equal([copy.At("d4")], BrannockAi.ReadAnswer("e4d3", copy)!.primaryMove.eatAdditionalFigures!);
    }

    [Fact]
    public void Shows_the_engine_the_storm_and_who_has_moved()
    {
        var state = Position("r3k2r/8/8/8/8/8/8/4K3 b kq - 0 1");
        state.movedFigures.Add(state.BlackRightRook()!);
        state.halfMoveClock = 31;
        using var ai = new BrannockAi(1)
        {
            IsPositionInStormCallback = cell => cell.x == 0,
            WillBeInStormCallback = cell => cell.x < 2,
        };
        Assert.Equal("r3k2r/*7/*7/*7/*7/*7/*7/*3K3 b q - 0 1", ai.PositionForEngine(state));
    }

    /// <summary>The second one takes over when the first one's machines are gone.</summary>
    [Fact]
    public void Every_opponent_of_a_battle_knows_the_storm()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/R3K3");
        GameController.EnemyOverride = null;
        using var ai = (BrannockAi)battle.Game.CreateEnemyAi(0.01f);
        Assert.NotNull(ai.IsPositionInStormCallback);
        Assert.NotNull(ai.WillBeInStormCallback);
    }

    [Fact]
    public void Moves_a_shape_shifter_as_what_it_is()
    {
        var state = Position("r7/8/8/8/8/8/8/4K3 b - - 0 1");
        state.At("a8").shapeShifterNextType = FigureType.Knight;
        using var ai = new BrannockAi(1);
        Assert.StartsWith("r7/", ai.PositionForEngine(state));
    }

    [Fact]
    public void Stays_out_of_the_coming_storm()
    {
        // The rook could win the queen on a1, but only c1 stays dry.
        var (state, dry) = (Position("8/8/8/8/8/7K/8/Qr6 b - - 0 1"), BoardPosition.FromFen("c1"));
        using var ai = new BrannockAi(1) { IsPositionInStormCallback = _ => false, WillBeInStormCallback = cell => cell != dry };
        Assert.Equal(dry, PickMove(ai, state)!.primaryMove.toPosition);
    }

    [Theory]
    [InlineData("3qk3/8/8/8/8/8/8/4K3", true, 2)]
    [InlineData("3qk3/8/8/8/8/8/8/4K3", false, 2)]
    [InlineData("4k3/8/8/8/8/8/8/3QK3", true, 1)]
    [InlineData("4k3/8/8/8/8/8/8/3QK3", false, 1)]
    [InlineData("4k3/8/8/8/8/8/8/4K3", true, 0)]
    public void Judges_the_battle_from_Blacks_side_whoever_is_to_move(string board, bool whiteToMove, int expected)
    {
        using var ai = new BrannockAi(1);
        Assert.Equal(expected, ai.Evaluate(Position($"{board} {(whiteToMove ? 'w' : 'b')} - - 0 1")));
    }

    [Fact]
    public void The_simple_sides_take_first_and_ask_later()
    {
        var state = Position("4q3/8/8/8/8/8/2PP4/4K3 b - - 0 1");
        var zombies = new[] { new Figure(FigureType.Rook, PlayerSide.Corrupted, BoardPosition.FromFen("c5")), new Figure(FigureType.Rook, PlayerSide.Corrupted, BoardPosition.FromFen("e5")) };
        state.figures.AddRange(zombies);
        var before = Chance.Rules.State;
        var move = Answer(new ZombieAi(), state)!.primaryMove;
        Assert.Equal((zombies[0], BoardPosition.FromFen("c2")), (move.figure, move.toPosition));
        Assert.Equal(before, Chance.Rules.State);

        state.figures.RemoveAll(figure => figure.side == PlayerSide.Corrupted);
        Assert.Null(Answer(new ZombieAi(), state));

        var pawn = Position("8/8/8/8/8/8/p7/4K3 b - - 0 1");
        Assert.Equal(FigureType.Queen, Answer(new FallbackAi(), pawn)!.primaryMove.promotion);
    }

    [Fact]
    public void An_outside_engine_gets_its_rules_from_the_players_folder()
    {
        var program = DataFolder.Combine("engine.sh");
        SafeFile.Write(program, "#!/bin/sh\nread a; echo uciok; read b; echo readyok; read file; read name; read position; read go; echo info score cp 7; echo bestmove a2a3; read quit\n");
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        var engine = new Node("Engine").Add(new StockfishController { Program = program });
        Assert.True(InTime(() => engine.IsReady));
        var sending = engine.SetVariantFromString("[velmora]");
        Assert.True(InTime(() => sending.IsCompletedSuccessfully));
        Assert.Equal("[velmora]", File.ReadAllText(DataFolder.Combine("variant.ini")));

        var asking = engine.GetEvaluationScore("8/8/8/8/8/8/8/K7 w - - 0 1", 1);
        Assert.True(InTime(() => asking.IsCompleted));
        Assert.Equal(7, asking.Result);

        // A process lives by the real clock, not by that of the frames.
        bool InTime(Func<bool> condition) => SpinWait.SpinUntil(() =>
        {
            _host.Step();
            return condition();
        }, TimeSpan.FromSeconds(20));
    }

    private static GameState Position(string fen) => new() { figures = FenUtils.ParseFen(fen), isWhiteTurn = fen.Contains(" w ") };

    private MoveSet? PickMove(BrannockAi ai, GameState state)
    {
        var thinking = ai.PickMove(state);
        Assert.True(_host.StepUntil(() => thinking.IsCompleted));
        return thinking.GetAwaiter().GetResult();
    }

    /// <summary>For answers that take no frame.</summary>
    private static MoveSet? Answer(Ai ai, GameState state)
    {
        var thinking = ai.PickMove(state);
        Assert.True(thinking.IsCompleted);
        return thinking.GetAwaiter().GetResult();
    }

    private static void Apply(GameState state, MoveSet set)
    {
        foreach (var move in set.moves)
        {
            state.MakeMove(move.figure.position, move.toPosition);
            foreach (var victim in move.eatAdditionalFigures ?? []) state.CaptureFigure(victim);
            if (move.promotion is { } rank) move.figure.type = rank;
        }
        state.PassTurn();
    }
}
