/*
 * Plays series of battles for one round or for each round in turn and sums them up. Run picks the
 * rounds, Play counts battles and faults, and PlayOn drives one watched game until its
 * BattleSeries is finished or a step fails. After a fault Play either stops or, with --on, starts
 * a new series behind the faulty battle. The static overrides in PlayOn must be set before the
 * game begins, since the series is created by one of them.
 */
using System.Diagnostics;
using Engine;
using Game;

namespace Workbench.Commands;

internal static class Battles
{
    private const string AnyBoard = "random";

    [Command("battles --round R|random|all --count N --seed S [--opponent engine] [--thought SECONDS] [--danced] [--on]", "plays whole battles without a window under a watcher, which stops at the first fault (--on: goes on)")]
    private static int Run(Arguments arguments)
    {
        var round = arguments.Option("round", "Floor 003");
        var count = arguments.Number("count", round == "all" ? 5 : 50);
        // Max visits the whole list, so a fault in one round does not keep the later ones from
        // being played, and a single 1 decides the exit code.
        return round == "all" ? Rounds.rounds.Max(each => Play(each, count, arguments).Code) : Play(round, count, arguments).Code;
    }

    /// <summary>How many seconds of play pass in one second belongs to the result.</summary>
    public static (int Code, double Speed) Play(string round, int count, Arguments arguments)
    {
        Log.ToConsole = arguments.Has("verbose");
        var (seed, faults) = (arguments.Number("seed", 1), 0);
        var reports = new List<BattleReport>();
        var watch = Stopwatch.StartNew();
        // The step is missing from the header because a series may end early; next moves on by
        // what was really played.
        for (var next = 0; next < count;)
        {
            var played = PlayOn(round, seed + next, count - next, arguments, out var clean);
            reports.AddRange(played);
            // A faulty battle leaves no report but must be passed over, or the next series would
            // meet it again. With seed 1 and count 50, a fault after 12 finished battles sets next
            // to 13, and the new series starts at seed 14 with 37 battles to go.
            next += played.Count + (clean ? 0 : 1);
            if (clean) continue;
            faults++;
            if (!arguments.Has("on")) break;
        }

        if (arguments.Has("list"))
        {
            foreach (var report in reports) Console.WriteLine($"{report.Status,-8} {report.Turns,4} turns  {report.Fen}");
        }
        var speed = reports.Sum(report => report.GameSeconds) / watch.Elapsed.TotalSeconds;
        Console.WriteLine($"{round}: {reports.Count} battles, {reports.Count(report => report.Status == GameResultStatus.Victory)} won, "
            + $"{(reports.Count > 0 ? reports.Average(report => report.Turns) : 0):0.0} turns each, {faults} with a fault, "
            + $"{speed:0} times as fast as on the screen ({watch.Elapsed.TotalSeconds:0.0} s)");
        return (faults == 0 ? 0 : 1, speed);
    }

    /// <summary>Plays until all are over or something is wrong; each battle has a seed of its own.</summary>
    private static List<BattleReport> PlayOn(string round, int seed, int count, Arguments arguments, out bool clean)
    {
        var army = arguments.Option("army", BattleSetup.Default.Army);
        var hand = arguments.Option("hand", "Armor,Freeze,Ghost,Sage,Poison,Berserker,EnPassant,RoadRoller");
        var opponent = arguments.Option("opponent", "simple");
        BattleSeries? series = null;
        var running = 0;
        using var play = new WatchedGame(seed, Path.Combine(Path.GetTempPath(), $"velmora-battles-{Environment.ProcessId}"))
        {
            // This is evaluated when the command line is asked for, so it names the seed of the
            // battle then running: seed 1 with 12 reports gives 13. The word all is replaced by
            // the one round being played, so that a repeat does not go through the whole list.
            Again = () => arguments.Again("battles", "count", seed + running).Replace("\"all\"", $"\"{round}\""),
        };
        var player = new AutoPlayer { Dice = new Dice(seed + 7), CardShare = round == AnyBoard ? 0.6f : 0.3f, LongestThought = (float)arguments.Real("thought", 0) };
        ProfileState Fresh() => round == AnyBoard ? BattleSeries.AnyProfile(Chance.Rules) : BattleSeries.Profile(round, army, hand);
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(Fresh());
        GameController.LoopOverride = game => series = new BattleSeries(game, seed, count, Fresh, player.Dice) { AnyBoard = round == AnyBoard, Danced = arguments.Has("danced") };
        GameController.EnemyOverride = opponent == "simple" ? (_, _) => new FallbackAi() : null;
        play.Begin(player);

        // The series is null until the game calls the loop override, and null counts as not
        // finished here.
        while (series is not { Finished: true })
        {
            // The count is taken before the step, so a report that is added during a failing step
            // is cut off below and its battle counts as the faulty one.
            running = series?.Reports.Count ?? 0;
            if (play.Step()) continue;
            play.Tell();
            clean = false;
            return series?.Reports[..running] ?? [];
        }
        clean = true;
        return series.Reports;
    }
}
