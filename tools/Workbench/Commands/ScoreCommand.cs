using Atelier.Sound;

namespace Workbench.Commands;

internal static class ScoreCommand
{
    [Command("score NAME", "checks a piece of music: chords, ranges, unisons, and how loud each track is")]
    private static int Run(Arguments arguments)
    {
        foreach (var line in ScoreCheck.Report(arguments.Word(0, "Generic"))) Console.WriteLine(line);
        return 0;
    }
}
