using Chess.Core;
using Xunit;

namespace Chess.Tests;

public class NotationTests
{
    [Theory]
    [InlineData(FenUtility.StartPositionFEN)]
    [InlineData("o1b2n1o/ppωpψp1p/2*2*2/1y6/3Y4/8/PPΩPΨPPP/RNBQĶBNR b KQ - 7 12")]
    [InlineData("4ķ3/8/8/8/3Pp3/8/8/4K3 b - d3 0 1")]
    public void Reads_and_writes_positions(string fen) => Assert.Equal(fen, Board.CreateBoard(fen).CurrentFEN);

    [Theory]
    [InlineData("8/8 w")]
    [InlineData("8/8/8/8/8/8/8/ppppppppp w - - 0 1")]
    [InlineData("8/8/8/8/8/8/8/8/p7 w - - 0 1")]
    [InlineData("8/8/8/3x4/8/8/8/8 w - - 0 1")]
    public void Refuses_what_is_no_position(string fen) => Assert.Throws<FormatException>(() => Board.CreateBoard(fen));

    [Fact]
    public void Shows_an_en_passant_square_only_where_it_matters()
    {
        var board = Board.CreateBoard();
        board.MakeMove(MoveUtility.GetMoveFromUCIName("e2e4", board));
        Assert.Equal("e3", board.CurrentFEN.Split(' ')[3]);
        Assert.Equal("-", FenUtility.CurrentFen(board).Split(' ')[3]);
    }

    [Theory]
    [InlineData("8/2N5/8/8/8/2N5/8/k1K5 w - - 0 1", "c3b5", "N3b5")]
    [InlineData("3r3k/4P3/8/8/8/8/8/K7 w - - 0 1", "e7d8q", "Pexd8=Q+")]
    [InlineData("7k/5Q2/6K1/8/8/8/8/8 w - - 0 1", "f7g7", "Qg7#")]
    [InlineData("r3k3/8/8/8/8/8/8/4K3 b q - 0 1", "e8c8", "O-O-O")]
    public void Names_moves(string fen, string uci, string san)
    {
        var board = Board.CreateBoard(fen);
        var move = MoveUtility.GetMoveFromUCIName(uci, board);
        Assert.Equal(san, MoveUtility.GetMoveNameSAN(move, board));
        Assert.Equal(move, MoveUtility.GetMoveFromSAN(board, san));
        Assert.Equal(uci, MoveUtility.GetMoveNameUCI(move));
    }

    [Theory]
    [InlineData("8/8/8/8/8/8/8/k1K5 w - - 0 1", GameResult.InsufficientMaterial)]
    [InlineData("8/8/8/8/8/8/b7/k1K3B1 w - - 0 1", GameResult.InProgress)]
    [InlineData("8/8/8/8/8/b7/8/k1K3B1 w - - 0 1", GameResult.InsufficientMaterial)]
    [InlineData("8/8/8/8/8/8/1pQ5/K7 w - - 0 1", GameResult.BlackIsMated)]
    [InlineData("7k/5K2/6Q1/8/8/8/8/8 b - - 0 1", GameResult.Stalemate)]
    [InlineData("7k/8/8/8/8/8/8/K6R w - - 100 80", GameResult.FiftyMoveRule)]
    public void Judges_games(string fen, GameResult expected) => Assert.Equal(expected, Arbiter.GetGameState(Board.CreateBoard(fen)));
}
