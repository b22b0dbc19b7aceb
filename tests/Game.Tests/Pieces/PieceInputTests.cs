using System.Numerics;
using Engine;
using Game.Cards;
using Game.UI;
using Xunit;

namespace Game.Tests.Pieces;

/// <summary>The player's hand on the pieces of a real battle.</summary>
public sealed class PieceInputTests : IDisposable
{
    private readonly Battle _battle = new("4k3/8/8/8/8/8/4P3/R3K3");

    public void Dispose() => _battle.Dispose();

    private Figure Rook => _battle.State.figures.Find(figure => figure.type == FigureType.Rook)!;

    private FigureRenderer View => _battle.Game.GetFigureRenderer(Rook)!;

    private Vector2 Pixel(int x, int y) => Camera.Main!.WorldToScreen(_battle.Game.GetBoardRenderer().GetCellCenter(x, y));

    private void Step(double seconds)
    {
        for (var until = Clocks.Game.Seconds + seconds; Clocks.Game.Seconds < until;) _battle.Host.Step();
    }

    private void Press(Vector2 pixel, InputKind kind, PointerButton button = PointerButton.Left) =>
        Input.Inject(new InputEvent(kind) { Point = pixel, Button = button });

    [Fact]
    public void AClickPicksAPieceUpAndTheNextOneSetsItDown()
    {
        Input.InjectClick(Pixel(0, 0));
        Step(0.4);
        Assert.NotEmpty(_battle.Game.GetBoardRenderer().GetAllSpots());
        Assert.InRange(View.Node.Position2.Y, -3.49f, -3.3f);

        Input.InjectClick(Pixel(0, 4));
        Step(0.6);
        Assert.Equal(new BoardPosition(0, 4), Rook.position);
        Assert.Equal(_battle.Game.GetBoardRenderer().GetCellCenter(0, 4), View.Node.Position2);
        // Nothing is held any more, so there is nothing that a later cancel could call off.
        Assert.False(View.OnFocusCancel());
    }

    [Fact]
    public void AClickOnTheInterfaceOverTheBoardPlaysNoMove()
    {
        Input.InjectClick(Pixel(0, 0));
        Step(0.4);
        var cover = Widgets.AddCanvas("Cover", 500).Node;
        cover.AddImage("Sheet");
        _battle.Host.Step();
        Input.InjectClick(Pixel(0, 4));
        Step(0.6);
        Assert.Equal(new BoardPosition(0, 0), Rook.position);

        cover.Destroy();
        _battle.Host.Step();
        Input.InjectClick(Pixel(0, 4));
        Step(0.6);
        Assert.Equal(new BoardPosition(0, 4), Rook.position);
    }

    [Fact]
    public void ACardsClickBoxIsWholeAgainHoweverThePointerLeft()
    {
        var view = CardRenderer3D.Create(null, Card.armor);
        var box = view.Get<BoxArea>()!;
        for (var cast = 0; cast < 2; cast++)
        {
            view.OnPointerEnter(null!);
            Assert.Equal(CardRenderer3D.CardSize + Vector2.UnitY, box.Size);
            if (cast == 0) view.ShowAsActive();
            else view.Node.Active = false;
            view.OnPointerExit(null!);
            view.OnPointerExit(null!);
            Assert.Equal(CardRenderer3D.CardSize, box.Size);
        }
    }

    [Fact]
    public void ADraggedPieceFollowsInTheSameFrameAndGoesBackFromAnIllegalCell()
    {
        Press(Pixel(0, 0), InputKind.PointerDown);
        Step(0.25);
        Press(Pixel(3, 3) + new Vector2(6, 0), InputKind.PointerMove);
        _battle.Host.Step();
        Assert.InRange(Vector2.Distance(View.Node.Position2, new Vector2(-0.5f, -0.5f)), 0, 0.1f);

        Press(Pixel(3, 3), InputKind.PointerUp);
        Step(0.5);
        Assert.Equal((new BoardPosition(0, 0), new Vector2(-3.5f)), (Rook.position, View.Node.Position2));
        Assert.Empty(_battle.Game.GetBoardRenderer().GetAllSpots());
    }

    [Fact]
    public void TheRightButtonPutsAHeldPieceBack()
    {
        Input.InjectClick(Pixel(0, 0));
        Step(0.4);
        Press(Pixel(5, 5), InputKind.PointerDown, PointerButton.Right);
        Press(Pixel(5, 5), InputKind.PointerUp, PointerButton.Right);
        Step(0.1);
        Assert.Equal(new Vector2(-3.5f), View.Node.Position2);
        Assert.Empty(_battle.Game.GetBoardRenderer().GetAllSpots());
    }
}
