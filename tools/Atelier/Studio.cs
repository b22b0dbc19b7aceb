/*
 * Collects static methods marked with PaintsAttribute by reflection, runs them and stores their
 * pictures. Painters builds the list, Paint runs a selection of it in parallel and returns the
 * pictures sorted, and Save writes them as PNG files. Since painters run at the same time, they
 * must not change state they share.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Atelier;

/// <summary>Finds the painters and runs them. Painting twice gives the same bytes, so a changed file always means a changed painter.</summary>
public static class Studio
{
    public static IReadOnlyList<string> Groups { get; } = [.. Painters().Select(painter => painter.Group).Distinct().Order(StringComparer.Ordinal)];

    /// <summary>Paints a group (or everything) on all cores, in the order of the paths.</summary>
    public static IReadOnlyList<Picture> Paint(string? group = null)
    {
        // Without a group, previews are left out; naming a group paints its previews too.
        var painters = Painters().Where(painter => group == null ? !painter.Preview : painter.Group == group).ToList();
        if (painters.Count == 0) throw new ArgumentException($"Nobody paints '{group}'. There are: {string.Join(", ", Groups)}.");
        var pictures = new ConcurrentBag<Picture>();
        Parallel.ForEach(painters, painter =>
        {
            foreach (var picture in painter.Paint()) pictures.Add(picture);
        });
        // The bag has no fixed order. Sorting makes the result repeatable and puts equal paths
        // side by side, so the loop below need only compare neighbours.
        var ordered = pictures.OrderBy(picture => picture.Path, StringComparer.Ordinal).ToList();
        for (var i = 1; i < ordered.Count; i++)
        {
            if (ordered[i].Path == ordered[i - 1].Path) throw new InvalidOperationException($"Two painters paint '{ordered[i].Path}'.");
        }
        return ordered;
    }

    /// <summary>Writes pictures below a folder and returns how many files changed.</summary>
    public static int Save(IEnumerable<Picture> pictures, string folder)
    {
        var changed = 0;
        foreach (var picture in pictures)
        {
            using var memory = new MemoryStream();
            Engine.Png.Write(picture.Bitmap, memory);
            var bytes = memory.ToArray();
            var path = Path.Combine(folder, picture.Path);
            // Equal files are left untouched and not counted. Files that no picture names any more
            // stay in the folder.
            if (File.Exists(path) && File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes)) continue;
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllBytes(path, bytes);
            changed++;
        }
        return changed;
    }

    /// <summary>
    /// A marked method must take no arguments and return a sequence of pictures, or CreateDelegate
    /// throws during the search.
    /// </summary>
    private static IEnumerable<(string Group, bool Preview, Func<IEnumerable<Picture>> Paint)> Painters() =>
        from type in typeof(Studio).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic)
        let mark = method.GetCustomAttribute<PaintsAttribute>()
        where mark != null
        select (mark.Group, mark.Preview, method.CreateDelegate<Func<IEnumerable<Picture>>>());
}
