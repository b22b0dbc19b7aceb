using System.Diagnostics;
using System.Runtime;
using Engine;
using Game;
using Game.Menu;
using Workbench.Benches;

namespace Workbench.Commands;

internal static class SmoothCommand
{
    /// <summary>Runs in a process of its own when it is measured, since what happens for the first time is what could stutter.</summary>
    [Command("smooth [--round R --army A --hand H --seed S]", "goes from the menu through a whole battle and back, and names the longest frames")]
    private static int Run(Arguments arguments)
    {
        Log.ToConsole = false;
        using var stage = Stage.Open(arguments, View.Memory);
        Host.WaitsForFiles = false;
        new BattleSetup(arguments.Option("round", "Floor 003"), arguments.Option("army", BattleSetup.Default.Army), arguments.Option("hand", "Armor,Freeze,Ghost,Sage,Poison,Berserker,Politician,RoadRoller")).Install();
        GameController.EnemyOverride = (_, _) => new FallbackAi();
        var way = new Way(stage.Host);

        stage.Load(MainMenuScene.Name);
        way.Go(1);
        var pressed = way.Frames.Count;
        MainMenu.StartGame(GameArguments.Mode.Story);
        way.Until(() => GameController.instance is { CanPlayCards: true } && !Interactions.uxLocked);
        var begun = way.Frames.Count;
        new Node("Auto Player").Add(new AutoPlayer { CardShare = 0.5f, Dice = new Dice(arguments.Number("seed", 1) + 7) });
        way.Until(() => GameController.instance is { } game && (game.victoryOverlay?.Active == true || game.gameOverOverlay?.Active == true));
        var ended = way.Frames.Count;
        way.Go(0.5);
        Scenes.Load(MainMenuScene.Name);
        way.Go(0.5);

        foreach (var frame in way.Frames.OrderByDescending(frame => frame.Whole).Take(arguments.Number("count", 12)))
        {
            Console.WriteLine($"{frame.Second,7:0.00} s: {frame.Whole,5:0.0} ms, {frame.Own,4:0.0} for our code ({frame.Compiling:0.0} compiling) and {frame.Driver,4:0.0} for the driver  {frame.Doing}");
        }
        var battle = way.Frames[begun..ended].Select(frame => frame.Own).Order().ToList();
        var change = way.Frames[pressed..begun].Concat(way.Frames[ended..]).Max(frame => frame.Whole);
        // What a frame takes longer than its sixtieth of a second, the player waits in addition.
        var start = way.Frames[pressed..begun].Sum(frame => Math.Max(frame.Whole, 1000 / 60.0)) / 1000;
        Console.WriteLine($"{battle.Count} frames of battle, half of them under {battle[battle.Count / 2]:0.00} ms; {JitInfo.GetCompiledMethodCount(currentThread: true)} methods compiled on the way");
        Console.WriteLine(FormattableString.Invariant($"first move after {start:0.00} s, longest frame of the battle {battle[^1]:0.0} ms, of a change of scene {change:0.0} ms"));
        return stage.Errors > 0 ? 1 : 0;
    }

    private sealed record Frame(double Own, double Driver, double Whole, double Compiling, double Second, string Doing);

    /// <summary>Steps and keeps what each frame has cost.</summary>
    private sealed class Way
    {
        private readonly Host _host;
        private string _doing = "";

        public Way(Host host)
        {
            _host = host;
            Log.Written += (text, _, _) => _doing = text;
        }

        public List<Frame> Frames { get; } = [];

        public void Go(double seconds)
        {
            var end = Clocks.Real.Seconds + seconds;
            Until(() => Clocks.Real.Seconds >= end);
        }

        public void Until(Func<bool> condition)
        {
            while (!condition())
            {
                if (Frames.Count > 100_000) throw new TimeoutException("The battle does not end.");
                var (start, clock, compiled) = (ThreadTime.Now, Stopwatch.GetTimestamp(), JitInfo.GetCompilationTime(currentThread: true));
                _host.Step();
                var driver = Graphics.CardMilliseconds;
                Frames.Add(new Frame(start.Milliseconds(driver), driver, Stopwatch.GetElapsedTime(clock).TotalMilliseconds,
                    (JitInfo.GetCompilationTime(currentThread: true) - compiled).TotalMilliseconds, Clocks.Real.Seconds, $"{Scenes.Name} {_doing}"));
                _doing = "";
            }
        }
    }
}
