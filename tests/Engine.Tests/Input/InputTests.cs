using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class InputTests : IDisposable
{
    private readonly Host _host = new(new HostOptions());

    public void Dispose() => _host.Dispose();

    private sealed class Screen : Component;

    private sealed class Polling(List<string> seen) : Component
    {
        protected override void OnUpdate()
        {
            if (Input.Take(Key.Escape)) seen.Add("poll");
        }
    }

    [Fact]
    public void A_press_goes_to_the_topmost_screen_that_wants_it_and_to_nobody_else()
    {
        var seen = new List<string>();
        Func<InputEvent, bool> Hears(string name, bool takes = true) => happened =>
        {
            if (happened.Key != Key.Escape) return false;
            seen.Add(name);
            return takes;
        };
        var menu = new Node("menu").Add<Screen>();
        var dialog = new Node("dialog").Add<Screen>();
        var hint = new Node("hint").Add<Screen>();
        new Node("a").Add(new Polling(seen));
        new Node("b").Add(new Polling(seen));
        Input.Listen(dialog, Hears("dialog"), order: 10);
        Input.Listen(hint, Hears("hint", takes: false), order: 10);
        Input.Listen(menu, Hears("menu"));

        void Press(params string[] expected)
        {
            seen.Clear();
            Input.InjectKey(Key.Escape);
            _host.Step();
            Assert.Equal(expected, seen);
        }
        Press("hint", "dialog");
        dialog.Node.Active = false;
        Press("hint", "menu");
        menu.Node.Destroy();
        Press("hint", "poll");
    }

    [Fact]
    public void Presses_within_one_frame_are_all_seen()
    {
        var clicks = 0;
        var canvas = new Node("canvas").Add(new Canvas()).Node;
        var node = new Node("button", canvas);
        node.Add(new Image()).Rect.Top(0, 0, 50, 50);
        node.Add<Button>().Clicked += () => clicks++;
        _host.Step();
        for (var i = 0; i < 3; i++) Input.InjectClick(new Vector2(10, 10));
        Input.InjectClick(new Vector2(500, 10));
        Input.InjectClick(new Vector2(500, 10), PointerButton.Right);
        _host.Step();
        Assert.Equal(3, clicks);
        Assert.True(Input.Take(PointerButton.Left));
        Assert.False(Input.Take(PointerButton.Left));
        Assert.True(Input.Take(PointerButton.Right));
    }

    /// <summary>With these keys one leaves the window, and lets go of them elsewhere.</summary>
    [Fact]
    public void No_key_stays_held_when_the_window_is_left()
    {
        Input.Inject(new InputEvent(InputKind.KeyDown) { Key = Key.Control });
        _host.Step();
        Assert.True(Input.IsHeld(Key.Control));
        Input.Inject(new InputEvent(InputKind.FocusLost));
        _host.Step();
        Assert.False(Input.IsHeld(Key.Control));
    }

    [Fact]
    public void Pads_are_known_by_name_and_forgotten_with_what_they_held()
    {
        Input.Inject(new InputEvent(InputKind.PadAdded) { Device = 7, Text = "Court Pad", PadFamily = PadFamily.Nintendo });
        Input.Inject(new InputEvent(InputKind.PadDown) { Device = 7, PadButton = PadButton.West });
        Input.Inject(new InputEvent(InputKind.PadAxis) { Device = 7, PadAxis = PadAxis.RightX, Value = -0.75f });
        _host.Step();
        Assert.Equal(new Pad(7, "Court Pad", PadFamily.Nintendo), Assert.Single(Input.Pads));
        Assert.True(Input.IsHeld(PadButton.West));
        Assert.Equal(-0.75f, Input.RightStick.X);
        Input.Inject(new InputEvent(InputKind.PadRemoved) { Device = 7 });
        _host.Step();
        Assert.Empty(Input.Pads);
        Assert.False(Input.IsHeld(PadButton.West));
        Assert.Equal(0, Input.RightStick.X);
    }
}
