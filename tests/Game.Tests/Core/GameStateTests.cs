using Engine;
using Game.Ascension;
using Xunit;

namespace Game.Tests;

public sealed class GameStateTests
{
    private static void Move(GameState state, string from, string to) => state.MakeMove(BoardPosition.FromFen(from), BoardPosition.FromFen(to));

    [Fact]
    public void Fen_follows_the_game()
    {
        var state = BoardText.Parse(BoardText.Start);
        Assert.Equal(BoardText.Start + " w KQkq - 0 1", state.ToFEN());
        Move(state, "e2", "e4");
        state.PassTurn();
        Assert.Equal("rnbqkbnr/pppppppp/8/8/4P3/8/PPPP1PPP/RNBQKBNR b KQkq e3 1 1", state.ToFEN());
        Move(state, "g8", "f6");
        state.PassTurn();
        Assert.Equal("rnbqkb1r/pppppppp/5n2/8/4P3/8/PPPP1PPP/RNBQKBNR w KQkq - 3 2", state.ToFEN());
        Move(state, "e1", "e2");
        Move(state, "f6", "e4");
        Assert.Equal("rnbqkb1r/pppppppp/8/8/4n3/8/PPPPKPPP/RNBQ1BNR w kq - 0 2", state.ToFEN());
        Assert.EndsWith(" w KQkq - 0 2", FenUtils.ToFen(state));
        Assert.Equal(FigureType.Pawn, Assert.Single(state.capturedFigures).type);
    }

    [Theory]
    [InlineData("q", "a1=Frozen", '*')]
    [InlineData("Q", "a1=Frozen", 'Q')]
    [InlineData("P", "a1=Berserker", '*')]
    [InlineData("P", "a1=Camouflage", '*')]
    [InlineData("p", "a1=Berserker", 'p')]
    [InlineData("P", "a1=RoadRoller a1=Corrupted", 'ω')]
    [InlineData("k", "a1=Yassify", 'ķ')]
    [InlineData("r", "a1=Corrupted", 'R')]
    public void Letters_tell_what_opponents_may_see(string letter, string changes, char expected) =>
        Assert.Equal(expected, BoardText.Parse($"8/8/8/8/8/8/8/{letter}7", changes).At("a1").ToFEN());

    [Fact]
    public void Fen_is_read_with_the_games_own_letters()
    {
        const string board = "ķ1Ķ5/ψΨωΩ4/8/8/8/8/oOyY*3/8";
        Assert.StartsWith(board, BoardText.Parse(board + " w - - 0 1").ToFEN());
        Assert.Throws<ArgumentException>(() => FenUtils.ParseFen("8/8/8/8/8/8/8/x7"));
        Assert.Throws<ArgumentException>(() => FenUtils.ParseFen("8/8/8/8"));
        Assert.Throws<ArgumentException>(() => FenUtils.ParseFen("8/8/8/8/8/8/8/8P"));
    }

    [Fact]
    public void Only_a_bare_pawn_can_be_taken_in_passing()
    {
        var state = BoardText.Parse(BoardText.Start, "d2=Armored");
        Move(state, "d2", "d4");
        Assert.Null(state.enPassantTarget);
        Move(state, "c7", "c5");
        Assert.Equal(BoardPosition.FromFen("c6"), state.enPassantTarget);
        Assert.Same(state.At("c5"), state.enPassantTargetFigure);
        state.CaptureFigure(state.At("c5"));
        Assert.Null(state.enPassantTarget);
    }

    [Fact]
    public void A_clone_is_a_bare_position_of_its_own()
    {
        var state = BoardText.Parse(BoardText.Start, "a2=Ghost a5=Wall");
        state.mana = 9;
        Move(state, "e1", "e3");
        Move(state, "e3", "e1");
        var clone = state.Clone();
        Assert.Equal("kq", state.GetCastlingRights());
        Assert.Equal("KQkq", clone.GetCastlingRights());
        Assert.Equal(0, clone.mana);
        Assert.True(clone.At("a5").edible);
        clone.At("a2").qualifiers.Clear();
        Move(clone, "d1", "d7");
        Assert.Equal("a3 a4", state.Moves("a2"));
        Assert.Equal(33, state.figures.Count);
    }

    [Fact]
    public void A_snapshot_gives_back_the_same_battle_with_shared_figures()
    {
        var state = BoardText.Parse(BoardText.Start, "a2=Ghost");
        state.figuresAtTheStartOfTheRound.AddRange(state.figures.Select(figure => figure.Clone()));
        Move(state, "b1", "b7");
        Move(state, "e2", "e4");
        state.hand.AddRange([Card.combo, Card.treat]);
        state.currentDeck.Add(Card.freeze);
        state.minePositions.Add(BoardPosition.FromFen("d5"));
        state.exitSquares.Add(BoardPosition.FromFen("d8"));
        state.selectedFiguresThisTurn.Add(state.At("a2"));
        state.ascensionBattle = new BattleState { turn = 4, bounties = { ["e1"] = 50 } };
        state.ascensionBattle.effects.links.Add(new LinkState { first = state.At("a2"), second = state.At("h7") });
        state.IsPositionInStormCallback = _ => true;

        var json = AscensionSave.Snapshot(state);
        var read = AscensionSave.Restore(json);

        Assert.Equal(json, AscensionSave.Snapshot(read));
        Assert.Equal(state.ToFEN(), read.ToFEN());
        Assert.Equal(32, read.figuresAtTheStartOfTheRound.Count);
        Assert.Same(read.At("e4"), read.enPassantTargetFigure);
        Assert.Contains(read.At("b7"), read.movedFigures);
        Assert.Same(read.At("a2"), read.selectedFiguresThisTurn[0]);
        Assert.Same(read.At("h7"), read.ascensionBattle!.effects.links[0].second);
        Assert.True(read.capturedFigures[0].eaten);
        Assert.All(read.hand.Concat(read.currentDeck), card => Assert.NotNull(card.handler));
        Assert.Null(read.IsPositionInStormCallback);
    }

    [Fact]
    public void Drawing_takes_one_card_by_one_draw()
    {
        var state = new GameState { currentDeck = [Card.wall, Card.sage, Card.nope] };
        var deck = state.currentDeck.ToList();
        Chance.Rules.Seed(11);
        var expected = deck[Chance.Rules.Int(3)];
        Chance.Rules.Seed(11);
        Assert.Same(expected, state.DrawRandomCard());
        Assert.Equal([expected], state.hand);
        Assert.Equal(2, state.currentDeck.Count);
        state.currentDeck.Clear();
        Assert.Null(state.DrawRandomCard());
    }
}
