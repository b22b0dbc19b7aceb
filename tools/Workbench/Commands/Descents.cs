/*
 * Plays descent runs that are started again from their save file until they are finished. Run
 * writes a new save and calls Play repeatedly; each call is one start of the program, ending at
 * the result screen, at a simulated kill or at a fault. One set of dice per run goes through all
 * its starts and decides the game seeds, the shopping and the kills. The folder is deleted once
 * the run has finished and kept after a fault.
 */
using Engine;
using Game;
using Game.UI;

namespace Workbench.Commands;

/// <summary>Lets runs go down by themselves, and cuts the program off on the way.</summary>
internal static class Descents
{
    [Command("descent --runs N --seed S [--from ROUND] [--cards] [--kills PERCENT] [--win] [--opponent engine]", "plays runs by itself, killed and taken up again at random moments (--win: to the last floor)")]
    private static int Run(Arguments arguments)
    {
        Log.ToConsole = arguments.Has("verbose");
        var wins = arguments.Has("win");
        var first = arguments.Number("seed", 1);
        for (var seed = first; seed < first + arguments.Number("runs", wins ? 1 : 5); seed++)
        {
            var folder = Directory.CreateTempSubdirectory("velmora-descent").FullName;
            var dice = new Dice(seed);
            DataFolder.Path = folder;
            var profile = DescentSave.NewRun();
            // The round and the cards are put into the save itself, so the first start takes up a
            // run that seems to be under way already.
            profile.descent!.round = arguments.Number("from", 1);
            if (arguments.Has("cards")) profile.deck = [.. Card.allCards.Select(card => card.NewInstance())];
            DescentSave.Write(profile);
            var starts = 0;
            while (DescentSave.Load() is { descent.phase: not DescentPhase.Finished })
            {
                // A limit against runs that never get anywhere: after 2000 starts Play is no
                // longer called and the run counts as faulty, just as when Play returns false.
                if (++starts <= 2000 && Play(folder, seed, dice, arguments)) continue;
                Console.WriteLine($"  after {starts} starts; the run is in {folder}");
                return 1;
            }
            profile = DescentSave.Load()!;
            Console.WriteLine($"Run {seed}: {(profile.descent!.won ? "won" : $"lost in round {profile.descent.round}")}, {starts} starts, "
                + $"{profile.deck.Count} cards, {profile.purchasedFigures.Count} figures, {profile.storedMana} mana");
            Directory.Delete(folder, recursive: true);
            // With --win a lost run is a failure; otherwise losing is an ordinary end.
            if (wins && !profile.descent.won) return 1;
        }
        return 0;
    }

    /// <summary>One start of the program, until the run ends or the program is killed. False when something is wrong.</summary>
    private static bool Play(string folder, int seed, Dice dice, Arguments arguments)
    {
        // Turns percent into a share that is tested after each step: --kills 5 means a chance of
        // 0.05 per step, not per run.
        var kills = arguments.Real("kills", 0) / 100;
        // Each start draws its own seed from the run's dice, so a resumed game does not repeat the
        // chances of the one before, while the same run seed still gives the same row of seeds.
        using var play = new WatchedGame(dice.Int(1, int.MaxValue), folder) { Again = () => arguments.Again("descent", "runs", seed) };
        GameArguments.gameMode = GameArguments.Mode.Descent;
        GameController.EnemyOverride = arguments.Has("win") ? (_, _) => new Onlooker() : arguments.Option("opponent", "simple") == "simple" ? (_, _) => new FallbackAi() : null;
        play.Begin(new AutoPlayer { Dice = dice }, arguments.Has("win"));
        while (Scenes.Find<DescentResultView>() == null)
        {
            if (!play.Step())
            {
                play.Tell();
                return false;
            }
            BetweenBattles.Shop(dice);
            if (dice.Float() >= kills) continue;
            // What a killed program leaves is its files; an orderly end would still save.
            var left = File.ReadAllText(DescentSave.RunPath);
            // The save is read before Dispose and put back after it, which undoes whatever the
            // orderly end has stored. The using disposes again on return, after the file is back,
            // so a second Dispose must not save.
            play.Dispose();
            File.WriteAllText(DescentSave.RunPath, left);
            // A kill is not a fault: Run finds the run unfinished in the save and starts it again.
            return true;
        }
        return true;
    }
}
