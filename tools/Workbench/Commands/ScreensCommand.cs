using Engine;
using Game;

namespace Workbench.Commands;

/// <summary>Renders screens in languages side by side: cut and overflowing texts show at a glance.</summary>
internal static class ScreensCommand
{
    /// <summary>Other programs open no wider pictures.</summary>
    private const int WidestRow = 16000;

    private static readonly (string Scene, double At)[] Usual =
    [
        ("Language Selection", 0.2), ("Privacy", 0.2), ("Main Menu", 0.2), ("save-slots", 0.2), ("difficulty", 0.2), ("settings-screen", 0.2),
        ("question", 0.2), ("pause", 3.2), ("victory", 5), ("defeat", 5), ("tooltip", 3.5), ("speakers", 0.5),
    ];

    [Command("screens out.png [--scenes difficulty,descent-altar] [--at 4] [--langs de,ru] [--size 1280x720]", "every screen, or any scene, in every language on one sheet, and what on it is cut, leaves its plate or lies outside the window")]
    private static int Run(Arguments arguments)
    {
        var file = arguments.Word(0, "out/screens.png");
        using var stage = Stage.Open(arguments);
        var named = arguments.Option("scenes").Split(',', StringSplitOptions.RemoveEmptyEntries);
        var scenes = Usual.Where(screen => named.Length == 0 || named.Contains(screen.Scene, StringComparer.OrdinalIgnoreCase)).ToList();
        scenes.AddRange(named.Where(name => !scenes.Exists(screen => screen.Scene.Equals(name, StringComparison.OrdinalIgnoreCase))).Select(name => (name, arguments.Real("at", 4))));
        var languages = Languages.Codes.Where(code => arguments.Option("langs") is "" or null || Wanted(arguments.Option("langs"), code)).ToList();
        var rows = new List<List<Bitmap>>();
        var faults = 0;
        foreach (var language in languages)
        {
            rows.Add([]);
            foreach (var (scene, at) in scenes)
            {
                BattleSetup.Uninstall();
                if (!stage.Load(scene, language)) return 2;
                stage.Play(Clocks.Real.Seconds + at);
                faults += Sheet.AddScreen(rows, $"{language} {scene}", WidestRow);
            }
        }
        if (rows.Count == 0) return 2;
        Sheet.Join(rows).Save(file);
        Console.WriteLine($"{file}: {scenes.Count} screens in {languages.Count} languages, {faults} faults, framed in red");
        return stage.Errors > 0 ? 1 : 0;
    }

    private static bool Wanted(string list, string name) => list.Split(',').Contains(name, StringComparer.OrdinalIgnoreCase);
}
