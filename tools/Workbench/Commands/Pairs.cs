/*
 * Lets automatic players play one hotseat match for each seed and counts the endings and the kinds
 * of cards played. Run keeps the tally and stops with exit code 1 at the first match that went
 * wrong. Play sets a match up, steps it until it is no longer the current one and then reads the
 * ending from it. On the way the match may be taken up again from its file, and
 * BetweenBattles.PressOn is called after each good step.
 */
using System.Diagnostics;
using Engine;
using Game;
using Game.Hotseat;

namespace Workbench.Commands;

internal static class Pairs
{
    /// <summary>How often, in any frame, they leave and take the match up again from its file.</summary>
    private const float Leaving = 0.0002f;

    /// <summary>
    /// Cards are recognised by this beginning of a log line, and the rest of the line is kept as
    /// the kind. It has to agree with the text that the game logs.
    /// </summary>
    private const string Plays = "[Lifecycle] Playing card - ";

    [Command("pairs [--mode versus|escape] --count N --seed S [--win]", "lets two people who are none play matches on one device (--win: each Escape to its last round)")]
    private static int Run(Arguments arguments)
    {
        var (versus, count, first) = (arguments.Option("mode", "versus") == "versus", arguments.Number("count", 10), arguments.Number("seed", 1));
        Log.ToConsole = arguments.Has("verbose");
        var watch = Stopwatch.StartNew();
        var (endings, cards) = (new Dictionary<string, int>(), new HashSet<string>());
        for (var seed = first; seed < first + count; seed++)
        {
            if (Play(versus, seed, arguments, cards) is not { } ending) return 1;
            endings[ending] = endings.GetValueOrDefault(ending) + 1;
        }
        Console.WriteLine($"{count} matches, {watch.Elapsed.TotalSeconds:0.0} s; {cards.Count} kinds of cards; {string.Join(", ", endings.Select(ending => $"{ending.Key} {ending.Value}"))}");
        return 0;
    }

    /// <summary>How a match ended; null when something was wrong with it.</summary>
    private static string? Play(bool versus, int seed, Arguments arguments, HashSet<string> cards)
    {
        // The process number in the folder's name keeps runs side by side out of each other's
        // files.
        using var play = new WatchedGame(seed, Path.Combine(Path.GetTempPath(), $"velmora-pairs-{Environment.ProcessId}")) { Again = () => arguments.Again("pairs", "count", seed) };
        Log.Written += (text, _, _) =>
        {
            if (text.StartsWith(Plays, StringComparison.Ordinal)) cards.Add(text[Plays.Length..]);
        };
        GameArguments.gameMode = GameArguments.Mode.Hotseat;
        var match = HotseatMatch.Start();
        match.ready = true;
        // Seeds in a row go through the time limits in turn.
        match.settings.turnSeconds = HotseatSettings.TimerChoices[seed % HotseatSettings.TimerChoices.Count];
        if (versus) match.UseVersus();
        // With the shortest limit some turns end before anybody has thought of a move.
        var slow = match.settings.turnSeconds == 30;
        // The player, the restless pair and the leaving each have dice with an offset of their
        // own, so more throws by one do not shift the others.
        play.Begin(new AutoPlayer { Dice = new Dice(seed + 7), LongestThought = slow ? 40 : 0 }, arguments.Has("win"));
        if (!arguments.Has("win")) new Node("Restless Pair", Scenes.Persistent).Add(new RestlessPair { Dice = new Dice(seed + 13) });
        var dice = new Dice(seed + 19);
        while (HotseatMatch.Current == match)
        {
            // About one step in 5,000 while a battle runs. The dice are thrown first and thus on
            // each step, whatever the game is doing. The resumed match has to replace the old one
            // here, or the loop would take it for the end.
            if (dice.Float() < Leaving && GameController.instance?.IsRunningGame() == true && HotseatMatch.Resume() is { } resumed)
            {
                match = resumed;
                Scenes.Load(GameScene.Name);
            }
            if (!play.Step())
            {
                play.Tell();
                return null;
            }
            BetweenBattles.PressOn();
        }
        // The ending is read from the last match object, which is no longer the current one by
        // now.
        return versus ? match.versusEnding.ToString()
            : arguments.Has("win") ? $"rounds {match.halves[0].roundsCleared}:{match.halves[1].roundsCleared}"
            : match.Winner is { } winner ? $"{HotseatMatch.PlayerName(winner)} wins"
            : "a draw";
    }
}
