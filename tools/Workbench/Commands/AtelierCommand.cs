/*
 * Paints through Studio and either saves the pictures one by one or lays a group out on a sheet.
 * With --sheet the group is that option's value and the first free word is the file; without it
 * the first free word is the group.
 */
using System.Diagnostics;
using Atelier;

namespace Workbench.Commands;

/// <summary>Paints the game's pictures into <c>assets</c>, or a group's contact sheet into one file.</summary>
internal static class AtelierCommand
{
    [Command("atelier [GROUP] | --sheet GROUP FILE", "paint all pictures, one group, or a contact sheet")]
    private static int Run(Arguments arguments)
    {
        var watch = Stopwatch.StartNew();
        if (arguments.Has("sheet"))
        {
            var file = arguments.Word(0, "out/sheet.png");
            ContactSheet.Of(Studio.Paint(arguments.Option("sheet")), arguments.Number("scale", 2)).Save(file);
            Console.WriteLine($"{file} in {watch.ElapsedMilliseconds} ms");
            return 0;
        }

        var group = arguments.Word(0);
        // A missing word arrives as an empty string and is passed on as null, which asks for no
        // particular group.
        var pictures = Studio.Paint(group == "" ? null : group);
        var changed = Studio.Save(pictures, "assets");
        Console.WriteLine($"{pictures.Count} pictures, {changed} changed, {watch.ElapsedMilliseconds} ms");
        return 0;
    }
}
