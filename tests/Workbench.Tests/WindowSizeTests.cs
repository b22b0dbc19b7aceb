using Engine;
using Game;
using Workbench.Commands;
using Xunit;

namespace Workbench.Tests;

public sealed class WindowSizeTests
{
    private static readonly (int Width, int Height)[] Screens =
    [
        (1920, 1080), (2560, 1440), (3840, 2160), (1366, 768), (1600, 900), (1280, 720), (2560, 1600), (1920, 1200), (2880, 1800), (1680, 1050), (1440, 900), (1280, 800),
        (2256, 1504), (1280, 1024), (1024, 768),
    ];

    /// <summary>What bars and frame take from a window that is as large as they let it be.</summary>
    private static readonly (int Width, int Height)[] Missing = [(0, 0), (2, 25), (0, 77)];

    private static readonly (int Width, int Height)[] Upright = [(540, 720), (540, 960), (600, 1024), (768, 1024), (800, 1280), (810, 1080), (900, 1200), (1050, 1680)];

    /// <summary>The hand of the first scene to read looks in from below; the others are pages that only fingers open.</summary>
    private static readonly string[] Exempt = ["newcomer-cards", "card-details", "present-details"];

    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    public void Nothing_on_any_screen_is_cut_or_sticks_out_in_any_window(string language) =>
        Inspect(language, Stage.TestScenes.Keys.Except(Exempt), [.. from size in Screens from missing in Missing select (size.Width - missing.Width, size.Height - missing.Height)]);

    [Theory]
    [InlineData("en")]
    [InlineData("de")]
    public void Nor_in_a_window_that_is_turned_upright(string language) =>
        Inspect(language, PhoneCommand.Screens.Select(screen => screen.Scene).Except(Exempt), Upright);

    [Theory]
    [InlineData("Credits", 360, 640, 14)]
    [InlineData("versus-presents-found", 667, 375, 8)]
    [InlineData("escape-cornered", 667, 375, 10)]
    public void What_is_shown_for_a_moment_has_room_on_the_smallest_phones_in_every_language(string scene, int width, int height, int seconds)
    {
        const int step = 10, halfASecond = step / 2;
        var data = Directory.CreateTempSubdirectory("velmora-moments");
        var faults = new HashSet<string>();
        using (var stage = Stage.Open(new Arguments(["--data", data.FullName, "--phone", "--size", $"{width}x{height}"]), View.None))
        {
            foreach (var language in Languages.Codes)
            {
                stage.Load(scene, language);
                var lasting = new Dictionary<string, int>();
                for (var frame = 0; frame < seconds * step; frame++)
                {
                    stage.Host.Step(1f / step);
                    lasting = ScreenFaults.Find().Select(fault => fault.What).Distinct().ToDictionary(what => what, what => lasting.GetValueOrDefault(what) + 1);
                    faults.UnionWith(lasting.Where(fault => fault.Value > halfASecond).Select(fault => $"{language}: {fault.Key}"));
                }
            }
        }
        data.Delete(recursive: true);
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    private static void Inspect(string language, IEnumerable<string> scenes, (int Width, int Height)[] windows)
    {
        var data = Directory.CreateTempSubdirectory("velmora-windows");
        var faults = new List<string>();
        foreach (var scene in scenes)
        {
            using var stage = Stage.Open(new Arguments(["--data", data.FullName, "--lang", language]), View.None);
            stage.Load(scene);
            for (var frame = 0; frame < 60; frame++) stage.Host.Step(1 / 12f);
            foreach (var (width, height) in windows)
            {
                Display.Resize(width, height);
                HashSet<string> Faults(int frames)
                {
                    for (var frame = 0; frame < frames; frame++) stage.Host.Step();
                    return [.. ScreenFaults.Find().Select(fault => fault.What)];
                }
                var found = Faults(3);
                // What flies in or out is there only for a moment.
                if (found.Count > 0) found.IntersectWith(Faults(60));
                faults.AddRange(found.Select(what => $"{scene} at {width}×{height}: {what}"));
            }
        }
        data.Delete(recursive: true);
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
