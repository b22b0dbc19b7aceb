namespace Game.Story;

/// <summary>
/// One conversation of a script. Its words stand apart from what happens, in the order of the script, so that a translation consists
/// of words alone.
/// </summary>
public sealed record DialogueNode(string Name, IReadOnlyList<DialogueStep> Steps, IReadOnlyList<string> Words)
{
    /// <summary>The words in other languages, by code.</summary>
    public Dictionary<string, IReadOnlyList<string>> Translations { get; } = [];

    /// <summary>English where a translation is missing, or no longer has a word for each.</summary>
    public IReadOnlyList<string> WordsIn(string language) =>
        Translations.TryGetValue(language, out var words) && words.Count == Words.Count ? words : Words;
}

public abstract record DialogueStep;

/// <summary>Somebody says something, perhaps with another face; without a speaker it is told.</summary>
public sealed record LineStep(int Word, string? Speaker, string? Emote) : DialogueStep;

public sealed record OptionsStep(IReadOnlyList<DialogueOption> Options) : DialogueStep;

public sealed record DialogueOption(int Word, IReadOnlyList<DialogueStep> Steps);

/// <summary>Calls a command of the game, or <c>set $name value</c>.</summary>
public sealed record CommandStep(string[] Command) : DialogueStep;

public sealed record ConditionStep(string[] Condition, IReadOnlyList<DialogueStep> Then, IReadOnlyList<DialogueStep> Else) : DialogueStep;

/// <summary>One of them, whichever comes to mind.</summary>
public sealed record AnyStep(IReadOnlyList<DialogueStep> Steps) : DialogueStep;

/// <summary>Goes on with another conversation: a name, or a function that gives one.</summary>
public sealed record JumpStep(string[] Target) : DialogueStep;
