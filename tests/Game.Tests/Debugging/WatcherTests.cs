using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The watcher notices what is wrong with a battle, and nothing in one that is in order.</summary>
public sealed class WatcherTests
{
    private static readonly Dictionary<string, Action<Battle>> Faults = new()
    {
        ["Two figures stand on e4"] = battle => battle.State.figures.AddRange([new(FigureType.Rook, PlayerSide.Black, BoardPosition.FromFen("e4")), new(FigureType.Pawn, PlayerSide.White, BoardPosition.FromFen("e4"))]),
        ["A picture of nobody"] = battle => battle.State.figures.Remove(battle.State.At("a2")),
        ["Taken, but still on the board"] = battle => battle.State.At("a2").eaten = true,
        ["Shown at a2"] = battle =>
        {
            var rook = battle.State.At("a2");
            battle.Game.GetFigureRenderer(rook)!.isAttacking = true;
            rook.position = BoardPosition.FromFen("h5");
        },
        ["An error: Ouch"] = _ => Log.Error("Ouch"),
        ["Nothing happens any more"] = _ => { },
        ["White's turn has passed"] = battle => battle.Game.PassTurn(),
        ["A false defeat: Only white king is left"] = battle => battle.Game.OnWhiteLost("Only white king is left"),
        ["A false defeat: Bad luck"] = battle => battle.Game.OnWhiteLost("Bad luck"),
        ["A false victory: Black can still move"] = battle => battle.Game.OnWhiteVictory(),
        ["White moves twice in one turn"] = _ =>
        {
            Logging.Lifecycle("Making player turn");
            Logging.Lifecycle("Making player turn");
        },
        ["Black moves in White's turn"] = _ => Logging.Lifecycle("Making AI turn"),
        ["More was spent than there was"] = battle => battle.State.mana = -1,
        ["One and the same card is there twice: Wall"] = battle => battle.State.currentDeck.Add(battle.State.hand[0]),
        ["A link holds somebody who has gone"] = battle => battle.State.ascensionBattle!.effects.links.Add(new() { first = battle.State.At("a2"), second = new Figure() }),
        ["It never ends: qualifier Frozen"] = battle =>
        {
            battle.State.ascensionBattle!.effects.timed.Add(new() { kind = "qualifier", qualifier = FigureQualifier.Frozen, figure = battle.State.At("a2"), due = 2 });
            battle.Host.StepUntil(() => false, 1);
            battle.State.isDanceModeActive = true;
            battle.State.beatCounter += 9;
        },
        ["White (4, 0) stands on the exit"] = battle => battle.State.exitSquares.Add(BoardPosition.FromFen("e1")),
        ["White (0, 1) wears two auras"] = battle => battle.State.At("a2").qualifiers.AddRange([FigureQualifier.Sage, FigureQualifier.Amulet]),
        ["White (0, 1) will never thaw"] = battle => battle.State.At("a2").qualifiers.Add(FigureQualifier.Frozen),
        ["7 mana are there, and 0 are shown"] = battle => battle.State.mana = 7,
        ["5 mana were told in this battle, and 0 were won"] = battle => battle.Game.GetFigureRenderer(battle.State.At("a2"))!.PlayManaEarnedAnimation(5).Forget(),
        ["c7 is open below the war machine"] = battle => battle.State.megapieceHealth = 3,
        ["The player's hands are tied for most of each beat"] = battle =>
        {
            battle.State.isDanceModeActive = true;
            Interactions.uxLocked = true;
            for (var beat = 0; beat < 6; beat++, battle.State.beatCounter++) battle.Host.Step(0.5f);
        },
        ["A card is missing after the battle: Wall"] = battle =>
        {
            battle.Host.Step();
            battle.Game.GetCurrentProfileState().deck.Clear();
            battle.Game.PlayerResign();
        },
        ["several figures at home on a2"] = battle =>
        {
            battle.Game.GetCurrentProfileState().purchasedFigures = [battle.State.At("a2").Clone(), battle.State.At("a2").Clone()];
            battle.Game.PlayerResign();
        },
    };

    public static TheoryData<string> Names => [.. Faults.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void A_fault_is_found(string fault)
    {
        using var battle = new Battle(new ProfileState { deck = [Card.wall] }, "4k3/p7/8/8/8/8/R7/4K3");
        var watcher = new Node("Watcher").Add<BattleWatcher>();
        Assert.True(battle.Host.StepUntil(() => !Interactions.uxLocked, 10));
        Faults[fault](battle);
        Assert.True(battle.Host.StepUntil(() => watcher.Findings.Count > 0, 90, 1 / 10f), "Nothing was found.");
        Assert.Contains(fault, watcher.Findings[0]);
    }

    /// <summary>Among them boards full of qualifiers, mines, links, holes, fog and storm.</summary>
    [Theory]
    [InlineData("Floor 101", 1)]
    [InlineData("Mimic", 1)]
    [InlineData(null, 40)]
    public void Nothing_is_found_in_battles_that_are_in_order(string? round, int battles)
    {
        for (var seed = 1; seed <= battles; seed++)
        {
            Chance.Rules.Seed(seed);
            var profile = new ProfileState { currentRoundId = round ?? "Floor 003", purchasedFigures = ArmyNotation.Figures("PPPPPPPPNNBBRR"), deck = RandomBoard.Cards(new Dice(seed), 12) };
            using var battle = new Battle(profile, round == null ? RandomBoard.Create(new Dice(seed)) : new GameProgressionBoardSetupStrategy(profile).GetBoardSetup());
            var watcher = new Node("Watcher").Add<BattleWatcher>();
            new Node("Player").Add(new AutoPlayer { CardShare = 0.6f, Dice = new Dice(seed) });
            Assert.True(battle.Host.StepUntil(() => battle.Result != null || watcher.Findings.Count > 0, 3000, 1 / 30f), "The battle does not end.");
            Assert.True(watcher.Findings.Count == 0, $"Seed {seed}: {string.Join('\n', watcher.Findings)}");
        }
    }
}
