using Engine;
using Game;

namespace Workbench.Commands;

/// <summary>Renders screens in languages side by side: cut and overflowing texts show at a glance.</summary>
internal static class ScreensCommand
{
    private static readonly (string Scene, double At)[] Usual =
    [
        ("Language Selection", 0.2), ("Privacy", 0.2), ("Main Menu", 0.2), ("save-slots", 0.2), ("difficulty", 0.2), ("settings-screen", 0.2),
        ("question", 0.2), ("pause", 3.2), ("victory", 5), ("defeat", 5), ("tooltip", 3.5),
    ];

    [Command("screens out.png [--scenes difficulty,descent-altar] [--at 4] [--langs de,ru] [--size 1280x720]", "every screen, or any scene, in every language on one sheet, and what on it lies outside the window")]
    private static int Run(Arguments arguments)
    {
        var file = arguments.Word(0, "out/screens.png");
        using var stage = Stage.Open(arguments);
        var named = arguments.Option("scenes").Split(',', StringSplitOptions.RemoveEmptyEntries);
        var scenes = Usual.Where(screen => named.Length == 0 || named.Contains(screen.Scene, StringComparer.OrdinalIgnoreCase)).ToList();
        scenes.AddRange(named.Where(name => !scenes.Exists(screen => screen.Scene.Equals(name, StringComparison.OrdinalIgnoreCase))).Select(name => (name, arguments.Real("at", 4))));
        var languages = Languages.Codes.Where(code => arguments.Option("langs") is "" or null || Wanted(arguments.Option("langs"), code)).ToList();
        Bitmap? sheet = null;
        var faults = 0;
        for (var row = 0; row < languages.Count; row++)
        {
            Localization.LoadLanguage(languages[row]);
            for (var column = 0; column < scenes.Count; column++)
            {
                BattleSetup.Uninstall();
                if (!stage.Load(scenes[column].Scene)) return 2;
                stage.Play(Clocks.Real.Seconds + scenes[column].At);
                var picture = Graphics.Screenshot();
                foreach (var fault in ScreenFaults.Outside())
                {
                    faults++;
                    Console.WriteLine($"{languages[row]} {scenes[column].Scene}: {fault.What}");
                    Sheet.Frame(picture, fault.Place);
                }
                sheet ??= new Bitmap(picture.Width * scenes.Count, picture.Height * languages.Count);
                for (var y = 0; y < picture.Height; y++)
                {
                    Array.Copy(picture.Pixels, y * picture.Width, sheet.Pixels, (row * picture.Height + y) * sheet.Width + column * picture.Width, picture.Width);
                }
            }
        }
        if (sheet == null) return 2;
        sheet.Save(file);
        Console.WriteLine($"{file}: {scenes.Count} screens in {languages.Count} languages, {faults} things outside the window, framed in red");
        return stage.Errors > 0 ? 1 : 0;
    }

    private static bool Wanted(string list, string name) => list.Split(',').Contains(name, StringComparer.OrdinalIgnoreCase);
}
