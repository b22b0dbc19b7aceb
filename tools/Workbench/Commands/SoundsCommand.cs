using System.Diagnostics;
using Atelier.Sound;

namespace Workbench.Commands;

internal static class SoundsCommand
{
    [Command("sounds [NAME...]", "renders scores and short sounds into assets/Audio; all of them without a name")]
    private static int Run(Arguments arguments)
    {
        var names = SoundStudio.Names.Where(name => arguments.Words.Count == 0 || arguments.Words.Any(word => name == word || name.StartsWith(word + "/", StringComparison.Ordinal))).ToList();
        if (names.Count == 0)
        {
            Console.Error.WriteLine($"Nothing has that name. There are: {string.Join(", ", SoundStudio.Names)}");
            return 2;
        }
        foreach (var name in names)
        {
            var watch = Stopwatch.StartNew();
            foreach (var file in SoundStudio.Render(name)) Console.WriteLine($"{Path.GetRelativePath(Environment.CurrentDirectory, file),-52} {new FileInfo(file).Length / 1024,6} KB");
            if (watch.ElapsedMilliseconds > 2000) Console.WriteLine($"   {watch.Elapsed.TotalSeconds:0.0} s");
        }
        return 0;
    }
}
