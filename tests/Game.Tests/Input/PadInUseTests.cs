using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests;

public sealed class PadInUseTests : IDisposable
{
    private readonly Battle _battle = new("4k3/8/8/8/8/8/4P3/4K3", "", Card.wall);

    public void Dispose() => _battle.Dispose();

    private void Do(in InputEvent happens)
    {
        Input.Inject(happens);
        _battle.Host.StepUntil(() => false, 0.1);
    }

    [Fact]
    public void The_signs_are_those_of_the_pad_that_was_used_last()
    {
        foreach (var (device, family, sign) in new[] { (1, PadFamily.PlayStation, "psTriangle"), (2, PadFamily.Xbox, "xboxY"), (1, PadFamily.PlayStation, "psTriangle") })
        {
            Do(new InputEvent(InputKind.PadAdded) { Device = device, PadFamily = family });
            Do(new InputEvent(InputKind.PadDown) { Device = device, PadButton = PadButton.LeftStick });
            Assert.EndsWith(sign, _battle.Game.handRenderer.controllerGlyph!.Get<SpriteDrawing>()!.Sprite!.Texture.Name);
        }
    }

    [Fact]
    public void A_sleeve_at_the_mouse_takes_no_piece_out_of_the_pads_hand()
    {
        Do(new InputEvent(InputKind.PadDown) { PadButton = PadButton.LeftStick });
        var cell = _battle.Game.boardRenderer.GetBoardPosition(VirtualCursorManager.Instance!.GetCursorWorldPosition());
        _battle.Game.AddFigure(new Figure(FigureType.Rook, PlayerSide.White, cell), animate: false);
        Do(new InputEvent(InputKind.PadDown) { PadButton = PadButton.South });
        Assert.True(_battle.Game.HoldsPiece);
        _battle.Host.StepUntil(() => false, 0.5);
        foreach (var x in (float[])[300, 340]) Do(new InputEvent(InputKind.PointerMove) { Point = new Vector2(x) });
        Assert.True(_battle.Game.HoldsPiece);
    }
}
