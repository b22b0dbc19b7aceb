using System.Collections.Concurrent;
using System.Diagnostics;
using System.Runtime.InteropServices;
using Engine;

namespace Game.Replay;

/// <summary>
/// Lets the <c>ffmpeg</c> found on the machine make the film. Pictures go through its pipe while the reel plays; the sound joins them at the
/// end, because one pipe is all that every system gives a program.
/// </summary>
internal sealed class FfmpegEncoder : ReelEncoder
{
    /// <summary>Two thirds of a second, four megabytes each.</summary>
    private const int Buffers = 20;

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(1);

    private static readonly (string Name, string[] Options)[] Codecs =
    [
        ("libx264", ["-preset", "veryfast", "-crf", "18"]),
        ("h264_videotoolbox", ["-b:v", "6M"]),
        ("h264_mf", ["-b:v", "6M"]),
        ("libopenh264", ["-b:v", "6M"]),
        ("mpeg4", ["-q:v", "3"]),
    ];

    private readonly string _program;
    private readonly string _path;
    private readonly int _width;
    private readonly int _height;
    private readonly int _fps;
    private readonly int _channels;
    private readonly int _rate;
    private readonly BlockingCollection<byte[]> _free = [];
    private readonly BlockingCollection<byte[]> _full = [];
    private readonly CancellationTokenSource _cancel = new();
    private readonly MemoryStream _sound = new();
    private readonly Task<bool> _pictures;
    private Task _left = Task.CompletedTask;
    private int _made;
    private int _frames;

    private FfmpegEncoder(string program, string path, int width, int height, int fps, int channels, int rate)
    {
        (_program, _path, _width, _height, _fps, _channels, _rate) = (program, path, width, height, fps, channels, rate);
        _pictures = Task.Factory.StartNew(WritePictures, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);
        Host.Quitting += Leave;
    }

    /// <summary>Whether a film can be saved here; the player is told what is missing otherwise.</summary>
    public static bool Available => Find("ffmpeg") != null;

    public override bool HasRoom => _made < Buffers || _free.Count > 0;

    private string PicturesPath => _path + ".pictures.mp4";
    private string SoundPath => _path + ".sound";
    private string WholePath => _path + ".whole";

    public static ReelEncoder? Start(string path, int width, int height, int fps, int channels, int sampleRate) =>
        Find("ffmpeg") is { } program ? new FfmpegEncoder(program, path, width, height, fps, channels, sampleRate) : null;

    public override bool AddFrame(ReadOnlySpan<byte> luma, ReadOnlySpan<byte> chroma, int index)
    {
        if (!_free.TryTake(out var buffer))
        {
            if (_made < Buffers)
            {
                _made++;
                buffer = new byte[luma.Length];
            }
            else if (!_free.TryTake(out buffer, Timeout.Infinite))
            {
                return false;
            }
        }
        if (_pictures.IsCompleted) return false;
        luma.CopyTo(buffer);
        _full.Add(buffer);
        _frames++;
        return true;
    }

    public override bool AddAudio(ReadOnlySpan<float> pcm, int frames)
    {
        Span<byte> sample = stackalloc byte[2];
        foreach (var value in pcm)
        {
            var level = (short)(Math.Clamp(value, -1, 1) * short.MaxValue);
            (sample[0], sample[1]) = ((byte)level, (byte)(level >> 8));
            _sound.Write(sample);
        }
        return true;
    }

    public override Task<bool> Finish()
    {
        _full.CompleteAdding();
        var finished = Task.Run(async () =>
        {
            try
            {
                return await _pictures && JoinSound();
            }
            finally
            {
                CleanUp();
            }
        });
        _left = finished;
        return finished;
    }

    public override void Cancel()
    {
        _cancel.Cancel();
        if (_full.IsAddingCompleted) return;
        _left = _pictures.ContinueWith(_ => CleanUp(), TaskScheduler.Default);
    }

    private void CleanUp()
    {
        Host.Quitting -= Leave;
        foreach (var path in (string[])[PicturesPath, SoundPath, WholePath]) File.Delete(path);
    }

    private void Leave()
    {
        Cancel();
        ((IAsyncResult)_left).AsyncWaitHandle.WaitOne(TimeSpan.FromSeconds(2));
    }

    private bool WritePictures()
    {
        try
        {
            var (codec, options) = ChooseCodec();
            using var encoder = Open([
                "-f", "rawvideo", "-pixel_format", "rgba", "-video_size", $"{ReelCapture.SourceWidth}x{ReelCapture.SourceHeight}", "-framerate", $"{_fps}", "-i", "pipe:0",
                "-vf", $"scale={_width}:{_height}:flags=area,format=yuv420p", "-c:v", codec, .. options, PicturesPath,
            ]);
            using var killed = _cancel.Token.Register(() => Kill(encoder));
            foreach (var picture in _full.GetConsumingEnumerable(_cancel.Token))
            {
                encoder.StandardInput.BaseStream.Write(picture);
                _free.Add(picture);
            }
            encoder.StandardInput.Close();
            return Ends(encoder);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            if (!_cancel.IsCancellationRequested) Log.Error(error, "Making a film");
            return false;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        finally
        {
            _free.CompleteAdding();
        }
    }

    private bool JoinSound()
    {
        List<string> inputs = ["-i", PicturesPath];
        if (_channels > 0)
        {
            using (var file = File.Create(SoundPath)) _sound.WriteTo(file);
            inputs.AddRange(["-f", "s16le", "-ar", $"{_rate}", "-ac", $"{_channels}", "-i", SoundPath, "-map", "0:v", "-map", "1:a", "-c:a", "aac", "-b:a", "160k"]);
        }
        using var joiner = Open([.. inputs, "-c:v", "copy", "-t", FormattableString.Invariant($"{(double)_frames / _fps:0.0000}"), "-movflags", "+faststart", "-f", "mp4", WholePath]);
        using var killed = _cancel.Token.Register(() => Kill(joiner));
        joiner.StandardInput.Close();
        if (!Ends(joiner)) return false;
        File.Move(WholePath, _path);
        return true;
    }

    private (string Name, string[] Options) ChooseCodec()
    {
        using var asked = Open(["-encoders"]);
        asked.StandardInput.Close();
        var known = asked.StandardOutput.ReadToEnd().Split(' ', '\n').ToHashSet();
        return Codecs.First(codec => known.Contains(codec.Name));
    }

    private Process Open(string[] arguments) =>
        Process.Start(new ProcessStartInfo(_program, ["-hide_banner", "-loglevel", "error", "-y", .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            CreateNoWindow = true,
        }) ?? throw new IOException($"{_program} did not start.");

    private bool Ends(Process program)
    {
        var complaint = program.StandardError.ReadToEndAsync();
        if (!program.WaitForExit(Patience)) Kill(program);
        if (program.ExitCode == 0 || _cancel.IsCancellationRequested) return program.ExitCode == 0;
#pragma warning disable VSTHRD002 // The encoder has threads of its own.
        Log.Error($"[Reel] ffmpeg gave up: {complaint.Result.Trim()}");
#pragma warning restore VSTHRD002
        return false;
    }

    private static void Kill(Process program)
    {
        try { program.Kill(); }
        catch (InvalidOperationException) { }
    }

    private static string? Find(string program)
    {
        if (RuntimeInformation.IsOSPlatform(OSPlatform.Windows)) program += ".exe";
        return (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator, StringSplitOptions.RemoveEmptyEntries)
            .Where(Path.IsPathFullyQualified).Select(folder => Path.Combine(folder, program)).FirstOrDefault(File.Exists);
    }
}
