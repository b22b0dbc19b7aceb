using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class TouchTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());

    public void Dispose() => _host.Dispose();

    private string Step()
    {
        _host.Step();
        return string.Join(' ', Input.Touches.Select(touch => $"{touch.Finger}:{touch.Phase}"));
    }

    [Fact]
    public void Every_touch_begins_in_one_frame_and_ends_in_a_later_one()
    {
        Input.InjectTap(new Vector2(10), finger: 4);
        Assert.Equal("4:Began", Step());
        Assert.Equal("4:Ended", Step());
        Assert.Equal("", Step());

        Input.InjectTouch(TouchPhase.Began, new Vector2(10));
        Assert.Equal("0:Began", Step());
        Assert.Equal("0:Stayed", Step());
        Input.InjectTouch(TouchPhase.Moved, new Vector2(20));
        Assert.Equal("0:Moved", Step());
        Input.InjectTouch(TouchPhase.Ended, new Vector2(20));
        Assert.Equal("0:Ended", Step());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_window_that_loses_the_focus_lets_go_of_all_fingers(bool asMouse)
    {
        Input.FingerIsMouse = asMouse;
        var clicked = 0;
        var button = new Node("button", new Node("canvas").Add<Canvas>().Node).Add(new Image()).Add(new Button());
        button.Rect.Top(0, 0, 200, 200);
        button.Clicked += () => clicked++;
        _host.Step();

        Input.InjectTouch(TouchPhase.Began, new Vector2(50));
        _host.Step();
        Input.Inject(new InputEvent(InputKind.FocusLost));
        Assert.Equal(asMouse ? "" : "0:Ended", Step());
        Assert.Equal((0, ControlState.Selected), (clicked, button.State));
        Input.InjectTouch(TouchPhase.Began, new Vector2(50), finger: 7);
        Assert.Equal(asMouse ? "" : "7:Began", Step());
        Input.InjectTouch(TouchPhase.Ended, new Vector2(50), finger: 7);
        _host.Step();
        Assert.Equal(1, clicked);
    }

    [Fact]
    public void The_mouse_as_a_finger_presses_and_hovers_nowhere()
    {
        Input.MouseIsFinger = true;
        var button = new Node("button", new Node("canvas").Add<Canvas>().Node).Add(new Image()).Add(new Button());
        button.Rect.Top(0, 0, 200, 200);
        var clicked = 0;
        button.Clicked += () => clicked++;
        _host.Step();

        Input.InjectMove(new Vector2(50));
        Assert.Equal("", Step());
        Assert.Null(Pointer.Over);
        Input.InjectClick(new Vector2(50), PointerButton.Right);
        Assert.Equal("", Step());
        Input.InjectDown(new Vector2(50));
        Assert.Equal("0:Began", Step());
        // A finger trembles more than a mouse.
        Input.InjectMove(new Vector2(62));
        Assert.Equal("0:Moved", Step());
        Input.InjectUp(new Vector2(62));
        Assert.Equal("0:Ended", Step());
        Assert.Equal(1, clicked);
    }
}
