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

    [Fact]
    public void Time_ends_the_turn_of_somebody_who_is_giving_up_a_piece()
    {
        using var pair = new TwoPeople(HotseatMode.Versus, seconds: 30);
        pair.Game.SacrificeForVersusShop().Forget();
        pair.WaitForTurn(PlayerSide.Black);
        Assert.Equal((false, 32), (pair.Game.Sacrificing, pair.State.figures.Count));
    }
}
