using Engine;

namespace Game;

/// <summary>What may lie in a present on the board, three for each character who likes such things.</summary>
public enum PresentType
{
    Keyring,
    SelfImprovementGuide,
    LeatherPolish,
    CookingTimer,
    DollKitchen,
    MonsterCompass,
    Ribbons,
    InflatablePillow,
    SilkFlower,
    DogTranslator,
    WaterproofCamera,
    Drone,
    Metronome,
    MusicalVinylDogs,
    MakeupRemovalKit,
    SixSidedPencil,
    MusicPlayer,
    SmokeMachine,
    FactoryResetPin,
    ClippyBox,
    LedLights,
    Fan,
    ChocolateFrog,
    ChessFigure,
}

/// <summary>Who likes which present, its texts, and which may turn up next.</summary>
public static class PresentTypeExtensions
{
    private static readonly PresentType[] All = Enum.GetValues<PresentType>();

    public static readonly HashSet<PresentType> guardPresents = [PresentType.Keyring, PresentType.SelfImprovementGuide, PresentType.LeatherPolish];
    public static readonly HashSet<PresentType> commanderPresents = [PresentType.CookingTimer, PresentType.DollKitchen, PresentType.MonsterCompass];
    public static readonly HashSet<PresentType> melancholyQueenPresents = [PresentType.Ribbons, PresentType.InflatablePillow, PresentType.SilkFlower];
    public static readonly HashSet<PresentType> zezuPresents = [PresentType.DogTranslator, PresentType.WaterproofCamera, PresentType.Drone];
    public static readonly HashSet<PresentType> mimicQueenPresents = [PresentType.Metronome, PresentType.MusicalVinylDogs, PresentType.MakeupRemovalKit];
    public static readonly HashSet<PresentType> danceMonarchPresents = [PresentType.SixSidedPencil, PresentType.MusicPlayer, PresentType.SmokeMachine];
    public static readonly HashSet<PresentType> divirePresents = [PresentType.FactoryResetPin, PresentType.ClippyBox, PresentType.LedLights];
    public static readonly HashSet<PresentType> bloodQueenPresents = [PresentType.Fan, PresentType.ChocolateFrog, PresentType.ChessFigure];

    public static HashSet<PresentType> FittingPresentsFor(Character character) => character switch
    {
        Character.Knight => guardPresents,
        Character.General => commanderPresents,
        Character.MelancholicQueen => melancholyQueenPresents,
        Character.Zezu => zezuPresents,
        Character.MimicQueen => mimicQueenPresents,
        Character.DanceMonarch => danceMonarchPresents,
        Character.Divire => divirePresents,
        Character.BloodQueen => bloodQueenPresents,
        _ => [],
    };

    public static bool IsFittingPresent(PresentType type, Character character, ProfileState profileState) =>
        !profileState.correctlyGiftedPresents.Contains(type) && FittingPresentsFor(character).Contains(type);

    /// <summary>A dog who cannot be understood has no use for a camera yet.</summary>
    public static bool IsZezuPresentAllowed(PresentType type, ProfileState profileState) =>
        type == PresentType.DogTranslator || !zezuPresents.Contains(type) || profileState.giftedZezuTheTranslator;

    public static PresentType? RandomCollectablePresent(ProfileState profileState)
    {
        var left = All.Where(type => !profileState.correctlyGiftedPresents.Contains(type)
            && !profileState.presents.Contains(type) && IsZezuPresentAllowed(type, profileState)).ToList();
        return left.Count == 0 ? null : Chance.Rules.Pick(left);
    }

    public static PresentType RandomPresentType()
    {
        if (Cheats.forceDogTranslatorPresent && GameController.instance?.GetCurrentProfileState().presents.Contains(PresentType.DogTranslator) == false)
        {
            return PresentType.DogTranslator;
        }
        return All.MinBy(_ => Chance.Rules.Float());
    }

    public static string PresentTypeKey(PresentType type) => Enum.IsDefined(type) ? $"present_{SnakeCase(type.ToString())}" : "present_unknown";

    public static string PresentDescriptionKey(PresentType type) => PresentTypeKey(type) + "_description";

    private static string SnakeCase(string name) =>
        string.Concat(name.Select((letter, i) => char.IsUpper(letter) && i > 0 ? "_" + char.ToLowerInvariant(letter) : char.ToLowerInvariant(letter).ToString()));
}
