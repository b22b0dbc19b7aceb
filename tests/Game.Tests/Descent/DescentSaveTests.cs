using Engine;
using Newtonsoft.Json;
using Xunit;

namespace Game.Tests;

public sealed class DescentSaveTests : IDisposable
{
    private readonly string _before = DataFolder.Path;
    private readonly string _folder = Directory.CreateTempSubdirectory("velmora").FullName;

    public DescentSaveTests() => DataFolder.Path = _folder;

    public void Dispose()
    {
        DataFolder.Path = _before;
        Directory.Delete(_folder, recursive: true);
    }

    [Theory]
    [InlineData(1, "/2pppp2/")]
    [InlineData(2, "/pppppppp/")]
    [InlineData(3, "1n6/pppppppp/")]
    [InlineData(9, "rnbq1bnr/pppppppp/")]
    [InlineData(10, "rnbqqbnr/pppppppp/")]
    [InlineData(11, "rnbqqbnr/pppbnppp/")]
    [InlineData(15, "rqbqqbnr/bbbbnnnn/")]
    [InlineData(20, "qqqqqqqq/bbbbnnnn/")]
    [InlineData(22, "qqqqqqqq/bbbbqnnn/")]
    [InlineData(30, "qqqqqqqq/qqqqqqqq/4q3")]
    [InlineData(37, "qqqqqqqq/qqqqqqqq/qqqqqqqq")]
    public void Each_floor_has_its_army(int round, string rows)
    {
        var state = new GameState { figures = DescentRules.Enemies(round) };
        var expected = rows.Split('/').Select(row => row.Length == 0 ? "8" : row);
        Assert.Equal(expected, FenUtils.ToFen(state).Split(' ')[0].Split('/').Take(3));
    }

    private static string Run(int version, int round, DescentPhase phase, int burnt = 0, int mana = 10)
    {
        var profile = DescentSave.NewRun();
        profile.storedMana = mana;
        profile.descent = new DescentState { rulesVersion = version, round = round, phase = phase, sacrificedCards = burnt, shopRerolls = 3 };
        return JsonConvert.SerializeObject(profile);
    }

    [Theory]
    [InlineData(0, 3, DescentPhase.Battle, 0, 1, DescentPhase.Battle, 0, DescentPhase.Cards, 10)]
    [InlineData(0, 10, DescentPhase.Cards, 0, 7, DescentPhase.Cards, 0, DescentPhase.Cards, 10)]
    [InlineData(2, 15, DescentPhase.Cards, 2, 15, DescentPhase.Sacrifice, 0, DescentPhase.Cards, 10)]
    [InlineData(2, 15, DescentPhase.Sacrifice, 2, 15, DescentPhase.Sacrifice, 2, DescentPhase.Battle, 16)]
    [InlineData(2, 10, DescentPhase.Amulets, 1, 10, DescentPhase.Sacrifice, 0, DescentPhase.Battle, 10)]
    [InlineData(3, 15, DescentPhase.Cards, 1, 15, DescentPhase.Cards, 1, DescentPhase.Cards, 10)]
    public void Runs_of_older_rules_go_on_under_todays(
        int version, int round, DescentPhase phase, int burnt, int newRound, DescentPhase newPhase, int newBurnt, DescentPhase next, int mana)
    {
        File.WriteAllText(DescentSave.RunPath, Run(version, round, phase, burnt));
        var profile = DescentSave.Load()!;
        var run = profile.descent!;
        Assert.Equal((newRound, newPhase, newBurnt, next, mana, 3),
            (run.round, run.phase, run.sacrificedCards, run.sacrificeReturnPhase, profile.storedMana, run.rulesVersion));
    }

    [Fact]
    public void A_broken_file_costs_one_save_and_is_never_written_over()
    {
        var profile = DescentSave.NewRun();
        DescentSave.Write(profile);
        profile.storedMana = 99;
        DescentSave.Write(profile);
        File.WriteAllText(DescentSave.RunPath, "{ broken");

        Assert.Equal(10, DescentSave.Load()!.storedMana);
        Assert.Equal("{ broken", File.ReadAllText(Assert.Single(Directory.GetFiles(_folder, "*.unreadable-*"))));
        DescentSave.Clear();
        File.WriteAllText(DescentSave.RunPath, Run(3, 38, DescentPhase.Battle));
        Assert.Null(DescentSave.Load());
    }

    [Theory]
    [InlineData("{\"ascensionBattle\":{}}", "{\"s0\":1,\"s1\":2x,\"s2\":3,\"s3\":4}")]
    [InlineData("{ broken", null)]
    [InlineData("{\"ascensionBattle\":null}", null)]
    [InlineData("{\"ascensionBattle\":{},\"figures\":null}", null)]
    [InlineData("{\"ascensionBattle\":{},\"hand\":[null]}", null)]
    public void A_damaged_battle_comes_back_from_the_save_before_it(string battle, string? dice)
    {
        var profile = DescentSave.NewRun();
        (profile.descent!.battleSnapshot, profile.descent.randomState) = ("{\"ascensionBattle\":{}}", "{\"s0\":1,\"s1\":2,\"s2\":3,\"s3\":4}");
        DescentSave.Write(profile);
        (profile.storedMana, profile.descent.battleSnapshot, profile.descent.randomState) = (99, battle, dice);
        DescentSave.Write(profile);
        Assert.Equal((10, false), (DescentSave.Load()!.storedMana, DescentSave.Load()!.descent!.battleSnapshot == null));

        // Without a whole one the run goes on, and its battle begins anew.
        DescentSave.Clear();
        DescentSave.Write(profile);
        Assert.Equal((99, null), (DescentSave.Load()!.storedMana, DescentSave.Load()!.descent!.battleSnapshot));
    }
}
