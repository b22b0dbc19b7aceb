using Chess.Core;
using Quorvel;
using Xunit;

namespace Chess.Tests;

public class DriverTests
{
    private const string Book = "made by hand\npos rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR w KQkq -\r\ne2e4 9\r\nd2d4 1\r\n";

    [Fact]
    public void The_book_prefers_what_was_played_often()
    {
        var book = new OpeningBook(Book);
        var board = Board.CreateBoard("rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR w KQkq - 4 9");
        var random = new Random(1);
        var kingsPawns = Enumerable.Range(0, 4000).Count(_ => book.TryGetBookMove(board, out var move, 0.5, random) && move == "e2e4");
        Assert.InRange(kingsPawns, 2850, 3150);
        Assert.True(book.HasBookMove(FenUtility.StartPositionFEN));
        Assert.False(book.TryGetBookMove(Board.CreateBoard("4k3/8/8/8/8/8/8/4K3 w - - 0 1"), out _, 0.5, random));
    }

    [Theory]
    [InlineData("pos x\ne2e4")]
    [InlineData("pos x\ne2e4  3")]
    [InlineData("pos x\ne2e4 3\n\nd2d4 1")]
    [InlineData("pos x\ne2e4 many")]
    public void The_book_refuses_malformed_lines(string text) => Assert.Throws<FormatException>(() => new OpeningBook(text));

    [Fact]
    public async Task Every_think_has_its_own_answer()
    {
        using var bot = new Bot(1);
        for (var i = 0; i < 50; i++)
        {
            bot.SetPosition("4k3/8/8/8/8/8/8/R3K3 w - - 0 1");
            var abandoned = bot.StartThinking(SearchLimit.None());
            bot.SetPosition("4k2r/8/8/8/8/8/8/4K3 b - - 0 1");
            var answer = bot.StartThinking(SearchLimit.Positions(500));
            Assert.Matches("^[ae]1", await abandoned);
            Assert.Matches("^[he]8", await answer);
        }
    }

    [Fact]
    public async Task A_driver_that_is_no_longer_needed_still_answers_whoever_waits()
    {
        var bot = new Bot(1);
        var answer = bot.StartThinking(SearchLimit.None());
        bot.Dispose();
        Assert.NotEmpty(await answer.WaitAsync(TimeSpan.FromSeconds(5)));
    }

    [Fact]
    public void Divides_the_clock()
    {
        using var bot = new Bot(1);
        Assert.Equal(2300, bot.ChooseThinkTime(60_000, 1, 1000, 0));
        Assert.Equal(25, bot.ChooseThinkTime(100, 1, 0, 0));
    }

    [Fact]
    public void Speaks_with_chess_programs()
    {
        var output = new StringWriter();
        using var engine = new EngineUCI(output, new OpeningBook("pos r1bqkbnr/pppppppp/2n5/8/4P3/8/PPPP1PPP/RNBQKBNR w KQkq -\nd2d4 1"));
        engine.ReceiveCommand("uci");
        engine.ReceiveCommand("position startpos moves e2e4 b8c6");
        engine.ReceiveCommand("go wtime 1000 btime 1000");
        engine.ReceiveCommand("position fen 4k3/8/8/8/8/8/8/4K2R w K - 0 1 moves e1g1");
        engine.ReceiveCommand("d");
        engine.ReceiveCommand("position fen nonsense");
        Assert.False(engine.ReceiveCommand("quit"));

        var lines = output.ToString();
        Assert.Contains("uciok", lines);
        Assert.Contains("bestmove d2d4", lines);
        Assert.Contains("4k3/8/8/8/8/8/8/5RK1 b - -", lines);
        Assert.Contains("info string", lines);
    }

    [Theory]
    [InlineData("go depth 3")]
    [InlineData("go nodes 500")]
    [InlineData("go movetime 20")]
    public void Answers_when_it_has_thought_as_far_as_it_was_told(string go)
    {
        var output = new StringWriter();
        using var engine = new EngineUCI(output);
        engine.ReceiveCommand("position startpos");
        engine.ReceiveCommand(go);
        Assert.True(SpinWait.SpinUntil(() => { lock (output) return output.ToString().Contains("bestmove"); }, TimeSpan.FromSeconds(10)));
    }

    [Fact]
    public async Task An_outside_engine_cannot_hold_up_the_game()
    {
        // Answers the greeting, complains a lot, then falls silent.
        const string script = "read a; echo uciok; read b; echo readyok; i=0; while [ $i -lt 20000 ]; do echo trouble >&2; i=$((i+1)); done; "
            + "read c; read d; echo 'info depth 1 score mate -3'; echo 'bestmove e2e4 ponder e7e5'; sleep 60";
        var log = new List<string>();
        await using var engine = await UciProcess.Start("/bin/sh", ["-c", script], log.Add);
        engine.Patience = TimeSpan.FromSeconds(30);
        Assert.Equal(-99_997, await engine.GetEvaluationScore(FenUtility.StartPositionFEN, 1));
        Assert.Equal(["Send: go depth 1", "info depth 1 score mate -3", "bestmove e2e4 ponder e7e5"], log[^3..]);
        engine.Patience = TimeSpan.FromMilliseconds(100);
        await Assert.ThrowsAsync<TimeoutException>(() => engine.GetBestMove("startpos", "depth 1"));
    }

    [Fact]
    public async Task An_outside_engine_that_died_leaves_its_last_words()
    {
        await using var engine = await UciProcess.Start("/bin/sh", ["-c", "read a; echo uciok; read b; echo readyok; read c; echo out of memory >&2"]);
        var told = "";
        for (var i = 0; i < 500 && !told.Contains("out of memory"); i++)
        {
            try { await engine.SendCommand("isready"); }
            catch (IOException error) { told = error.Message; }
            await Task.Delay(10);
        }
        Assert.Contains("out of memory", told);
    }

    [Theory]
    [InlineData("info depth 3 score cp 35 nodes 10", 35)]
    [InlineData("info depth 3 score mate 2", 99_998)]
    [InlineData("info string no score cp", null)]
    [InlineData("bestmove e2e4", null)]
    public void Reads_scores(string line, int? expected) => Assert.Equal(expected, UciProcess.ReadScore(line));
}
