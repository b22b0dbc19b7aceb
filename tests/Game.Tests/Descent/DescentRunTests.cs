using System.Text.RegularExpressions;
using Engine;
using Game.Mobile;
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>Whole runs through the real scene, played by themselves and broken off like a killed program.</summary>
public partial class DescentRunTests
{
    /// <summary>The program from one start to its end; what it leaves is the run's file.</summary>
    private sealed class Start : IDisposable
    {
        private readonly string _data = Directory.CreateTempSubdirectory("velmora-descent").FullName;

        public Start(string? run, int seed = 1)
        {
            Log.ToConsole = false;
            Host = new Host(new HostOptions { Data = _data, Seed = seed });
            Log.Written += (text, _, level) =>
            {
                if (level == LogLevel.Error) Errors.Add(text);
            };
            if (run != null) File.WriteAllText(DescentSave.RunPath, run);
            GameArguments.gameMode = GameArguments.Mode.Descent;
            GameController.EnemyOverride = (_, _) => new FallbackAi();
            Scenes.Register(GameScene.Name, GameScene.Build);
            Scenes.Register("Main Menu", () => { });
            Scenes.Load(GameScene.Name);
            Host.Step();
            new Node("Player").Add(new AutoPlayer { Steady = true, CardShare = 0.6f });
        }

        public Host Host { get; }

        public List<string> Errors { get; } = [];

        /// <summary>Every save from now on, until there are enough of them or the run is over.</summary>
        public List<string> Saves(int count)
        {
            var saves = new List<string>();
            Host.StepUntil(() =>
            {
                Scenes.Find<MobileShopView>()?.Finish();
                Scenes.Find<DescentAltarView>()?.Finish();
                var saved = File.Exists(DescentSave.RunPath) ? File.ReadAllText(DescentSave.RunPath) : "";
                if (saved.Length > 0 && (saves.Count == 0 || saved != saves[^1])) saves.Add(saved);
                return saves.Count >= count || DescentSave.Load() is { descent.phase: DescentPhase.Finished };
            }, limit: 4000);
            return saves;
        }

        /// <summary>Goes on to the round's battle, and wins it at once.</summary>
        public void Win(int round)
        {
            ProfileState Profile() => GameController.instance!.GetCurrentProfileState();
            Assert.True(Host.StepUntil(() =>
            {
                Scenes.Find<MobileShopView>()?.Finish();
                Scenes.Find<DescentAltarView>()?.Finish();
                return GameController.instance is { } game && game.IsRunningGame() && Profile().descent!.round == round;
            }, limit: 60), $"Round {round} never comes.");
            Assert.True(Host.StepUntil(() =>
            {
                GameController.instance!.GetGameState()!.figures.RemoveAll(figure => figure.side != PlayerSide.White);
                GameController.instance.CheckForMate();
                return Profile().descent!.phase != DescentPhase.Battle;
            }, limit: 20), $"Round {round} is not won.");
        }

        /// <summary>The battle that the run begins or goes on with, once so many cards are in the hand.</summary>
        public GameState Battle(int cards = 0)
        {
            Assert.True(Host.StepUntil(() => GameController.instance is { } game && game.IsRunningGame() && game.GetGameState()!.hand.Count >= cards, limit: 20));
            return GameController.instance!.GetGameState()!;
        }

        public T Wait<T>() where T : Component
        {
            Assert.True(Host.StepUntil(() => Scenes.Find<T>() != null, limit: 20), $"{typeof(T).Name} never came");
            return Scenes.Find<T>()!;
        }

        public void Dispose()
        {
            Host.Dispose();
            Log.ToConsole = true;
            Directory.Delete(_data, recursive: true);
        }
    }

    private static string NewRun(params CardType[] deck) => RunAt(1, DescentPhase.Battle, deck);

    private static string RunAt(int round, DescentPhase phase, params CardType[] deck)
    {
        var profile = DescentSave.NewRun();
        (profile.descent!.round, profile.descent.phase) = (round, phase);
        profile.deck = [.. deck.Select(Card.Of)];
        return Newtonsoft.Json.JsonConvert.SerializeObject(profile);
    }

    [GeneratedRegex("[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}")]
    private static partial Regex Ids();

    private static string WithoutIds(string save) => Ids().Replace(save, "id");

