using System.Diagnostics;
using Engine;
using Workbench.Play;

namespace Workbench.Commands;

internal static class RandomCommand
{
    [Command("random --seed S --games N", "plays random games on the rules alone; the same seed gives the same games")]
    private static int Run(Arguments arguments)
    {
        var (seed, count) = (arguments.Number("seed", 1), arguments.Number("games", 1000));
        Log.ToConsole = arguments.Has("verbose");
        var endings = new SortedDictionary<string, int>(StringComparer.Ordinal);
        var sum = 17L;
        var moves = 0;
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < count; i++)
        {
            var game = new RandomGame(seed + i);
            var ending = game.Play();
            endings[ending] = endings.GetValueOrDefault(ending) + 1;
            moves += game.Moves;
            foreach (var letter in game.Fen) sum = sum * 31 + letter;
            if (arguments.Has("list")) Console.WriteLine($"{ending,-22} {game.Fen}");
        }
        var seconds = watch.Elapsed.TotalSeconds;
        foreach (var (ending, times) in endings) Console.WriteLine($"{times,6}  {ending}");
        Console.WriteLine($"{count} games, {moves} moves in {seconds:0.0} s ({moves / seconds:0} a second); their positions add up to {sum:x16}");
        return 0;
    }
}
