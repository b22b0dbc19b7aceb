using Xunit;

namespace Game.Tests;

public sealed class LegalMovesTests
{
    [Theory]
    // Pawns
    [InlineData("8/8/8/8/4p3/8/4P3/8", "", "e2", "e3")]
    [InlineData("8/8/8/8/8/4p3/4P3/8", "", "e2", "")]
    [InlineData("8/8/8/8/8/4p3/4P3/8", "e2=Ghost", "e2", "e4")]
    [InlineData("8/8/8/8/8/3p1P2/4P3/8", "", "e2", "e3 e4 d3")]
    [InlineData("8/4p3/8/8/8/8/8/8", "", "e7", "e6 e5")]
    [InlineData("8/4p3/8/8/8/8/8/8", "e7=Corrupted", "e7", "e8=Rook")]
    [InlineData("8/8/8/8/8/8/4p3/8", "e2=Corrupted", "e2", "e3")]
    [InlineData("8/P7/8/8/8/8/8/8", "", "a7", "a8=Queen")]
    [InlineData("8/P7/8/8/8/8/8/8", "a7=Berserker", "a7", "a8=Knight")]
    [InlineData("8/8/8/8/8/8/p7/8", "", "a2", "a1=Queen")]
    [InlineData("P7/8/8/8/8/8/8/8", "", "a8", "")]
    // Pawns that became something else
    [InlineData("8/8/8/8/4Ω3/3p1p2/8/8", "", "e4", "e5")]
    [InlineData("8/8/8/8/4p3/4Ω3/8/8", "", "e3", "e4")]
    [InlineData("8/8/8/8/4Ψ3/8/8/8", "", "e4", "d4 f4 e3")]
    [InlineData("8/8/8/8/4ψ3/8/8/8", "", "e4", "f4 d4 e5")]
    [InlineData("8/8/8/3bP3/8/8/8/8", "e5=EnPassant", "e5", "e6 d6(xd5)")]
    [InlineData("8/8/8/3Bp3/8/8/8/8", "e5=EnPassant", "e5", "e4")]
    [InlineData("8/8/3P4/3bPb2/8/8/8/8", "e5=EnPassant", "e5", "e6 f6(xf5)")] // not onto a friend
    // Leapers and sliders
    [InlineData("8/8/8/8/8/1P6/8/N7", "", "a1", "c2")]
    [InlineData("8/8/8/8/3Y4/8/8/8", "", "d4", "e5 e3 c5 c3")]
    [InlineData("8/8/8/8/8/p7/8/R1P5", "", "a1", "b1 a2 a3")]
    [InlineData("8/8/8/n7/8/p7/8/RP6", "a1=Ghost", "a1", "c1 d1 e1 f1 g1 h1 a2 a3 a4 a5 a6 a7 a8")]
    [InlineData("8/8/8/8/8/8/PP6/KP6", "a1=Yassify", "a1", "")]
    [InlineData("8/8/8/8/8/2p5/1P6/KP6", "a1=Yassify", "a1", "a2 a3 a4 a5 a6 a7 a8 a2")]
    // What cannot be taken, and by whom
    [InlineData("8/8/8/8/8/8/8/R7", "a2=Wall b1=Hole", "a1", "b1")]
    [InlineData("8/8/8/8/8/8/8/r7", "a2=Wall b1=Hole", "a1", "")]
    [InlineData("8/8/8/8/8/8/P7/rN6", "a2=Berserker b1=Camouflage", "a1", "")]
    [InlineData("8/8/8/8/8/8/p7/Rn6", "a2=Berserker b1=Camouflage", "a1", "b1 a2")]
    [InlineData("8/8/8/8/8/8/8/R7", "a1=Frozen", "a1", "")]
    [InlineData("K7/8/8/8/8/8/8/R6R", "", "a8", "b8 b7 a7")] // far from home there is no castling
    public void A_figure_moves_by_its_rules(string fen, string changes, string cell, string expected) =>
        Assert.Equal(expected, BoardText.Parse(fen, changes).Moves(cell));

    [Theory]
    [InlineData("8/8/8/8/8/8/3PPP2/R3K2R", "", "f1 d1 c1+d1 g1+f1")]
    [InlineData("4r3/8/8/8/8/8/3P1P2/R3K2R", "", "f1 e2 d1 c1+d1 g1+f1")] // the king's own cell is not asked about
    [InlineData("5r2/8/8/8/8/8/3PP3/R3K2R", "", "f2 f1 d1 c1+d1")]
    [InlineData("8/8/8/8/8/8/p2PPP2/R3K2R", "", "f1 d1 g1+f1")] // any pawn on the row before files a to e stands in the way
    [InlineData("8/8/8/8/8/8/3PpP2/R3K2R", "", "f1 e2 d1")]
    [InlineData("5r2/8/8/8/8/8/3PP3/R3K2R", "f8=Corrupted", "f2 f1 d1 c1+d1 g1+f1")]
    [InlineData("8/8/8/8/8/8/3PPP2/RN2K2R", "", "f1 d1 g1+f1")]
    [InlineData("8/8/8/8/8/8/3PPP2/R3K2R", "a1=Frozen", "f1 d1 g1+f1")]
    public void Castling_asks_for_free_and_safe_cells(string fen, string changes, string expected) =>
        Assert.Equal(expected, BoardText.Parse(fen, changes).Moves("e1"));

