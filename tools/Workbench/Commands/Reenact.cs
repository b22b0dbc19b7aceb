using Engine;
using Game;

namespace Workbench.Commands;

internal static class Reenact
{
    private static readonly string[] Filmed = [Rounds.GENERAL, Rounds.VAMPIRE, Rounds.MELANCHOLY, Rounds.DIVIRE, Rounds.MIMIC_QUEEN];

    [Command("reenact --round R|films|all --count N --seed S [--slow] [--break]", "plays battles with any cards and then each of their steps again (--slow: at another speed, --break: breaks them off)")]
    private static int Run(Arguments arguments)
    {
        var round = arguments.Option("round", "Floor 003");
        return (round switch { "films" => Filmed, "all" => Rounds.rounds, _ => [round] }).Max(each => Play(each, arguments));
    }

    private static int Play(string round, Arguments arguments)
    {
        var (seed, count, slow) = (arguments.Number("seed", 1), arguments.Number("count", 50), arguments.Has("slow"));
        Log.ToConsole = arguments.Has("verbose");
        GameController.RecordsBattles = true;
        using var host = new Host(new HostOptions { Seed = seed, Data = Path.Combine(Path.GetTempPath(), $"velmora-reenact-{Environment.ProcessId}") });
        var errors = new List<string>();
        Log.Written += (text, stack, level) =>
        {
            if (level == LogLevel.Error) errors.Add($"{text}\n{stack}");
        };

        BattleSeries? series = null;
        ProfileState Fresh()
        {
            var profile = BattleSeries.Profile(round, BattleSetup.Default.Army, "");
            profile.deck = RandomBoard.Cards(new Dice(seed + (series?.Reports.Count ?? 0)), 15);
            return profile;
        }
        ProfileStateProviderFactory.stateProviderOverride = new InMemoryProfileStateProvider(Fresh());
        GameController.EnemyOverride = (_, _) => new FallbackAi();
        var player = new AutoPlayer { Dice = new Dice(seed + 7), CardShare = 0.6f };
        ReplayCheck? check = null;
        async Task Check()
        {
            var (mine, known) = (seed + series!.Reports.Count, check!.Findings.Count);
            await check.Run(arguments.Has("break") ? new Dice(mine) : null);
            if (check.Findings.Count > known) Console.WriteLine(arguments.Again("reenact", "count", mine).Replace($"\"{arguments.Option("round")}\"", $"\"{round}\""));
        }
        GameController.LoopOverride = game =>
        {
            check = new ReplayCheck(game);
            return series = new BattleSeries(game, seed, count, Fresh, player.Dice) { AfterBattle = Check };
        };
        Scenes.Register(GameScene.Name, GameScene.Build);
        Scenes.Load(GameScene.Name);
        host.Step();
        new Node("Auto Player", Scenes.Persistent).Add(player);

        var (played, since) = (0, Clocks.Unscaled.Seconds);
        while (series is not { Finished: true })
        {
            var again = slow && GameController.instance?.IsReplaying == true;
            Clocks.Game.Scale = again ? 0.42f : 1;
            host.Step(again ? 1 / 47f : 1 / 30f);
            if (series != null && series.Reports.Count != played) (played, since) = (series.Reports.Count, Clocks.Unscaled.Seconds);
            if (Clocks.Unscaled.Seconds - since < 20000) continue;
            check?.Findings.Add($"battle {played + 1} does not end: {GameController.instance?.GetCurrentFen()}, replaying {GameController.instance?.IsReplaying}, running {GameController.instance?.IsRunningGame()}, held by {Interactions.Holders}");
            break;
        }

        var compared = check!.Steps > 0 ? $"{check.Steps} steps, {check.Findings.Count} differ" : "nothing compared, since no film is made of them";
        Console.WriteLine($"{round}: {played} battles, {compared}, {errors.Count} errors");
        foreach (var finding in check.Findings.Take(arguments.Number("show", 5))) Console.WriteLine($"  {finding}");
        foreach (var error in errors.GroupBy(error => error).Take(3)) Console.WriteLine($"  {error.Count()} × {error.Key[..Math.Min(900, error.Key.Length)]}");
        return check.Findings.Count == 0 && errors.Count == 0 ? 0 : 1;
    }
}
