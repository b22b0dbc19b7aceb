using Chess.Core;
using Xunit;

namespace Chess.Tests;

public class SearchTests
{
    // Without a Black king, as in every battle of the campaign.
    private const string CampaignBoard = "o1b2n1o/pppppppp/2*2*2/8/8/8/PPPPPPPP/RNBQKBNR b KQ - 0 1";

    [Theory]
    [InlineData("6k1/5ppp/8/8/8/8/8/K3R3 w - - 0 1", "e1e8")]
    [InlineData("kbK5/pp6/1P6/8/8/8/8/R7 w - - 0 1", "a1a6")] // mate in two by giving the rook away
    [InlineData("r5k1/8/8/8/8/8/1r6/7K b - - 0 1", "a8a1")]
    [InlineData("3q4/8/8/8/8/3Q4/8/4K3 b - - 0 1", "d8d3")] // a hanging queen, and no king of one's own to guard
    [InlineData("8/p7/8/8/1Q6/8/8/4K3 b - - 0 1", "a7a6")] // the last pawn does not walk into the queen
    public void Finds_the_move(string fen, string expected)
    {
        using var searcher = new Searcher(Board.CreateBoard(fen), 1);
        Assert.Equal(expected, MoveUtility.GetMoveNameUCI(searcher.StartSearch(SearchLimit.Positions(200_000))));
    }

    [Fact]
    public void Says_when_there_is_no_move()
    {
        using var searcher = new Searcher(Board.CreateBoard("7k/5K2/6Q1/8/8/8/8/8 b - - 0 1"), 1);
        Assert.True(searcher.StartSearch(SearchLimit.Positions(1000)).IsNull);
    }

    [Theory]
    [InlineData(1f, 1)]
    [InlineData(1f, 50_000)]
    [InlineData(0.5f, 50_000)]
    [InlineData(0.01f, 50_000)]
    public void The_same_seed_gives_the_same_moves(float difficulty, int positions)
    {
        Assert.Equal(Game(), Game());

        string Game()
        {
            var board = Board.CreateBoard(CampaignBoard);
            using var searcher = new Searcher(board, difficulty, new Random(5));
            for (var i = 0; i < 12; i++)
            {
                searcher.ClearForNewPosition();
                var move = searcher.StartSearch(SearchLimit.Positions(positions));
                Assert.Contains(move, new MoveGenerator().GenerateMoves(board));
                board.MakeMove(move);
            }
            return string.Join(' ', board.AllGameMoves);
        }
    }

    [Fact]
    public void A_search_leaves_the_board_as_it_was_and_allocates_nothing()
    {
        var board = Board.CreateBoard(CampaignBoard);
        using var searcher = new Searcher(board, 1);
        searcher.StartSearch(SearchLimit.Positions(20_000));
        var limit = SearchLimit.Positions(200_000);
        var before = GC.GetAllocatedBytesForCurrentThread();
        searcher.StartSearch(limit);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
        Assert.Equal(CampaignBoard, board.CurrentFEN);
    }

    [Fact]
    public void Searches_on_after_any_number_of_quiet_moves()
    {
        // A game goes on beyond the fifty moves when nobody ends it; all its positions are kept.
        var board = Board.CreateBoard("7k/8/8/8/8/8/8/K7 w - - 0 1");
        for (var i = 0; i < 400; i++) board.MakeMove(MoveUtility.GetMoveFromUCIName(((string[])["a1a2", "h8h7", "a2a1", "h7h8"])[i % 4], board));
        using var searcher = new Searcher(board, 1);
        Assert.False(searcher.StartSearch(SearchLimit.Positions(5000)).IsNull);
        Assert.Equal(0, searcher.BestEvalSoFar);
    }

    [Fact]
    public void The_next_battle_gets_the_memory_of_the_last()
    {
        // Other tests may take it first, but not every time.
        Assert.Contains(Enumerable.Range(0, 10), _ =>
        {
            new Searcher(Board.CreateBoard(), 1).Dispose();
            var before = GC.GetAllocatedBytesForCurrentThread();
            using var next = new Searcher(Board.CreateBoard(), 1);
            return GC.GetAllocatedBytesForCurrentThread() - before < 1 << 20;
        });
    }

    [Theory]
    [InlineData(FenUtility.StartPositionFEN, 0)]
    [InlineData("4k3/8/8/8/8/8/8/4K1o1 b - - 0 1", 10_000)] // a pod outweighs everything
    [InlineData("4k3/8/8/8/8/8/8/3QK3 w - - 0 1", 900)]
    [InlineData("4k3/8/8/8/8/8/8/3QK3 b - - 0 1", -900)]
    public void Judges_positions_for_the_side_to_move(string fen, int about) =>
        Assert.InRange(Evaluation.Evaluate(Board.CreateBoard(fen)), about - 150, about + 150);
}
