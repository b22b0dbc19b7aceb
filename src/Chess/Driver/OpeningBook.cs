using System.Globalization;

namespace Chess.Core;

/// <summary>
/// Known answers to early positions. The text is a sequence of blocks: a line <c>pos</c> with the first four fields of a FEN, then one
/// line for each move with the number of times it was played.
/// </summary>
public sealed class OpeningBook
{
    private readonly record struct BookMove(string MoveString, int NumTimesPlayed);

    private readonly Dictionary<string, BookMove[]> _movesByPosition = [];

    public OpeningBook(string file)
    {
        foreach (var block in file.Trim(' ', '\n').Split("pos").Skip(1))
        {
            var lines = block.Trim('\n').Split('\n');
            _movesByPosition.Add(lines[0].Trim(), lines.Skip(1).Select(ReadMove).ToArray());
        }
    }

    public bool HasBookMove(string positionFen) => _movesByPosition.ContainsKey(RemoveMoveCountersFromFEN(positionFen));

    /// <summary>
    /// Picks one of the known moves at random. The exponent tells how much the often played ones are preferred: 0 not at all, 1 fully.
    /// </summary>
    public bool TryGetBookMove(Board board, out string moveString, double weightPow, Random random)
    {
        moveString = "Null";
        if (!_movesByPosition.TryGetValue(RemoveMoveCountersFromFEN(FenUtility.CurrentFen(board)), out var moves)) return false;

        var exponent = Math.Clamp(weightPow, 0, 1);
        var weights = moves.Select(move => (int)Math.Ceiling(Math.Pow(move.NumTimesPlayed, exponent))).ToArray();
        var drawn = random.NextDouble() * weights.Sum();
        for (var i = 0; i < moves.Length; i++)
        {
            drawn -= weights[i];
            if (drawn >= 0) continue;
            moveString = moves[i].MoveString;
            return true;
        }
        return false;
    }

    public static string RemoveMoveCountersFromFEN(string fen)
    {
        var shorter = fen[..fen.LastIndexOf(' ')];
        return shorter[..shorter.LastIndexOf(' ')];
    }

    private static BookMove ReadMove(string line)
    {
        var fields = line.TrimEnd().Split(' ');
        return fields.Length == 2 && int.TryParse(fields[1], NumberStyles.None, CultureInfo.InvariantCulture, out var count)
            ? new BookMove(fields[0], count)
            : throw new FormatException($"'{line}' is no book move");
    }
}
