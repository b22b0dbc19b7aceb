/*
 * Hands a folder and a seed to a CampaignWanderer, lets it make the given number of stops, and
 * prints where they fell and what went wrong. Its verdict decides the exit code.
 */
using System.Diagnostics;
using Game;

namespace Workbench.Commands;

/// <summary>Leaves a campaign again and again, wherever it stands.</summary>
internal static class CampaignStops
{
    [Command("campaign-stops --stops N --seed S --every SECONDS", "climbs the ladder, closes or kills the game at random moments and checks that nothing is lost or doubled")]
    private static int Run(Arguments arguments)
    {
        Engine.Log.ToConsole = false;
        var folder = Directory.CreateTempSubdirectory("velmora-stops").FullName;
        // Without --seed the tick count is used, so two plain runs differ; give a seed to repeat
        // the wanderer's choices.
        var wanderer = new CampaignWanderer(folder, arguments.Number("seed", Environment.TickCount));
        var clock = Stopwatch.StartNew();
        var whole = wanderer.Run(arguments.Number("stops", 100), arguments.Real("every", 5));
        foreach (var (place, count) in wanderer.Stops) Console.WriteLine($"{count,6} × {place}");
        foreach (var fault in wanderer.Faults) Console.WriteLine(fault);
        Console.WriteLine($"{wanderer.Stops.Values.Sum()} stops in {clock.Elapsed.TotalSeconds:0} s, the top reached {wanderer.Climbs} times, {wanderer.Gifts} presents given, {wanderer.Faults.Count} faults");
        // The folder is deleted only after a clean result, so the files behind a fault can still
        // be examined.
        if (whole) Directory.Delete(folder, recursive: true);
        else Console.WriteLine($"The files are in {folder}");
        return whole ? 0 : 1;
    }
}
