using Engine;
using Game.Mobile;

namespace Game.Hotseat;

/// <summary>How an Escape's counts share the room above the board in a narrow window: the floor, and below it both scores and the time.</summary>
internal static class EscapeStrip
{
    private const float Count = 44, Gap = 6;

    public static Area Floor(MobileViewport viewport)
    {
        var strip = viewport.AboveBoard;
        var height = MathF.Min(72, 2 * MathF.Floor((strip.Height - Count - Gap) / 2));
        var top = MathF.Round(strip.Center.Y + (height + Gap + Count) / 2);
        return new Area(MathF.Round(strip.Center.X) - 140, top - height, 280, height);
    }

    /// <param name="place">0 and 1 for the players, 2 for the clock.</param>
    public static Area Plate(MobileViewport viewport, int place)
    {
        var strip = viewport.AboveBoard;
        var width = 2 * MathF.Floor((strip.Width - 2 * Gap) / 6);
        return new Area(MathF.Round(strip.X) + place * (width + Gap), Floor(viewport).Y - Gap - Count, width, Count);
    }
}
