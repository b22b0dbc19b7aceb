using Engine;
using Game;
using Game.Mobile;
using Game.UI;

namespace Workbench.Commands;

/// <summary>Lets runs go down by themselves, and cuts the program off on the way.</summary>
internal static class Descents
{
    [Command("descent --runs N --seed S [--from ROUND] [--cards] [--kills PERCENT] [--opponent engine]", "plays runs by itself, killed and taken up again at random moments")]
    private static int Run(Arguments arguments)
    {
        Log.ToConsole = arguments.Has("verbose");
        var folder = Directory.CreateTempSubdirectory("velmora-descent").FullName;
        var dice = new Dice(arguments.Number("seed", 1));
        var errors = new List<string>();
        GameController.EnemyOverride = arguments.Option("opponent", "simple") == "simple" ? (_, _) => new FallbackAi() : null;
        for (var run = 1; run <= arguments.Number("runs", 5); run++)
        {
            DataFolder.Path = folder;
            var profile = DescentSave.NewRun();
            profile.descent!.round = arguments.Number("from", 1);
            if (arguments.Has("cards")) profile.deck = [.. Card.allCards.Select(card => card.NewInstance())];
            DescentSave.Write(profile);
            var starts = 0;
            while (DescentSave.Load() is { descent.phase: not DescentPhase.Finished })
            {
                if (++starts > 2000 || !Play(folder, dice, arguments.Real("kills", 0), errors))
                {
                    Console.WriteLine($"Run {run} hangs after {starts} starts; it is in {folder}");
                    return 1;
                }
            }
            profile = DescentSave.Load()!;
            Console.WriteLine($"Run {run}: {(profile.descent!.won ? "won" : $"lost in round {profile.descent.round}")}, {starts} starts, "
                + $"{profile.deck.Count} cards, {profile.purchasedFigures.Count} figures, {profile.storedMana} mana, {errors.Count} errors");
        }
        foreach (var error in errors.Distinct().Take(5)) Console.WriteLine(error);
        Directory.Delete(folder, recursive: true);
        return errors.Count == 0 ? 0 : 1;
    }

    /// <summary>One start of the program, until the run ends or the program is killed. False when nothing happens any more.</summary>
    private static bool Play(string folder, Dice dice, double kills, List<string> errors)
    {
        using var host = new Host(new HostOptions { Data = folder, Seed = dice.Int(1, int.MaxValue) });
        Log.Written += (text, stack, level) => { if (level == LogLevel.Error) errors.Add(text + "\n" + stack); };
        GameArguments.gameMode = GameArguments.Mode.Descent;
        Interactions.ReleaseAll();
        Scenes.Register(GameScene.Name, GameScene.Build);
        Scenes.Load(GameScene.Name);
        host.Step();
        new Node("Auto Player").Add(new AutoPlayer { Dice = dice });

        var (since, battle) = (Clocks.Game.Seconds, (-1, -1));
        while (Scenes.Find<DescentResultView>() == null)
        {
            host.Step(1 / 30f);
            Shop(dice);
            var now = (GameController.instance?.GetCurrentProfileState()?.descent?.round ?? 0, GameController.instance?.GetGameState()?.fullMoveNumber ?? 0);
            if (now != battle) (since, battle) = (Clocks.Game.Seconds, now);
            if (Clocks.Game.Seconds - since > 600)
            {
                Console.WriteLine($"Nothing happens any more: {GameController.instance?.GetCurrentFen()}, phase {GameController.instance?.GetCurrentProfileState()?.descent?.phase}");
                return false;
            }
            if (dice.Float() >= kills / 100) continue;
            // What a killed program leaves is its files; an orderly end would still save.
            var left = File.ReadAllText(DescentSave.RunPath);
            host.Dispose();
            File.WriteAllText(DescentSave.RunPath, left);
            return true;
        }
        return true;
    }

    /// <summary>Buys now and then, and burns what comes first.</summary>
    private static void Shop(Dice dice)
    {
        var profile = GameController.instance?.GetCurrentProfileState();
        if (Scenes.Find<DescentAltarView>() is { } altar && profile != null)
        {
            if (altar.RemainingSacrifices > 0 && profile.deck.Count > 8) altar.Toggle(dice.Pick(profile.deck));
            if (altar.SelectedCount > 0) altar.Burn();
            altar.Finish();
        }
        if (Scenes.Find<MobileShopView>() is not { } shop) return;
        var offers = shop.Node.GetAllInChildren<Button>().FindAll(button => button.Name.StartsWith("Buy ", StringComparison.Ordinal) && button.CanBeUsed);
        if (offers.Count > 0 && dice.Float() < 0.8f) dice.Pick(offers).Click();
        else if (offers.Count == 0 || dice.Float() < 0.1f) shop.Finish();
    }
}
