using Engine;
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

    /// <summary>The hand of this first scene to read looks in from below.</summary>
    private const string Peeps = "newcomer-cards";

    [Fact]
    public void Every_control_of_every_screen_lies_inside_every_window() =>
        Inspect(Stage.TestScenes.Keys.Where(scene => scene != Peeps), [.. from size in Screens from missing in Missing select (size.Width - missing.Width, size.Height - missing.Height)]);

    [Fact]
    public void A_window_that_is_turned_upright_keeps_them_inside() => 
        Inspect(PhoneCommand.Screens.Select(screen => screen.Scene), Upright);

    private static void Inspect(IEnumerable<string> scenes, (int Width, int Height)[] windows)
    {
        var data = Directory.CreateTempSubdirectory("velmora-windows");
        var faults = new List<string>();
        foreach (var scene in scenes)
        {
            using var stage = Stage.Open(new Arguments(["--data", data.FullName]), View.None);
            Host.WaitsForFiles = false;
            stage.Load(scene);
            for (var frame = 0; frame < 60; frame++) stage.Host.Step(1 / 12f);
            foreach (var (width, height) in windows)
            {
                Display.Resize(width, height);
                HashSet<string> Outside(int frames)
                {
                    for (var frame = 0; frame < frames; frame++) stage.Host.Step();
                    return [.. ScreenFaults.Outside().Select(fault => fault.What)];
                }
                var outside = Outside(3);
                // What flies in or out is there only for a moment.
                if (outside.Count > 0) outside.IntersectWith(Outside(60));
                faults.AddRange(outside.Select(what => $"{scene} at {width}×{height}: {what}"));
            }
        }
        data.Delete(recursive: true);
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }
}
