using Engine;
using Xunit;

namespace Game.Tests;

public sealed class AchievementTests : IDisposable
{
    private readonly string _before = DataFolder.Path;
    private readonly string _folder = Directory.CreateTempSubdirectory("velmora").FullName;
    private readonly List<string> _reports = [];

    public AchievementTests()
    {
        DataFolder.Path = _folder;
        MobileAchievements.Service = _reports.Add;
    }

    public void Dispose()
    {
        MobileAchievements.Service = null;
        DataFolder.Path = _before;
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void An_ending_outside_the_game_is_recorded_in_the_current_slot()
    {
        SteamAchievementService.UnlockAchievement(SteamAchievement.NoScroll);
        Assert.Empty(SaveSlotManager.GetSlotsWithSaves());

        ProfileSaver.SaveProfileState(new ProfileState { storedMana = 4 });
        SteamAchievementService.UnlockAchievement(SteamAchievement.NoScroll);
        var profile = ProfileSaver.LoadProfileState();
        Assert.Equal([SteamAchievement.NoScroll], profile.unlockedAchievements);
        Assert.Equal(4, profile.storedMana);
        Assert.Equal(["NO_SCROLL", "NO_SCROLL"], _reports);
    }

    [Fact]
    public void A_victory_is_recorded_in_the_profile_being_played()
    {
        using var battle = new Battle("4k3/8/8/8/8/8/4P3/R3K3");
        var profile = battle.Game.GetCurrentProfileState()!;
        profile.currentRoundId = "Blood Queen Final";
        battle.Game.TrackStats(GameResultStatus.Loss);
        Assert.Empty(profile.unlockedAchievements);
        battle.Game.TrackStats(GameResultStatus.Victory);
        Assert.Equal([SteamAchievement.BloodQueenFinal], profile.unlockedAchievements);
        Assert.Equal("BLOOD_QUEEN_FINALE", _reports[^1]);
        Assert.Equal(1, profile.defeatedBloodQueenCount);

        // The next time he comes better armoured.
        profile.currentRoundId = Rounds.GENERAL;
        battle.Game.TrackStats(GameResultStatus.Victory);
        Assert.Equal(1, profile.defeatedGeneralCount);
    }

    [Fact]
    public void Every_start_of_a_game_reports_again_what_was_earned()
    {
        using var battle = new Battle(new ProfileState { unlockedAchievements = [SteamAchievement.Zezu, SteamAchievement.Guard] }, "4k3/8/8/8/8/8/4P3/R3K3");
        Assert.Equal(["GUARD", "ZEZU"], Assert.Single(_reports).Split(',').Order());
    }

    [Fact]
    public void A_failing_service_costs_nothing()
    {
        MobileAchievements.Service = _ => throw new InvalidOperationException("no network");
        SteamAchievementService.UnlockAchievement(SteamAchievement.Guard);
        Assert.Equal(18, MobileAchievements.Ids(Enum.GetValues<SteamAchievement>().Concat([SteamAchievement.Guard, (SteamAchievement)99])).Split(',').Length);
    }
}
