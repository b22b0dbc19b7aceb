using SDL;
using Xunit;
using static SDL.SDL3;

namespace Engine.Tests;

/// <summary>What the window system reports, from its own queue to a button.</summary>
public sealed class RealWindowTests
{
    public RealWindowTests()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
    }

    private sealed class Clicker(Func<bool> next) : Component
    {
        protected override void OnUpdate()
        {
            if (!next()) Host.Quit();
        }
    }

    private static unsafe void Report(bool down, float x, float y, double milliseconds)
    {
        var type = down ? SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN : SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP;
        var raw = new SDL_Event { button = new SDL_MouseButtonEvent { type = type, timestamp = (ulong)(milliseconds * 1e6), button = 1, down = down, x = x, y = y } };
        SDL_PushEvent(&raw);
    }

    private static unsafe void Report(SDL_EventType type, SDL_TouchID device)
    {
        var raw = new SDL_Event { tfinger = new SDL_TouchFingerEvent { type = type, touchID = device, fingerID = (SDL_FingerID)1, x = 0.5f, y = 0.5f } };
        SDL_PushEvent(&raw);
    }

    [Fact]
    public void A_click_reaches_what_the_player_sees_there_and_counts_once()
    {
        using var host = new Host(new HostOptions { View = View.Window, Width = 800, Height = 600 });
        Assert.Equal((800, 600, 1280, 960), (Display.Size.X, Display.Size.Y, Graphics.WindowSize.X, Graphics.WindowSize.Y));
        var node = new Node("button", new Node("canvas").Add(new Canvas()).Node);
        node.Add<Image>().Rect.Pin(Alignment.TopRight, size: new(40, 40));
        var clicks = 0;
        node.Add<Button>().Clicked += () => clicks++;

        List<int> seen = [];
        // The window system says the second click twice.
        Queue<double[]> reports = new([[], [100, 101], [200, 200.5, 201, 201.5], [260, 263, 270, 275]]);
        new Node("clicker").Add(new Clicker(() =>
        {
            seen.Add(clicks);
            if (!reports.TryDequeue(out var times)) return false;
            for (var i = 0; i < times.Length; i++) Report(down: i % 2 == 0, 790, 10, times[i]);
            return true;
        }));
        host.Run();
        Assert.Equal([0, 0, 1, 2, 4], seen);
    }

    [Fact]
    public void A_finger_that_the_system_takes_away_clicks_nothing_and_a_pen_is_no_second_finger()
    {
        using var host = new Host(new HostOptions { View = View.Window, Width = 1280, Height = 720 });
        var button = new Node("button", new Node("canvas").Add(new Canvas()).Node).Add(new Image()).Add(new Button());
        button.Rect.Fill();
        var clicks = 0;
        button.Clicked += () => clicks++;

        var (screen, pen) = ((SDL_TouchID)1, SDL_PEN_TOUCHID);
        List<(int Clicks, int Touches)> seen = [];
        Queue<(SDL_EventType Type, SDL_TouchID Device)> reports = new([
            (SDL_EventType.SDL_EVENT_FINGER_DOWN, screen), (SDL_EventType.SDL_EVENT_FINGER_UP, screen),
            (SDL_EventType.SDL_EVENT_FINGER_DOWN, screen), (SDL_EventType.SDL_EVENT_FINGER_CANCELED, screen),
            (SDL_EventType.SDL_EVENT_FINGER_DOWN, pen), (SDL_EventType.SDL_EVENT_FINGER_UP, pen),
        ]);
        new Node("clicker").Add(new Clicker(() =>
        {
            seen.Add((clicks, Input.Touches.Count));
            if (!reports.TryDequeue(out var report)) return false;
            Report(report.Type, report.Device);
            return true;
        }));
        host.Run();
        Assert.Equal([(0, 0), (0, 1), (1, 1), (1, 1), (1, 1), (1, 0), (1, 0)], seen);
    }
}
