using Engine;
using Xunit;
using static Game.BoardPosition;

namespace Game.Tests;

/// <summary>Each piece opens its own cell and the four beside it; what stands on a diagonal is hidden.</summary>
public sealed class CardsInFogTests
{
    private static CardTable Table(string fen, params List<Card> hand) =>
        new(new Battle(new ProfileState(), new BoardSetupConfig { figures = BoardText.Parse(fen).figures, initialHand = hand, useFogOfWar = true, fogRevealRadius = 1 }));

    private static string Names(IEnumerable<BoardPosition> cells) => string.Join(' ', cells.Select(cell => cell.ToFen()).Order());

    [Theory]
    [InlineData(CardType.Nope, "a1")]
    [InlineData(CardType.Waldo, "a1")]
    [InlineData(CardType.Party, "a1")]
    [InlineData(CardType.Propaganda, "d4")]
    [InlineData(CardType.RollCall, "d4")]
    public void Own_pieces_open_the_fog_however_they_got_there(CardType type, string target)
    {
        for (var seed = 0; seed < 4; seed++)
        {
            var card = Card.Of(type);
            using var table = Table("k6r/8/8/2p1p3/3Np3/8/8/R6K", card);
            Chance.Rules.Seed(seed);
            table.Play(card, target);
            if (type == CardType.Waldo) table.Turn("h1g1");
            foreach (var figure in table.State.figures.FindAll(figure => figure.side == PlayerSide.White))
            {
                Assert.All(figure.position.GetNeighbours().Where(cell => cell.DistanceTo(figure.position) <= 1), cell => Assert.True(table.Game.IsVisible(cell), $"{figure} does not see {cell}."));
            }
        }
    }

    [Theory]
    [InlineData("7k/7p/8/8/8/8/8/Q6K", "a1e5", "c3")]
    [InlineData("7k/7p/8/8/8/8/8/R6K", "a1a6", "a4")]
    public void Whoever_slides_sees_what_lies_on_the_way(string fen, string move, string passed)
    {
        using var table = Table(fen);
        Assert.False(table.Game.IsVisible(FromFen(passed)));
        table.Turn(move);
        Assert.True(table.Game.IsVisible(FromFen(passed)));
    }

    [Theory]
    [InlineData(CardType.HighNoon, "7k/8/8/4p3/3P4/8/8/7K", false)]
    [InlineData(CardType.HighNoon, "7k/8/8/3pp3/3P4/8/8/7K", true)]
    [InlineData(CardType.Propaganda, "7k/8/8/4p3/3P4/8/8/7K", false)]
    [InlineData(CardType.Propaganda, "7k/8/8/3pp3/3P4/8/8/7K", true)]
    [InlineData(CardType.Sniper, "7k/8/3p4/8/3R4/8/8/K7", false)]
    [InlineData(CardType.Sniper, "7k/8/3p4/3p4/3R4/8/8/K7", true)]
    public void No_card_is_offered_because_of_enemies_whom_nobody_sees(CardType type, string fen, bool offered)
    {
        using var table = Table(fen, Card.Of(type));
        Assert.Equal(offered, table.Game.Offers(table.State.hand[0]));
    }

    [Fact]
    public void Marks_tell_of_those_in_sight_while_the_card_reaches_everybody()
    {
        var (party, propaganda, noon) = (Card.party, Card.propaganda, Card.highNoon);
        using var table = Table("7k/8/8/2ppp3/3P4/8/8/7K", party, propaganda, noon);
        var context = new CardHandler.Context { game = table.Game };
        string Marks(Card card) => Names(card.handler!.GetImpact(context, FromFen("d4"))!.affectedPositions);
        Assert.Equal(("d4 d5", "d5", "d5"), (Marks(party), Marks(propaganda), Marks(noon)));
        table.Play(noon, "d4");
        Assert.Equal("d4 h1 h8", Names(table.State.figures.Select(figure => figure.position)));
    }

    [Fact]
    public void A_capture_in_the_clouds_is_marked_like_a_plain_move()
    {
        using var table = Table("7k/8/3p4/8/3Rp3/8/8/7K");
        table.Game.OnStartDragFigure(table.State.At("d4"));
        table.Game.RenderState(false);
        var spots = new List<BoardRenderer.Spot>();
        table.Game.boardRenderer.CopySpotsTo(spots);
        Assert.Contains(FromFen("d6"), spots.Select(spot => spot.position));
        Assert.Equal("e4", Names(spots.FindAll(spot => spot.attacking).Select(spot => spot.position)));
    }

    [Theory]
    [InlineData(CardType.Wall)]
    [InlineData(CardType.Garden)]
    public void Cells_are_offered_where_the_player_sees_that_they_are_free(CardType type)
    {
        var card = Card.Of(type);
        using var table = Table("7k/8/8/2ppp3/3P4/8/8/7K", card);
        var play = table.Start(card);
        table.Battle.Host.StepUntil(() => table.Game.CanCancelCard, 5);
        Assert.Equal("c4 d3 e4 g1 h2", Names(table.Game.OfferedCells));
        table.Game.CancelActiveCard();
        table.Battle.Run(play);
    }

    [Theory]
    [InlineData("a5", "")]
    [InlineData("a2", "a2 a3 a4 a5 a6 a7 a8")]
    public void Nobody_is_warned_of_a_mine_that_lies_in_the_clouds(string mine, string warned)
    {
        using var table = Table("7k/8/8/8/8/8/8/R6K");
        table.Game.AddMine(FromFen(mine));
        table.Game.OnStartDragFigure(table.State.At("a1"));
        Assert.Equal(warned, Names(table.Game.boardRenderer.GetAllSpots().Where(spot => spot.selfHarming).Select(spot => spot.position)));
    }

    [Fact]
    public void No_finger_finds_those_whom_the_clouds_hide()
    {
        var card = Card.freeze;
        using var table = Table("7k/8/8/3pp3/3P4/8/8/7K", card);
        var play = table.Start(card);
        table.Battle.Host.StepUntil(() => table.Game.CanCancelCard, 5);
        foreach (var cell in new[] { "e5", "d5" })
        {
            table.Game.HandleMobileBoardTap(FromFen(cell)).Forget();
            table.Battle.Host.StepUntil(() => play.IsCompleted, 1);
        }
        table.Battle.Run(play);
        Assert.Equal(("Black Pawn", "Black Pawn Frozen"), (table.Board()["e5"], table.Board()["d5"]));
    }
}
