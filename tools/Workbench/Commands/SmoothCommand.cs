using System.Runtime;
using Engine;
using Game;
using Game.UI;
using Workbench.Benches;

namespace Workbench.Commands;

internal static class SmoothCommand
{
    /// <summary>Runs in a process of its own when it is measured, since what happens for the first time is what could stutter.</summary>
    [Command("smooth [--round R --army A --hand H --seed S]", "plays a whole battle and names its longest frames")]
    private static int Run(Arguments arguments)
    {
        var frames = new List<Frame>();
        Log.ToConsole = false;
        using var stage = Stage.Open(arguments, View.Memory);
        Graphics.WaitsForPictures = false;
        new BattleSetup(arguments.Option("round", "Floor 003"), arguments.Option("army", BattleSetup.Default.Army), arguments.Option("hand", "Armor,Freeze,Ghost,Sage,Poison,Berserker,Politician,RoadRoller")).Install();
        GameController.EnemyOverride = (_, _) => new FallbackAi();
        stage.Load(LoadingScreen.SceneName);
        new Node("Auto Player", Scenes.Persistent).Add(new AutoPlayer { CardShare = 0.5f, Dice = new Dice(arguments.Number("seed", 1) + 7) });

        var over = false;
        var doing = "";
        Log.Written += (text, _, _) => doing = text;
        while (!over && frames.Count < 100_000)
        {
            var (start, compiled) = (ThreadTime.Now, JitInfo.GetCompilationTime(currentThread: true));
            stage.Host.Step();
            var driver = Graphics.CardMilliseconds;
            frames.Add(new Frame(start.Milliseconds(driver), driver, (JitInfo.GetCompilationTime(currentThread: true) - compiled).TotalMilliseconds, Clocks.Game.Seconds, doing));
            doing = "";
            over = GameController.instance is { } game && (game.victoryOverlay?.Active == true || game.gameOverOverlay?.Active == true);
        }

        foreach (var frame in frames.OrderByDescending(frame => frame.Own).Take(arguments.Number("count", 12)))
        {
            Console.WriteLine($"{frame.Second,7:0.00} s: our code {frame.Own,5:0.0} ms ({frame.Compiling:0.0} of it compiling), driver {frame.Driver,5:0.0} ms  {frame.Doing}");
        }
        var own = frames.Select(frame => frame.Own).Order().ToList();
        Console.WriteLine(FormattableString.Invariant($"{own.Count} frames, median {own[own.Count / 2]:0.00} ms, longest {own[^1]:0.0}, {JitInfo.GetCompiledMethodCount(currentThread: true)} methods compiled on the way"));
        return stage.Errors > 0 ? 1 : 0;
    }

    private sealed record Frame(double Own, double Driver, double Compiling, double Second, string Doing);
}
