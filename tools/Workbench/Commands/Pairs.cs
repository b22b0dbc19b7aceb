using System.Diagnostics;
using Engine;
using Game;
using Game.Hotseat;

namespace Workbench.Commands;

internal static class Pairs
{
    /// <summary>What leads from one battle to the next.</summary>
    private static readonly string[] Ways = ["Leave shop", "Tap", "Rematch", "Continue"];

    [Command("pairs [--mode versus|escape] --count N --seed S", "lets two people who are none play matches on one device")]
    private static int Run(Arguments arguments)
    {
        var (versus, count) = (arguments.Option("mode", "versus") == "versus", arguments.Number("count", 10));
        Log.ToConsole = arguments.Has("verbose");
        using var host = new Host(new HostOptions { Seed = arguments.Number("seed", 1), Data = Path.Combine(Path.GetTempPath(), "velmora-pairs") });
        var errors = new List<string>();
        Log.Written += (text, stack, level) => { if (level == LogLevel.Error) errors.Add(text + "\n" + stack); };

        GameArguments.gameMode = GameArguments.Mode.Hotseat;
        var match = HotseatMatch.Start();
        match.ready = true;
        if (versus) match.UseVersus();
        Scenes.Register(GameScene.Name, GameScene.Build);
        Scenes.Load(GameScene.Name);
        new Node("Auto Player", Scenes.Persistent).Add(new AutoPlayer { Dice = new Dice(arguments.Number("seed", 1) + 7) });

        var watch = Stopwatch.StartNew();
        var (finished, since) = (0, 0.0);
        var endings = new Dictionary<string, int>();
        while (finished < count)
        {
            host.Step(1 / 30f);
            if (Clocks.Game.Seconds - since > 7200)
            {
                Console.WriteLine($"Match {finished + 1} hangs: {GameController.instance?.GetCurrentFen()}");
                return 1;
            }
            if (Scenes.FindAll<Button>().Find(button => Ways.Contains(button.Name) && button.CanBeUsed) is { } way) way.Click();
            if (HotseatMatch.Current == match) continue;
            var ending = versus ? match.versusEnding.ToString() : $"{match.scores[0].Total}:{match.scores[1].Total}";
            endings[ending] = endings.GetValueOrDefault(ending) + 1;
            (match, since) = (HotseatMatch.Current!, Clocks.Game.Seconds);
            finished++;
        }
        Console.WriteLine($"{count} matches, {errors.Count} errors, {watch.Elapsed.TotalSeconds:0.0} s; {string.Join(", ", endings.Select(ending => $"{ending.Key} {ending.Value}"))}");
        foreach (var error in errors.Distinct().Take(5)) Console.WriteLine(error);
        return errors.Count == 0 ? 0 : 1;
    }
}
