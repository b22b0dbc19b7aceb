using System.Numerics;
using Engine;

namespace Workbench;

/// <summary>Pictures of screens side by side, and marks on them.</summary>
internal static class Sheet
{
    private const int Gap = 8;

    /// <summary>A sheet beyond this many pixels is shown at a half, a third and so on of its size.</summary>
    private const long MostPixels = 40_000_000;

    /// <summary>Frames what lies at a place of the picture that <see cref="Graphics.Screenshot"/> shows as the window does.</summary>
    private static void Frame(Bitmap screenshot, Area place)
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

    /// <summary>
    /// Puts what is on the screen at the end of the last row, or into a new one where that would become too wide. Its faults are framed
    /// and told, and their number returned.
    /// </summary>
    public static int AddScreen(List<List<Bitmap>> rows, string name, int widest)
    {
        var (picture, faults) = (Graphics.Screenshot(), ScreenFaults.Find());
        foreach (var fault in faults)
        {
            Console.WriteLine($"{name}: {fault.What}");
            Frame(picture, fault.Place);
        }
        if (rows[^1].Count > 0 && rows[^1].Sum(other => other.Width + Gap) + picture.Width > widest) rows.Add([]);
        rows[^1].Add(picture);
        return faults.Count;
    }

    public static Bitmap Join(List<List<Bitmap>> rows)
    {
        var (width, height) = (rows.Max(row => row.Sum(picture => picture.Width + Gap)), rows.Sum(row => row[0].Height + Gap));
        var shrink = 1;
        while ((long)width * height / (shrink * shrink) > MostPixels) shrink++;
        var sheet = new Bitmap(width / shrink, height / shrink);
        var top = 0;
        foreach (var row in rows)
        {
            var left = 0;
            foreach (var picture in row)
            {
                Copy(picture, sheet, left / shrink, top / shrink, shrink);
                left += picture.Width + Gap;
            }
            top += row[0].Height + Gap;
        }
        return sheet;
    }

    private static void Copy(Bitmap picture, Bitmap sheet, int left, int top, int shrink)
    {
        for (var y = 0; y < picture.Height / shrink; y++)
        {
            for (var x = 0; x < picture.Width / shrink; x++)
            {
                int r = 0, g = 0, b = 0;
                for (var i = 0; i < shrink * shrink; i++)
                {
                    var pixel = picture[x * shrink + i % shrink, y * shrink + i / shrink];
                    (r, g, b) = (r + pixel.R, g + pixel.G, b + pixel.B);
                }
                var count = shrink * shrink;
                if (left + x < sheet.Width && top + y < sheet.Height) sheet[left + x, top + y] = new Color32((byte)(r / count), (byte)(g / count), (byte)(b / count), 255);
            }
        }
    }
}
