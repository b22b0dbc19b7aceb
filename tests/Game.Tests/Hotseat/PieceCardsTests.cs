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
}
