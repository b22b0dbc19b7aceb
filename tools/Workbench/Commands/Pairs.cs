using System.Diagnostics;
using Engine;
using Game;
using Game.Hotseat;

namespace Workbench.Commands;

internal static class Pairs
{
    [Command("pairs [--mode versus|escape] --count N --seed S [--win]", "lets two people who are none play matches on one device (--win: each Escape to its last round)")]
    private static int Run(Arguments arguments)
    {
        var (versus, count, first) = (arguments.Option("mode", "versus") == "versus", arguments.Number("count", 10), arguments.Number("seed", 1));
        Log.ToConsole = arguments.Has("verbose");
        var watch = Stopwatch.StartNew();
        var endings = new Dictionary<string, int>();
        for (var seed = first; seed < first + count; seed++)
        {
            if (Play(versus, seed, arguments) is not { } ending) return 1;
            endings[ending] = endings.GetValueOrDefault(ending) + 1;
        }
        Console.WriteLine($"{count} matches, {watch.Elapsed.TotalSeconds:0.0} s; {string.Join(", ", endings.Select(ending => $"{ending.Key} {ending.Value}"))}");
        return 0;
    }

    /// <summary>How a match ended; null when something was wrong with it.</summary>
    private static string? Play(bool versus, int seed, Arguments arguments)
    {
        using var play = new WatchedGame(seed, Path.Combine(Path.GetTempPath(), $"velmora-pairs-{Environment.ProcessId}")) { Again = () => arguments.Again("pairs", "count", seed) };
        GameArguments.gameMode = GameArguments.Mode.Hotseat;
        var match = HotseatMatch.Start();
        match.ready = true;
        if (versus) match.UseVersus();
        play.Begin(new AutoPlayer { Dice = new Dice(seed + 7) }, arguments.Has("win"));
        while (HotseatMatch.Current == match)
        {
            if (!play.Step())
            {
                play.Tell();
                return null;
            }
            BetweenBattles.PressOn();
        }
        return versus ? match.versusEnding.ToString() : arguments.Has("win") ? $"rounds {match.halves[0].roundsCleared}:{match.halves[1].roundsCleared}" : $"{match.scores[0].Total}:{match.scores[1].Total}";
    }
}
