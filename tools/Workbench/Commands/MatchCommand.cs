/*
 * Plays the in-process Bot against a UCI program and prints the score with a rating difference.
 * Run turns the expected failures into exit codes, Play loops over the games and counts, and
 * PlayGame plays one of them. PlayGame keeps a Board as referee and gives the engine whose turn it
 * is the whole game from the start position before each move. One bot and one rival process serve
 * all the games and are told of each new one.
 */
using Chess.Core;
using Quorvel;

namespace Workbench.Commands;

/// <summary>Plays the game's engine against another one, both colours of every opening, and prints the score.</summary>
internal static class MatchCommand
{
    // So many plies of each known opening are played before the engines take over.
    private const int OpeningPlies = 6;

    [Command("match --against PROGRAM", "plays another engine: [--games 20] [--time 50] [--their-time MS] [--options \"NAME=VALUE;...\"] [--pgn FILE]")]
    public static int Run(Arguments arguments)
    {
        var program = arguments.Option("against");
        if (program.Length == 0)
        {
            Console.Error.WriteLine("Name a UCI engine: ./dev match --against PROGRAM");
            return 2;
        }
        try
        {
            // GetResult throws the original exception and not an AggregateException, which the
            // filter below would not match. A program that cannot be started shows as a
            // Win32Exception.
            return Play(arguments, program).GetAwaiter().GetResult();
        }
        catch (Exception error) when (error is TimeoutException or IOException or System.ComponentModel.Win32Exception)
        {
            Console.Error.WriteLine($"The match against {program} ended: {error.Message}");
            return 1;
        }
    }

    private static async Task<int> Play(Arguments arguments, string program)
    {
        var games = arguments.Number("games", 20);
        var time = arguments.Number("time", 50);
        var theirTime = arguments.Number("their-time", time);

        Bot.WarmUp();
        using var bot = new Bot(1);
        await using var rival = await UciProcess.Start(program);
        foreach (var option in arguments.Option("options").Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            var pair = option.Split('=');
            await rival.SetOption(pair[0], pair[1]);
        }

        // Openings are kept as UCI names, the form that both engines are given; one shorter than
        // six plies is used whole.
        var openings = Openings.Read().Select(opening => opening.Moves.Take(OpeningPlies).Select(MoveUtility.GetMoveNameUCI).ToList()).ToList();
        var (wins, draws, losses) = (0, 0, 0);
        for (var game = 0; game < games; game++)
        {
            var weAreWhite = game % 2 == 0;
            // Two games in a row share an opening with the colours changed: games 0 and 1 take
            // opening 0, games 2 and 3 opening 1, and after the last it begins again.
            var (board, result) = await PlayGame(bot, rival, openings[game / 2 % openings.Count], weAreWhite, time, theirTime);
            // Draws have to be sorted out first: the comparison below would count one as a win
            // whenever we are Black.
            if (Arbiter.IsDrawResult(result)) draws++;
            else if (Arbiter.IsWhiteWinsResult(result) == weAreWhite) wins++;
            else losses++;

            Console.WriteLine($"game {game + 1}, {(weAreWhite ? "White" : "Black")}: {result} after {board.AllGameMoves.Count} plies   +{wins} ={draws} -{losses}");
            if (arguments.Has("pgn"))
            {
                var (white, black) = weAreWhite ? ("Quorvel", program) : (program, "Quorvel");
                File.AppendAllText(arguments.Option("pgn"), PGNCreator.CreatePGN(board, result, white, black) + "\n\n");
            }
        }

        var score = (wins + draws / 2.0) / games;
        // The usual Elo formula: 15 points of 20 are 0.75, which gives about +191. For 0 and 1
        // there is no finite value, so nothing is printed.
        var difference = score is > 0 and < 1 ? $", {-400 * Math.Log10(1 / score - 1):+0;-0} rating points" : "";
        Console.WriteLine($"\n{score:P0} of {games} games against {program}{difference}");
        return 0;
    }

    private static async Task<(Board Board, GameResult Result)> PlayGame(
        Bot bot, UciProcess rival, List<string> opening, bool weAreWhite, int time, int theirTime)
    {
        var board = Board.CreateBoard();
        // A copy, because the game's moves are appended to it and the opening is used again with
        // the other colour.
        var moves = opening.ToList();
        foreach (var move in moves) board.MakeMove(MoveUtility.GetMoveFromUCIName(move, board));
        bot.NotifyNewGame();
        await rival.SendCommand("ucinewgame");
        await rival.Ready();

        var result = Arbiter.GetGameState(board);
        while (result == GameResult.InProgress)
        {
            string? name;
            if (board.IsWhiteToMove == weAreWhite)
            {
                bot.SetPosition(FenUtility.StartPositionFEN);
                foreach (var played in moves) bot.MakeMove(played);
                name = await bot.StartThinking(SearchLimit.Milliseconds(time));
            }
            else
            {
                name = await rival.GetBestMove($"startpos moves {string.Join(' ', moves)}", $"movetime {theirTime}");
            }

            // A name that matches no legal move, null included, leaves the default move. Its
            // IsNull then ends the game with an illegal-move result for the side to move.
            var legal = new MoveGenerator().GenerateMoves(board).FirstOrDefault(move => MoveUtility.GetMoveNameUCI(move) == name);
            if (legal.IsNull) return (board, board.IsWhiteToMove ? GameResult.WhiteIllegalMove : GameResult.BlackIllegalMove);
            board.MakeMove(legal);
            moves.Add(name!);
            result = Arbiter.GetGameState(board);
        }
        return (board, result);
    }
}
