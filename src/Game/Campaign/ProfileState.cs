using Newtonsoft.Json;

namespace Game;

/// <summary>
/// One player's campaign, as it is saved: deck, mana, purchases, the place on the ladder, the story's memory. Field names are the
/// keys of the stored document.
/// </summary>
public sealed class ProfileState
{
    public string currentRoundId = Rounds.rounds[0];
    public string? maxAchievedRoundId = Rounds.rounds[0];
    public StoryState storyState = new();
    public int defeatedGuardCount;
    public int defeatedGeneralCount;
    public int defeatedBloodQueenCount;
    public int defeatedMelancholyQueenCount;
    public int defeatedZezuCount;
    public int defeatedDivireCount;
    public int defeatedMimicQueenCount;
    public int defeatedDanceMonarchCount;
    public int totalLostGames;
    public int totalGamesPlayed;
    public HashSet<PresentType> presents = [];
    public HashSet<PresentType> correctlyGiftedPresents = [];
    public int maxReachedMana;
    public List<PowerupType> unlockedPowerups = [];
    public bool giftedZezuTheTranslator;
    public bool readyToLeave;
    public bool completedLoopOnce;
    public bool escaped;
    public HashSet<TutorialType> seenTutorials = [];
    public HashSet<SteamAchievement> unlockedAchievements = [];
    public Difficulty difficulty;
    public Ascension.RunState? ascension;
    public DescentState? descent;

    public List<Card> deck { get; set; } = [];
    public int storedMana { get; set; }
    public List<Figure> purchasedFigures { get; set; } = [];
    public HashSet<string> purchasedItems { get; set; } = [];

    /// <summary>Who survived the last battle; null lets the whole army return.</summary>
    public List<Figure>? remainingFiguresThisRound { get; set; }

    /// <summary>Where the campaign goes on; null, and then not in the document, at the beginning of a round.</summary>
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)]
    public CampaignStop? stop { get; set; }

    public ProfileState()
    {
        if (Cheats.forceRoundID) currentRoundId = Cheats.roundID;
    }

    public ProfileState(string json) : this()
    {
        JsonConvert.PopulateObject(json, this);
        if (Cheats.forceRoundID) currentRoundId = Cheats.roundID;
    }

    /// <summary>Bought figures are stored, and from then on kept, as they stand at the start of a battle.</summary>
    public string ToJson()
    {
        purchasedFigures = purchasedFigures.ConvertAll(figure => figure.CloneFromInitialPosition());
        return JsonConvert.SerializeObject(this, Formatting.Indented);
    }

    public int DefeatedCharacterCount(Character character) => character switch
    {
        Character.Knight => defeatedGuardCount,
        Character.General => defeatedGeneralCount,
        Character.BloodQueen => defeatedBloodQueenCount,
        Character.MelancholicQueen => defeatedMelancholyQueenCount,
        Character.Zezu => defeatedZezuCount,
        Character.Divire => defeatedDivireCount,
        Character.MimicQueen => defeatedMimicQueenCount,
        Character.DanceMonarch => defeatedDanceMonarchCount,
        _ => 0,
    };

    public void SetDefeatedCharacterCount(Character character, int count)
    {
        switch (character)
        {
            case Character.Knight: defeatedGuardCount = count; break;
            case Character.General: defeatedGeneralCount = count; break;
            case Character.BloodQueen: defeatedBloodQueenCount = count; break;
            case Character.MelancholicQueen: defeatedMelancholyQueenCount = count; break;
            case Character.Zezu: defeatedZezuCount = count; break;
            case Character.Divire: defeatedDivireCount = count; break;
            case Character.MimicQueen: defeatedMimicQueenCount = count; break;
            case Character.DanceMonarch: defeatedDanceMonarchCount = count; break;
            default: Engine.Log.Warning($"Unknown character: {character}"); break;
        }
    }
}
