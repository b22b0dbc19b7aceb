using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>Pieces that change their side, their rank or their board take along what hangs on them, and nothing else.</summary>
public sealed class ChangedPiecesTests
{
    private static List<Figure> Figures(string fen, string changes = "") => BoardText.Parse(fen, changes).figures;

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
}
