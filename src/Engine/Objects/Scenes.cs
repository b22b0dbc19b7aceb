namespace Engine;

/// <summary>
/// Scenes by name. A scene is a function that builds a tree; loading one replaces the current one at the start of the next frame.
/// </summary>
public static class Scenes
{
    private static readonly Dictionary<string, Action> Builders = [];
    private static string? _next;

    /// <summary>The top of the scene that runs.</summary>
    public static Node Current { get; private set; } = Node.Root("(none)");

    /// <summary>What stands below this survives a change of scene.</summary>
    public static Node Persistent { get; private set; } = Node.Root("(persistent)");

    public static string Name => Current.Name;

    /// <summary>Whether a change waits for the next frame; a second one asked for until then replaces it.</summary>
    public static bool IsChanging => _next != null;

    /// <summary>Raised after a scene has been built and before anything in it is started.</summary>
    public static event Action<Node>? Loaded;

    public static void Register(string name, Action build) => Builders[name] = build;

    public static bool Knows(string name) => Builders.ContainsKey(name);

    public static IEnumerable<string> Names => Builders.Keys;

    public static void Load(string name)
    {
        if (!Knows(name)) throw new ArgumentException($"There is no scene '{name}'.");
        _next = name;
    }

    /// <summary>Looks through the current scene and what persists.</summary>
    public static T? Find<T>(bool inactive = false) where T : class =>
        Current.GetInChildren<T>(inactive) ?? Persistent.GetInChildren<T>(inactive);

    public static List<T> FindAll<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        Current.Collect(found, inactive);
        Persistent.Collect(found, inactive);
        return found;
    }

    public static Node? Find(string name) => Current.FindDeep(name) ?? Persistent.FindDeep(name);

    internal static void Change()
    {
        if (_next == null) return;
        var name = _next;
        _next = null;
        Current.DestroyNow();
        Objects.BuryDoomed();
        Current = Node.Root(name);
        try { Builders[name](); }
        catch (Exception error) { Log.Error(error, $"Scene '{name}' could not be built"); }
        Loaded?.Invoke(Current);
    }

    internal static void Reset()
    {
        Current.DestroyNow();
        Persistent.DestroyNow();
        Objects.BuryDoomed();
        Current = Node.Root("(none)");
        Persistent = Node.Root("(persistent)");
        Builders.Clear();
        Loaded = null;
        _next = null;
    }
}
