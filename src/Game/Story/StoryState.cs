namespace Game;

/// <summary>What the story remembers: variables by name, and which conversations have been seen.</summary>
public sealed partial class StoryState
{
    public Dictionary<string, float> floats = [];
    public Dictionary<string, string> strings = [];
    public Dictionary<string, bool> booleans = [];

    public bool Contains(string node) => booleans.GetValueOrDefault(node);
}
