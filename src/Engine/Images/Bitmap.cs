namespace Engine;

/// <summary>A picture in memory, rows from the top. Everything that paints, loads or reads back pictures speaks in these.</summary>
public sealed class Bitmap
{
    public Bitmap(int width, int height)
    {
        if (width <= 0 || height <= 0) throw new ArgumentException($"A picture cannot be {width}×{height}.");
        Width = width;
        Height = height;
        Pixels = new Color32[width * height];
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>Row by row from the top left.</summary>
    public Color32[] Pixels { get; }

    public Color32 this[int x, int y]
    {
        get => Pixels[y * Width + x];
        set => Pixels[y * Width + x] = value;
    }

    public bool Contains(int x, int y) => (uint)x < (uint)Width && (uint)y < (uint)Height;

    public Bitmap Cut(int x, int y, int width, int height)
    {
        var part = new Bitmap(width, height);
        for (var row = 0; row < height; row++)
        {
            Array.Copy(Pixels, (y + row) * Width + x, part.Pixels, row * width, width);
        }
        return part;
    }

    /// <summary>Each pixel repeated <paramref name="factor"/> times in both directions.</summary>
    public Bitmap Enlarge(int factor)
    {
        var large = new Bitmap(Width * factor, Height * factor);
        for (var y = 0; y < large.Height; y++)
        {
            for (var x = 0; x < large.Width; x++) large[x, y] = this[x / factor, y / factor];
        }
        return large;
    }

    public static Bitmap Load(string path)
    {
        using var file = File.OpenRead(path);
        return Png.Read(file);
    }

    public void Save(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = File.Create(path);
        Png.Write(this, file);
    }
}
