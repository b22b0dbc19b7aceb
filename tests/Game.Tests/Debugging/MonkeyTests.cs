using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Presses without sense, all over the game, harm nothing.</summary>
public sealed class MonkeyTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(5)]
    public void The_game_bears_a_monkey(int seed)
    {
        var data = Directory.CreateTempSubdirectory("velmora-monkey").FullName;
        Log.ToConsole = false;
        var host = new Host(new HostOptions { Data = data, Seed = seed });
        try
        {
            GameController.EnemyOverride = (_, _) => new FallbackAi();
            GameStart.Begin(keepsWindow: true);
            var watcher = new Node("Watcher", Scenes.Persistent).Add<BattleWatcher>();
            var monkey = new Node("Monkey", Scenes.Persistent).Add(new Monkey { Dice = new Dice(seed) });
            GameArguments.gameMode = GameArguments.Mode.Story;
            Scenes.Load(seed == 1 ? GameScenes.First : seed == 2 ? MainMenuScene.Name : GameScene.Name);
            while (monkey.Presses < 250 && !Host.IsQuitting && watcher.Findings.Count + monkey.Findings.Count == 0) host.Step(1 / 30f);
            Assert.True(watcher.Findings.Count + monkey.Findings.Count == 0, $"{string.Join('\n', watcher.Findings.Concat(monkey.Findings))}\nafter {monkey.LastPresses}");
            Assert.True(monkey.Presses > 20);
        }
        finally
        {
            host.Dispose();
            GameController.EnemyOverride = null;
            GameArguments.gameMode = GameArguments.Mode.Story;
            Localization.LoadLanguage("en");
            Interactions.ReleaseAll();
            Log.ToConsole = true;
            Directory.Delete(data, recursive: true);
        }
    }
}
