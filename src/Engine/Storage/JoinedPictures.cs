using System.Numerics;

namespace Engine;

/// <summary>All pictures of one folder on one texture, so that what is drawn side by side goes out in one call.</summary>
internal sealed class JoinedPictures
{
    private const int Width = 512;

    private readonly Dictionary<string, (int X, int Y, int Width, int Height)> _places = [];
    private readonly string _root = Resources.Root;
    private readonly Texture _texture;

    public JoinedPictures(string folder)
    {
        // Rows from the highest pictures to the lowest, each picture with a border of one pixel.
        var (x, y, row) = (0, 0, 0);
        var pictures = Directory.GetFiles(Resources.PathOf(folder), "*.png").Select(Picture.Of).OfType<Picture>().Where(picture => picture.Width + 2 <= Width);
        foreach (var (file, width, height) in pictures.OrderByDescending(picture => picture.Height).ThenBy(picture => picture.File, StringComparer.Ordinal))
        {
            if (x + width + 2 > Width) (x, y, row) = (0, y + row, 0);
            row = Math.Max(row, height + 2);
            _places[$"{folder}/{Path.GetFileNameWithoutExtension(file)}"] = (x + 1, y + 1, width, height);
            x += width + 2;
        }
        _texture = new Texture(Width, y + row, folder, () => Paint(y + row));
        if (Graphics.Draws && _places.Count > 0) _texture.Prepare().Forget();
    }

    /// <summary>Null for what is not among them.</summary>
    public Sprite? Cut(string path, Vector2 pivot) =>
        _places.TryGetValue(path, out var at) ? new Sprite(_texture, at.X, at.Y, at.Width, at.Height, path) { Pivot = pivot } : null;

    private Bitmap Paint(int height)
    {
        var all = new Bitmap(Width, height);
        foreach (var (path, at) in _places)
        {
            var picture = Resources.Pixels(Path.Combine(_root, path + ".png"), path, at.Width, at.Height);
            // The border repeats the edge, as a texture of its own would.
            for (var y = -1; y <= at.Height; y++)
            {
                for (var x = -1; x <= at.Width; x++) all[at.X + x, at.Y + y] = picture[Math.Clamp(x, 0, at.Width - 1), Math.Clamp(y, 0, at.Height - 1)];
            }
        }
        return all;
    }

    private sealed record Picture(string File, int Width, int Height)
    {
        /// <summary>Nothing for a damaged file, which then gets a texture of its own and a line in the log.</summary>
        public static Picture? Of(string file)
        {
            try
            {
                var (width, height) = Png.SizeOf(file);
                return new Picture(file, width, height);
            }
            catch (Exception error) when (error is IOException or InvalidDataException)
            {
                return null;
            }
        }
    }
}
