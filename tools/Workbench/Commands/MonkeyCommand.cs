using System.Diagnostics;
using Engine;
using Game;
using Game.Ascension;

namespace Workbench.Commands;

internal static class MonkeyCommand
{
    /// <summary>After so many presses the next monkey starts the program anew; a shorter life is easier to live through once more.</summary>
    private const int Life = 2000;

    [Command("monkey --presses N --seed S [--from SCENE|MODE] [--on]", "clicks, drags and presses at random all over the game, which has to bear it")]
    private static int Run(Arguments arguments)
    {
        Log.ToConsole = arguments.Has("verbose");
        GameController.EnemyOverride = (_, _) => new FallbackAi();
        var (seed, presses, faults) = (arguments.Number("seed", 1), 0, 0);
        var seen = new SortedDictionary<string, int>(StringComparer.Ordinal);
        var watch = Stopwatch.StartNew();
        for (; presses < arguments.Number("presses", 20_000); seed++)
        {
            var folder = Directory.CreateTempSubdirectory("velmora-monkey").FullName;
            using var play = new WatchedGame(seed, folder) { Again = () => $"./dev monkey --presses 1 --seed {seed}{(arguments.Has("from") ? $" --from \"{arguments.Option("from")}\"" : "")}" };
            GameStart.Begin(keepsWindow: true);
            var monkey = new Node("Monkey", Scenes.Persistent).Add(new Monkey { Dice = new Dice(seed) });
            Start(arguments.Option("from"), seed);
            while (monkey.Presses < Life && !Host.IsQuitting && play.Step() && monkey.Findings.Count == 0) seen[Scenes.Name] = seen.GetValueOrDefault(Scenes.Name) + 1;
            presses += monkey.Presses;
            play.Watcher.Findings.AddRange(monkey.Findings);
            if (play.Watcher.Findings.Count > 0)
            {
                play.Tell();
                Console.WriteLine($"  after {monkey.Presses} presses: {monkey.LastPresses}");
                faults++;
                if (!arguments.Has("on")) break;
            }
            play.Dispose();
            Directory.Delete(folder, recursive: true);
        }
        Console.WriteLine($"{presses} presses, {faults} faults, {watch.Elapsed.TotalSeconds:0.0} s; frames by scene: {string.Join(", ", seen.Select(scene => $"{scene.Key} {scene.Value}"))}");
        return faults == 0 ? 0 : 1;
    }

    /// <summary>Somewhere in the game: a monkey alone would hardly find its way everywhere.</summary>
    private static void Start(string from, int seed)
    {
        string[] places = [GameScenes.First, MainMenuScene.Name, MainMenuScene.Name, nameof(GameArguments.Mode.Story), nameof(GameArguments.Mode.Story), nameof(GameArguments.Mode.Descent), nameof(GameArguments.Mode.Endless), nameof(GameArguments.Mode.Hotseat)];
        var place = from.Length > 0 ? from : places[seed % places.Length];
        if (!Enum.TryParse<GameArguments.Mode>(place, out var mode))
        {
            Scenes.Load(place);
            return;
        }
        GameArguments.gameMode = mode;
        if (mode == GameArguments.Mode.Endless) AscensionSave.Write(AscensionSave.NewRun((Tier)(seed % 6), seed));
        Scenes.Load(GameScene.Name);
    }
}
