using System.Text;

namespace Game;

/// <summary>The game's FEN, which adds letters for its own pieces to those of chess.</summary>
public static class FenUtils
{
    /// <summary>For the log: castling rights as stored, not as computed.</summary>
    public static string ToFen(GameState state) => Write(state, state.castlingRights);

    internal static string Write(GameState state, string castling)
    {
        var text = new StringBuilder(80);
        for (var y = 7; y >= 0; y--)
        {
            var empty = 0;
            for (var x = 0; x < 8; x++)
            {
                if (state.GetFigureAtPosition(new BoardPosition(x, y)) is not { } figure)
                {
                    empty++;
                    continue;
                }
                if (empty > 0) text.Append(empty);
                empty = 0;
                text.Append(FigureToFenChar(figure));
            }
            if (empty > 0) text.Append(empty);
            if (y > 0) text.Append('/');
        }
        return text.Append(state.isWhiteTurn ? " w " : " b ").Append(castling)
            .Append(' ').Append(state.enPassantTarget?.ToFen() ?? "-")
            .Append(' ').Append(state.halfMoveClock)
            .Append(' ').Append(state.fullMoveNumber).ToString();
    }

    public static char FigureToFenChar(Figure figure) => figure.ToFEN();

    /// <summary>The figures of the board field; the other fields are not looked at.</summary>
    public static List<Figure> ParseFen(string fen)
    {
        var ranks = fen.Split(' ')[0].Split('/');
        if (ranks.Length < 8) throw new ArgumentException($"A FEN needs eight ranks: {fen}");
        var figures = new List<Figure>();
        for (var y = 0; y < 8; y++)
        {
            var x = 0;
            foreach (var letter in ranks[7 - y])
            {
                if (char.IsAsciiDigit(letter))
                {
                    x += letter - '0';
                    continue;
                }
                if (x > 7) throw new ArgumentException($"Rank {y + 1} is longer than eight cells: {fen}");
                var (type, side, qualifiers) = FenCharToFigure(letter);
                figures.Add(new Figure(type, side, new BoardPosition(x++, y)) { qualifiers = qualifiers });
            }
        }
        return figures;
    }

    public static (FigureType Type, PlayerSide Side, List<FigureQualifier> Qualifiers) FenCharToFigure(char letter)
    {
        var side = char.IsUpper(letter) ? PlayerSide.White : PlayerSide.Black;
        return char.ToLowerInvariant(letter) switch
        {
            '*' => (FigureType.Wall, PlayerSide.None, []),
            'ķ' => (FigureType.King, side, [FigureQualifier.Yassify]),
            'ψ' => (FigureType.Pawn, side, [FigureQualifier.Politician]),
            'ω' => (FigureType.Pawn, side, [FigureQualifier.RoadRoller]),
            'p' => (FigureType.Pawn, side, []),
            'n' => (FigureType.Knight, side, []),
            'b' => (FigureType.Bishop, side, []),
            'r' => (FigureType.Rook, side, []),
            'q' => (FigureType.Queen, side, []),
            'k' => (FigureType.King, side, []),
            'o' => (FigureType.Pod, side, []),
            'y' => (FigureType.Pony, side, []),
            _ => throw new ArgumentException($"Invalid FEN character: {letter}"),
        };
    }
}
