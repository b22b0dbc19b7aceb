/*
 * Builds the board of a round once per variant from a made-up profile and prints each as text.
 * Print draws the grid from rank 8 down to rank 1, then lists the settings that differ from a
 * default BoardSetupConfig, then the figures with something special about them. Text turns a
 * setting into the words used both for that comparison and for the output.
 */
using Engine;
using Game;

namespace Workbench.Commands;

internal static class BoardCommand
{
    [Command("board ROUND", "prints every variant of a round's board with its settings")]
    private static int Run(Arguments arguments)
    {
        Log.ToConsole = false;
        var round = arguments.Word(0, "Floor 001");
        // Unless --first is given, the profile has already reached the final round, so the board
        // is the one for a returning player.
        var profile = new ProfileState { currentRoundId = round, maxAchievedRoundId = arguments.Has("first") ? round : Rounds.finalRound };
        profile.purchasedFigures = ArmyNotation.Figures(arguments.Option("army", "PPPPPPPPNNBBRR"));
        // Seeded once before the loop and not per variant, so whatever one variant draws shifts
        // the draws of the next.
        Chance.Rules.Seed(arguments.Number("seed", 1));
        for (var variant = 0; variant < GameProgressionBoardSetupStrategy.VariantsOf(round); variant++)
        {
            Console.WriteLine($"{round}, variant {variant + 1}");
            Print(new GameProgressionBoardSetupStrategy(profile) { Variant = variant }.GetBoardSetup());
        }
        return 0;
    }

    private static void Print(BoardSetupConfig setup)
    {
        for (var y = 7; y >= 0; y--)
        {
            var cells = Enumerable.Range(0, 8).Select(x =>
            {
                var cell = new BoardPosition(x, y);
                // The order decides what a shared cell shows: a figure hides a mine, and a mine
                // hides an exit.
                return setup.figures.Find(figure => figure.position == cell) is { } figure ? figure.ToFEN()
                    : setup.initialMinePositions.Contains(cell) ? '!'
                    : setup.exitSquares.Contains(cell) ? '>' : '·';
            });
            Console.WriteLine($"  {y + 1} {string.Join(' ', cells)}");
        }
        Console.WriteLine("    a b c d e f g h");

        // A fresh config supplies the defaults. The fields are found by reflection, so a new
        // public field of the config appears here without a change to this method.
        var plain = new BoardSetupConfig();
        foreach (var field in typeof(BoardSetupConfig).GetFields())
        {
            if (field.Name == nameof(BoardSetupConfig.figures)) continue;
            var value = Text(field.GetValue(setup));
            if (value != Text(field.GetValue(plain))) Console.WriteLine($"    {field.Name} {value}");
        }
        // The grid has one sign per cell and no room for qualifiers, so figures that carry them,
        // and the corrupted ones, get a line each.
        foreach (var figure in setup.figures.Where(figure => figure.qualifiers.Count > 0 || figure.side == PlayerSide.Corrupted))
        {
            Console.WriteLine($"    {figure.side} {figure.type} {figure.position.ToFen()} {string.Join(", ", figure.qualifiers)}");
        }
        Console.WriteLine();
    }

    /// <summary>
    /// The two lists with a form of their own must stand before ICollection, which would match them
    /// too and reduce them to a count.
    /// </summary>
    private static string Text(object? value) => value switch
    {
        null => "none",
        List<BoardPosition> cells => string.Join(' ', cells.Select(cell => cell.ToFen())),
        List<LinkPair> links => string.Join(' ', links.Select(link => $"{link.position1.ToFen()}-{link.position2.ToFen()}")),
        System.Collections.ICollection list => $"{list.Count} entries",
        _ => value.ToString()!,
    };
}
