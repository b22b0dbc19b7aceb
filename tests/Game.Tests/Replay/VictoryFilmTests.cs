using System.Numerics;
using Engine;
using Game.Replay;
using Game.UI;
using Xunit;

namespace Game.Tests;

public sealed class VictoryFilmTests : IDisposable
{
    private readonly Host _host = new(new HostOptions { Seed = 3 });

    public VictoryFilmTests()
    {
        GameController.RecordsBattles = true;
        ReelEncoder.Factory = (_, _, _, _, _, _) => null;
        GameController.EnemyOverride = (_, _) => new FallbackAi();
    }

    public void Dispose() => _host.Dispose();

    /// <summary>Closed early or watched to its end, twice: board, hand, mana, dice and speed are those of the won battle, and the next one begins.</summary>
    [Fact]
    public void A_film_leaves_the_battle_as_it_was()
    {
        var card = Win("General");
        var game = GameController.instance!;
        _host.StepUntil(() => false, limit: 2);
        var before = Now(game);
        foreach (var seconds in (double[])[0.05, 1.7, 4.1, 7.7, 40])
        {
            card.Open();
            var viewer = ReelViewer.Current!;
            Assert.Equal(seconds < 40, !_host.StepUntil(() => viewer.ControlsSettled, limit: seconds));
            viewer.Close();
            _host.StepUntil(() => !game.IsReplaying && ReelViewer.Current == null, limit: 1);
            for (var i = 0; i < 5; i++) _host.Step();
            Assert.Equal(before, Now(game));
        }

        var played = game.GetGameState();
        Scenes.Find<GameOverOverlay>()!.Node.Find("Continue")!.Get<Button>()!.Click();
        Assert.True(_host.StepUntil(() => game.IsRunningGame() && game.GetGameState() != played && game.GetGameState()!.fullMoveNumber > 2, limit: 120));
    }

    /// <summary>Nobody watches a film that is only made to be kept, so it is made at its own pace; one that broke off doesn't stand in the way.</summary>
    [Fact]
    public void A_film_that_broke_off_is_made_anew_when_it_is_wanted()
    {
        List<Encoder> made = [];
        ReelEncoder.Factory = (_, _, _, _, _, _) =>
        {
            made.Add(new Encoder { Takes = made.Count == 0 ? 20 : int.MaxValue });
            return made[^1];
        };
        Win("General").Open();
        var viewer = ReelViewer.Current!;
        Assert.True(_host.StepUntil(() => viewer.ControlsSettled, limit: 60));
        Assert.Equal((false, 0), (viewer.PreparingVideo, Host.CaptureRate));
        viewer.SaveButton.Click();
        _host.Step();
        Assert.Equal((true, ReelCapture.Fps), (viewer.PreparingVideo, Host.CaptureRate));
        Assert.True(_host.StepUntil(() => !viewer.PreparingVideo, limit: 60));
        Assert.Equal((2, 0), (made.Count, Host.CaptureRate));
        Assert.InRange(made[1].Frames / (float)ReelCapture.Fps, viewer.Director!.Time - 0.2f, viewer.Director.Time + 0.2f);
    }

    [Theory]
    [InlineData("General", true)]
    [InlineData("Mimic", true)]
    [InlineData("Intro", false)]
    [InlineData("Floor 203", false)]
    [InlineData("Dance Monarch", false)]
    [InlineData("Blood Queen Final", false)]
    [InlineData("Nowhere", false)]
    public void Only_battles_of_the_court_that_keep_no_secret_get_a_film(string round, bool film) => Assert.Equal(film, VictoryMoment.Offered(round));

    [Theory]
    [InlineData(2, true, VerdictReason.EnemyGone, "reel_headline_sweep")]
    [InlineData(1, true, VerdictReason.EnemyGone, "reel_headline_checkmate")]
    [InlineData(1, false, VerdictReason.EnemyGone, "reel_headline_last")]
    [InlineData(2, false, VerdictReason.EnemyKingAlone, "reel_headline_alone")]
    public void A_film_is_headed_by_the_greatest_thing_that_happened(int captured, bool king, VerdictReason reason, string headline) =>
        Assert.Equal(headline, new VictoryMoment { captured = captured, kingTaken = king, reason = reason }.HeadlineKey);

