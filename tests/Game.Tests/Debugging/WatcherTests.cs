using Engine;
using Xunit;

namespace Game.Tests.Debugging;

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
        ["A false defeat: Only white king is left"] = battle => battle.Game.OnWhiteLost("Only white king is left"),
        ["A false defeat: Bad luck"] = battle => battle.Game.OnWhiteLost("Bad luck"),
        ["A false victory: Black can still move"] = battle => battle.Game.OnWhiteVictory(),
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
        using var battle = new Battle("4k3/p7/8/8/8/8/R7/4K3");
        var watcher = new Node("Watcher").Add<BattleWatcher>();
        Assert.True(battle.Host.StepUntil(() => !Interactions.uxLocked, 10));
        Faults[fault](battle);
        Assert.True(battle.Host.StepUntil(() => watcher.Findings.Count > 0, 90, 1 / 10f), "Nothing was found.");
        Assert.Contains(fault, watcher.Findings[0]);
    }

    [Theory]
    [InlineData("Floor 101")]
    [InlineData("Floor 403")]
    [InlineData("Mimic")]
    public void Nothing_is_found_in_a_battle_that_is_in_order(string round)
    {
        Chance.Rules.Seed(5);
        var profile = new ProfileState { currentRoundId = round, purchasedFigures = ArmyNotation.Figures("PPPPPPPPNNBBRR"), deck = RandomBoard.Cards(new Dice(5), 12) };
        using var battle = new Battle(profile, new GameProgressionBoardSetupStrategy(profile).GetBoardSetup());
        var watcher = new Node("Watcher").Add<BattleWatcher>();
        new Node("Player").Add(new AutoPlayer { CardShare = 0.6f, Dice = new Dice(7) });
        Assert.True(battle.Host.StepUntil(() => battle.Result != null || watcher.Findings.Count > 0, 3000, 1 / 30f), "The battle does not end.");
        Assert.Empty(watcher.Findings);
    }
}
