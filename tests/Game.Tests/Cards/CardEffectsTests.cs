using Xunit;

namespace Game.Tests;

/// <summary>What each card does to a board, by playing it.</summary>
public sealed class CardEffectsTests
{
    private const string Court = "r3k2r/pp4pp/2n5/8/8/2N5/PP4PP/R3K2R";

    [Theory]
    [InlineData(CardType.Amulet, Court, "", "a2", "a2 White Pawn Amulet")]
    [InlineData(CardType.Chameleon, Court, "", "a1", "a1 White Rook Camouflage")]
    [InlineData(CardType.GuardianAngel, Court, "", "c3", "c3 White Knight Bodyguard")]
    [InlineData(CardType.TaxCollector, Court, "", "e1", "e1 White King TaxCollector")]
    [InlineData(CardType.Waldo, Court, "", "a8", "a8 Black Rook Waldo")]
    [InlineData(CardType.Politician, Court, "", "g2", "g2 White Pawn Politician")]
    [InlineData(CardType.ShapeShifter, Court, "", "c6", "c6 Black Knight ShapeShifter")]
    [InlineData(CardType.Pony, Court, "", "a2", "a2 White Pony")]
    [InlineData(CardType.Pony, Court, "", "c6", "c6 Black Pony")]
    [InlineData(CardType.Corruption, Court, "", "c6", "c6 Corrupted Knight Overtaking")]
    [InlineData(CardType.Outstaff, Court, "", "a1", "a1 Black Rook")]
    [InlineData(CardType.Promotion, Court, "", "c3", "c3 White Rook")]
    [InlineData(CardType.Promotion, Court, "a7=Corrupted a7=Overtaking a8=Corrupted", "a8", "a8 Corrupted Queen")]
    [InlineData(CardType.Wall, Court, "", "e4", "e4 None Wall")]
    [InlineData(CardType.Dance, Court, "", "a1 c3", "a1 White Knight, c3 White Rook")]
    [InlineData(CardType.Cure, Court, "a7=Corrupted a7=Overtaking b7=Corrupted b7=Overtaking", "a7", "a7 White Pawn")]
    [InlineData(CardType.Cure, "4k2r/pp6/8/8/8/8/8/4KB2", "a7=Corrupted a7=Overtaking b7=Corrupted b7=Overtaking", "a7 b7", "a7 White Pawn, b7 White Pawn")]
    // A line ahead counts before one beside.
    [InlineData(CardType.Assemble, "4k2r/8/8/8/4P3/4P3/3PP3/4K3", "", "e2", "e2 White Rook, e3 -, e4 -")]
    [InlineData(CardType.Assemble, "4k2r/8/8/8/8/2PPPP2/8/4K3", "e3=Frozen", "d3", "c3 -, d3 White Queen, e3 -, f3 -")]
    // The blast asks nobody for a passport.
    [InlineData(CardType.ICBM, "r3k2r/pp6/2N5/1P6/8/8/8/4K3", "b8=Wall", "b7", "a7 -, a8 -, b7 -, b8 -, c6 -")]
    [InlineData(CardType.HighNoon, "4k2r/8/8/3ppp2/4P3/3p4/8/4K3", "", "e4", "d5 -, e5 -, f5 -")]
    [InlineData(CardType.Sniper, "4k2r/7p/8/8/8/8/8/4K2R", "", "h1 h7", "h7 -")]
    // The knight may go to b5 or d5, and skid to c5; the white pawn keeps it from a5.
    [InlineData(CardType.Drift, "4k2r/8/8/P1p5/8/2N5/8/4K3", "", "c3 c5", "c3 -, c5 White Knight")]
    [InlineData(CardType.Propaganda, "4k2r/8/8/3rqp2/4N3/3B4/8/4K3", "d4=Wall", "e4", "d5 White Rook, f5 White Pawn")]
    [InlineData(CardType.RollCall, "4k2r/8/8/8/4N3/8/8/4K3", "", "e4", "d5 White Pawn, e5 White Pawn, f5 White Pawn")]
    [InlineData(CardType.RollCall, "7r/N7/8/8/8/8/8/k3K3", "", "a7", "a8 White Queen, b7 White Pawn, b8 White Queen")]
    [InlineData(CardType.Blizzard, "4k2r/pp6/2n5/8/8/8/8/4K2R", "a7=Berserker a8=Wall", "b7", "b7 Black Pawn Frozen, c6 Black Knight Frozen")]
    public void A_card_changes_the_board(CardType type, string fen, string changes, string targets, string expected)
    {
        var card = Card.Of(type);
        using var table = new CardTable(fen, changes, card);
        var before = table.Board();
        table.Play(card, targets);
        Assert.Equal(expected, table.Since(before));
        Assert.Empty(table.State.hand);
        Assert.Empty(table.Battle.Errors);
        Assert.True(table.Game.IsRunningGame());
    }