    [Theory]
    [InlineData(FigureType.Pawn, FigureType.Pawn, FigureType.Knight, FigureType.Knight)]
    [InlineData(FigureType.Rook, FigureType.Rook, FigureType.Queen, FigureType.Rook)]
    [InlineData(FigureType.Knight, FigureType.Rook, FigureType.Queen, FigureType.Knight)]
    public void Only_who_began_as_a_pawn_keeps_a_new_rank(FigureType first, FigureType now, FigureType rank, FigureType next)
    {
        var profile = DescentSave.NewRun();
        var figure = new Figure(first, PlayerSide.White, BoardPosition.FromFen("a1")) { type = now };
        figure.Promote(rank);
        DescentRules.KeepSurvivors(profile, [figure]);
        DescentRules.KeepSurvivors(profile, profile.purchasedFigures);
        Assert.Equal(next, Assert.Single(profile.purchasedFigures).type);
    }

    [Fact]
    public void A_run_killed_at_any_save_goes_on_as_if_nothing_had_happened()
    {
        var run = NewRun(CardType.Investment, CardType.Blizzard, CardType.Garden, CardType.Insurance, CardType.Echo, CardType.Freeze, CardType.Memory,
            CardType.Chameleon, CardType.ShapeShifter, CardType.Link, CardType.Outstaff, CardType.TaxCollector);
        List<string> unbroken;
        using (var first = new Start(run))
        {
            unbroken = first.Saves(90);
            Assert.Empty(first.Errors);
        }
        var battles = unbroken.FindAll(HoldsBattle).Count;
        Assert.True(battles > 50, $"{battles} saves in battles");
        for (var i = 0; i < unbroken.Count - 12; i += 11)
        {
            // Between two battles chance is free.
            if (!HoldsBattle(unbroken[i])) continue;
            using var next = new Start(unbroken[i], seed: i + 2);
            var saves = next.Saves(12);
            for (var j = 0; j < saves.Count && (j == 0 || HoldsBattle(unbroken[i + j - 1])); j++)
            {
                AssertSame(WithoutIds(unbroken[i + j]), WithoutIds(saves[j]), $"Save {i + j}, gone on from {i}");
            }
            Assert.Empty(next.Errors);
        }
    }

