using Engine;

namespace Game;

/// <summary>
/// The hand-made boards of the campaign's floors, each with the player's army added as it is. They are kept by storey in the files
/// beside this one.
/// </summary>
public static partial class Boards
{
    /// <summary>The board's own figures come first; what <paramref name="last"/> names comes after the army.</summary>
    private static BoardSetupConfig Board(IEnumerable<Figure> army, string own, int storm = 30, string last = "") => new()
    {
        figures = [.. BoardNotation.Figures(own), .. army, .. BoardNotation.Figures(last)],
        stormStartTurn = storm,
    };

    private static BoardSetupConfig InFog(this BoardSetupConfig setup, int radius = 2, List<BoardPosition>? revealed = null)
    {
        (setup.useFogOfWar, setup.fogRevealRadius, setup.initialRevealedCells) = (true, radius, revealed);
        return setup;
    }

    private static BoardSetupConfig Linked(this BoardSetupConfig setup, string pairs)
    {
        setup.initialLinkedPositions = BoardNotation.Links(pairs);
        return setup;
    }

    private static BoardSetupConfig Mined(this BoardSetupConfig setup, List<BoardPosition> cells)
    {
        setup.initialMinePositions = cells;
        return setup;
    }

    /// <summary>One mine on each file, on rank 4 or 5.</summary>
    private static List<BoardPosition> MineOnEachFile() => [.. Enumerable.Range(0, 8).Select(x => new BoardPosition(x, Chance.Rules.Int(3, 5)))];

    /// <summary>All variants are built before one is drawn, so that the number of draws does not depend on the choice.</summary>
    public static BoardSetupConfig Random(BoardSetupConfig first, params BoardSetupConfig[] others) => Chance.Rules.Pick([first, .. others]);

    /// <summary>Scatters everybody but the kings over the middle ranks.</summary>
    public static List<Figure> RandomShuffle(IEnumerable<Figure> blackFigures, IEnumerable<Figure> whiteFigures)
    {
        List<Figure> figures = [.. blackFigures, .. whiteFigures];
        // Kings keep their cells, so these are taken from the start.
        var taken = figures.Where(figure => figure.type == FigureType.King).Select(figure => figure.position).ToHashSet();
        foreach (var figure in figures)
        {
            if (figure.type != FigureType.King) figure.position = BoardPosition.RandomWithExcludedPositions(taken, 0, 7, 2, 5);
            taken.Add(figure.position);
        }
        return figures;
    }

    /// <summary>Takes one of two Black bishops away, for those who meet them for the first time.</summary>
    public static BoardSetupConfig LoneBishop(BoardSetupConfig doubleBishops)
    {
        var bishops = doubleBishops.figures.FindAll(figure => figure is { type: FigureType.Bishop, side: PlayerSide.Black });
        if (bishops.Count > 1) doubleBishops.figures.Remove(bishops[^1]);
        return doubleBishops;
    }
}
