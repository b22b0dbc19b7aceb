namespace Atelier;

internal static class Program
{
    /// <summary>Paints everything into a folder, for builds that run without the bench.</summary>
    private static int Main(string[] args)
    {
        var changed = Studio.Save(Studio.Paint(), args.Length > 0 ? args[0] : "assets");
        Console.WriteLine($"{changed} files changed.");
        return 0;
    }
}
