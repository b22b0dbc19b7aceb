using Engine;
using Game.Mobile;
using Xunit;

namespace Game.Tests;

/// <summary>Presses without sense, all over the game, harm nothing.</summary>
public sealed class MonkeyTests
{
    [Theory]
    [InlineData(1, false, GameScenes.First)]
    [InlineData(2, false, MainMenuScene.Name)]
    [InlineData(5, false, GameScene.Name)]
    [InlineData(6, true, GameScene.Name)]
    public void The_game_bears_a_monkey(int seed, bool phone, string scene) => Assert.True(Play(seed, phone, scene, 250).Count > 20);

    /// <summary>Or nobody could look into what it finds.</summary>
    [Fact]
    public void The_same_monkey_does_the_same_and_sees_the_same() =>
        Assert.Equal(Play(7, false, GameScene.Name, 200), Play(7, false, GameScene.Name, 200));

    /// <summary>What it did, and how the dice of the rules lay.</summary>
    private static List<string> Play(int seed, bool phone, string scene, int presses)
    {
        var data = Directory.CreateTempSubdirectory("velmora-monkey").FullName;
        var done = new List<string>();
        (Log.ToConsole, MobilePlatform.Preview) = (false, phone);
        var host = new Host(new HostOptions { Data = data, Seed = seed, Width = phone ? 390 : 1280, Height = phone ? 844 : 720 });
        try
        {
            GameController.EnemyOverride = (_, _) => new FallbackAi();
            GameStart.Begin(keepsWindow: true);
            var watcher = new Node("Watcher", Scenes.Persistent).Add(new BattleWatcher { PlayerMayRest = true });
            var monkey = new Node("Monkey", Scenes.Persistent).Add(new Monkey { Dice = new Dice(seed), Pressed = what => done.Add($"{Clocks.Frame} {Chance.Rules.State.S0} {what}") });
            Scenes.Load(scene);
            while (monkey.Presses < presses && !Host.IsQuitting && watcher.Findings.Count + monkey.Findings.Count == 0) host.Step(1 / 30f);
            Assert.True(watcher.Findings.Count + monkey.Findings.Count == 0, $"{string.Join('\n', watcher.Findings.Concat(monkey.Findings))}\nafter {monkey.LastPresses}");
            return done;
        }
        finally
        {
            host.Dispose();
            Log.ToConsole = true;
            Directory.Delete(data, recursive: true);
        }
    }
}