    [Fact]
    public void Nope_and_party_leave_everybody_a_cell_of_their_own()
    {
        var (nope, party) = (Card.nope, Card.party);
        using var table = new CardTable("4k2r/8/2pnb3/2PNB3/2ppp3/8/8/4K3", "c5=Frozen", nope, party);
        var knight = table.State.At("d5");
        table.Play(party, "d5");
        Assert.Equal("White Pawn Frozen", table.Board()["c5"]);
        Assert.All(table.State.figures, figure => Assert.True(figure.type is FigureType.King or FigureType.Rook || figure.position.x is >= 2 and <= 4 && figure.position.y is >= 3 and <= 5));

        var before = knight.position;
        table.Play(nope, before.ToFen());
        Assert.NotEqual(before, knight.position);
        Assert.Equal(12, table.Board().Count);
        Assert.All(table.State.figures, figure => Assert.True(table.Game.GetFigureRenderer(figure)!.IsAtRestPosition(table.Game.GetBoardRenderer().GetCellCenter(figure.position))));
    }

    [Theory]
    [InlineData(CardType.ICBM, "a8", "a7 b7 b8 a8")]
    [InlineData(CardType.ICBM, "a1", null)]
    [InlineData(CardType.Blizzard, "h1", "h1 g1 g2 h2")]
    [InlineData(CardType.HighNoon, "b5", "b6 a6")]
    [InlineData(CardType.Assemble, "g2", "g2 h2")]
    [InlineData(CardType.Assemble, "b5", null)]
    [InlineData(CardType.Party, "b5", "b5 a6 b6")]
    [InlineData(CardType.Propaganda, "b5", "a6 b6")]
    public void Pointing_at_a_figure_shows_what_the_card_would_do(CardType type, string cell, string? expected)
    {
        using var table = new CardTable("r3k3/8/pn6/1P6/8/8/6PP/R3K2R", "c6=Wall");
        var impact = Card.Of(type).handler!.GetImpact(new CardHandler.Context { game = table.Game }, BoardPosition.FromFen(cell));
        Assert.Equal(expected, impact == null ? null : string.Join(' ', impact.affectedPositions.Select(position => position.ToFen())));
    }

    [Fact]
    public void Fold_deals_a_new_hand()
    {
        var card = Card.fold;
        using var table = new CardTable(Court, "", card, Card.wall);
        List<Card> pile = [Card.nope, Card.dance];
        table.State.currentDeck.AddRange(pile);
        table.Play(card);
        Assert.Equal(pile.OrderBy(left => left.type), table.State.hand.OrderBy(left => left.type));
        Assert.Empty(table.Battle.Errors);
    }

    [Theory]
    [InlineData(CardType.Fold, "")]
    [InlineData(CardType.Recall, "")]
    [InlineData(CardType.Cure, "")]
    [InlineData(CardType.HighNoon, "")]
    [InlineData(CardType.Propaganda, "")]
    [InlineData(CardType.Reinforcements, "d1=Queen")]
    public void A_card_without_purpose_cannot_be_played(CardType type, string army)
    {
        using var table = new CardTable(army.Length > 0 ? "4k2r/8/8/8/8/8/8/R2QK3" : Court);
        Assert.False(Card.Of(type).handler!.Applicable(new CardHandler.Context { game = table.Game }));
    }

    [Theory]
    [InlineData(CardType.Berserker, "a2=Berserker")]
    [InlineData(CardType.Poison, "a2=Poisonous")]
    [InlineData(CardType.GuardianAngel, "a2=Sage")]
    [InlineData(CardType.GuardianAngel, "a2=Bodyguard")]
    [InlineData(CardType.Blizzard, "a1=Amulet a2=Berserker h8=Amulet")]
    [InlineData(CardType.RollCall, "b1=Wall b2=Wall a3=Wall b3=Wall")]
    public void A_card_that_would_change_nothing_is_not_offered(CardType type, string changes)
    {
        const string fen = "7k/8/8/8/8/8/P7/K7";
        using (var table = new CardTable(fen, "", Card.Of(type))) Assert.True(table.Game.Offers(table.State.hand[0]));
        using (var table = new CardTable(fen, changes, Card.Of(type))) Assert.False(table.Game.Offers(table.State.hand[0]));
    }
}
