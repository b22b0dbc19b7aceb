using Engine;
using Game.Hotseat;
using Xunit;

namespace Game.Tests;

public class VersusPresentsTests
{
    [Fact]
    public void Both_presents_are_opened_before_any_card_is_shown()
    {
        using var pair = new TwoPeople(HotseatMode.Versus);
        foreach (var (cell, side) in new[] { ("b1", PlayerSide.White), ("b8", PlayerSide.Black) }) pair.State.At(cell).position = VersusRules.PresentSquare(side);
        pair.Game.RenderState(false);
        pair.Game.AnnounceVersusPresents();
        var drop = pair.Game.DropVersusPresents();
        pair.Visitor.WaitFor("The first card", () => Scenes.Find<HotseatCardReveal>() != null);
        Assert.Empty(pair.Game.Versus!.presents);
        pair.Visitor.WaitFor("The second card", () => drop.IsCompleted);
        Assert.Equal((1, 1), (pair.State.hand.Count, pair.Game.Versus.waitingHand.Count));
    }

    [Fact]
    public void A_piece_on_the_others_present_spoils_it()
    {
        using var pair = new TwoPeople(HotseatMode.Versus);
        pair.State.At("b1").position = VersusRules.PresentSquare(PlayerSide.Black);
        pair.Game.RenderState(false);
        pair.Game.AnnounceVersusPresents();
        var drop = pair.Game.DropVersusPresents();
        pair.Visitor.WaitFor("Both presents", () => drop.IsCompleted);
        Assert.Equal([PlayerSide.White], pair.Game.Versus!.presents.Select(present => present.Owner));
        Assert.Equal((0, 0, 0, 0), (pair.State.hand.Count, pair.Game.Versus.waitingHand.Count, pair.Game.Mana, pair.Game.Versus.waitingMana));
    }

    [Theory]
    [InlineData(4, 5, 2)]
    [InlineData(5, 5, 7)]
    public void A_present_holds_a_card_or_mana_for_whoever_can_hold_no_more(int cards, int then, int mana)
    {
        using var pair = new TwoPeople(HotseatMode.Versus);
        pair.State.hand = [.. Enumerable.Range(0, cards).Select(_ => Card.Of(CardType.Wall))];
        pair.State.At("b1").position = VersusRules.PresentSquare(PlayerSide.White);
        pair.Game.AnnounceVersusPresents();
        var drop = pair.Game.DropVersusPresents();
        pair.Visitor.WaitFor("Both presents", () => drop.IsCompleted);
        Assert.Equal((then, mana), (pair.State.hand.Count, pair.Game.Mana));
    }

    /// <summary>A press that was meant for the board hides nothing, and one for the menu over it closes that.</summary>
    [Fact]
    public void Whoever_has_read_the_card_of_a_present_goes_on_by_pad_too()
    {
        using var pair = new TwoPeople(HotseatMode.Versus);
        foreach (var (cell, side) in new[] { ("b1", PlayerSide.White), ("b8", PlayerSide.Black) }) pair.State.At(cell).position = VersusRules.PresentSquare(side);
        pair.Game.AnnounceVersusPresents();
        pair.Game.DropVersusPresents().Forget();
        HotseatCardReveal Shown()
        {
            pair.Visitor.WaitFor("A card", () => Scenes.Find<HotseatCardReveal>() != null);
            return Scenes.Find<HotseatCardReveal>()!;
        }

        var first = Shown();
        pair.Visitor.Press(PadButton.South);
        Assert.False(pair.Visitor.Host.StepUntil(() => !first.Exists(), 1.2));
        pair.Visitor.Press(PadButton.South);
        Assert.True(pair.Visitor.Host.StepUntil(() => !first.Exists(), 0.4));

        var second = Shown();
        pair.Game.menu!.Show();
        pair.Visitor.Look();
        pair.Visitor.Press(PadButton.East);
        Assert.Equal((false, true), (pair.Game.MenuOpen, second.Exists()));
    }
}
