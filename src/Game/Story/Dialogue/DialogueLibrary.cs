/*
 * Loads the conversation scripts when Nodes is first read and keeps the result. Scripts are taken
 * in ordinal order of their paths, and right after each one its translations are looked up in the
 * folder of each language code. That order matters, because a translation is hung on a
 * conversation already loaded.
 */
using Engine;

namespace Game.Story;

/// <summary>All conversations by name, read once from <c>assets/Story</c>.</summary>
public static class DialogueLibrary
{
    private const string Folder = "Story";

    public static IReadOnlyDictionary<string, DialogueNode> Nodes => field ??= Load();

    private static Dictionary<string, DialogueNode> Load()
    {
        var nodes = new Dictionary<string, DialogueNode>();
        if (!Directory.Exists(Resources.PathOf(Folder))) return nodes;
        foreach (var file in Directory.GetFiles(Resources.PathOf(Folder), "*.txt").Order(StringComparer.Ordinal))
        {
            var script = Path.GetFileName(file);
            Attempt(() =>
            {
                // The whole script is parsed before anything is added, so a syntax error adds
                // nothing. A name already taken makes Add throw: conversations before it stay, the
                // rest of that script is dropped.
                foreach (var node in DialogueScript.Read(script, File.ReadAllText(file))) nodes.Add(node.Name, node);
            });
            foreach (var code in Languages.Codes)
            {
                var path = $"{Folder}/{code}/{script}";
                if (Resources.Exists(path)) Attempt(() => Translate(nodes, code, DialogueScript.ReadWords(path, Resources.Text(path)!)));
            }
        }
        return nodes;
    }

    private static void Translate(Dictionary<string, DialogueNode> nodes, string code, Dictionary<string, IReadOnlyList<string>> translation)
    {
        foreach (var (name, words) in translation)
        {
            // The number of words is not compared here; WordsIn does that when asked and falls
            // back to the script's own words.
            if (nodes.TryGetValue(name, out var node)) node.Translations[code] = words;
            else Log.Warning($"There is no conversation '{name}' to translate into '{code}'.");
        }
    }

    /// <summary>A damaged script takes its own conversations with it, not the others.</summary>
    private static void Attempt(Action read)
    {
        try
        {
            read();
        }
        catch (Exception error) when (error is FormatException or ArgumentException or IOException)
        {
            Log.Error(error.Message);
        }
    }
}
