using Engine;
using Game.Cards;
using Game.Hotseat;
using Game.Tutorial;
using Xunit;

namespace Game.Tests;

/// <summary>What one of two people leaves behind when the other one sits down.</summary>
public class ChangeOfSeatsTests
{
    /// <summary>Time has run out while it was among the cards or in the shop.</summary>
    [Theory]
    [InlineData(HotseatMode.Escape, PadButton.North)]
    [InlineData(HotseatMode.Versus, PadButton.North)]
    [InlineData(HotseatMode.Versus, PadButton.LeftShoulder)]
    public void The_pad_is_on_the_board_again(HotseatMode mode, PadButton leads)
    {
        using var pair = new TwoPeople(mode, seconds: 30);
        pair.State.hand = [Card.Of(CardType.Armor)];
        pair.Game.RenderState(false);
        pair.Visitor.Press(PadButton.LeftStick);
        Assert.True(VirtualCursorManager.Instance!.IsActive);
        pair.Visitor.Press(leads);
        Assert.False(VirtualCursorManager.Instance.IsActive);
        pair.WaitForTurn(PlayerSide.Black);
        pair.Visitor.Host.StepUntil(() => false, 1);
        Assert.True(VirtualCursorManager.Instance.IsActive);
    }

    [Fact]
    public void What_was_explained_to_the_runaway_lies_in_no_guards_way()
    {
        using var pair = new TwoPeople(HotseatMode.Escape);
        pair.Game.tutorialController!.Explain(TutorialType.Winning);
        pair.Play("e2e4");
        Assert.Null(Scenes.Find<TutorialWindow>());
    }

    [Fact]
    public void The_runaways_hand_stays_out_of_sight_when_the_window_changes_its_shape()
    {
        using var pair = new TwoPeople(HotseatMode.Escape);
        pair.State.hand = [Card.Of(CardType.Armor)];
        pair.Game.RenderState(false);
        pair.Play("e2e4");
        foreach (var (width, height) in new[] { (600, 900), (1280, 720) })
        {
            Display.Resize(width, height);
            pair.Visitor.Host.StepUntil(() => false, 1);
            Assert.True(Camera.Main!.WorldToScreen(Scenes.Find<CardRenderer3D>()!.bounds.Max).Y > Graphics.WindowSize.Y);
        }
    }
}
