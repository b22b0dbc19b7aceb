using System.Numerics;
using Engine;
using Game.Hotseat;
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
