namespace Game.Story;

public static partial class Characters
{
    /// <summary>What the Mimic Queen has lately been seen as, newest chapter first.</summary>
    private static readonly (string Node, Character Form)[] MimicForms =
    [
        ("Mimic_Intro_Pre_Skip", Character.MelancholicQueen),
        ("Mimic_Route_Memory_Like", Character.Knight),
        ("Mimic_Route_Memory_Want", Character.Zezu),
        ("Mimic_Route_Memory_II", Character.MelancholicQueen),
        ("Mimic_Route_Memory_I", Character.Knight),
        ("Mimic_Route_Hobby", Character.Zezu),
        ("Mimic_Victory_1", Character.MelancholicQueen),
    ];

    /// <summary>The shape the Mimic Queen wears now; only a finale shows her own.</summary>
    public static Character CurrentMimicQueenForm()
    {
        if (StoryController.playingFinale) return Character.MimicQueen;
        if (GameController.instance?.GetCurrentProfileState()?.storyState is not { } story)
        {
            Logging.Error("Story state is null");
            return Character.Knight;
        }
        foreach (var (node, form) in MimicForms)
        {
            if (story.Contains(node)) return form;
        }
        return Character.Knight;
    }

    /// <summary>The music of a battle against somebody; nobody in particular gets the court's own.</summary>
    public static Soundtrack Soundtrack(Character? character) => character switch
    {
        Character.Knight => Audio.Soundtrack.guard,
        Character.General => Audio.Soundtrack.commander,
        Character.BloodQueen => Audio.Soundtrack.bloodQueen,
        Character.MelancholicQueen => Audio.Soundtrack.melancholyQueen,
        Character.Zezu => Audio.Soundtrack.zezu,
        Character.Divire => Audio.Soundtrack.divire,
        Character.DanceMonarch => Audio.Soundtrack.danceMonarch,
        Character.MimicQueen => CurrentMimicQueenForm() switch
        {
            Character.MelancholicQueen => Audio.Soundtrack.melancholyQueen,
            Character.Zezu => Audio.Soundtrack.zezu,
            Character.MimicQueen => Audio.Soundtrack.chillFinale,
            _ => Audio.Soundtrack.commander,
        },
        _ => Audio.Soundtrack.generic,
    };
}
