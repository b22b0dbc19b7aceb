namespace Engine;

/// <summary>A picture on the graphics card. It is sent there when it is first drawn, and again after <see cref="Changed"/>.</summary>
public class Texture
{
    public Texture(Bitmap source, string name = "")
    {
        Source = source;
        Name = name;
        (Width, Height) = (source.Width, source.Height);
    }

    protected Texture(int width, int height, string name) => (Width, Height, Name) = (width, height, name);

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>The pixels in memory; paint into them and call <see cref="Changed"/>. Null for what the card draws itself.</summary>
    public Bitmap? Source { get; }

    /// <summary>Blends between texels instead of keeping hard pixels.</summary>
    public bool Smooth { get; init; }

    public bool Repeat { get; init; }

    internal int Version { get; private set; } = 1;

    /// <summary>What the graphics card knows it by.</summary>
    internal object? Handle { get; set; }

    public void Changed() => Version++;

    /// <summary>One white texel, for plain colours.</summary>
    public static Texture White { get; } = new(new Bitmap(1, 1) { [0, 0] = Color32.White }, "white");

    public override string ToString() => Name;
}
