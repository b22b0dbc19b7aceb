/*
 * Compares a profile before and after short battles with one small army. Survivors runs a battle
 * from start to result: the caller changes the board, the round is skipped, and the figures then
 * stored in the profile are written as text. The other tests look at the mana a battle starts with
 * and at a key pressed while the shop's smoke closes in.
 */
using Game.UI;
using Xunit;

namespace Game.Tests;

/// <summary>What a profile brings into a battle, and what it takes out of one.</summary>
public sealed class BetweenBattlesTests
{
    private const string Army = "4k3/8/8/8/8/8/PP6/RN2K3";

    /// <summary>Changes the board of a battle, ends it, and names who marches on.</summary>
    private static string Survivors(ProfileState profile, Action<GameState> change)
    {
        using var battle = new Battle(profile, Army);
        change(battle.State);
        battle.Game.OnRoundSkipped();
        Assert.True(battle.Host.StepUntil(() => battle.Result != null));
        Assert.Empty(battle.Errors);
        // Null means that no list of survivors is kept and the whole army returns. The letters are
        // lower case for White too, so an exclamation mark shows a figure of another side; sorting
        // makes the text independent of list order.
        return profile.remainingFiguresThisRound is { } figures
            ? string.Join(' ', figures.Select(figure => $"{figure.GetFENType()}{figure.position.ToFen()}{(figure.side == PlayerSide.White ? "" : "!")}").Order())
            : "everybody";
    }

    /// <summary>
    /// Gives each figure but the king a different fate: a promotion, a change of side with a move,
    /// a death, a limited stay, and a rook that joins during the battle.
    /// </summary>
    private static void Adventures(GameState state)
    {
        state.At("a2").type = FigureType.Queen;
        state.At("a2").wasPromotedFromPawn = true;
        state.At("b2").side = PlayerSide.Corrupted;
        state.At("b2").position = BoardPosition.FromFen("b5");
        state.At("a1").eaten = true;
        state.At("b1").temporary = true;
        state.figures.Add(new Figure(FigureType.Rook, PlayerSide.White, BoardPosition.FromFen("h4")));
    }

    /// <summary>
    /// Under Royalty the eaten rook, the temporary knight and the added rook drop out, and the
    /// corrupted pawn is White's again on b2. The promoted queen goes back to a pawn unless Heroic
    /// is unlocked. The other difficulties keep no list.
    /// </summary>
    [Theory]
    [InlineData(Difficulty.Royalty, null, "ke1 pa2 pb2")]
    [InlineData(Difficulty.Royalty, PowerupType.Heroic, "ke1 pb2 qa2")]
    [InlineData(Difficulty.Nobility, PowerupType.Heroic, "everybody")]
    [InlineData(Difficulty.Story, null, "everybody")]
    public void Only_the_own_army_marches_on_and_only_royalty_counts_its_dead(Difficulty difficulty, PowerupType? powerup, string survivors)
    {
        var profile = new ProfileState { difficulty = difficulty, remainingFiguresThisRound = [] };
        if (powerup is { } type) profile.unlockedPowerups.Add(type);
        Assert.Equal(survivors, Survivors(profile, Adventures));
        // A skipped battle counts as played but not as lost.
        Assert.Equal((1, 0), (profile.totalGamesPlayed, profile.totalLostGames));
    }

    [Fact]
    public void No_key_reaches_the_battle_behind_a_shops_smoke()
    {
        using var battle = new Battle(Army);
        var covering = DesktopShopTransition.Cover(battle.Game);
        // Pressed while the cover is still closing; the battle must have no result as long as the
        // smoke stands.
        InputSimulator.Press("Skip Battle");
        Assert.True(battle.Host.StepUntil(() => covering.IsCompleted));
        battle.Host.Step();
        Assert.Null(battle.Result);
        DesktopShopTransition.Current!.Clear(invalidateOwner: true);
        Assert.True(battle.Host.StepUntil(() => battle.Result != null));
    }

    [Fact]
    public void Powerups_pay_in_the_first_battle_after_loading()
    {
        // The powerup is already unlocked when the profile arrives, as after loading, and must
        // work at once: 4 stored mana become 6.
        using var battle = new Battle(new ProfileState { storedMana = 4, unlockedPowerups = [PowerupType.Patience] }, Army);
        Assert.Equal(6, battle.State.mana);
    }
}
