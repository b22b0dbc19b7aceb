using Engine;

namespace Atelier.Scenes;

/// <summary>
/// Full-screen pictures. A scene is composed for 640×360 art pixels and painted 160 wider and 90 higher on each side, for windows between
/// the whole scales; its middle always stands in the middle of the screen. Coordinates count from the composition's upper left corner.
/// </summary>
internal static class Stage
{
    public const int Left = -160, Top = -90, Right = 800, Bottom = 450, Width = Right - Left, Height = Bottom - Top;

    /// <summary>A phone shows 180 to 200 of them, an upright tablet nearly all.</summary>
    private const int UprightWidth = 512;

    /// <summary>A layer of some rows of the scene, full width, clear at first.</summary>
    public static Bitmap Layer(int top = Top, int bottom = Bottom) => new(Width, bottom - top);

    public static Color32 Tone(string hex) => Color32.Hex(hex);

    extension(Bitmap picture)
    {
        /// <summary>What upright windows see of a scene that was composed for them: the middle, in full height.</summary>
        public Bitmap Upright() => picture.Cut((Width - UprightWidth) / 2, 0, UprightWidth, Height);

        /// <summary>Chooses every pixel by its place in the composition.</summary>
        public Bitmap Wash(Func<int, int, Color32> colour, int top = Top)
        {
            Parallel.For(0, picture.Height, y =>
            {
                for (var x = 0; x < picture.Width; x++) picture[x, y] = colour(x + Left, y + top);
            });
            return picture;
        }

        /// <summary>The part that a 16:9 window shows.</summary>
        public Bitmap Window() => picture.Cut(-Left, -Top, 640, 360);
    }
}
