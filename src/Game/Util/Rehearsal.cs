using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;

namespace Game;

/// <summary>
/// Has the runtime look at the code of the whole game while the player reads the menu. Otherwise each first move, card and death would
/// take some milliseconds longer than the next.
/// </summary>
internal static class Rehearsal
{
    private static bool _begun;

    public static void Begin()
    {
        if (_begun || Host.WaitsForFiles) return;
        _begun = true;
        new Thread(Run) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Rehearsal" }.Start();
    }

    private static void Run()
    {
        const BindingFlags own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var type in (Type[])[.. typeof(Rehearsal).Assembly.GetTypes(), .. typeof(Host).Assembly.GetTypes()])
        {
            if (type.ContainsGenericParameters) continue;
            foreach (var method in type.GetMethods(own))
            {
                if (method.IsAbstract || method.ContainsGenericParameters) continue;
                try { RuntimeHelpers.PrepareMethod(method.MethodHandle); }
                catch (PlatformNotSupportedException) { }
            }
        }
    }
}
