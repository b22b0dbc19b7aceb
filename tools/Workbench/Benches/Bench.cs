/*
 * Finds methods marked with BenchAttribute, runs those of one group or of all groups, and turns
 * their figures into an exit code. Run calls the methods one after another; they call Report,
 * which prints a figure and counts a miss in the shared _failures. Run reads that count at the end
 * and returns 1 for a miss, 0 for none and 2 for an unknown group.
 */
using System.Reflection;

namespace Workbench.Benches;

/// <summary>Marks a <c>static void</c> method without arguments that measures something and hands its figures to <see cref="Bench.Report"/>.</summary>
[AttributeUsage(AttributeTargets.Method)]
internal sealed class BenchAttribute(string group) : Attribute
{
    public string Group { get; } = group;
}

internal static class Bench
{
    private static int _failures;

    [Command("bench [GROUP]", "measures what has a limit")]
    public static int Run(Arguments arguments)
    {
        var group = arguments.Word(0);
        var benches = typeof(Bench).Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Select(method => (method, info: method.GetCustomAttribute<BenchAttribute>()))
            .Where(entry => entry.info != null)
            .ToLookup(entry => entry.info!.Group, entry => entry.method);
        if (group.Length > 0 && !benches.Contains(group))
        {
            Console.Error.WriteLine($"There is no group '{group}'. There are: {string.Join(", ", benches.Select(bench => bench.Key).Order(StringComparer.Ordinal))}");
            return 2;
        }
        foreach (var bench in benches.Where(bench => group.Length == 0 || bench.Key == group).OrderBy(bench => bench.Key, StringComparer.Ordinal))
        {
            // CreateDelegate throws if a marked method takes arguments or returns something. An
            // exception from a bench ends the run.
            foreach (var method in bench) method.CreateDelegate<Action>()();
        }
        return _failures > 0 ? 1 : 0;
    }

    /// <summary>Prints one figure beside its limit, an upper one unless told otherwise.</summary>
    public static void Report(string name, double value, string unit, double limit, bool atLeast = false)
    {
        // A value equal to the limit holds in both directions; NaN fails both comparisons and so
        // counts as a miss.
        var holds = atLeast ? value >= limit : value <= limit;
        if (!holds) _failures++;
        Console.WriteLine($"{(holds ? "ok  " : "MISS")} {name,-48} {value,10:0.##} {unit,-10} {(atLeast ? "at least" : "at most")} {limit:0.##}");
    }
}