    [Fact]
    public void A_move_is_stored_with_everybody_who_falls_by_it()
    {
        using var run = new Start(NewRun(CardType.Echo, CardType.Echo, CardType.Echo));
        var (state, game) = (run.Battle(cards: 3), GameController.instance!);
        Scenes.Find<AutoPlayer>()!.Node.Active = false;
        run.Host.StepUntil(() => false, limit: 5);
        foreach (var pawn in state.figures.FindAll(figure => figure is { side: PlayerSide.White, type: FigureType.Pawn })) pawn.qualifiers.Add(FigureQualifier.Berserker);
        if (AutoPlayer.ChooseMove(game, new Dice(1)) is { } set) game.MakePlayerTurn(set).Forget();
        Assert.True(run.Host.StepUntil(() => !state.isWhiteTurn, limit: 20));
        var saved = RunCheck.Battle(DescentSave.Load()!)!;
        Assert.Equal((true, state.figures.Count), (saved.ascensionBattle!.pendingPassTurn, saved.figures.Count));
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void An_insured_piece_wears_its_sign_when_the_battle_goes_on()
    {
        string left;
        using (var first = new Start(NewRun(CardType.Echo, CardType.Echo, CardType.Echo)))
        {
            var king = first.Battle(cards: 3).GetKing(PlayerSide.White)!;
            GameController.instance!.AscensionInsurance(king, Card.insurance);
            Assert.True(first.Host.StepUntil(() => DescentSave.Load() is { descent.battleSnapshot: { } battle } && battle.Contains("insurance:"), limit: 20));
            left = File.ReadAllText(DescentSave.RunPath);
        }
        using var next = new Start(left);
        next.Battle();
        Assert.Contains(Scenes.FindAll<Component>(), sign => sign.GetType().Name == "InsuranceSign");
    }

    [Fact]
    public void The_altar_takes_two_cards_for_good_and_leads_on_to_the_shop()
    {
        using var run = new Start(RunAt(5, DescentPhase.Sacrifice, CardType.Armor, CardType.Freeze, CardType.Sage));
        var altar = run.Wait<DescentAltarView>();
        var deck = GameController.instance!.GetCurrentProfileState().deck.ToList();
        foreach (var card in deck) altar.Toggle(card);
        Assert.Equal(2, altar.SelectedCount);
        altar.Burn();

        // Whoever is killed while the fire burns has got what it pays.
        var saved = DescentSave.Load()!;
        Assert.Equal((16, 2), (saved.storedMana, saved.descent!.sacrificedCards));
        Assert.Equal(CardType.Sage, Assert.Single(saved.deck).type);
        Assert.False(DescentRules.Sacrifice(saved, saved.deck), "The altar takes a third card.");
        altar.Finish();
        Assert.True(altar.Exists());
        Assert.True(run.Host.StepUntil(() => !altar.IsBurning, limit: 3));

        altar.Toggle(deck[2]);
        Assert.Equal(0, altar.SelectedCount);
        altar.Finish();
        run.Wait<MobileShopView>();
        Assert.Equal((5, DescentPhase.Cards), (DescentSave.Load()!.descent!.round, DescentSave.Load()!.descent!.phase));
        Assert.Empty(run.Errors);
    }

    [Theory]
    [InlineData(1, true, "Cards")]
    [InlineData(3, true, "Cards Figures")]
    [InlineData(3, false, "Cards")]
    [InlineData(10, true, "Sacrifice Cards")]
    [InlineData(15, true, "Sacrifice Cards Figures")]
    public void Every_third_floor_sells_figures_and_every_fifth_has_an_altar(int round, bool hasVacancy, string stops)
    {
        var phases = new List<DescentPhase>();
        for (var phase = DescentRules.AfterVictory(round); phase != DescentPhase.Battle; phase = DescentRules.AfterShop(round, phase, hasVacancy)) phases.Add(phase);
        Assert.Equal(stops, string.Join(' ', phases));
    }

    [Fact]
    public void The_shop_of_figures_does_not_go_on_with_the_cards_that_nobody_bought()
    {
        var profile = DescentSave.NewRun();
        profile.purchasedFigures.RemoveAll(figure => figure.type == FigureType.Pawn);
        (profile.descent!.round, profile.descent.phase) = (3, DescentPhase.Cards);
        using var run = new Start(Newtonsoft.Json.JsonConvert.SerializeObject(profile));
        List<DescentShopOffer>? figures = null;
        Assert.True(run.Host.StepUntil(() =>
        {
            var saved = DescentSave.Load()!.descent!;
            if (saved.phase == DescentPhase.Cards) Scenes.Find<MobileShopView>()?.Finish();
            else figures = saved.shopOffers;
            return figures != null;
        }, limit: 40));
        Assert.All(figures!, offer => Assert.NotNull(offer.figure));
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void A_lost_run_ends_on_its_result_and_another_one_begins()
    {
        using var run = new Start(NewRun());
        run.Battle();
        GameController.instance!.PlayerResign();
        run.Wait<DescentResultView>().Replay.Click();
        Assert.True(run.Host.StepUntil(() => DescentSave.Load() is { descent: { phase: DescentPhase.Battle, battleSnapshot: not null } }, limit: 20));
        Assert.Equal(20, GameController.instance!.GetGameState()!.figures.Count);
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void A_run_is_won_with_its_thirty_seventh_battle()
    {
        using var run = new Start(RunAt(36, DescentPhase.Battle));
        DescentState Descent() => GameController.instance!.GetCurrentProfileState().descent!;
        run.Win(36);
        Assert.Equal((DescentPhase.Cards, false), (Descent().phase, Descent().won));
        run.Win(37);
        Assert.Equal((DescentPhase.Finished, true), (Descent().phase, Descent().won));
        run.Wait<DescentResultView>();
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void What_a_battle_has_earned_is_kept_and_the_next_altar_takes_two_cards_again()
    {
        using var run = new Start(RunAt(10, DescentPhase.Battle));
        var (state, profile) = (run.Battle(), GameController.instance!.GetCurrentProfileState());
        (profile.descent!.sacrificedCards, state.mana) = (2, 33);
        run.Win(10);
        Assert.Equal((DescentPhase.Sacrifice, 0, 33), (profile.descent.phase, profile.descent.sacrificedCards, profile.storedMana));
    }

    [Fact]
    public void A_battle_is_lost_with_its_fortieth_turn()
    {
        using var run = new Start(NewRun());
        run.Battle().ascensionBattle!.turn = 40;
        run.Wait<DescentResultView>();
        Assert.Equal(VerdictReason.TurnsOver, GameController.instance!.VerdictReason);
    }

    [Fact]
    public void An_unreadable_battle_begins_anew()
    {
        var profile = DescentSave.NewRun();
        (profile.descent!.round, profile.descent.battleSnapshot) = (3, "{ broken");
        using var run = new Start(Newtonsoft.Json.JsonConvert.SerializeObject(profile));
        Assert.Equal(25, run.Battle().figures.Count);
    }

    private static bool HoldsBattle(string save) => !save.Contains("\"battleSnapshot\":null", StringComparison.Ordinal);

    /// <summary>Names the first difference instead of two screens full of text.</summary>
    private static void AssertSame(string expected, string actual, string what)
    {
        if (expected == actual) return;
        var at = 0;
        while (at < expected.Length && at < actual.Length && expected[at] == actual[at]) at++;
        string Around(string text) => text[Math.Max(0, at - 200)..Math.Min(text.Length, at + 120)];
        Assert.Fail($"{what} differs at {at}:\n{Around(expected)}\n{Around(actual)}");
    }
}
