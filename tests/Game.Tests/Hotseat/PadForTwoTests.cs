using Engine;
using Game.Hotseat;
using Xunit;

namespace Game.Tests;

/// <summary>Two people who hand each other one pad.</summary>
public class PadForTwoTests
{
    [Fact]
    public void A_pad_buys_in_the_shared_shop_and_goes_back_to_the_board()
    {
        using var pair = new TwoPeople(HotseatMode.Versus);
        var offered = pair.Game.Versus!.stock[0]!;
        // Just enough.
        pair.State.mana = CardTypes.ShopPrice(offered.type);
        // The first press only says that there is a pad.
        pair.Visitor.Press(PadButton.Up);
        pair.Visitor.Press(PadButton.LeftShoulder);
        // Which of the cards is chosen must be seen.
        Assert.True(Focus.Selected?.Find("Controller Glyph")?.Get<Image>()?.Enabled);
        pair.Visitor.Press(PadButton.South);
        pair.Visitor.Press(PadButton.South);
        Assert.Empty(pair.State.hand);
        pair.Visitor.Look();
        pair.Visitor.Press(PadButton.South);
        Assert.Equal([offered], pair.State.hand);
        Assert.Equal(0, pair.Game.Mana);
        pair.Visitor.Press(PadButton.East);
        pair.Visitor.WaitFor("The cursor", () => VirtualCursorManager.Instance!.IsActive, 2);
        pair.Visitor.MoveByPad(new BoardPosition(4, 1), new BoardPosition(4, 3));
        // Black sees the board from the other side.
        pair.Visitor.WaitFor("Black's cursor", () => pair.Game.CommanderToMove && !Interactions.uxLocked && VirtualCursorManager.Instance!.IsActive, 20);
        pair.Visitor.MoveByPad(new BoardPosition(3, 6), new BoardPosition(3, 4));
        pair.Visitor.WaitFor("White's next turn", () => pair.Game.LeaderToMove, 20);
    }

    /// <summary>Each opens from the other, and whoever leaves it is on the board again.</summary>
    [Theory]
    [InlineData(PadButton.North, PadButton.LeftShoulder)]
    [InlineData(PadButton.LeftShoulder, PadButton.North)]
    public void A_pad_is_in_the_hand_or_in_the_shop_or_on_the_board(PadButton first, PadButton second)
    {
        using var pair = new TwoPeople(HotseatMode.Versus);
        pair.Game.AddCardToHand(Card.Of(CardType.Armor)).Forget();
        List<string?> places = [];
        foreach (var button in (PadButton[])[PadButton.LeftStick, first, second, second])
        {
            pair.Visitor.Press(button);
            places.Add(VirtualCursorManager.Instance!.IsActive ? "board" : Focus.Selected != null ? "shop" : "hand");
        }
        Assert.Equal(first == PadButton.North ? ["board", "hand", "shop", "board"] : ["board", "shop", "hand", "board"], places);
    }

    [Fact]
    public void No_sign_leads_into_the_hand_while_a_blow_falls()
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "4k3/8/8/3p4/4P3/8/8/4K3");
        pair.Game.AddCardToHand(Card.Of(CardType.Armor)).Forget();
        pair.Visitor.Press(PadButton.LeftStick);
        bool IsSeen() => pair.Game.handRenderer.controllerGlyph!.Get<SpriteDrawing>()!.Enabled;
        Assert.True(IsSeen());
        pair.Begin("e4d5");
        pair.Visitor.WaitFor("The blow", () => Interactions.uxLocked);
        pair.Visitor.Host.Step();
        Assert.False(IsSeen());
    }
}
