namespace Game.Story;

/// <summary>One line of a conversation as it is shown: its text without marks, and who the script says speaks it.</summary>
public sealed record SpokenLine(string Text, string? Speaker = null);
