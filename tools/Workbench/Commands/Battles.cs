using System.Diagnostics;
using Engine;
using Game;

namespace Workbench.Commands;

internal static class Battles
{
    [Command("battles --round R --count N --seed S", "plays whole battles without a window and prints how they end")]
    private static int Run(Arguments arguments) => Play(arguments.Option("round", "Floor 003"), arguments.Number("count", 50), arguments).Code;

    /// <summary>How many seconds of play pass in one second belongs to the result.</summary>
    public static (int Code, double Speed) Play(string round, int count, Arguments arguments)
    {
        var army = arguments.Option("army", "PPPPPPPPNNBBRR");
        var hand = arguments.Option("hand", "Armor,Freeze,Ghost,Sage,Poison,Berserker,EnPassant,RoadRoller");
        var simple = arguments.Option("opponent", "simple") == "simple";
        Log.ToConsole = arguments.Has("verbose");

        using var host = new Host(new HostOptions { Seed = arguments.Number("seed", 1), Data = Path.Combine(Path.GetTempPath(), "velmora-battles") });
        var errors = new List<string>();
        Log.Written += (text, stack, level) => { if (level == LogLevel.Error) errors.Add(text + "\n" + stack); };
        BattleSeries? series = null;
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(BattleSeries.Profile(round, army, hand));
        GameController.LoopOverride = game => series = new BattleSeries(game, round, count, () => BattleSeries.Profile(round, army, hand));
        GameController.EnemyOverride = simple ? (_, _) => new FallbackAi() : null;
        Scenes.Register(GameScene.Name, GameScene.Build);
        Scenes.Load(GameScene.Name);
        host.Step();
        new Node("Auto Player").Add(new AutoPlayer { Dice = new Dice(arguments.Number("seed", 1) + 7) });

        var watch = Stopwatch.StartNew();
        var lastReport = 0;
        var since = 0.0;
        while (series is not { Finished: true })
        {
            host.Step(1 / 30f);
            if (series == null) continue;
            if (series.Reports.Count != lastReport) (lastReport, since) = (series.Reports.Count, Clocks.Game.Seconds);
            if (Clocks.Game.Seconds - since < 3600) continue;
            Console.WriteLine($"Battle {lastReport + 1} hangs: {GameController.instance?.GetCurrentFen()}");
            return (1, 0);
        }

        if (arguments.Has("list"))
        {
            foreach (var report in series.Reports) Console.WriteLine($"{report.Status,-8} {report.Turns,4} turns  {report.Fen}");
        }
        var speed = series.Reports.Sum(report => report.GameSeconds) / watch.Elapsed.TotalSeconds;
        Console.WriteLine($"{round}: {series.Reports.Count} battles, {series.Reports.Count(report => report.Status == GameResultStatus.Victory)} won, "
            + $"{series.Reports.Average(report => report.Turns):0.0} turns each, {errors.Count} errors, "
            + $"{speed:0} times as fast as on the screen ({watch.Elapsed.TotalSeconds:0.0} s)");
        foreach (var error in errors.Distinct().Take(5)) Console.WriteLine(error);
        return (errors.Count == 0 ? 0 : 1, speed);
    }
}
