using System.Numerics;
using Engine;

namespace Workbench;

/// <summary>Marks on pictures of screens.</summary>
internal static class Sheet
{
    /// <summary>Frames what lies at a place of the picture that <see cref="Graphics.Screenshot"/> shows as the window does.</summary>
    public static void Frame(Bitmap screenshot, Area place)
    {
        var scale = new Vector2(screenshot.Width, screenshot.Height) / Graphics.WindowSize;
        var (left, right) = (Column(place.X), Column(place.Max.X));
        var (top, bottom) = (Row(place.Y), Row(place.Max.Y));
        var red = new Color32(255, 0, 0, 255);
        for (var x = left; x <= right; x++) screenshot[x, top] = screenshot[x, bottom] = red;
        for (var y = top; y <= bottom; y++) screenshot[left, y] = screenshot[right, y] = red;

        int Column(float x) => (int)Math.Clamp(x * scale.X, 0, screenshot.Width - 1);
        int Row(float y) => (int)Math.Clamp(y * scale.Y, 0, screenshot.Height - 1);
    }
}
