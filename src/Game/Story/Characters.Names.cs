namespace Game.Story;

public static partial class Characters
{
    /// <summary>As scripts and the story's memory call them, and where their display names are found.</summary>
    private static readonly (string Internal, string Key)[] Names =
    [
        ("Guard", "character_knight_name"),
        ("Commander", "character_general_name"),
        ("Blood_Queen", "character_blood_queen_name"),
        ("Silver_Queen", "character_silver_queen_name"),
        ("Melancholy_Queen", "character_melancholic_queen_name"),
        ("Zezu", "character_zezu_name"),
        ("Divire_Van_Dijk", "character_divire_name"),
        ("Mimic_Queen", "character_mimic_queen_name"),
        ("Dance_Monarch", "character_monarch_name"),
        ("Rigatony", "character_rigatony_name"),
    ];

    public static string InternalName(Character character) => Enum.IsDefined(character) ? Names[(int)character].Internal : "";

    public static string NameKey(Character character) => Enum.IsDefined(character) ? Names[(int)character].Key : "";

    public static Character? FromInternalName(string? text)
    {
        var name = text?.Trim();
        var index = Array.FindIndex(Names, names => names.Internal == name);
        return index < 0 ? null : (Character)index;
    }

    /// <summary>Also takes blanks for underscores, and the name that the player reads.</summary>
    public static Character? FromName(string? text)
    {
        if (text == null) return null;
        var name = text.Trim().Replace(' ', '_');
        if (FromInternalName(name) is { } character) return character;
        name = name.Replace('_', ' ');
        var index = Array.FindIndex(Names, names => Localization.GetString(names.Key) == name);
        return index < 0 ? null : (Character)index;
    }
}
