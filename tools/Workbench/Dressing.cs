using Game;

namespace Workbench;

/// <summary>Reads what pieces of a board wear, as in "e4=Ghost,d5=Corrupted+Overtaking": qualifiers, or the side that a piece has gone over to.</summary>
internal static class Dressing
{
    public static List<Figure> With(this List<Figure> figures, string worn)
    {
        foreach (var entry in worn.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            var cell = BoardPosition.FromFen(entry[..2]);
            var figure = figures.Find(figure => figure.position == cell) ?? throw new ArgumentException($"Nothing stands on {entry[..2]}.");
            foreach (var word in entry[3..].Split('+'))
            {
                if (Enum.TryParse<PlayerSide>(word, ignoreCase: true, out var side)) figure.side = side;
                else figure.qualifiers.Add(Enum.Parse<FigureQualifier>(word, ignoreCase: true));
            }
        }
        return figures;
    }
}
