using Engine;

namespace Game.Replay;

/// <summary>Makes a film file out of pictures and sound that arrive one after the other. Nobody calls it after <see cref="Finish"/> or <see cref="Cancel"/>.</summary>
public abstract class ReelEncoder
{
    public delegate ReelEncoder? Maker(string path, int width, int height, int fps, int channels, int sampleRate);

    static ReelEncoder() => Host.Ended += () => Factory = null;

    /// <summary>Puts another encoder in place of the usual one.</summary>
    public static Maker? Factory { get; set; }

    /// <summary>Whether it takes brightness and colour in two planes. Otherwise a frame is the reel's own picture, four bytes a pixel, and the second part is empty.</summary>
    public virtual bool Planar => false;

    /// <summary>Whether the next frame would be taken without a wait.</summary>
    public virtual bool HasRoom => true;

    /// <summary>False when the film can no longer be made.</summary>
    public abstract bool AddFrame(ReadOnlySpan<byte> luma, ReadOnlySpan<byte> chroma, int index);

    /// <summary>Samples from −1 to 1, those of one moment side by side.</summary>
    public abstract bool AddAudio(ReadOnlySpan<float> pcm, int frames);

    /// <summary>True once the whole film stands in its place.</summary>
    public abstract Task<bool> Finish();

    /// <summary>Gives the film up and leaves no file.</summary>
    public abstract void Cancel();

    /// <summary>Null where no film can be made.</summary>
    public static ReelEncoder? Create(string path, int width, int height, int fps, int channels, int sampleRate)
    {
        try
        {
            return Factory == null ? FfmpegEncoder.Start(path, width, height, fps, channels, sampleRate) : Factory(path, width, height, fps, channels, sampleRate);
        }
        catch (Exception error)
        {
            Log.Error(error, "Starting a film");
            return null;
        }
    }
}
