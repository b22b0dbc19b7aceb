/*
 * Plays ascension runs without a player, one per seed, stepping a WatchedGame until the run is
 * over. Each run gets its own temporary folder and a fresh save, which is written before Begin
 * starts the game. Between steps the loop visits the shop and answers popups with a random button.
 * The result is then read back from the save and printed. A failed step ends the command with code
 * 1 and leaves the folder in place.
 */
using Engine;
using Game;
using Game.Ascension;
using Game.UI;

namespace Workbench.Commands;

internal static class Ascensions
{
    [Command("ascension --runs N --seed S [--tier T] [--win] [--opponent engine]", "plays runs for points by itself under a watcher (--win: to the last round)")]
    private static int Run(Arguments arguments)
    {
        Log.ToConsole = arguments.Has("verbose");
        var wins = arguments.Has("win");
        var first = arguments.Number("seed", 1);
        for (var seed = first; seed < first + arguments.Number("runs", wins ? 1 : 10); seed++)
        {
            var folder = Directory.CreateTempSubdirectory("velmora-ascension").FullName;
            using var play = new WatchedGame(seed, folder) { Again = () => arguments.Again("ascension", "runs", seed) };
            GameController.EnemyOverride = wins ? (_, _) => new Onlooker() : arguments.Option("opponent", "simple") == "simple" ? (_, _) => new FallbackAi() : null;
            var dice = new Dice(seed);
            // Without a tier that parses, one of six is drawn from the seed's own dice, so the
            // same seed gives the same tier again. Naming a tier skips that draw, and the later
            // choices of the run then fall differently.
            var tier = Enum.TryParse<Tier>(arguments.Option("tier"), ignoreCase: true, out var chosen) ? chosen : (Tier)dice.Int(6);
            AscensionSave.Write(AscensionSave.NewRun(tier, seed));
            GameArguments.gameMode = GameArguments.Mode.Endless;
            play.Begin(new AutoPlayer { Dice = dice, CardShare = 0.6f }, wins);
            // Both conditions must hold before the loop ends: the run is finished and its view is
            // there. While no controller exists yet, the pattern counts as not finished.
            while (GameController.instance is not { AscensionRun.phase: RunPhase.Finished } || Scenes.Find<AscensionView>() == null)
            {
                if (!play.Step())
                {
                    play.Tell();
                    return 1;
                }
                BetweenBattles.Shop(dice);
                // A figure's new flavour asks whether the old one may go.
                if (Scenes.Find<PopupDialogue>() is { } question) dice.Pick(question.Node.GetAllInChildren<Button>()).Click();
            }
            var run = AscensionSave.Load()!.ascension!;
            Console.WriteLine($"Run {seed}: {tier}, ended in round {run.round} of {Rules.RoundCount}: {GameController.instance!.ascensionLossReason ?? "won"}");
            if (wins && (run.round != Rules.RoundCount || GameController.instance.ascensionLossReason != null)) return 1;
            // The game is closed before its folder is deleted. The using disposes it once more at
            // the end of the pass, so Dispose has to bear a second call.
            play.Dispose();
            Directory.Delete(folder, recursive: true);
        }
        return 0;
    }
}
