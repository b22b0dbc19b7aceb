using System.Globalization;
using System.Text.RegularExpressions;
using Game;

namespace Workbench.Benches;

/// <summary>From the start of the program into a battle and back to the menu, as <c>./dev smooth</c> goes.</summary>
internal static partial class RoadBench
{
    private const double Fog = 1.2;

    private static readonly Lazy<(double FirstMove, double Battle, double Change)> Runs = new(Measure);

    /// <summary>In seconds and milliseconds. Other programs on the machine only add to a run, so the best of some is the truth.</summary>
    public static (double FirstMove, double Battle, double Change) Best => Runs.Value;

    [Bench("road")]
    public static void Menu()
    {
        if (DrawingBench.Starts("--scene", MainMenuScene.Name) is { } starts) Bench.Report("start of the process to the menu", starts.Min(run => run[0]), "ms", 1000);
    }

    [Bench("road")]
    public static void FirstMove()
    {
        Bench.Report("from the menu to the first move, without the fog", Best.FirstMove - Fog, "s", 1.5);
        Bench.Report("longest frame of a change of scene, driver and all", Best.Change, "ms", 50);
    }

    /// <summary>Each run is a program of its own, since what happens for the first time is what stutters.</summary>
    private static (double, double, double) Measure()
    {
        var best = (double.MaxValue, double.MaxValue, double.MaxValue);
        for (var i = 0; i < 3; i++)
        {
            using var run = Program.StartAgain("smooth");
            var found = Figures().Match(run.StandardOutput.ReadToEnd());
            run.WaitForExit();
            if (!found.Success) throw new InvalidOperationException("The battle did not reach its end.");
            double Figure(int group) => double.Parse(found.Groups[group].ValueSpan, CultureInfo.InvariantCulture);
            best = (Math.Min(best.Item1, Figure(1)), Math.Min(best.Item2, Figure(2)), Math.Min(best.Item3, Figure(3)));
        }
        return best;
    }

    [GeneratedRegex(@"first move after (\S+) s, .* battle (\S+) ms, .* scene (\S+) ms")]
    private static partial Regex Figures();
}
