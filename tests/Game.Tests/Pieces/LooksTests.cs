using Engine;
using Xunit;

namespace Game.Tests;

/// <summary>The rules know the end of a blow or a jump at once. Nobody may see it before it has happened, however often the board is redrawn.</summary>
public sealed class LooksTests
{
    [Theory]
    [InlineData("", "a8")]
    [InlineData("", "b8")]
    [InlineData("a7=RoadRoller", "b8")]
    [InlineData("b8=Armored", "b8", FigureType.Pawn)]
    [InlineData("", "h8", FigureType.Queen, true)]
    public void A_pawn_is_promoted_when_it_has_arrived(string with, string to, FigureType becomes = FigureType.Queen, bool jumps = false)
    {
        using var battle = new Battle("1n1qk3/P7/8/8/8/8/8/4K3", with);
        var (game, pawn, target) = (battle.Game, battle.State.At("a7"), BoardPosition.FromFen(to));
        var view = game.GetFigureRenderer(pawn)!;
        var before = view.figureSprite.Sprite!.Height;
        var move = jumps ? game.TeleportFigure(pawn, target, TeleportStyle.Waldo) : game.ExecuteMove(new Move(pawn, target), ordinaryPlayerMove: false);
        var frames = 0;
        while (view.isAttacking || view.IsAnimating)
        {
            game.RenderState(false);
            Assert.Equal(before, view.figureSprite.Sprite.Height);
            battle.Host.Step();
            frames++;
        }
        Assert.InRange(frames, 10, 120);
        battle.Run(move);
        game.RenderState(false);
        Assert.Equal(becomes, pawn.type);
        Assert.Equal(Assets.Figure(becomes, PlayerSide.White).Height, view.figureSprite.Sprite.Height);
    }

    [Fact]
    public void Armour_is_worn_until_it_bursts()
    {
        using var battle = new Battle("4k3/8/8/8/8/1n6/P7/4K3", "b3=Armored");
        var game = battle.Game;
        var view = game.GetFigureRenderer(battle.State.At("b3"))!;
        var plates = view.figureSprite.Material;
        var worn = new List<Material> { plates };
        var blow = game.ExecuteMove(new Move(battle.State.At("a2"), new BoardPosition(1, 2)), ordinaryPlayerMove: false);
        while (!blow.IsCompleted)
        {
            game.RenderState(false);
            battle.Host.Step();
            if (worn[^1] != view.figureSprite.Material) worn.Add(view.figureSprite.Material);
        }
        Assert.Equal([plates, Material.Default], worn);
    }

    [Fact]
    public void Each_side_has_a_shield_of_its_own()
    {
        using var battle = new Battle("4k2r/8/8/8/8/8/P6p/4K2R", "a2=Armored h2=Armored h8=Armored h8=Corrupted");
        battle.Host.Step();
        var shields = new[] { "a2", "h2", "h8" }.Select(cell => battle.Game.GetFigureRenderer(battle.State.At(cell))!.Node.FindDeep("ArmorSign")!.GetInChildren<SpriteDrawing>()!.Sprite);
        Assert.Equal(3, shields.Distinct().Count());
    }

    [Fact]
    public void An_insured_piece_carries_its_policy()
    {
        using var table = new CardTable("4k2r/7p/8/8/8/8/P7/4K2R", "", Card.insurance);
        table.Play(table.State.hand[0], "a2");
        Node? Policy(string cell) => table.Game.GetFigureRenderer(table.State.At(cell))!.Node.FindDeep("InsuranceSign");
        Assert.Equal((true, false), (Policy("a2") != null, Policy("h1") != null));
    }

    [Theory]
    [InlineData("Armored")]
    [InlineData("Ghost")]
    public void A_yassified_king_still_shows_that_he_is_protected(string protection)
    {
        using var battle = new Battle("4k3/8/8/8/8/8/8/R3K2R", $"a1=Yassify e1=Yassify e1={protection} h1={protection}");
        Material Surface(string cell) => battle.Game.GetFigureRenderer(battle.State.At(cell))!.figureSprite.Material;
        Assert.Equal(3, new[] { Surface("a1"), Surface("e1"), Surface("h1") }.Distinct().Count());
    }
}
