using Chess.Core;
using Xunit;

namespace Chess.Tests;

public class MoveTests
{
    [Theory]
    [InlineData(FenUtility.StartPositionFEN, 5, 4_865_609)]
    [InlineData("r3k2r/p1ppqpb1/bn2pnp1/3PN3/1p2P3/2N2Q1p/PPPBBPPP/R3K2R w KQkq - 0 1", 4, 4_085_603)]
    [InlineData("8/2p5/3p4/KP5r/1R3p1k/8/4P1P1/8 w - - 0 1", 5, 674_624)]
    [InlineData("r3k2r/Pppp1ppp/1b3nbN/nP6/BBP1P3/q4N2/Pp1P2PP/R2Q1RK1 w kq - 0 1", 4, 422_333)]
    [InlineData("rnbq1k1r/pp1Pbppp/2p5/8/2B5/8/PPP1NnPP/RNBQK2R w KQ - 1 8", 4, 2_103_487)]
    [InlineData("r4rk1/1pp1qppp/p1np1n2/2b1p1B1/2B1P1b1/P1NP1N2/1PP1QPPP/R4RK1 w - - 0 10", 4, 3_894_594)]
    public void Counts_the_positions_of_chess(string fen, int depth, long expected) =>
        Assert.Equal(expected, Perft.Count(Board.CreateBoard(fen), depth));

    // Only the moves from the named square are compared.
    [Theory]
    [InlineData("4k3/8/8/4p3/4Ω3/8/8/4K3 w - - 0 1", "e4", "e4e5")] // a road roller flattens what is ahead
    [InlineData("8/8/8/4k3/4Ω3/8/8/4K3 w - - 0 1", "e4", "")] // but no king
    [InlineData("4Ω2k/8/8/8/8/8/8/4K3 w - - 0 1", "e8", "")]
    [InlineData("4k3/4ω3/8/8/8/8/8/4K3 b - - 0 1", "e7", "e7e6")] // and never two steps
    [InlineData("4k3/8/8/8/3Ψ4/8/8/4K3 w - - 0 1", "d4", "d4c4 d4d3 d4e4")]
    [InlineData("4k3/8/8/3ψ4/8/8/8/4K3 b - - 0 1", "d5", "d5c5 d5d6 d5e5")]
    [InlineData("4k3/8/8/8/7Ψ/8/8/4K3 w - - 0 1", "h4", "h4g4 h4h3")] // sideways ends at the edge
    [InlineData("8/8/2r1P3/3y4/2*1P3/8/8/4K3 b - - 0 1", "d5", "d5e4 d5e6")] // a pony takes enemies, no own piece, no wall
    [InlineData("4k3/8/8/3y4/4K3/8/8/R7 w - - 0 1", "a1", "")] // a pony gives check
    [InlineData("4k3/8/8/8/*7/8/8/R3K3 w - - 0 1", "a1", "a1a2 a1a3 a1a4 a1b1 a1c1 a1d1")] // White breaks walls
    [InlineData("r7/8/*7/8/8/8/8/4K3 b - - 0 1", "a8", "a8a7 a8b8 a8c8 a8d8 a8e8 a8f8 a8g8 a8h8")] // Black does not
    [InlineData("r6k/8/8/8/8/8/7P/Ķ7 w - - 0 1", "a1", "a1a8 a1b1 a1b2 a1c1 a1c3 a1d1 a1d4 a1e1 a1e5 a1f1 a1f6 a1g1 a1h1")] // slides like a queen, not into attacks
    [InlineData("8/8/8/3kK3/8/8/8/8 w - - 0 1", "e5", "e5f4 e5f5 e5f6")] // kings that a card put side by side
    [InlineData("r6r/8/8/8/8/8/8/4K3 b kq - 0 1", "e8", "")] // no king, no castling
    [InlineData("4k3/8/8/8/8/8/8/R3K2R w KQ - 0 1", "e1", "e1c1 e1d1 e1d2 e1e2 e1f1 e1f2 e1g1")]
    [InlineData("4k3/8/8/8/8/8/8/4K2R w KQ - 0 1", "e1", "e1d1 e1d2 e1e2 e1f1 e1f2 e1g1")] // the queen's rook is gone
    [InlineData("4k3/8/8/8/3Pp3/8/8/4K3 b - d3 0 1", "e4", "e4d3 e4e3")]
    [InlineData("4k3/8/8/8/3Rp3/8/8/4K3 b - d3 0 1", "e4", "e4e3")] // the pawn was replaced since it moved
    public void Moves_the_games_own_pieces(string fen, string square, string expected)
    {
        var moves = new MoveGenerator().GenerateMoves(Board.CreateBoard(fen)).Select(MoveUtility.GetMoveNameUCI);
        Assert.Equal(expected, string.Join(' ', moves.Where(move => move.StartsWith(square, StringComparison.Ordinal)).Distinct().Order()));
    }

    [Theory]
    [InlineData("r3k2r/p1ppqpb1/bn2pnp1/3PN3/1p2P3/2N2Q1p/PPPBBPPP/R3K2R w KQkq - 0 1")]
    [InlineData("o1b2n1o/ppωpψp1p/2*2*2/1y6/3Y4/8/PPΩPΨPPP/RNBQĶBNR b KQ - 0 1")]
    [InlineData("n1n5/PPPk4/8/8/8/8/4Kppp/5N1N b - - 0 1")]
    public void Takes_moves_back_exactly(string fen)
    {
        var board = Board.CreateBoard(fen);
        var generator = new MoveGenerator();
        Walk(3);

        void Walk(int depth)
        {
            Assert.Equal(Zobrist.CalculateZobristKey(board), board.ZobristKey);
            if (depth == 0) return;
            var before = Picture();
            foreach (var move in generator.GenerateMoves(board))
            {
                board.MakeMove(move, inSearch: true);
                Walk(depth - 1);
                board.UnmakeMove(move);
                Assert.Equal(before, Picture());
            }
        }

        string Picture() => $"{board.CurrentFEN} {board.CurrentGameState} {string.Join(',', board.KingSquare)} "
            + $"{string.Join(',', board.PieceBitboards)} {string.Join(',', board.ColourBitboards)}";
    }

    [Fact]
    public void Leaves_out_what_does_not_fit_into_the_buffer()
    {
        var crowded = Board.CreateBoard("R6R/3Q4/1Q4Q1/4Q3/2Q4Q/Q4Q2/pp1Q4/kBNN1KB1 w - - 0 1");
        Assert.Equal(218, new MoveGenerator().GenerateMoves(crowded).Length);
        Assert.Equal(10, new MoveGenerator().GenerateMoves(crowded, new Move[10]));
    }
}
