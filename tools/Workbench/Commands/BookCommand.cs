using Chess.Core;
using Engine;

namespace Workbench.Commands;

/// <summary>Turns the list of openings into the book that the computer plays from.</summary>
internal static class BookCommand
{
    /// <summary>The lines as (times played, moves).</summary>
    public static IEnumerable<(int Times, Move[] Moves)> Openings()
    {
        foreach (var line in File.ReadLines(Path.Combine(AppContext.BaseDirectory, "Openings.txt")))
        {
            if (line.Length == 0 || line[0] == '#') continue;
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var board = Board.CreateBoard();
            foreach (var name in words.Skip(1))
            {
                var move = MoveUtility.GetMoveFromSAN(board, name);
                if (move.IsNull) throw new FormatException($"'{name}' cannot be played in: {line}");
                board.MakeMove(move);
            }
            yield return (int.Parse(words[0]), [.. board.AllGameMoves]);
        }
    }

    [Command("book", "writes the opening book from tools/Workbench/Openings.txt")]
    public static int Run(Arguments arguments)
    {
        var positions = new SortedDictionary<string, SortedDictionary<string, int>>(StringComparer.Ordinal);
        foreach (var (times, moves) in Openings())
        {
            var board = Board.CreateBoard();
            foreach (var move in moves)
            {
                var key = OpeningBook.RemoveMoveCountersFromFEN(FenUtility.CurrentFen(board));
                if (!positions.TryGetValue(key, out var answers)) positions[key] = answers = new(StringComparer.Ordinal);
                var name = MoveUtility.GetMoveNameUCI(move);
                answers[name] = answers.GetValueOrDefault(name) + times;
                board.MakeMove(move);
            }
        }

        var text = string.Concat(positions.Select(position =>
            $"pos {position.Key}\n{string.Concat(position.Value.Select(answer => $"{answer.Key} {answer.Value}\n"))}"));
        _ = new OpeningBook(text);
        File.WriteAllText(Resources.PathOf("Book.txt"), text);
        Console.WriteLine($"{positions.Count} positions in {Resources.PathOf("Book.txt")}");
        return 0;
    }
}
