using Engine;
using Game.Ascension;
using Game.Mobile;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>Runs through the real scene, played by themselves.</summary>
public sealed class AscensionRunTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("velmora-ascension").FullName;
    private readonly List<string> _errors = [];

    public AscensionRunTests() => Log.ToConsole = false;

    private Host Start(Action<ProfileState>? prepare = null)
    {
        var host = new Host(new HostOptions { Data = _data, Seed = 1 });
        Log.Written += (text, _, level) =>
        {
            if (level == LogLevel.Error) _errors.Add(text);
        };
        GameArguments.gameMode = GameArguments.Mode.Endless;
        GameController.EnemyOverride = (_, _) => new FallbackAi();
        GameStart.Begin(keepsWindow: true);
        if (!AscensionSave.Exists)
        {
            var run = AscensionSave.NewRun(Tier.Baron, 5);
            prepare?.Invoke(run);
            AscensionSave.Write(run);
        }
        Scenes.Load(GameScene.Name);
        host.Step();
        new Node("Player").Add(new AutoPlayer { Steady = true, CardShare = 0.6f });
        return host;
    }

    [Fact]
    public void A_run_goes_from_shop_to_battle_to_its_end_and_is_recorded()
    {
        using var host = Start();
        var battles = 0;
        var ended = host.StepUntil(() =>
        {
            Scenes.Find<MobileShopView>()?.Finish();
            if (GameController.instance is { } game && game.IsRunningGame()) battles = Math.Max(battles, game.AscensionRun!.round);
            return AscensionSave.Load()?.ascension?.phase == RunPhase.Finished;
        }, limit: 3000);
        Assert.True(ended, "The run does not end.");
        Assert.True(battles >= 1);
        Assert.True(host.StepUntil(() => Scenes.Find<AscensionView>() != null, 10));
        Scenes.FindAll<Button>().Find(button => button.Name == "Done")!.Click();
        Assert.True(host.StepUntil(() => Scenes.Find<AscensionTierPicker>() != null, 10));
        Assert.Equal(battles - 1, AscensionSave.Progress().bestRound[0]);
        Assert.Empty(_errors);
    }

    [Fact]
    public void A_rank_is_won_with_its_twenty_fourth_battle_and_opens_the_next()
    {
        using var host = Start(profile => profile.ascension!.round = 23);
        RunState Run() => GameController.instance!.AscensionRun!;
        void Win(int round) => Assert.True(host.StepUntil(() =>
        {
            Scenes.Find<MobileShopView>()?.Finish();
            if (GameController.instance is not { } game || !game.IsRunningGame() || Run().round != round) return false;
            (game.GetGameState()!.mana, game.GetGameState()!.ascensionBattle!.score) = (30, 100_000);
            game.CheckForMate();
            return true;
        }, 60) && host.StepUntil(() => Run().phase != RunPhase.Battle, 60), $"Round {round} is not won.");

        Win(23);
        // With five mana, and one for every two of the fifteen turns that were left.
        Assert.Equal((RunPhase.Shop, 24, 30 + 5 + 7), (Run().phase, Run().round, GameController.instance!.GetCurrentProfileState().storedMana));
        // The verdict has its moment on the won board.
        Assert.True(host.StepUntil(() => Scenes.Find<ResultPresentation>() is { Ready: true }, 2));
        Assert.Equal(0, DesktopShopTransition.Current!.Visibility);
        Win(24);
        Assert.Equal((RunPhase.Finished, 1, 1), (Run().phase, AscensionSave.Progress().completions[0], AscensionSave.Progress().highestUnlocked));
        Assert.Empty(_errors);
    }

    /// <summary>Only a card that can change where somebody stands or goes is a way out, and only with somebody to aim at.</summary>
    [Theory]
    [InlineData(CardType.Nope, false)]
    [InlineData(CardType.Sniper, true)]
    [InlineData(CardType.Sage, true)]
    public void Whoever_can_neither_move_nor_free_themselves_loses(CardType type, bool lost)
    {
        using var host = Start();
        Assert.True(host.StepUntil(() =>
        {
            Scenes.Find<MobileShopView>()?.Finish();
            return GameController.instance is { } game && game.IsRunningGame() && game.CanPlayCards && !Interactions.uxLocked;
        }, 300));
        var (game, state) = (GameController.instance!, GameController.instance!.GetGameState()!);
        var enemy = state.figures.Find(figure => figure.ascensionEnemyId != null)!;
        var king = state.GetKing(PlayerSide.White)!;
        enemy.position = BoardPosition.FromFen("d8");
        king.position = BoardPosition.FromFen("a1");
        state.figures = [king, enemy, new Figure(FigureType.Pawn, PlayerSide.White, BoardPosition.FromFen("h2")), .. "a2 b1 b2 h3".Split(' ').Select(cell => Figure.Wall(BoardPosition.FromFen(cell)))];
        (state.hand, state.actionPoints, state.ascensionBattle!.score) = ([Card.Of(type)], 6, 0);
        game.CheckForMate();
        Assert.Equal(lost, game.SideToAct == null);
    }

    [Fact]
    public void A_battle_left_in_the_middle_goes_on_where_it_was()
    {
        string before;
        using (var host = Start())
        {
            Assert.True(host.StepUntil(() =>
            {
                Scenes.Find<MobileShopView>()?.Finish();
                return GameController.instance?.GetGameState()?.ascensionBattle is { turn: >= 2 } && GameController.instance.CanPlayCards && AscensionSave.Load()!.ascension!.battleSnapshot != null;
            }, 300));
            before = AscensionSave.Load()!.ascension!.battleSnapshot!;
        }
        using (var host = Start())
        {
            Assert.True(host.StepUntil(() => GameController.instance?.GetGameState()?.ascensionBattle != null, 60));
            var (saved, state) = (AscensionSave.Restore(before), GameController.instance!.GetGameState()!);
            Assert.Equal(FenUtils.ToFen(saved), FenUtils.ToFen(state));
            Assert.Equal((saved.ascensionBattle!.score, saved.mana, saved.hand.Count), (state.ascensionBattle!.score, state.mana, state.hand.Count));
        }
        Assert.Empty(_errors);
    }

    [Fact]
    public void A_complete_army_goes_past_the_recruits()
    {
        using var host = Start(profile =>
        {
            foreach (var slot in AscensionShop.PawnSlots.Concat(AscensionShop.MinorSlots).Concat(AscensionShop.RookSlots))
            {
                profile.ascension!.Recruit(profile, slot, AscensionShop.Type(slot), Flavour.None);
            }
        });
        Assert.True(host.StepUntil(() => Scenes.FindAll<Button>().Exists(button => button.CanBeUsed && button.Node.GetInChildren<Label>()?.Text == "Deploy army"), 20));
        Assert.Empty(_errors);
    }

    [Fact]
    public void One_card_can_be_thrown_out_of_the_deck_in_the_shop()
    {
        using var host = Start(profile => profile.deck = [ModeCards.Create(CardType.Drill), Card.Of(CardType.Wall)]);
        Button Find(string name)
        {
            Button? found = null;
            Assert.True(host.StepUntil(() => (found = Scenes.FindAll<Button>().Find(button => button.Name == name && button.CanBeUsed)) != null, 20), name);
            return found!;
        }

        Find("Deck").Click();
        Find("Thing").Click();
        // Escape leaves the question, and not the deck below it.
        Find("No");
        host.Step();
        Input.InjectKey(Key.Escape);
        host.Step();
        host.Step();
        Assert.NotNull(Scenes.Find<DeckView>());
        Find("Thing").Click();
        Find("Yes").Click();
        host.Step();
        Find("Thing").Click();
        host.Step();
        Assert.Null(Scenes.Find<PopupDialogue>());
        var profile = GameController.instance!.GetCurrentProfileState();
        Assert.Equal((1, 17), (profile.deck.Count, profile.storedMana));
        Assert.Equal(CardType.Wall, profile.deck[0].type);
        Assert.Empty(_errors);
    }

    [Theory]
    [InlineData(Tier.Baron, 16)]
    [InlineData(Tier.Sovereign, 14)]
    public void A_battle_is_lost_with_its_last_turn(Tier tier, int turns)
    {
        var profile = new ProfileState { ascension = new RunState { tier = tier, phase = RunPhase.Battle } };
        var figures = BoardText.Parse("r6k/p7/8/8/8/8/P7/R6K").figures;
        foreach (var enemy in figures.Where(figure => figure.side == PlayerSide.Black)) enemy.ascensionEnemyId = enemy.position.ToFen();
        using var table = new CardTable(new Battle(profile, new BoardSetupConfig { figures = figures }, () => new AscensionBattleRules()));
        for (var turn = 1; turn < turns; turn++) table.Turn(turn % 2 == 1 ? "h1h2" : "h2h1");
        Assert.Null(table.Battle.Result);
        table.Game.PassTurn();
        Assert.True(table.Battle.Host.StepUntil(() => table.Battle.Result != null, 5));
        Assert.Equal(GameResultStatus.Loss, table.Battle.Result?.status);
    }

    public void Dispose()
    {
        Log.ToConsole = true;
        Directory.Delete(_data, recursive: true);
    }

    [Theory]
    [InlineData(false, 20)]
    [InlineData(true, 10)]
    public void A_standard_bearer_that_falls_with_the_victim_takes_its_half_of_the_points_along(bool linked, int score)
    {
        var profile = new ProfileState { ascension = new RunState { phase = RunPhase.Battle } };
        profile.ascension.roster.AddRange([new RosterProgress { slot = "a2", flavour = Flavour.StandardBearer }, new RosterProgress { slot = "b1", type = FigureType.Rook }]);
        var figures = BoardText.Parse("r6k/8/8/8/8/1p6/P7/1R5K").figures;
        foreach (var enemy in figures.Where(figure => figure.side == PlayerSide.Black)) (enemy.ascensionEnemyId, enemy.ascensionPrintedScore) = (enemy.position.ToFen(), 10);
        foreach (var own in figures.Where(figure => figure.side == PlayerSide.White && figure.type != FigureType.King)) own.ascensionSlot = own.position.ToFen();
        using var table = new CardTable(new Battle(profile, new BoardSetupConfig { figures = figures }, () => new AscensionBattleRules()));
        if (linked) table.Game.AddLink(table.State.At("a2"), table.State.At("b3"));
        table.Turn("b1b3");
        Assert.Equal(score, table.State.ascensionBattle!.score);
    }
}
