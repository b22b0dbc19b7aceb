using Engine;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Game.Tutorial;

/// <summary>
/// Which explanations this player has dismissed, in whatever profile or mode: what was read once does not come back. It has a file of
/// its own, and learns from the profiles and runs that lie beside it.
/// </summary>
public static class TutorialProgress
{
    private static string? _loadedPath;
    private static HashSet<TutorialType> _completed = [];

    /// <summary>Another folder than the player's, for tests.</summary>
    public static string? SaveDirectoryOverride
    {
        get;
        set => (field, _loadedPath) = (value, null);
    }

    public static string SavePath => Path.Combine(SaveDirectoryOverride ?? DataFolder.Path, "tutorial-progress.json");

    /// <summary>Automated play never touches the player's file.</summary>
    public static bool IsIsolatedTest => Cheats.underTest && SaveDirectoryOverride == null;

    public static void Initialize()
    {
        if (!IsIsolatedTest) Load();
    }

    public static bool HasSeen(TutorialType type)
    {
        Initialize();
        return !IsIsolatedTest && _completed.Contains(type);
    }

    public static void Complete(TutorialType type, ProfileState profile)
    {
        profile.seenTutorials.Add(type);
        if (IsIsolatedTest) return;
        Load();
        _completed.Add(type);
        Save();
    }

    /// <summary>Brings a profile and the player's own memory to the same state.</summary>
    public static void MergeInto(ProfileState? profile)
    {
        if (profile == null || IsIsolatedTest) return;
        Load();
        var known = _completed.Count;
        profile.seenTutorials ??= [];
        _completed.UnionWith(profile.seenTutorials);
        profile.seenTutorials.UnionWith(_completed);
        if (_completed.Count > known) Save();
    }

    private static void Load()
    {
        if (_loadedPath == SavePath) return;
        DiskQueue.Settle();
        _loadedPath = SavePath;
        _completed = [];
        Read(SavePath, json => json);
        var known = _completed.Count;
        var folder = Path.GetDirectoryName(SavePath)!;
        var profiles = Enumerable.Range(0, SaveSlotManager.SlotCount).Select(slot => Path.Combine("ProfileSaves", SaveSlotManager.GetSlotFileName(slot)));
        foreach (var file in profiles.Append("descent-run.json").Append("ascension-run.json"))
        {
            Read(Path.Combine(folder, file), json => (json as JObject)?["seenTutorials"]);
        }
        if (_completed.Count > known) Save();
    }

    /// <summary>A file that cannot be read adds nothing; the others still count.</summary>
    private static void Read(string path, Func<JToken, JToken?> find)
    {
        if (!File.Exists(path)) return;
        try
        {
            if (find(JToken.Parse(File.ReadAllText(path))) is JArray seen) _completed.UnionWith(seen.ToObject<HashSet<TutorialType>>()!.Where(Enum.IsDefined));
        }
        catch (Exception error) when (error is IOException or JsonException or ArgumentException or UnauthorizedAccessException)
        {
            Log.Warning($"Could not read tutorial progress from {Path.GetFileName(path)}: {error.Message}");
            if (path == SavePath && error is JsonException) SafeFile.SetAside(path);
        }
    }

    private static void Save() => Store(SavePath, JsonConvert.SerializeObject(_completed.Order())).Forget();

    private static async Task Store(string path, string text)
    {
        try
        {
            await DiskQueue.Run(path, () => SaveFiles.Write(path, text));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Could not save tutorial progress: {error.Message}");
        }
    }
}
