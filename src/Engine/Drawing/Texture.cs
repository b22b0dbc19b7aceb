namespace Engine;

/// <summary>A picture on the graphics card. It is sent there when it is first drawn, and again after <see cref="Changed"/>.</summary>
public class Texture
{
    /// <summary>From this many pixels on, frames do not wait for a picture, and memory keeps it only until the card has it.</summary>
    private const int Large = 1 << 20;

    private readonly Lock _gate = new();
    private readonly Func<Bitmap>? _read;
    private readonly Bitmap? _made;
    private Task<Bitmap>? _reading;

    public Texture(Bitmap source, string name = "") : this(source.Width, source.Height, name) => _made = source;

    /// <summary>One of which only the size is known yet.</summary>
    internal Texture(int width, int height, string name, Func<Bitmap> read) : this(width, height, name) => _read = read;

    protected Texture(int width, int height, string name) => (Width, Height, Name) = (width, height, name);

    public string Name { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>The pixels in memory; paint into them and call <see cref="Changed"/>. Null for what the card draws itself.</summary>
    public Bitmap? Source
    {
        get
        {
            if (_read == null) return _made;
            Task<Bitmap> reading;
            lock (_gate) reading = _reading ??= Task.FromResult(_read());
            return reading.GetAwaiter().GetResult();
        }
    }

    /// <summary>Whether a frame may draw it now. In a window a large picture that is still being read is left out rather than waited for.</summary>
    public bool IsReady => _read == null || Width * Height < Large || Host.WaitsForFiles || Prepare().IsCompleted;

    /// <summary>Has the pixels read on another thread.</summary>
    internal Task Prepare()
    {
        if (_read == null) return Task.CompletedTask;
        lock (_gate) return _reading ??= Task.Run(_read);
    }

    /// <summary>The card has the pixels now; whoever still asks for those of a large file has them read again.</summary>
    internal void Sent()
    {
        if (_read == null || Version > 1 || Width * Height < Large) return;
        lock (_gate) _reading = null;
    }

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
