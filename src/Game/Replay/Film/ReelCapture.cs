using System.Runtime.InteropServices;
using Engine;

namespace Game.Replay;

/// <summary>
/// Records the reel while it plays on the screen: each frame <see cref="Frame"/>, then the reel's own step, then <see cref="Pump"/>; at the
/// end <see cref="End"/> or <see cref="Cancel"/>. A machine that cannot keep up gets fewer pictures, never a slower film or a slower game.
/// </summary>
public sealed class ReelCapture
{
    public const int Width = 576;
    public const int Height = 1024;
    public const int Fps = 30;

    /// <summary>The reel's own picture, which the encoder scales.</summary>
    public const int SourceWidth = 720;
    public const int SourceHeight = 1280;

    private const int Channels = 2;

    /// <summary>Longer gaps were pauses of the machine or the player, and the film leaves them out.</summary>
    private const double LongestGap = 5;

    private readonly RenderTexture _source;
    private readonly ReelEncoder _encoder;
    private readonly string _path;
    private readonly Queue<Pending> _pending = new();
    private readonly Stack<Bitmap> _bitmaps = new(Enumerable.Range(0, 4).Select(_ => new Bitmap(SourceWidth, SourceHeight)));
    private readonly TaskCompletionSource<string?> _result = new();
    private readonly List<float> _sound = new(32768);
    private ReelSound? _tap;
    private bool _started;
    private bool _ending;
    private bool _closed;
    private double _start;
    private double _last;
    private int _nextFrame;
    private long _soundWritten;

    private ReelCapture(RenderTexture source, ReelEncoder encoder, string path) => (_source, _encoder, _path) = (source, encoder, path);

    public bool Capturing => !_ending && !_closed;

    public int FramesWritten { get; private set; }

    /// <summary>The film's path, or null when there is none in the end.</summary>
    public Task<string?> Result => _result.Task;

    /// <summary>Null where no film can be made; the reel plays all the same.</summary>
    public static ReelCapture? Start(RenderTexture? source)
    {
        if (source == null) return null;
        if (source.Width != SourceWidth || source.Height != SourceHeight) throw new ArgumentException($"A reel is {SourceWidth}×{SourceHeight}, not {source.Width}×{source.Height}.");
        var path = ReelExport.NewPath(".mp4");
        return ReelEncoder.Create(path, Width, Height, Fps, Channels, Mixer.Rate) is { } encoder ? new ReelCapture(source, encoder, path) : null;
    }

    /// <summary>Asks for the picture that the reel shows now, when the film wants a new one.</summary>
    public void Frame()
    {
        if (!Capturing) return;
        var now = Clocks.Real.Seconds;
        if (!_started)
        {
            (_started, _start) = (true, now);
            _tap = new ReelSound();
        }
        if (now - _start - _last > LongestGap)
        {
            _start = now - _last - 1.0 / Fps;
            _tap!.Forget();
        }
        _last = now - _start;
        // Many small steps of the clock may fall short of a whole frame by a hair.
        var due = (int)Math.Floor(_last * Fps + 0.001);
        if (due < _nextFrame) return;
        if (_bitmaps.Count == 0 && Host.CaptureRate > 0) WriteNext();
        // The next picture then stands for this one, too.
        if (_closed || !_bitmaps.TryPop(out var bitmap)) return;
        _pending.Enqueue(new Pending(_source.ReadBackLater(bitmap), due + 1));
        _nextFrame = due + 1;
    }

    /// <summary>Hands over what has arrived meanwhile.</summary>
    public void Pump()
    {
        while (!_closed && _pending.TryPeek(out var next) && next.Picture.Ended && (_encoder.HasRoom || Host.CaptureRate > 0)) WriteNext();
        if (!_closed) PumpSound(last: false);
    }

    /// <summary>The reel has played to its end: the file is finished on another thread.</summary>
    public void End()
    {
        if (!Capturing) return;
        _ending = true;
        if (!_started)
        {
            Fail("The reel ended before its first frame");
            return;
        }
        while (_pending.Count > 0 && !_closed) WriteNext();
        if (_closed) return;
        PumpSound(last: true);
        Close().Forget();
    }

    /// <summary>Stops and leaves no file.</summary>
    public void Cancel()
    {
        if (Capturing) Fail(null);
    }

    private void WriteNext()
    {
        var (request, end) = _pending.Dequeue();
        var picture = request.Picture;
        for (; FramesWritten < end; FramesWritten++)
        {
            if (_encoder.AddFrame(MemoryMarshal.AsBytes(picture.Pixels.AsSpan()), default, FramesWritten)) continue;
            Fail($"The encoder refused frame {FramesWritten}");
            return;
        }
        _bitmaps.Push(picture);
    }

    private void PumpSound(bool last)
    {
        _sound.Clear();
        _tap?.Take(_sound);
        if (last)
        {
            // The sound lasts as long as the picture.
            var missing = (long)Math.Round((double)FramesWritten / Fps * Mixer.Rate) - _soundWritten - _sound.Count / Channels;
            for (var i = 0L; i < missing * Channels; i++) _sound.Add(0);
        }
        if (_sound.Count == 0) return;
        if (!_encoder.AddAudio(CollectionsMarshal.AsSpan(_sound), _sound.Count / Channels)) Log.Error("[Reel] The encoder refused the sound");
        _soundWritten += _sound.Count / Channels;
    }

    private async Task Close()
    {
        _closed = true;
        _tap?.Dispose();
        var whole = false;
        try { whole = await Wait.Worker(_encoder.Finish()); }
        catch (Exception error) { Log.Error(error, "Finishing a film"); }
        if (!whole) DeleteFile();
        _result.TrySetResult(whole && File.Exists(_path) ? _path : null);
    }

    private void Fail(string? reason)
    {
        if (_closed) return;
        if (reason != null) Log.Error("[Reel] " + reason);
        _closed = true;
        _tap?.Dispose();
        _pending.Clear();
        try { _encoder.Cancel(); }
        catch (Exception error) { Log.Error(error, "Giving up a film"); }
        DeleteFile();
        _result.TrySetResult(null);
    }

    private void DeleteFile()
    {
        try { File.Delete(_path); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    /// <param name="End">The first frame of the film that it does not stand for.</param>
    private readonly record struct Pending(PictureRequest Picture, int End);
}
