using Engine;

namespace Game.Audio;

/// <summary>A piece of music as a template: its parts lie in the folder of its name, and a battle moves from one to the next.</summary>
public sealed record Soundtrack(string Folder, bool StartsItself = false)
{
    public static readonly Soundtrack generic = new("Generic");
    public static readonly Soundtrack guard = new("Guard");
    public static readonly Soundtrack commander = new("Commander");
    public static readonly Soundtrack bloodQueen = new("BloodQueen");
    public static readonly Soundtrack melancholyQueen = new("MelancholyQueen");
    public static readonly Soundtrack zezu = new("Zezu");
    public static readonly Soundtrack divire = new("Divire");
    public static readonly Soundtrack divireNoBots = new("DivireNoBots");
    public static readonly Soundtrack danceMonarch = new("DanceMonarch");
    public static readonly Soundtrack chillFinale = new("ChillFinale", StartsItself: true);
    public static readonly Soundtrack danceMonarchFinale = new("DanceMonarchFinale", StartsItself: true);
    public static readonly Soundtrack menu = new("Menu", StartsItself: true);

    private static readonly string[] Parts = ["Part A", "Part B", "Part C"];

    /// <summary>Makes the music below a node. Most of it waits for <see cref="AudioSequence.Play"/>.</summary>
    public Node Make(Node? parent = null)
    {
        var node = new Node($"Music {Folder}", parent);
        var music = new AudioSequence();
        foreach (var part in Parts)
        {
            var path = $"Audio/Music/{Folder}/{part}";
            if (Resources.Exists(path + ".ogg")) music.sections.Add(new AudioSection(part, Clip.Load(path)));
        }
        node.Add(music);
        if (StartsItself) music.Play().Forget();
        return node;
    }
}
