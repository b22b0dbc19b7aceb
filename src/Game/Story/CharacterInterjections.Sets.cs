using Engine;
using Newtonsoft.Json;

namespace Game.UI;

/// <summary>What the opponent can say: a file of lines for each occasion, for each character and language.</summary>
public sealed partial class CharacterInterjections
{
    /// <summary>The names are those of the lists in the files.</summary>
    public enum Occasion
    {
        onRoundStart,
        onFirstBlood,
        onMultiKill,
        onMidGame,
        onLateGamePlayerWinning,
        onLateGamePlayerLosing,
        onPlayerLoss,
        onPlayerVictory,
    }

    public sealed class InterjectionSet
    {
        public string? name;
        public List<InterjectionEntry>? onRoundStart, onFirstBlood, onMultiKill, onMidGame, onLateGamePlayerWinning, onLateGamePlayerLosing, onPlayerLoss, onPlayerVictory;

        [JsonIgnore]
        public List<InterjectionEntry>? this[Occasion occasion] => occasion switch
        {
            Occasion.onRoundStart => onRoundStart,
            Occasion.onFirstBlood => onFirstBlood,
            Occasion.onMultiKill => onMultiKill,
            Occasion.onMidGame => onMidGame,
            Occasion.onLateGamePlayerWinning => onLateGamePlayerWinning,
            Occasion.onLateGamePlayerLosing => onLateGamePlayerLosing,
            Occasion.onPlayerLoss => onPlayerLoss,
            Occasion.onPlayerVictory => onPlayerVictory,
            _ => null,
        };
    }

    public sealed class InterjectionEntry
    {
        public string text = "";

        /// <summary>The face that goes with it.</summary>
        public string? emote;

        /// <summary>How much the character must like the player to say this.</summary>
        public int affection;
    }

    private InterjectionSet? _currentInterjectionSet;
    private Func<string?>? _sayAgain;

    private static string? SetNameFor(Character character) => character switch
    {
        Character.Knight => "guard",
        Character.General => "commander",
        Character.BloodQueen => InterjectionNameForBloodQueen(),
        Character.MelancholicQueen => "mel_queen",
        Character.Zezu => InterjectionNameForZezu(),
        Character.Divire => InterjectionNameForDivire(),
        Character.MimicQueen => InterjectionNameForMimicQueen(),
        Character.DanceMonarch => "dance_monarch",
        _ => null,
    };

    public static string InterjectionNameForBloodQueen() =>
        GameController.instance?.GetCurrentProfileState().storyState.SeenBloodQueenMinorStories() == true ? "blood_queen_major" : "blood_queen";

    public static string InterjectionNameForZezu() => GameController.instance?.GetCurrentProfileState().giftedZezuTheTranslator == true ? "zezu_talk" : "zezu";

    public static string InterjectionNameForDivire() => GameController.instance?.GetGameState()?.eliminatedPods == true ? "divire_van_dijk_no_bots" : "divire_van_dijk";

    public static string InterjectionNameForMimicQueen() => Characters.CurrentMimicQueenForm() switch
    {
        Character.Zezu => "mimic_queen_zezu",
        Character.MelancholicQueen => "mimic_queen_mel_queen",
        _ => "mimic_queen_guard",
    };

    public void LoadInterjectionSet(Character? character)
    {
        _currentInterjectionSet = null;
        if (character is not { } speaker || SetNameFor(speaker) is not { } name) return;
        var path = PathOf(name, Localization.CurrentLanguage);
        if (!Resources.Exists(path)) path = PathOf(name, "en");
        if (!Resources.Exists(path))
        {
            Log.Error($"No interjection set found for {Characters.InternalName(speaker)} in {path}");
            return;
        }
        try
        {
            _currentInterjectionSet = JsonConvert.DeserializeObject<InterjectionSet>(Resources.Text(path)!);
        }
        catch (JsonException error)
        {
            Log.Error($"Failed to parse interjection set for {speaker}: {error.Message}");
        }
    }

    public static string PathOf(string set, string language) => language == "en" ? $"interjections/{set}/emote.json" : $"interjections/{set}/emote_{language}.json";

    /// <summary>One of the lines that the character likes the player well enough for.</summary>
    public InterjectionEntry? PickInterjectionEntry(List<InterjectionEntry>? entries)
    {
        if (entries == null || CurrentCharacter is not { } character) return null;
        var affection = (int)_profileState.storyState.AffectionLevel(Characters.InternalName(character));
        var fitting = entries.FindAll(entry => entry.affection <= affection);
        return fitting.Count == 0 ? null : Chance.Decoration.Pick(fitting);
    }
}