    /// <summary>Heavy steps first, at most three, no two alike, and light ones only while there are fewer than two.</summary>
    [Theory]
    [InlineData("+QP +Q -Q", "+QP +Q -Q")]
    [InlineData("-Q +Q -PP", "-Q +Q")]
    [InlineData("+B +B +B", "+B +B")]
    [InlineData("+QQ +B +R +Q +QP", "+QQ +Q +QP")]
    [InlineData("+P +P", "")]
    public void A_story_has_up_to_three_beats(string steps, string told)
    {
        var log = new ReplayLog { KeepsAll = true };
        var names = new Dictionary<ReplayAction, string>();
        foreach (var step in $"+P {steps} +P +P".Split(' '))
        {
            var action = Step(step[0] == '+', step[1..]);
            names[action] = step;
            log.Begin(action);
            log.End(action);
        }
        log.MarkWon();
        var moment = new VictoryMoment();
        moment.TellStory(log);
        Assert.Equal(told, string.Join(' ', moment.story.Select(beat => names[beat.action!])));
    }

    /// <summary>The blow stays in the picture, even where the board would end it.</summary>
    [Theory]
    [InlineData(0, 0, 4.4, 1.1, 1.1)]
    [InlineData(4, 4, 4.4, 4, 4)]
    public void The_last_blow_is_in_view(float x, float y, float cells, float atX, float atY)
    {
        var at = new Vector2(x, y);
        var director = new ReelDirector(null, ReelRig.Create(null), new VictoryMoment { focus = at, impactMin = at, impactMax = at });
        var view = director.KeepImpactInView(at, cells);
        Assert.Equal((atX, atY), (MathF.Round(view.X, 3), MathF.Round(view.Y, 3)));
    }

    private MomentCard Win(string round)
    {
        new BattleSetup(round, "PPPPPPPPNNBBRRQQ", "Sniper,ICBM,Ghost,Drift,Party").Install();
        Scenes.Register(GameScene.Name, GameScene.Build);
        Scenes.Load(GameScene.Name);
        _host.Step();
        new Node("Auto Player", Scenes.Persistent).Add(new AutoPlayer { Dice = new Dice(5) });
        for (var tries = 0; tries < 20; tries++)
        {
            Assert.True(_host.StepUntil(() => Scenes.Find<GameOverOverlay>() != null, limit: 3000, seconds: 1 / 30f));
            _host.StepUntil(() => false, limit: 1);
            if (Scenes.Find<MomentCard>() is { } card) return card;
            Scenes.Find<GameOverOverlay>()!.Node.Find("Continue")!.Get<Button>()!.Click();
            _host.Step();
        }
        throw new InvalidOperationException("No victory left a film.");
    }

    private sealed class Encoder : ReelEncoder
    {
        public int Takes { get; init; }
        public int Frames { get; private set; }

        public override bool AddFrame(ReadOnlySpan<byte> luma, ReadOnlySpan<byte> chroma, int index) => ++Frames <= Takes;
        public override bool AddAudio(ReadOnlySpan<float> pcm, int frames) => true;
        public override Task<bool> Finish() => Task.FromResult(false);
        public override void Cancel() { }
    }

    private static string Now(GameController game)
    {
        var state = game.GetGameState()!;
        return $"{game.GetCurrentFen()} {string.Join(',', state.hand.Select(card => card.type))} {state.mana} {game.GetCurrentProfileState().storedMana} {Chance.Rules.State} "
            + $"{Clocks.Game.Scale} {Interactions.Holders} {state.figures.Count} {state.capturedFigures.Count}";
    }

    /// <summary>What the player took, or lost.</summary>
    private static ReplayAction Step(bool player, string pieces)
    {
        var gone = pieces.Select(letter => (new Figure(), new BoardPosition(0, 0), letter switch { 'Q' => FigureType.Queen, 'R' => FigureType.Rook, 'B' => FigureType.Bishop, _ => FigureType.Pawn })).ToList();
        return new ReplayAction { kind = player ? ReplayActionKind.PlayerMoves : ReplayActionKind.EnemyMoves, taken = player ? gone : [], lost = player ? [] : gone };
    }
}
