using System.Numerics;
using Engine;
using Game.Hotseat;
using Game.Mobile;
using Xunit;

namespace Game.Tests;

public class PieceCardsTests
{
    [Fact]
    public void What_is_special_about_a_piece_is_told_to_the_other_player_only()
    {
        using var pair = new TwoPeople(HotseatMode.Versus, "4k3/p7/8/3r4/3R4/8/P7/4K3", "d5=Armored d4=Armored");
        bool Tells(string cell)
        {
            Input.InjectMove(Camera.Main!.WorldToScreen(pair.Game.boardRenderer.GetCellCenter(BoardPosition.FromFen(cell))));
            pair.Visitor.Host.StepUntil(() => false, 1);
            return Scenes.Find<HotseatPieceInfo>() is { Node.Children.Count: > 0 };
        }

        Assert.Equal((false, true), (Tells("d4"), Tells("d5")));
        pair.Play("a2a3");
        Assert.Equal((false, true), (Tells("d5"), Tells("d4")));
    }

    /// <summary>Its cards rise from under the finger, or the mouse that has just come.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_quick_press_takes_a_special_piece_like_any_other(bool byFinger)
    {
        MobilePlatform.Preview = byFinger;
        using var pair = new TwoPeople(HotseatMode.Versus, "4k3/p7/8/3p4/4P3/8/P7/4K3", "d5=Sage");
        if (byFinger) Display.Resize(390, 844);
        pair.Visitor.Look();
        void Press(string cell)
        {
            var head = Camera.Main!.WorldToScreen(pair.Game.boardRenderer.GetCellCenter(BoardPosition.FromFen(cell)) + new Vector2(0, 0.35f));
            if (byFinger) Input.InjectTouch(TouchPhase.Began, head);
            else Input.InjectMove(head);
            for (var i = 0; i < 3; i++) pair.Visitor.Host.Step();
            if (byFinger) Input.InjectTouch(TouchPhase.Ended, head);
            else Input.InjectClick(head);
        }

        Press("e4");
        pair.Visitor.Look();
        Press("d5");
        pair.WaitForTurn(PlayerSide.Black);
        Assert.Equal(5, pair.State.figures.Count);
    }

    [Fact]
    public void What_is_special_about_a_piece_can_be_read_in_full()
    {
        using var pair = new TwoPeople(HotseatMode.Versus, changes: "a8=Frozen a8=Armored a8=Sage");
        var rook = Camera.Main!.WorldToScreen(pair.Game.boardRenderer.GetCellCenter(BoardPosition.FromFen("a8")));
        void Point(Vector2 pixel, double seconds)
        {
            Input.InjectMove(pixel);
            pair.Visitor.Host.StepUntil(() => false, seconds);
        }

        Point(rook, 1);
        var info = Scenes.Find<HotseatPieceInfo>()!.Node;
        foreach (var place in (int[])[0, 2])
        {
            // The pointer takes its time on the way.
            var card = info.Children[place].Rect!;
            var middle = card.ToScreen(card.Area.Center);
            for (var i = 0; i <= 6; i++) Point(Vector2.Lerp(rook, middle, i / 6f), 0.05);
            Point(middle, 1);
            Assert.True(card.Exists() && !card.Node.IsGone, $"Card {place} has gone.");
            Input.InjectClick(middle);
            pair.Visitor.WaitFor("The large card", () => Scenes.Find<HotseatCardDetail>() != null, 1);
            Input.InjectKey(Key.Escape);
            pair.Visitor.WaitFor("The board", () => Scenes.Find<HotseatCardDetail>() == null, 1);
            Point(rook, 1);
        }
    }
}
