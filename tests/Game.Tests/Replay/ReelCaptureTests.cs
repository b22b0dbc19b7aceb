using Engine;
using Game.Replay;
using Xunit;

namespace Game.Tests;

public sealed class ReelCaptureTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("velmora-films").FullName;
    private readonly string? _path = Environment.GetEnvironmentVariable("PATH");
    private readonly Host _host;
    private readonly RenderTexture _reel = new(ReelCapture.SourceWidth, ReelCapture.SourceHeight);

    public ReelCaptureTests() => _host = new Host(new HostOptions { Data = _folder });

    public void Dispose()
    {
        Environment.SetEnvironmentVariable("PATH", _path);
        _host.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    /// <summary>The film keeps the clock's time whatever the game's frames do, and a pause of more than five seconds never was.</summary>
    [Theory]
    [InlineData(new[] { 0.1, 0.01, 0.1 }, 7)]
    [InlineData(new[] { 1.0 / 60, 1.0 / 60, 1.0 / 60, 1.0 / 60 }, 3)]
    [InlineData(new[] { 5.0 }, 151)]
    [InlineData(new[] { 0.1, 60.0, 0.1 }, 8)]
    public void A_film_lasts_as_long_as_its_reel(double[] steps, int frames)
    {
        var encoder = new Notebook();
        ReelEncoder.Factory = (_, _, _, _, _, _) => encoder;
        var capture = ReelCapture.Start(_reel)!;
        capture.Frame();
        foreach (var step in steps)
        {
            _host.Step((float)step);
            capture.Frame();
            capture.Pump();
        }
        capture.End();
        Assert.Equal(Enumerable.Range(0, frames), encoder.Frames);
        Assert.True(encoder.Sound >= frames * Mixer.Rate / ReelCapture.Fps, "The sound ends before the picture.");
    }

    [Fact]
    public void A_reel_that_is_cut_short_leaves_no_file()
    {
        if (OperatingSystem.IsWindows()) return;
        UseProgram("""while [ $# -gt 1 ]; do shift; done; cat > "$1" """);
        var capture = Record(10);
        capture.Cancel();
        Assert.Null(capture.Result.Result);
        Assert.True(SpinWait.SpinUntil(() => Directory.GetFiles(ReelExport.Folder).Length == 0, 5000));
    }

    [Theory]
    [InlineData("""while [ $# -gt 1 ]; do shift; done; cat > "$1" """, true)]
    [InlineData("head -c 9000000 > /dev/null; exit 1", false)] // killed in the middle
    [InlineData("exit 1", false)]
    public void A_film_is_whole_or_not_there(string program, bool whole)
    {
        if (OperatingSystem.IsWindows()) return;
        UseProgram(program);
        var capture = Record(40);
        capture.End();
        Assert.Equal(whole, File.Exists(capture.Result.Result));
        Assert.Equal(whole ? 1 : 0, Directory.GetFiles(ReelExport.Folder).Length);
    }

    private ReelCapture Record(int frames)
    {
        Host.CaptureRate = ReelCapture.Fps;
        var capture = ReelCapture.Start(_reel)!;
        for (var i = 0; i < frames; i++)
        {
            _host.Step(1f / ReelCapture.Fps);
            capture.Frame();
            capture.Pump();
        }
        return capture;
    }

    /// <summary>Stands in for the program that makes films.</summary>
    private void UseProgram(string script)
    {
        var program = Path.Combine(_folder, "ffmpeg");
        File.WriteAllText(program, $"#!/bin/sh\ncase \"$*\" in *-encoders) echo ' V libx264 '; exit;; esac\n{script}\n");
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(program, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        Environment.SetEnvironmentVariable("PATH", $"{_folder}:{_path}");
    }

    private sealed class Notebook : ReelEncoder
    {
        public List<int> Frames { get; } = [];
        public long Sound { get; private set; }

        public override bool AddFrame(ReadOnlySpan<byte> luma, ReadOnlySpan<byte> chroma, int index)
        {
            Assert.Equal(ReelCapture.SourceWidth * ReelCapture.SourceHeight * 4, luma.Length);
            Frames.Add(index);
            return true;
        }

        public override bool AddAudio(ReadOnlySpan<float> pcm, int frames)
        {
            Sound += frames;
            return true;
        }

        public override Task<bool> Finish() => Task.FromResult(false);
        public override void Cancel() { }
    }
}
