using System.Diagnostics;

namespace Workbench.Commands;

/// <summary>Makes folders that start on a machine without anything installed.</summary>
internal static class PublishCommand
{
    private static readonly string[] Systems = ["linux-x64", "win-x64", "osx-arm64"];

    [Command("publish [linux-x64 win-x64 osx-arm64 …] [--to out/publish]", "folders to hand to players, one for each system")]
    private static int Run(Arguments arguments)
    {
        var to = arguments.Option("to", "out/publish");
        foreach (var system in arguments.Words.Count > 0 ? arguments.Words : Systems)
        {
            var folder = Path.Combine(to, system);
            using var run = Process.Start("dotnet", ["publish", "src/Velmora", "-c", "Release", "-r", system, "-o", folder, "-v", "q", "--nologo"]);
            run.WaitForExit();
            if (run.ExitCode != 0) return run.ExitCode;
            CopyLetters(Path.Combine(folder, "assets", "Fonts"));
            var size = Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Sum(file => new FileInfo(file).Length);
            Console.WriteLine($"{folder}: {size / 1e6:0} MB");
        }
        return 0;
    }

    /// <summary>Players' machines rarely have the typeface that Japanese and Chinese are drawn with, so it travels along, with its licence.</summary>
    private static void CopyLetters(string folder)
    {
        Directory.CreateDirectory(folder);
        foreach (var file in (string[])["/usr/share/unifont/unifont.hex", "/usr/share/unifont/unifont_jp.hex", "/usr/share/doc/unifont/copyright"])
        {
            if (File.Exists(file)) File.Copy(file, Path.Combine(folder, file.EndsWith("copyright", StringComparison.Ordinal) ? "unifont-copyright.txt" : Path.GetFileName(file)), overwrite: true);
            else Console.Error.WriteLine($"{file} is missing: install the package 'unifont', or Japanese and Chinese will be boxes.");
        }
    }
}
