using Engine;
using Game;

namespace Workbench;

/// <summary>A game without a window that plays by itself under a watcher. Whoever steps it stops at the first thing that cannot be right.</summary>
internal sealed class WatchedGame : IDisposable
{
    /// <summary>Nothing that a frame does takes so long; it would go on for ever.</summary>
    private static readonly TimeSpan LongestFrame = TimeSpan.FromSeconds(60);

    private readonly Timer _watchdog;
    private long _frame;

    public WatchedGame(int seed, string folder)
    {
        Host = new Host(new HostOptions { Seed = seed, Data = folder });
        Scenes.Register(GameScene.Name, GameScene.Build);
        Watcher = new Node("Watcher", Scenes.Persistent).Add<BattleWatcher>();
        _watchdog = new Timer(_ => Bark(), null, LongestFrame, LongestFrame);
    }

    public Host Host { get; }

    public BattleWatcher Watcher { get; }

    /// <summary>Loads the game scene and lets somebody play in it, with a hand that helps if asked.</summary>
    public void Begin(AutoPlayer player, bool helped = false)
    {
        Scenes.Load(GameScene.Name);
        Host.Step();
        // Scenes follow one another; these stay. Who helps must come before who moves.
        if (helped) new Node("Helping Hand", Scenes.Persistent).Add<HelpingHand>();
        new Node("Auto Player", Scenes.Persistent).Add(player);
    }

    /// <summary>False once something was found.</summary>
    public bool Step()
    {
        Host.Step(1 / 30f);
        return Watcher.Findings.Count == 0;
    }

    /// <summary>The command that shows the battle in hand once more.</summary>
    public Func<string> Again { get; init; } = () => "";

    /// <summary>Prints what was found, and how to see it again.</summary>
    public void Tell() => Console.WriteLine($"{Again()}\n  {string.Join("\n  ", Watcher.Findings.Distinct().Take(3))}");

    private void Bark()
    {
        if (Clocks.Frame != _frame)
        {
            _frame = Clocks.Frame;
            return;
        }
        Console.WriteLine($"{Again()}\n  A frame does not end; the battle stands at {GameController.instance?.GetCurrentFen()}");
        Environment.Exit(3);
    }

    public void Dispose()
    {
        _watchdog.Dispose();
        Host.Dispose();
    }
}
