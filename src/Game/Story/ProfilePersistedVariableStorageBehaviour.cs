using System.Diagnostics.CodeAnalysis;
using Engine;

namespace Game.Story;

/// <summary>The variables of the conversations' scripts. They live in the profile that is being played, and are saved with it.</summary>
public sealed class ProfilePersistedVariableStorageBehaviour : Component
{
    public required GameController gameController;

    /// <summary>Asked for each time, since the controller may take up another profile.</summary>
    private StoryState State => gameController.GetCurrentProfileState().storyState;

    public bool TryGetValue<T>(string name, [MaybeNullWhen(false)] out T value)
    {
        Logging.Info($"TryGetValue: {name}");
        return State.TryGetValue(name, out value);
    }

    public void SetValue(string name, string value)
    {
        Logging.Info($"Set string {name}");
        State.strings[name] = value;
    }

    public void SetValue(string name, float value)
    {
        Logging.Info($"Set float {name}");
        State.floats[name] = value;
    }

    public void SetValue(string name, bool value)
    {
        Logging.Info($"Set boolean {name}");
        State.booleans[name] = value;
    }

    public void Clear() => State.Clear();

    public bool Contains(string name) => State.Contains(name);

    /// <summary>Replaces everything, whether or not it is asked to clear first.</summary>
    public void SetAllVariables(Dictionary<string, float> floats, Dictionary<string, string> strings, Dictionary<string, bool> booleans, bool clear = true) =>
        (State.floats, State.strings, State.booleans) = (floats, strings, booleans);

    public (Dictionary<string, float> Floats, Dictionary<string, string> Strings, Dictionary<string, bool> Booleans) GetAllVariables() =>
        (State.floats, State.strings, State.booleans);
}
