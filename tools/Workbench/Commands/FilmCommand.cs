using Engine;
using Game.Replay;

namespace Workbench.Commands;

internal static class FilmCommand
{
    /// <summary>Goes the whole way of a victory's film, from the card's memory to the finished file.</summary>
    [Command("film SCENE out.mp4 --to 5", "a scene's world as an upright film with sound; needs ffmpeg")]
    private static int Run(Arguments arguments)
    {
        var (scene, file) = (arguments.Word(0), arguments.Word(1, "out/film.mp4"));
        using var stage = Stage.Open(arguments);
        if (!stage.Load(scene)) return 2;
        Host.CaptureRate = ReelCapture.Fps;
        stage.Host.Step(1f / ReelCapture.Fps);
        var camera = new Node("Film").Add<Camera>();
        (camera.Target, camera.HalfHeight) = (new RenderTexture(ReelCapture.SourceWidth, ReelCapture.SourceHeight), 8);
        if (ReelCapture.Start(camera.Target) is not { } capture)
        {
            Console.Error.WriteLine("Films are made by 'ffmpeg'. Install the package ffmpeg.");
            return 1;
        }
        for (var frame = 0; frame < arguments.Real("to", 5) * ReelCapture.Fps; frame++)
        {
            stage.Host.Step(1f / ReelCapture.Fps);
            capture.Frame();
            capture.Pump();
        }
        capture.End();
        if (capture.Result.Result is not { } path) return 1;
        File.Copy(path, file, overwrite: true);
        Console.WriteLine($"{file}: {capture.FramesWritten} frames");
        return stage.Errors > 0 ? 1 : 0;
    }
}
