using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

namespace Game.Story;

/// <summary>
/// What the story remembers of a player: conversations seen, affection, and whatever variables its scripts set. The maps are keys of
/// the stored profile; one name may stand in several of them.
/// </summary>
public sealed class StoryState
{
    public Dictionary<string, float> floats = [];
    public Dictionary<string, string> strings = [];
    public Dictionary<string, bool> booleans = [];

    public StoryState() { }

    public StoryState(string json) => JsonConvert.PopulateObject(json, this);

    /// <summary>Whether a name is known at all; a marker stored as false counts as seen.</summary>
    public bool Contains([NotNullWhen(true)] string? name) =>
        name != null && (floats.ContainsKey(name) || strings.ContainsKey(name) || booleans.ContainsKey(name));

    /// <summary>Values are never converted: a number is not found as a text.</summary>
    public bool TryGetValue<T>(string name, [MaybeNullWhen(false)] out T value)
    {
        object? found = floats.TryGetValue(name, out var number) && number is T ? number
            : strings.TryGetValue(name, out var text) && text is T ? text
            : booleans.TryGetValue(name, out var flag) && flag is T ? flag
            : null;
        value = found is T typed ? typed : default;
        return found != null;
    }

    /// <summary>Never below zero, though a lower value may be stored: who was disappointed once starts again from nothing.</summary>
    public float AffectionLevel(string characterName) => Math.Max(0, floats.GetValueOrDefault($"affection_{characterName}"));

    public void SetAffectionLevel(string characterName, float value) => floats[$"affection_{characterName}"] = value;

    public bool IsRouteBlocked(string characterName) => booleans.GetValueOrDefault($"BlockedRoute_{characterName}");

    public void BlockRoute(string characterName) => booleans[$"BlockedRoute_{characterName}"] = true;

    public bool HasUnlockedFinale(Character character) => Contains(StoryFunctions.FinalePrerequisiteNode(character));

    public bool UnlockedAnyFinale() => Enum.GetValues<Character>().Any(HasUnlockedFinale);

    public bool SeenBloodQueenMinorStories() => Contains("Blood_Queen_Route_Exit");

    public void Clear()
    {
        floats.Clear();
        strings.Clear();
        booleans.Clear();
    }
}
