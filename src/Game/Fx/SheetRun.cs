using Engine;

namespace Game.Fx;

/// <summary>Some frames of a sheet that belong together: a loop, or an effect that plays once at 60 frames a second.</summary>
public sealed record SheetRun(string Path, int Size, int First, int Count)
{
    private const float OneShotRate = 60;

    private static readonly Dictionary<(string, int), Sprite[]> Cut = [];

    private Sprite[]? _frames;

    public float Duration => Count / OneShotRate;

    private Sprite[] Frames => _frames ??= FramesOf(Path, Size);

    /// <summary>All frames of a sheet, cut once.</summary>
    public static Sprite[] FramesOf(string path, int size)
    {
        if (!Cut.TryGetValue((path, size), out var frames)) Cut[(path, size)] = frames = Sprite.Sheet(Resources.Texture(path), size, size);
        return frames;
    }

    /// <summary>The frame of a loop; it may begin anywhere.</summary>
    public Sprite Looping(double time, float framesPerSecond = 20) => Frames[First + (int)(time * framesPerSecond) % Count];

    public Sprite Still(int frame) => Frames[First + frame];

    /// <summary>The frame of a one-shot effect; before it the first, after it the last.</summary>
    public Sprite At(float age) => Frames[First + Math.Clamp((int)(age * OneShotRate), 0, Count - 1)];

    /// <summary>The run that follows directly: what lies in front of the piece comes after what lies behind it.</summary>
    public SheetRun Next => field ??= this with { First = First + Count, _frames = null };
}
