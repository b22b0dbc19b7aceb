using System.Numerics;
using Engine;
using Game.Hotseat;
using Xunit;

namespace Game.Tests;

public class TurnClockTests
{
    [Theory]
    [InlineData(false, true)]
    [InlineData(true, false)]
    public void Whoever_aims_a_card_spends_their_time_and_whoever_opens_the_menu_does_not(bool opensMenu, bool spends)
    {
        using var pair = new TwoPeople(HotseatMode.Versus, seconds: 30);
        int Left() => int.Parse(Scenes.Find<HotseatClock>()!.Node.FindDeep("Time")!.Get<Label>()!.Text);
        pair.State.hand = [Card.Of(CardType.Armor)];
        pair.Game.OnCardSelectedCancellable(pair.State.hand[0]).Forget();
        pair.Visitor.WaitFor("The choice", () => pair.Game.OfferedFigures.Count > 0);
        var before = Left();
        if (opensMenu) pair.Game.menu!.Show();
        pair.Visitor.Host.StepUntil(() => false, 5);
        pair.Game.menu!.Resume();
        pair.Visitor.Host.Step();
        Assert.Equal(spends, Left() < before - 1);
    }

    /// <summary>When a further move was due, a card asks for its target, a piece is in somebody's hand or to be given up, or its card is read.</summary>
    [Theory]
    [InlineData("move")]
    [InlineData("card")]
    [InlineData("menu")]
    [InlineData("piece")]
    [InlineData("sacrifice")]
    [InlineData("page")]
    public void Time_ends_the_turn_in_the_middle_of_anything(string what)
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "4k3/8/8/3ppp2/4P3/8/8/4K3", "e4=RoadRoller", seconds: 30);
        foreach (var next in (PlayerSide[])[PlayerSide.Black, PlayerSide.White])
        {
            pair.Visitor.Host.StepUntil(() => false, 20);
            switch (what)
            {
                case "move" when next == PlayerSide.Black:
                    pair.Cast(CardType.HighNoon, "e4");
                    Assert.True(pair.State.continueCurrentTurn);
                    break;
                case "card" or "menu":
                    pair.State.hand = [Card.Of(CardType.Armor)];
                    pair.Game.OnCardSelectedCancellable(pair.State.hand[0]).Forget();
                    if (what == "card") break;
                    // Opened while the card goes back, and read for longer than anything else takes.
                    pair.Visitor.WaitFor("The end of the time", () => Scenes.FindAll<Label>().Exists(label => label.Text == "Time!"), 15);
                    pair.Game.menu!.Show();
                    pair.Visitor.Host.StepUntil(() => false, 5);
                    pair.Game.menu.Resume();
                    break;
                case "sacrifice":
                    pair.Game.SacrificeForVersusShop().Forget();
                    break;
                case "page":
                    HotseatCardDetail.Show(Card.Of(CardType.Armor), Scenes.Find<HotseatClock>()!.Node.Rect!, owner: null).Forget();
                    break;
                case "piece":
                    pair.Game.OnStartDragFigure(pair.State.figures.Find(figure => figure.type == FigureType.King && figure.side == pair.Game.ControlledSide)!);
                    break;
            }
            var pieces = pair.State.figures.Count;
            pair.WaitForTurn(next);
            Assert.False(pair.Game.HoldsPiece || pair.Game.CardInPlay || pair.Game.Sacrificing || Scenes.Find<HotseatCardDetail>() != null);
            Assert.Equal(pieces, pair.State.figures.Count);
        }
    }

    [Fact]
    public void Whoever_reads_the_rules_before_a_sacrifice_loses_neither_time_nor_the_choice()
    {
        using var pair = new TwoPeople(HotseatMode.Versus, seconds: 30);
        pair.Game.SacrificeForVersusShop().Forget();
        pair.Game.menu!.Show();
        pair.Game.menu.ShowTutorialLog();
        pair.Visitor.Host.Step();
        Input.InjectClick(Vector2.Zero, PointerButton.Right);
        Assert.False(pair.Visitor.Host.StepUntil(() => !pair.Game.Sacrificing, 40));
    }
}
