using Xunit;

namespace Game.Tests;

/// <summary>Pieces that change their side, their rank or their board take along what hangs on them, and nothing else.</summary>
public sealed class ChangedPiecesTests
{
    private static List<Figure> Figures(string fen) => BoardText.Parse(fen).figures;

    /// <summary>It would count as beaten, and a cure would open it into the player's own army.</summary>
    [Fact]
    public void A_hole_joins_nobody()
    {
        var card = Card.corruption;
        using var table = new CardTable("8/2p5/8/8/8/8/P7/R3K3", "b7=Hole", card);
        table.Play(card, "c7");
        table.Turn("a2a3");
        Assert.Equal("None Hole MustBeCaptured", table.Board()["b7"]);
    }

    [Fact]
    public void A_shape_shifter_that_is_turned_stays_what_it_is()
    {
        var card = Card.shapeShifter;
        using var table = new CardTable("7k/8/8/2r5/3N4/8/P7/R3K3", "c5=Corrupted c5=Overtaking", card);
        var knight = table.State.At("d4");
        table.Play(card, "d4");
        table.Battle.Run(table.Game.ApplyOvertakingEffect(table.State.At("c5")));
        table.Turn("a2a3");
        Assert.Equal((FigureType.Knight, 'N'), (knight.type, knight.ToFEN()));
    }

    [Theory]
    [InlineData("4N3", 1)]
    [InlineData("4N2N", 0)]
    public void An_echo_raises_somebody_else(string row, int echoes)
    {
        using var table = new CardTable($"7r/8/8/8/8/8/{row}/4K3", "", Card.echo, Card.promotion);
        foreach (var card in table.State.hand.ToList()) table.Play(card, card.type == CardType.Echo ? "" : "e2");
        Assert.Equal(("White Rook", echoes), (table.Board()["e2"], table.State.ascensionBattle!.effects.echoes.Count));
    }

    /// <summary>A cure with a bishop's help asks for two, and e7 has been chosen before.</summary>
    [Fact]
    public void An_echo_cures_whoever_is_left()
    {
        var (corruption, echo, cure) = (Card.corruption, Card.echo, Card.cure);
        const string Zombies = "a7=Corrupted a7=Overtaking c7=Corrupted c7=Overtaking g7=Corrupted g7=Overtaking";
        using var table = new CardTable("4k3/p1p1p1p1/8/8/8/8/8/2B1K3", Zombies, corruption, echo, cure);
        table.Play(corruption, "e7");
        table.Play(echo);
        table.Play(cure, "a7 c7");
        Assert.Equal(("White Pawn", "Corrupted Pawn Overtaking"), (table.Board()["g7"], table.Board()["e7"]));
    }

    [Fact]
    public void No_king_castles_with_a_bishop_that_has_become_a_rook()
    {
        using var table = new CardTable("7r/p7/8/8/8/8/P5B1/R3K3", "", Card.promotion);
        table.Turn("g2h1", "a7a6");
        table.Play(table.State.hand[0], "h1");
        Assert.DoesNotContain("g1+f1", table.State.Moves("e1"));
    }

    [Fact]
    public void Whoever_leaves_with_a_won_board_takes_nobody_along()
    {
        var card = Card.link;
        var setup = new BoardSetupConfig { figures = Figures("7p/8/8/8/8/8/4PP2/R3K3"), extraRounds = [Figures("7r/8/8/8/8/8/8/8")], initialHand = [card] };
        using var table = new CardTable(new Battle(new ProfileState(), setup));
        var (pawn, friend) = (table.State.At("e2"), table.State.At("f2"));
        table.Game.AddLink(pawn, friend);
        table.Play(card, "e2 h8");
        table.Game.OnWhiteVictory();
        Assert.True(table.Battle.Host.StepUntil(() => !table.Game.LaysBoard, 10));
        table.Battle.Host.StepUntil(() => false, 2);
        Assert.Equal(("White Pawn", true), (table.Board()["e2"], table.Game.AreLinked(pawn, friend)));
    }
}
