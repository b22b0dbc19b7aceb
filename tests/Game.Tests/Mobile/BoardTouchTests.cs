using System.Numerics;
using Engine;
using Game.Mobile;
using Xunit;

namespace Game.Tests;

public sealed class BoardTouchTests : IDisposable
{
    private readonly Battle _battle;

    public BoardTouchTests()
    {
        MobilePlatform.Preview = true;
        // Nothing explains itself over the board.
        var profile = new ProfileState { seenTutorials = [.. Enum.GetValues<TutorialType>()] };
        _battle = new Battle(profile, "4k3/8/8/3p4/8/8/PP2P3/4K3");
        new Node("Layout", Scenes.Persistent).Add<MobileSceneLayout>();
        Display.Resize(390, 844);
        Wait(1);
    }

    public void Dispose() => _battle.Dispose();

    private void Wait(double seconds) => _battle.Host.StepUntil(() => false, limit: seconds);

    private Vector2 At(string cell) => Camera.Main!.WorldToScreen(_battle.Game.boardRenderer.GetCellCenter(BoardPosition.FromFen(cell)));

    private bool Stands(string cell) => _battle.Game.GetFigure(BoardPosition.FromFen(cell)) is { eaten: false, side: PlayerSide.White };

    private void Touch(TouchPhase phase, string cell, long finger = 0)
    {
        Input.InjectTouch(phase, At(cell), finger);
        _battle.Host.Step();
    }

    [Fact]
    public void A_piece_goes_by_two_taps_and_by_a_drag()
    {
        Input.InjectTap(At("e2"));
        Wait(0.2);
        Input.InjectTap(At("e4"));
        Wait(3);
        Assert.True(Stands("e4"));

        Touch(TouchPhase.Began, "e4");
        Touch(TouchPhase.Moved, "b4");
        Touch(TouchPhase.Moved, "e5");
        Touch(TouchPhase.Ended, "e5");
        Wait(2);
        Assert.True(Stands("e5"));
        Assert.Empty(_battle.Errors);
    }

    [Fact]
    public void A_pad_that_is_bumped_takes_no_piece_from_under_a_finger()
    {
        Touch(TouchPhase.Began, "e2");
        Touch(TouchPhase.Moved, "e3");
        Input.InjectPad(PadButton.South);
        Wait(0.2);
        Assert.False(Inputs.IsGamepadMode());
        Touch(TouchPhase.Moved, "e4");
        Touch(TouchPhase.Ended, "e4");
        Wait(1);
        Assert.True(Stands("e4"));
    }

    [Theory]
    [InlineData("a second finger")]
    [InlineData("a lost focus")]
    [InlineData("another window size")]
    [InlineData("a drop beside the board")]
    public void A_drag_that_is_interrupted_loses_nothing(string what)
    {
        Touch(TouchPhase.Began, "a2");
        Touch(TouchPhase.Moved, "a4");
        if (what == "a second finger") Touch(TouchPhase.Began, "b2", finger: 1);
        else if (what == "a lost focus") Input.Inject(new InputEvent(InputKind.FocusLost));
        else if (what == "another window size") Display.Resize(780, 1688);
        else Input.InjectTouch(TouchPhase.Moved, new Vector2(200, 830));
        _battle.Host.Step();
        Input.InjectTouch(TouchPhase.Ended, what == "a drop beside the board" ? new Vector2(200, 830) : At("a4"));
        Touch(TouchPhase.Ended, "b2", finger: 1);
        Wait(1);
        Assert.True(Stands("a2"));
        var view = _battle.Game.GetFigureRenderer(_battle.Game.GetFigure(BoardPosition.FromFen("a2"))!)!;
        Assert.True(Vector2.Distance(view.Node.Position2, _battle.Game.boardRenderer.GetCellCenter(BoardPosition.FromFen("a2"))) < 0.5f);

        Input.InjectTap(At("b2"));
        Wait(0.2);
        Input.InjectTap(At("b3"));
        Wait(2);
        Assert.True(Stands("b3"));
        Assert.Empty(_battle.Errors);
    }
}
