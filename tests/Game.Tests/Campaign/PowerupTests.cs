using Xunit;

namespace Game.Tests;

/// <summary>What the shrine's lasting favours do for their owner.</summary>
public sealed class PowerupTests
{
    private const string Army = "r3k3/8/8/8/8/8/PPPP3p/RN2K2R";

    private static ProfileState Owner(params List<PowerupType> powerups) =>
        new() { difficulty = Difficulty.Royalty, remainingFiguresThisRound = [], unlockedPowerups = powerups };

    [Theory]
    [InlineData(null, 2, 1, 4)]
    [InlineData(PowerupType.Stamina, 3, 1, 4)]
    [InlineData(PowerupType.ManaAttunement, 2, 2, 4)]
    [InlineData(PowerupType.Enlightenment, 2, 1, 3)]
    public void A_favour_helps_in_battle(PowerupType? powerup, int points, int paidForAPawn, int pawns)
    {
        using var table = new CardTable(powerup is { } type ? Owner(type) : new ProfileState(), Army);
        Assert.Equal((points, pawns), (table.State.actionPoints, table.State.figures.Count(figure => figure is { side: PlayerSide.White, type: FigureType.Pawn })));
        table.Turn("h1h2");
        Assert.Equal(paidForAPawn, table.State.mana);
    }

    [Theory]
    [InlineData(true, "a1 a2 b1 b2 c2 d2 e1 h1")]
    [InlineData(false, "a1 a2 b2 c2 d2 e1 h1")]
    public void Charisma_brings_one_of_the_fallen_back_from_a_victory(bool won, string army)
    {
        var profile = Owner(PowerupType.Charisma);
        using var battle = new Battle(profile, Army);
        battle.State.CaptureFigure(battle.State.At("b1"));
        if (won) battle.Game.OnWhiteVictory();
        else battle.Game.OnWhiteLost("The test says so");
        Assert.True(battle.Host.StepUntil(() => battle.Result != null));
        Assert.Equal(army, string.Join(' ', profile.remainingFiguresThisRound!.Select(figure => figure.position.ToFen()).Order()));
    }

    [Fact]
    public void Heroic_keeps_one_promotion_and_no_more()
    {
        var profile = Owner(PowerupType.Heroic);
        using var battle = new Battle(profile, Army);
        foreach (var cell in new[] { "a2", "b2", "c2" }) battle.Game.PromoteFigure(battle.State.At(cell), FigureType.Queen);
        battle.Game.OnWhiteVictory();
        Assert.True(battle.Host.StepUntil(() => battle.Result != null));
        Assert.Equal((1, 3), (profile.remainingFiguresThisRound!.Count(figure => figure.type == FigureType.Queen),
            profile.remainingFiguresThisRound!.Count(figure => figure.type == FigureType.Pawn)));
    }

    [Fact]
    public void Craftsman_begins_every_run_with_a_wall()
    {
        var profile = Owner(PowerupType.Craftsman);
        using var battle = new Battle(profile, Army);
        battle.Run(battle.Game.OnNewRun());
        Assert.Equal([CardType.Wall], profile.deck.Select(card => card.type));
    }
}
