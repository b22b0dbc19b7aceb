/*
 * Presses at random all over the game and reports what the watcher or the monkey finds wrong. Run
 * gives each seed a life in a temporary folder of its own, until the wanted presses are made or,
 * without --on, a fault turns up. A life may take several sittings, each a start of the program in
 * Sit, which share the folder and the dice, so later ones meet what earlier ones saved. When the
 * presses of a life are used up, GetOn checks that the game can still be carried on.
 */
using System.Diagnostics;
using System.Globalization;
using Engine;
using Game;
using Game.Mobile;
using Game.Settings;

namespace Workbench.Commands;

internal static class MonkeyCommand
{
    /// <summary>After so many presses the next monkey begins with an empty folder; a shorter life is easier to live through once more.</summary>
    private const int Life = 2000;

    [Command("monkey --presses N --seed S [--from PLACE] [--phone] [--speed X] [--opponent engine] [--trace FILE] [--on]", "clicks, taps, drags and presses at random all over the game, which has to bear it")]
    private static int Run(Arguments arguments)
    {
        Log.ToConsole = arguments.Has("verbose");
        using var trace = arguments.Has("trace") ? new StreamWriter(arguments.Option("trace")) : null;
        var (seed, presses, faults) = (arguments.Number("seed", 1), 0, 0);
        var seen = new SortedDictionary<string, int>(StringComparer.Ordinal);
        var watch = Stopwatch.StartNew();
        // The total is checked only between lives, so it may end above the number asked for. The
        // presses made in GetOn count as well.
        for (; presses < arguments.Number("presses", 20_000); seed++)
        {
            var folder = Directory.CreateTempSubdirectory("velmora-monkey").FullName;
            var (dice, lived, clean) = (new Dice(seed), 0, true);
            // Whoever has left the program comes back to what they left.
            for (var sitting = 0; clean && lived < Life; sitting++) lived += Sit(seed, sitting, Life - lived, folder, dice, arguments, trace, seen, out clean);
            presses += lived;
            // The folder of a life with a fault is kept, so that its files can be looked at.
            if (clean) Directory.Delete(folder, recursive: true);
            else faults++;
            if (!clean && !arguments.Has("on")) break;
        }
        Console.WriteLine($"{presses} presses, {faults} faults, {watch.Elapsed.TotalSeconds:0.0} s; frames by place: {string.Join(", ", seen.Select(place => $"{place.Key} {place.Value}"))}");
        return faults == 0 ? 0 : 1;
    }

    /// <summary>One start of the program, until the monkey leaves it. Gives the number of its presses.</summary>
    private static int Sit(int seed, int sitting, int presses, string folder, Dice dice, Arguments arguments, TextWriter? trace, SortedDictionary<string, int> seen, out bool clean)
    {
        MobilePlatform.Preview |= arguments.Has("phone");
        GameController.EnemyOverride = arguments.Option("opponent", "simple") == "simple" ? (_, _) => new FallbackAi() : null;
        // The game gets another seed in each sitting, while the monkey's dice simply carry on.
        using var play = new WatchedGame(seed + sitting, folder) { Again = () => arguments.Again("monkey", "presses", seed) };
        play.Watcher.PlayerMayRest = true;
        if (MobilePlatform.Active) Display.Resize(390, 844);
        GameStart.Begin(keepsWindow: true);
        // A trace line also holds the first state word of both random generators, so two traces of
        // one seed can be compared up to the line where they part.
        var monkey = new Node("Monkey", Scenes.Persistent).Add(new Monkey
        {
            Dice = dice,
            Pressed = what => trace?.WriteLine($"{seed}.{sitting} {Clocks.Frame} {Place()} {Chance.Rules.State.S0:x} {Chance.Decoration.State.S0:x} {what}"),
        });
        // Only the first sitting sets the speed and the starting place; a later one begins at the
        // first scene, with what was saved in the folder.
        if (sitting > 0)
        {
            Scenes.Load(GameScenes.First);
        }
        else
        {
            // Unless --speed is given, even seeds play at 1 and odd ones at 2.
            var speed = (float)arguments.Real("speed", 1 + seed % 2);
            SettingsManager.Instance!.UpdateSetting(nameof(GameSettings.AnimationSpeed), speed, autoSave: true);
            MonkeyPlaces.Enter(arguments.Option("from"), seed);
        }

        while (monkey.Presses < presses && !Host.IsQuitting && play.Step() && monkey.Findings.Count == 0) seen[Place()] = seen.GetValueOrDefault(Place()) + 1;
        // A sitting that ended earlier, by quitting or by a finding, is not put to this test.
        if (monkey.Presses >= presses) GetOn(play, monkey);
        play.Watcher.Findings.AddRange(monkey.Findings);
        play.Watcher.Findings.AddRange(Directory.GetFiles(folder, "*.unreadable-*", SearchOption.AllDirectories).Select(file => $"A file that the game itself wrote could not be read: {file}"));
        clean = play.Watcher.Findings.Count == 0;
        if (!clean)
        {
            play.Tell();
            Console.WriteLine($"  after {monkey.Presses} presses in sitting {sitting.ToString(CultureInfo.InvariantCulture)}: {monkey.LastPresses}");
        }
        return monkey.Presses;
    }

    /// <summary>Whatever it has done: somebody with some sense gets on from there.</summary>
    private static void GetOn(WatchedGame play, Monkey monkey)
    {
        const int Patience = 400;
        // Any change of scene, battle state, move number or stop counts as progress. The tuples
        // are boxed, and Equals compares them part by part.
        static object Progress() => (Scenes.Name, GameController.instance?.GetGameState() is { } state ? (state, state.fullMoveNumber) : default, GameController.instance?.GetCurrentProfileState()?.stop?.place);

        monkey.IsSober = true;
        var (before, since) = (Progress(), monkey.Presses);
        // Ends at the first progress. Patience is counted in presses and not in frames, so long
        // waits between presses do not use it up.
        while (Progress().Equals(before) && !Host.IsQuitting && monkey.Presses < since + Patience && play.Step() && monkey.Findings.Count == 0) { }
        if (monkey.Presses >= since + Patience) monkey.Findings.Add($"Nobody gets on from here: {Scenes.Name}, locked by '{Interactions.Holders}'");
    }

    /// <summary>
    /// Blanks become hyphens, so that a place stays one word in the trace: "Main Menu" gives
    /// "Main-Menu".
    /// </summary>
    private static string Place() => Scenes.Name == GameScene.Name ? GameArguments.gameMode.ToString() : Scenes.Name.Replace(' ', '-');
}
