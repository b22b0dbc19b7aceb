/*
 * Loads one scene, plays it up to the time in --at and saves a screenshot. Exit code 2 means that
 * the scene did not load, 1 that the stage counted errors although the picture was written.
 */
using System.Diagnostics;
using Engine;

namespace Workbench.Commands;

/// <summary>Steps a scene without a display and writes what it shows.</summary>
internal static class PictureCommand
{
    [Command("picture SCENE out.png --at 1.5 [--lang xx] [--size 1280x720] [--phone] [--pad]", "what a scene shows after so many seconds")]
    private static int Run(Arguments arguments)
    {
        var (scene, file) = (arguments.Word(0), arguments.Word(1, "out/picture.png"));
        using var stage = Stage.Open(arguments);
        if (!stage.Load(scene)) return 2;
        // Started after loading and read after saving, so the time printed covers the steps and
        // the writing of the picture.
        var watch = Stopwatch.StartNew();
        var frames = stage.Play(arguments.Real("at", 1));
        Graphics.Screenshot().Save(file);
        Console.WriteLine($"{file}: {scene} after {frames} frames, {Graphics.Calls} calls to the graphics card, {watch.ElapsedMilliseconds} ms");
        return stage.Errors > 0 ? 1 : 0;
    }
}
