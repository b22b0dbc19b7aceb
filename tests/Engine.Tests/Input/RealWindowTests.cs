using SDL;
using Xunit;
using static SDL.SDL3;

namespace Engine.Tests;

/// <summary>What the window system reports, from its own queue to a button.</summary>
public sealed class RealWindowTests
{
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

    [Fact]
    public void A_click_reaches_what_the_player_sees_there_and_counts_once()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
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
}
