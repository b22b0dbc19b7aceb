using System.Diagnostics;
using Engine;
using Engine.Platform;
using Game;
using Game.Mobile;

namespace Velmora;

/// <summary>Reads the command line, opens the window and lets the game run in it.</summary>
internal static class Program
{
    private const string Usage = """
        velmora [-h] [--size 1280x720] [--data DIR] [--mode ascension] [--scene NAME] [--round NAME [--army LETTERS] [--hand CARDS]] [-mobile-preview]

          --size    the window's size in pixels
          --data    where saves, settings and logs live; also VELMORA_DATA
          --mode    ascension: starts with its ranks
          --scene   starts with another scene than the usual first one
          --round   plays one battle, such as "Floor 001", and saves nothing of it
          --army    its pieces, such as PPPPNBRQK
          --hand    its cards, such as Armor,Freeze,Ghost

          -mobile-preview  the game as on a phone: an upright window in which the mouse is a finger
        """;

    private static int Main(string[] args)
    {
#if DEBUG
        Config.buildType = Config.BuildType.Dev;
#endif
        if (args.Contains("--help") || args.Contains("-h"))
        {
            Console.WriteLine(Usage);
            return 0;
        }
        try
        {
            RefuseUnknown(args);
            var options = OptionsOf(args);
            using var claim = KeepsSaves(args) ? FolderClaim.Take(options.Data ?? DataFolder.Usual) : null;
            if (claim == null && KeepsSaves(args)) return CallOther(options.Data ?? DataFolder.Usual);
            using var host = new Host(options);
            var troubles = 0;
            Log.Written += (_, _, level) => { if (level == LogLevel.Error) troubles++; };
            claim?.Answer(Display.Raise).Forget();
            var sized = args.Contains("--size");
            if (MobilePlatform.Preview && !sized) TakePhoneShape();
            GameStart.Begin(keepsWindow: sized || MobilePlatform.Preview);
            Scenes.Load(FirstScene(args));
            if (!args.Contains("--first-frame"))
            {
                host.Run();
                return 0;
            }
            TellFirstFrame(host);
            return troubles > 0 ? 1 : 0;
        }
        catch (ArgumentException error)
        {
            Console.Error.WriteLine(error.Message);
            return 2;
        }
        catch (PlatformException error)
        {
            Console.Error.WriteLine(error.Message);
            Window.Tell("Velmora cannot start", error.Message);
            return 1;
        }
    }

    /// <summary>A single battle and a measurement save nothing, so they may run beside a game.</summary>
    private static bool KeepsSaves(string[] args) => !args.Contains("--round") && !args.Contains("--first-frame");

    /// <summary>A second start shows the game that is running, or says why it ends.</summary>
    private static int CallOther(string folder)
    {
        if (FolderClaim.CallHolder(folder)) return 0;
        var message = $"Another Velmora is using the folder {folder}. Close it first, or start this one with --data and another folder.";
        Console.Error.WriteLine(message);
        Window.Tell("Velmora is already running", message);
        return 1;
    }

    private static string FirstScene(string[] args)
    {
        if (ValueOf(args, "--mode") is { } mode) return mode == "ascension" ? AscensionScene.Name : throw new ArgumentException($"There is no mode '{mode}'; write --mode ascension.");
        if (ValueOf(args, "--round") is not { } round) return ValueOf(args, "--scene") ?? GameScenes.First;
        new BattleSetup(round, ValueOf(args, "--army") ?? BattleSetup.Default.Army, ValueOf(args, "--hand") ?? "").Install();
        return GameScene.Name;
    }

    /// <summary>For <c>./test</c> and <c>./dev bench</c>: milliseconds from the start of the process to the first picture, and megabytes in use.</summary>
    private static void TellFirstFrame(Host host)
    {
        host.Step();
        using var self = Process.GetCurrentProcess();
        Console.WriteLine(FormattableString.Invariant($"{(DateTime.Now - self.StartTime).TotalMilliseconds:0} {self.WorkingSet64 / 1e6:0}"));
    }

    private static void TakePhoneShape()
    {
        var size = MobileViewport.WindowFor(Display.Room);
        Display.Resize((int)size.X, (int)size.Y);
    }

    private static HostOptions OptionsOf(string[] args)
    {
        var view = args.Contains("--first-frame") ? View.Memory : View.Window;
        var options = new HostOptions { View = view, Data = ValueOf(args, "--data"), Seed = Environment.TickCount };
        if (MobilePlatform.Preview)
        {
            // A phone can be turned on its side.
            var (usual, shortSide) = (MobileViewport.Usual, (int)MobileViewport.Smallest.X);
            options = options with { Width = (int)usual.X, Height = (int)usual.Y, Smallest = (shortSide, shortSide) };
        }
        if (ValueOf(args, "--size") is not { } size) return options;
        var sides = size.Split('x');
        if (sides.Length != 2 || !int.TryParse(sides[0], out var width) || !int.TryParse(sides[1], out var height) || width < 1 || height < 1)
        {
            throw new ArgumentException($"'{size}' is not a size; write --size 1280x720.");
        }
        return options with { Width = width, Height = height };
    }

    private static void RefuseUnknown(string[] args)
    {
        for (var i = 0; i < args.Length; i++)
        {
            if (args[i] is "--size" or "--data" or "--mode" or "--scene" or "--round" or "--army" or "--hand")
            {
                if (HasValue(args, i)) i++;
            }
            else if (args[i] is not ("--first-frame" or "-mobile-preview")) throw new ArgumentException($"There is no option '{args[i]}'.\n\n{Usage}");
        }
    }

    private static string? ValueOf(string[] args, string name)
    {
        var at = Array.IndexOf(args, name);
        if (at < 0) return null;
        return HasValue(args, at) ? args[at + 1] : throw new ArgumentException($"{name} needs a value.\n\n{Usage}");
    }

    private static bool HasValue(string[] args, int at) => at + 1 < args.Length && !args[at + 1].StartsWith("--", StringComparison.Ordinal);
}
