using Engine;

namespace Game;

/// <summary>Presses of buttons by name that code makes instead of the player. Each is taken once.</summary>
public static class InputSimulator
{
    private static readonly HashSet<string> pressed = [];
    private static readonly Dictionary<string, double> pressedWithTimeout = [];

    static InputSimulator() => Host.Ended += Clear;

    public static void Press(string name) => pressed.Add(name);

    /// <summary>Waits so long for somebody to take it; a shorter press never cuts a longer one short.</summary>
    public static void Press(string name, float seconds) =>
        pressedWithTimeout[name] = Math.Max(pressedWithTimeout.GetValueOrDefault(name), Clocks.Game.Seconds + seconds);

    public static bool Consume(string name) =>
        pressedWithTimeout.Remove(name, out var expiry) && Clocks.Game.Seconds <= expiry || pressed.Remove(name);

    private static void Clear()
    {
        pressed.Clear();
        pressedWithTimeout.Clear();
    }
}
