using System.Diagnostics;
using System.Reflection;

namespace Workbench;

/// <summary>
/// The developers' bench behind <c>./dev</c>. Every command is a static method marked with <see cref="CommandAttribute"/>
/// in a file of its own under <c>Commands</c>; adding one needs no other edit.
/// </summary>
internal static class Program
{
    private static int Main(string[] args)
    {
        Game.Config.buildType = Game.Config.BuildType.Dev;
        var commands = typeof(Program).Assembly.GetTypes()
            .SelectMany(type => type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
            .Select(method => (method, info: method.GetCustomAttribute<CommandAttribute>()))
            .Where(entry => entry.info != null)
            .OrderBy(entry => entry.info!.Name, StringComparer.Ordinal)
            .ToList();

        var match = commands.FirstOrDefault(entry => args.Length > 0 && entry.info!.Name == args[0]);
        if (match.method == null)
        {
            if (args.Length > 0) Console.Error.WriteLine($"There is no command '{args[0]}'.");
            foreach (var (_, info) in commands) Console.WriteLine($"./dev {info!.Usage,-52} {info.Summary}");
            return args.Length > 0 ? 2 : 0;
        }

        return match.method.CreateDelegate<Func<Arguments, int>>()(new Arguments(args.Skip(1)));
    }

    /// <summary>Another command as a program of its own, to be killed or measured; what it prints can be read.</summary>
    public static Process StartAgain(params string[] arguments) =>
        Process.Start(new ProcessStartInfo("dotnet", [typeof(Program).Assembly.Location, .. arguments]) { RedirectStandardOutput = true })!;
}
