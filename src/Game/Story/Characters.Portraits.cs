namespace Game.Story;

public static partial class Characters
{
    /// <summary>The folder of a character's faces, one picture for each mood.</summary>
    public static string? Avatar(Character character) => character switch
    {
        Character.Knight => "Portraits/guard",
        Character.General => "Portraits/commander",
        Character.BloodQueen => "Portraits/bloodQueen",
        Character.SilverQueen => "Portraits/silverQueen",
        Character.MelancholicQueen => "Portraits/melancholicQueen",
        Character.Zezu => "Portraits/zezu",
        Character.Divire => "Portraits/divire",
        Character.DanceMonarch => "Portraits/danceMonarch",
        Character.Rigatony => "Portraits/rigatony",
        Character.MimicQueen => "Portraits/mimicQueen/" + CurrentMimicQueenForm() switch
        {
            Character.MelancholicQueen => "melancholicQueen",
            Character.Zezu => "zezu",
            Character.MimicQueen => "original",
            _ => "guard",
        },
        _ => null,
    };
}
