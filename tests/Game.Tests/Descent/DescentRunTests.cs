using System.Text.RegularExpressions;
using Engine;
using Game.Mobile;
using Xunit;

namespace Game.Tests.Descent;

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
                if (Scenes.FindAll<MobileShopView>() is [var shop, ..]) shop.Finish();
                var saved = File.Exists(DescentSave.RunPath) ? File.ReadAllText(DescentSave.RunPath) : "";
                if (saved.Length > 0 && (saves.Count == 0 || saved != saves[^1])) saves.Add(saved);
                return saves.Count >= count || DescentSave.Load() is { descent.phase: DescentPhase.Finished };
            }, limit: 4000);
            return saves;
        }

        public void Dispose()
        {
            Host.Dispose();
            GameController.EnemyOverride = null;
            GameArguments.gameMode = GameArguments.Mode.Story;
            Interactions.ReleaseAll();
            Log.ToConsole = true;
            Directory.Delete(_data, recursive: true);
        }
    }

    private static string NewRun(params CardType[] deck)
    {
        var profile = DescentSave.NewRun();
        profile.deck = [.. deck.Select(Card.Of)];
        return Newtonsoft.Json.JsonConvert.SerializeObject(profile);
    }

    [GeneratedRegex("[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}")]
    private static partial Regex Ids();

    private static string WithoutIds(string save) => Ids().Replace(save, "id");

    [Fact]
    public void A_run_killed_at_any_save_goes_on_as_if_nothing_had_happened()
    {
        var run = NewRun(CardType.Investment, CardType.Blizzard, CardType.Garden, CardType.Insurance, CardType.Echo, CardType.Freeze, CardType.Memory,
            CardType.Armor, CardType.ShapeShifter, CardType.Link, CardType.Outstaff, CardType.TaxCollector);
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
