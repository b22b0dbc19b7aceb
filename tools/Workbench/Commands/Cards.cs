/*
 * Runs CardTrials for each chosen board and seed and gathers how often each card was played. A
 * trial with findings prints them together with the command that repeats it. The first such trial
 * ends the command with code 1, unless --on is given.
 */
using System.Diagnostics;
using Engine;
using Game;

namespace Workbench.Commands;

internal static class Cards
{
    [Command("cards [--round R|all] [--card NAME] --count N --seed S [--on]", "tries every card on every board of every mode under a watcher, and names those that are offered in vain or change nothing (--on: goes on)")]
    private static int Run(Arguments arguments)
    {
        var (board, count, first) = (arguments.Option("round", "all"), arguments.Number("count", 1), arguments.Number("seed", 1));
        var name = arguments.Option("card");
        var only = CardTypes.Named(name);
        // No name means that all cards are tried, with only left null; a name that matches no card
        // is refused before anything is played.
        if (name != "" && only == null)
        {
            Console.Error.WriteLine($"There is no card '{name}'. There are: {string.Join(", ", Enum.GetNames<CardType>())}");
            return 2;
        }
        Log.ToConsole = arguments.Has("verbose");
        var watch = Stopwatch.StartNew();
        var (battles, faults) = (0, 0);
        var played = new Dictionary<CardType, int>();
        foreach (var each in board == "all" ? TrialBoards.All : [board])
        {
            // Each board gets the same seeds: --seed 5 --count 3 plays 5, 6 and 7 on every one of
            // them.
            for (var seed = first; seed < first + count; seed++)
            {
                var trials = new CardTrials(each, seed, only);
                trials.Run();
                battles++;
                // Added before the findings are looked at, so the totals include the cards of
                // faulty battles.
                foreach (var (card, times) in trials.Played) played[card] = played.GetValueOrDefault(card) + times;
                if (trials.Findings.Count == 0) continue;
                faults++;
                Console.WriteLine($"{trials.Again}\n  {string.Join("\n  ", trials.Findings)}");
                if (!arguments.Has("on")) return 1;
            }
        }
        Console.WriteLine($"{battles} battles, {played.Values.Sum()} cards, {faults} battles with a fault, {watch.Elapsed.TotalSeconds:0.0} s");
        if (arguments.Has("list")) Console.WriteLine(string.Join(", ", played.OrderBy(card => card.Value).Select(card => $"{card.Key} {card.Value}")));
        return faults == 0 ? 0 : 1;
    }
}
