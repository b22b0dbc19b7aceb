using System.Collections.Concurrent;
using System.Numerics;

namespace Engine;

/// <summary>
/// What the game ships with, read by path below <c>assets</c>. Each thing is read once. What is missing is named once in the log and
/// replaced by something that can be seen.
/// </summary>
public static class Resources
{
    private static readonly ConcurrentDictionary<string, Texture> Textures = new();
    private static readonly ConcurrentDictionary<(string Path, Vector2 Pivot), Sprite> Sprites = new();
    private static readonly ConcurrentDictionary<string, JoinedPictures> Joined = new();
    private static readonly HashSet<string> ToJoin = [];

    /// <summary>Beside the program, or in the checkout when it runs from there.</summary>
    public static string Root { get; set; } = FindRoot();

    public static string PathOf(string path) => Path.Combine(Root, path);

    public static bool Exists(string path) => File.Exists(PathOf(path));

    /// <summary>By path without ending: <c>"Pieces/White/Pawn"</c>.</summary>
    public static Texture Texture(string path) => Textures.GetOrAdd(path, LoadTexture);

    public static Sprite Sprite(string path) => Sprite(path, new Vector2(0.5f));

    /// <summary>A whole picture with its anchor; the same picture may be asked for with different ones.</summary>
    public static Sprite Sprite(string path, Vector2 pivot) =>
        Sprites.GetOrAdd((path, pivot), static key => Cut(key.Path, key.Pivot));

    /// <summary>Has the sprites of a folder's pictures share one texture. For small pictures that are often drawn side by side; say it before the first is asked for.</summary>
    public static void Join(params ReadOnlySpan<string> folders)
    {
        foreach (var folder in folders) ToJoin.Add(folder);
    }

    private static Sprite Cut(string path, Vector2 pivot)
    {
        var folder = path[..Math.Max(0, path.LastIndexOf('/'))];
        var joined = ToJoin.Contains(folder) && Directory.Exists(PathOf(folder)) ? Joined.GetOrAdd(folder, name => new JoinedPictures(name)).Cut(path, pivot) : null;
        return joined ?? new Sprite(Texture(path)) { Pivot = pivot };
    }

    public static string? Text(string path)
    {
        if (Exists(path)) return File.ReadAllText(PathOf(path));
        Log.Once($"The text '{path}' is missing.");
        return null;
    }

    /// <summary>Reads a picture ahead, so that its first use costs the frame nothing. The task ends when it is there.</summary>
    public static Task Prepare(string path) => Texture(path).Prepare();

    /// <summary>Only the size is read at once; the pixels come from another thread, or when somebody asks for them where nothing is drawn.</summary>
    private static Texture LoadTexture(string path)
    {
        var file = PathOf(path + ".png");
        try
        {
            var (width, height) = Png.SizeOf(file);
            var texture = new Texture(width, height, path, () => Pixels(file, path, width, height));
            if (Graphics.Draws) texture.Prepare().Forget();
            return texture;
        }
        catch (Exception error) when (error is IOException or InvalidDataException)
        {
            return new Texture(Checkers(path, 40, 40, error), path);
        }
    }

    internal static Bitmap Pixels(string file, string path, int width, int height)
    {
        try { return Bitmap.Load(file); }
        catch (Exception error) when (error is IOException or InvalidDataException) { return Checkers(path, width, height, error); }
    }

    private static Bitmap Checkers(string path, int width, int height, Exception error)
    {
        Log.Once($"The picture '{path}' is missing or damaged: {error.Message}");
        var bitmap = new Bitmap(width, height);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++) bitmap[x, y] = (x / 8 + y / 8) % 2 == 0 ? new Color32(255, 0, 220) : Color32.Black;
        }
        return bitmap;
    }

    private static string FindRoot()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var assets = Path.Combine(folder.FullName, "assets");
            if (Directory.Exists(assets)) return assets;
        }
        return Path.Combine(AppContext.BaseDirectory, "assets");
    }
}
