using Chess.Core;

namespace Workbench;

/// <summary>Ordinary games of chess begin like this; engines that are matched against each other start from here.</summary>
internal static class Openings
{
    /// <summary>The lines as (times played, moves).</summary>
    public static IEnumerable<(int Times, Move[] Moves)> Read()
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
}