    [Fact]
    public void Castling_needs_figures_that_have_not_moved_but_no_certain_file()
    {
        var state = BoardText.Parse("8/8/8/8/8/8/2PPP3/3K3R");
        Assert.Equal("e1 c1 g1+f1", state.Moves("d1"));
        state.movedFigures.Add(state.At("h1"));
        Assert.Equal("e1 c1", state.Moves("d1"));

        // Nor does a king castle out of a prison elsewhere.
        Assert.DoesNotContain('+', BoardText.Parse("K7/8/8/8/8/8/3PP3/R6R").Moves("a8"));

        state = BoardText.Parse("5r2/8/8/8/8/8/3PP3/R3K2R");
        Assert.Equal("f2 f1 d1 c1+d1 g1+f1", state.Moves("e1", verifyNotInCheck: false));
    }

    [Fact]
    public void A_pawn_that_has_just_passed_by_is_taken()
    {
        var state = BoardText.Parse("8/4p3/8/3P1P2/8/8/8/8");
        state.MakeMove(BoardPosition.FromFen("e7"), BoardPosition.FromFen("e5"));
        Assert.Equal("d6 e6(xe5)", state.Moves("d5"));
        Assert.Equal("f6 e6(xe5)", state.Moves("f5"));
        state.MakeMove(BoardPosition.FromFen("d5"), BoardPosition.FromFen("d6"));
        Assert.Equal("f6", state.Moves("f5"));
    }

    [Fact]
    public void In_a_match_of_two_people_both_sides_spare_the_hidden()
    {
        var state = BoardText.Parse("8/8/8/8/8/8/P7/rN6", "b1=Camouflage");
        state.versusRules = true;
        Assert.Equal("a2", state.Moves("a1"));
        state = BoardText.Parse("8/8/8/8/8/8/p7/Rn6", "a2=Berserker");
        state.versusRules = true;
        Assert.Equal("b1", state.Moves("a1"));
        foreach (var (changes, moves) in new[] { ("e5=EnPassant d5=Berserker", "e6"), ("d5=Camouflage", "e6"), ("", "e6 d6(xd5)") })
        {
            state = BoardText.Parse("8/8/8/3pP3/8/8/8/8", changes);
            (state.versusRules, state.enPassantTarget) = (true, BoardPosition.FromFen("d6"));
            Assert.Equal(moves, state.Moves("e5"));
        }
    }

    [Fact]
    public void Presents_are_taken_by_the_two_peoples_pawns_and_storms_scare_only_politicians()
    {
        var state = BoardText.Parse("8/8/8/8/4Ψ3/8/P7/R7", "");
        state.IsPresentCallback = cell => cell == BoardPosition.FromFen("b3");
        state.IsPositionInStormCallback = cell => cell.x is 3 or 1;
        Assert.Equal("a3 a4 b3", state.Moves("a2"));
        Assert.Equal("f4 e3", state.Moves("e4"));
        Assert.StartsWith("b1", state.Moves("a1"));
        state.At("a2").side = PlayerSide.Corrupted;
        Assert.Equal("a3", state.Moves("a2"));
    }

    [Theory]
    [InlineData("8/8/8/8/8/1P6/P7/R7", "a1=Frozen b1=Wall", "a1", "a2")]
    [InlineData("8/8/8/8/8/8/P7/8", "", "a2", "b3")]
    [InlineData("8/8/8/8/8/1N6/8/N7", "", "a1", "b3 c2")]
    [InlineData("8/8/8/8/4Ω3/8/8/8", "", "e4", "e5")]
    [InlineData("8/8/8/8/8/8/8/K7", "a1=Yassify", "a1", "b2 c3 d4 e5 f6 g7 h8 b1 c1 d1 e1 f1 g1 h1 a2 a3 a4 a5 a6 a7 a8")]
    public void Threats_cover_own_pieces_and_come_from_frozen_ones_too(string fen, string changes, string cell, string expected) =>
        Assert.Equal(expected, BoardText.Parse(fen, changes).Threats(cell));

    [Theory]
    [InlineData("8/8/8/8/8/8/6PP/r6K", "", false)]
    [InlineData("8/8/8/8/8/8/6P1/r6K", "", true)] // a way out
    [InlineData("1R6/8/8/8/8/8/6PP/r6K", "", true)] // somebody to step between
    [InlineData("8/8/8/8/8/8/1B4PP/r6K", "", true)] // somebody to take the attacker
    [InlineData("8/8/8/8/8/8/1B4PP/r6K", "b2=Frozen", false)]
    [InlineData("6r1/8/8/8/8/8/r7/7K", "", false)] // not in check, and nowhere to go
    [InlineData("8/8/8/8/8/8/6PP/r6K", "a1=Camouflage", true)] // whom nobody can take mates nobody
    public void A_safe_move_leaves_the_king_in_nobodys_reach(string fen, string changes, bool expected)
    {
        var state = BoardText.Parse(fen, changes);
        var before = FenUtils.ToFen(state);
        Assert.Equal(expected, FilterVersusKingSafety.HasSafeMove(state, PlayerSide.White));
        Assert.Equal(before, FenUtils.ToFen(state));
    }

    [Fact]
    public void Check_between_two_people_counts_the_corrupted()
    {
        var state = BoardText.Parse("4r3/8/8/8/8/8/8/4K3", "e8=Corrupted");
        Assert.True(FilterVersusKingSafety.InCheck(state, PlayerSide.White));
        Assert.False(FilterVersusKingSafety.InCheck(state, PlayerSide.Black));
        state.figures.Add(Figure.Wall(BoardPosition.FromFen("e4")));
        Assert.False(FilterVersusKingSafety.InCheck(state, PlayerSide.White));
    }
}
