/*
 * Collects the positions that can follow White's first move on the early floors and stores one
 * searched answer for each. Run goes through the rounds up to and including --until; Boards yields
 * the starting boards, AfterWhitesFirstMove the positions after one move, and Answer searches
 * those not yet known. The answers gather in one dictionary across all rounds, so a position met
 * on two floors is searched once. The book is written at the very end, so an aborted command
 * leaves the old one as it was.
 */
using Chess.Core;
using Engine;
using Game;
using Quorvel;
using GameState = Game.GameState;

namespace Workbench.Commands;

/// <summary>
/// Thinks long about the computer's first answers on the first floors, as a new player meets them with queen and king alone, and writes
/// them into the book that it plays from. With a bought army there are too many beginnings; the search answers those.
/// </summary>
internal static class BookCommand
{
    [Command("book [--until ROUND] [--positions N]", "thinks about the first answers on the first floors and writes the opening book")]
    private static int Run(Arguments arguments)
    {
        Log.ToConsole = false;
        using var host = new Host(new HostOptions { Data = BenchFolder.For("book") });
        var (until, positions) = (arguments.Option("until", Rounds.GENERAL), arguments.Number("positions", 200_000));
        // Ordinal sorting keeps the order of the entries independent of the order of the search
        // and of the machine's language.
        var answers = new SortedDictionary<string, string>(StringComparer.Ordinal);
        foreach (var round in Rounds.rounds.TakeWhile(round => Rounds.IndexOf(round) <= Rounds.IndexOf(until)))
        {
            foreach (var state in Boards(round).SelectMany(AfterWhitesFirstMove)) Answer(state, positions, answers);
            Console.WriteLine($"{round}: {answers.Count} positions so far");
        }
        var text = string.Concat(answers.Select(known => $"pos {known.Key}\n{known.Value} 1\n"));
        // Parses the new text before the file is touched; if the constructor rejects it, the old
        // book survives.
        _ = new OpeningBook(text);
        File.WriteAllText(Resources.PathOf("Book.txt"), text);
        Console.WriteLine($"{answers.Count} positions in {Resources.PathOf("Book.txt")}");
        return 0;
    }

    /// <summary>Each variant, for the first time and for later ones.</summary>
    private static IEnumerable<GameState> Boards(string round)
    {
        // The first pass stands for a player who has come no further than this round and has
        // beaten no guard or general, the second for one who has seen the final round and beaten
        // one of each.
        foreach (var known in (bool[])[false, true])
        {
            var beaten = known ? 1 : 0;
            var profile = new ProfileState { currentRoundId = round, maxAchievedRoundId = known ? Rounds.finalRound : round, defeatedGuardCount = beaten, defeatedGeneralCount = beaten };
            for (var variant = 0; variant < GameProgressionBoardSetupStrategy.VariantsOf(round); variant++)
            {
                yield return new GameState { figures = new GameProgressionBoardSetupStrategy(profile) { Variant = variant }.GetBoardSetup().figures };
            }
        }
    }

    /// <summary>
    /// Yields one position per White figure and target square. Each move is made on a clone, so
    /// start stays the same for the next move and its figures can be indexed throughout.
    /// </summary>
    private static IEnumerable<GameState> AfterWhitesFirstMove(GameState start)
    {
        var count = start.figures.Count;
        for (var i = 0; i < count; i++)
        {
            if (start.figures[i].side != PlayerSide.White) continue;
            // Several move sets can end on the same square, and since MakeMove gets only the two
            // squares, Distinct avoids yielding the same position twice.
            foreach (var target in new LegalMoveEvaluator(start).FindLegalMoves(start.figures[i], true).Select(set => set.primaryMove.toPosition).Distinct())
            {
                var state = start.Clone();
                state.MakeMove(start.figures[i].position, target);
                state.PassTurn();
                // If the move took the last black figure, nobody is left to answer.
                if (state.figures.Exists(figure => figure.side == PlayerSide.Black)) yield return state;
            }
        }
    }

    /// <summary>
    /// Searches one position and adds its answer, or returns without adding when the king can be
    /// taken, the position is known or the answer cannot be read.
    /// </summary>
    private static void Answer(GameState state, int positions, SortedDictionary<string, string> answers)
    {
        // The king is taken without a look into the book.
        if (BrannockAi.FindKingCapturingMove(state) != null) return;
        using var translator = new BrannockAi(1);
        var position = translator.PositionForEngine(state);
        var board = Board.CreateBoard(position);
        // Without the move counters, positions that differ only in them share one key.
        var key = OpeningBook.RemoveMoveCountersFromFEN(FenUtility.CurrentFen(board));
        if (answers.ContainsKey(key)) return;
        // A new bot with a fixed random seed for each position keeps one search from colouring the
        // next, and a limit in positions instead of time does not depend on the machine's speed.
        using var bot = new Bot(1, random: new Random(1));
        bot.SetPosition(position);
        var move = bot.StartThinking(SearchLimit.Positions(positions)).GetAwaiter().GetResult();
        // The move is read back against the state, so an answer that the game could not translate
        // does not get into the book.
        if (BrannockAi.ReadAnswer(move, state) != null) answers[key] = move;
    }
}
