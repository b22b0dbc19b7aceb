namespace Game.Story;

/// <summary>One line of a conversation as it is shown: its text without marks, who the script says speaks it, and with which face.</summary>
public sealed record SpokenLine(string Text, string? Speaker = null, string? Emote = null)
{
    /// <summary>Its answers follow at once, so nobody has to go on.</summary>
    public bool IsQuestion { get; init; }
}
