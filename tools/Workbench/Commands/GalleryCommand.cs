/*
 * Plays a scene to evenly spaced moments and copies a screenshot of each into one grid picture.
 * Run opens and loads the stage; Film needs a loaded one and can also be called from elsewhere
 * with a starting time of its own.
 */
using System.Globalization;
using Engine;

namespace Workbench.Commands;

/// <summary>Writes a strip of frames of one scene, to judge a motion by.</summary>
internal static class GalleryCommand
{
    [Command("gallery SCENE out.png [--from 0 --to 2 --count 8 --columns 4 --cut x,y,w,h --size 1280x720]", "a strip of frames of a scene")]
    private static int Run(Arguments arguments)
    {
        var (scene, file) = (arguments.Word(0), arguments.Word(1, "out/gallery.png"));
        using var stage = Stage.Open(arguments);
        if (!stage.Load(scene)) return 2;
        Film(stage, arguments, file, 0);
        return stage.Errors > 0 ? 1 : 0;
    }

    /// <summary>Writes the strip that the options ask for, with times counted from <paramref name="start"/>.</summary>
    public static void Film(Stage stage, Arguments arguments, string file, double start)
    {
        var (from, to) = (arguments.Real("from", 0), arguments.Real("to", 2));
        var count = Math.Max(1, arguments.Number("count", 8));
        // Never more columns than frames, so a short strip has no empty columns.
        var columns = Math.Clamp(arguments.Number("columns", 4), 1, count);

        Bitmap? strip = null;
        for (var i = 0; i < count; i++)
        {
            // Both ends are included: 8 frames from 0 to 2 s lie 2/7 s apart. Max keeps a single
            // frame from dividing by zero.
            stage.Play(start + from + (to - from) * i / Math.Max(1, count - 1));
            var frame = Cut(Graphics.Screenshot(), arguments.Option("cut"));
            // The first frame sets the size of all cells. Gaps are 4 pixels wide, with none after
            // the last cell, and rows are rounded up: 9 frames in 4 columns take 3 rows.
            strip ??= new Bitmap((frame.Width + 4) * columns - 4, (frame.Height + 4) * ((count + columns - 1) / columns) - 4);
            var (left, top) = (i % columns * (frame.Width + 4), i / columns * (frame.Height + 4));
            for (var y = 0; y < frame.Height; y++) Array.Copy(frame.Pixels, y * frame.Width, strip.Pixels, (top + y) * strip.Width + left, frame.Width);
        }
        strip!.Save(file);
        Console.WriteLine($"{file}: {count} frames from {from} to {to} s");
    }

    /// <summary>
    /// Needs four whole numbers: x, y, width and height.
    /// </summary>
    private static Bitmap Cut(Bitmap frame, string cut)
    {
        if (cut == "") return frame;
        var parts = cut.Split(',').Select(part => int.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        return frame.Cut(parts[0], parts[1], parts[2], parts[3]);
    }
}
