using Engine;
using Game.Ascension;
using Newtonsoft.Json;

namespace Game.Hotseat;

/// <summary>The file of the match for two. Trouble with it never stops the play.</summary>
public static class HotseatSave
{
    /// <summary>The whole document; field names and their order are its format.</summary>
    public sealed class Data
    {
        public int version = 1;
        public HotseatSettings? settings;
        public HotseatMode mode;
        public int half;
        public bool halfAnnounced;
        public HotseatHalf?[]? halves;
        public HotseatScore?[]? scores;
        public int liveLeader;
        public int liveCommander;

        /// <summary>The run's profile, as text.</summary>
        public string? profile;

        public VersusData? versus;
        public int playerToMove;
        public int round;

        /// <summary>The run itself, once the file has been read.</summary>
        [JsonIgnore]
        public ProfileState? run;

        /// <summary>Both halves have been played; only the score is left to be seen.</summary>
        [JsonIgnore]
        public bool IsOver => halves is [{ finished: true }, { finished: true }];

        /// <summary>Whether the match can be played on, down to its battle.</summary>
        public bool IsSound()
        {
            if (halves is not { Length: 2 } || scores is not { Length: 2 } || half is not (0 or 1) || playerToMove is not (0 or 1)) return false;
            if (!Enum.IsDefined(mode) || versus?.IsSound() == false) return false;
            run = ToProfile();
            return run != null;
        }

        /// <summary>
        /// The file names whoever was to move. When the match goes on, a turn that was about to pass has passed, a shop leads to the next
        /// round, and after a half the other one flees.
        /// </summary>
        private void FindOutWhoGoesOn(DescentState run, GameState? battle)
        {
            if (halves![half] is { finished: true }) (playerToMove, round) = (1 - half, 1);
            else if (run.phase != DescentPhase.Battle) round = run.round + 1;
            else if (battle is { ascensionBattle.pendingPassTurn: true, continueCurrentTurn: false } && (mode == HotseatMode.Versus || GuardsAnswer(battle))) playerToMove = 1 - playerToMove;
        }

        /// <summary>Otherwise the runaway goes on, in this round or the next.</summary>
        private static bool GuardsAnswer(GameState battle) => battle.isWhiteTurn && new LegalMoveEvaluator(battle).HasLegalMove(PlayerSide.Black);

        private ProfileState? ToProfile()
        {
            try
            {
                var run = new ProfileState(profile!);
                if (run.descent == null) return null;
                RunCheck.Run(run);
                FindOutWhoGoesOn(run.descent, RunCheck.Battle(run));
                return run;
            }
            catch (Exception error) when (error is JsonException or ArgumentException or InvalidDataException)
            {
                Log.Warning($"The saved Pass and Play match cannot be continued: {error.Message}");
                return null;
            }
        }
    }

    /// <summary>What only a Versus has, as it was at the last quiet moment.</summary>
    public sealed class VersusData
    {
        public string? waitingHand;
        public int waitingMana;
        public int eventsMove;
        public int whiteHearts;
        public int blackHearts;
        public int whiteLost;
        public int blackLost;
        public int whiteCards;
        public int blackCards;
        public float seconds;
        public PlayerSide purse;
        public List<CardType>? stock;
        public List<CardType>? bag;
        public List<PresentData>? presents;

        public bool IsSound()
        {
            try { Cards(waitingHand); }
            catch (JsonException) { return false; }
            return purse is PlayerSide.White or PlayerSide.Black
                && (stock ?? []).Concat(bag ?? []).All(type => Card.allCards.Any(card => card.type == type))
                && (presents ?? []).TrueForAll(present => present is { x: >= 0 and < 8, y: >= 0 and < 8, owner: PlayerSide.White or PlayerSide.Black });
        }
    }

    public sealed class PresentData
    {
        public PlayerSide owner;
        public int x;
        public int y;
        public bool landed;
    }

    public static string MatchPath => DataFolder.Combine("hotseat-match.json");

    /// <param name="playerToMove">Named where the saved match is offered; the one on the run when null.</param>
    public static void Write(HotseatMatch? match, VersusData? versus = null, int? playerToMove = null)
    {
        if (match is not { ready: true, profile: { } profile }) return;
        var data = new Data
        {
            settings = match.settings,
            mode = match.mode,
            half = match.half,
            halfAnnounced = match.halfAnnounced,
            halves = match.halves,
            scores = match.scores,
            liveLeader = match.liveLeader,
            liveCommander = match.liveCommander,
            profile = JsonConvert.SerializeObject(profile),
            versus = versus,
            playerToMove = playerToMove ?? match.half,
            round = profile.descent?.round ?? 0,
        };
        SaveFiles.WriteInPassing(MatchPath, JsonConvert.SerializeObject(data), "the match for two").Forget();
    }

    /// <summary>Null when there is no match that can be offered.</summary>
    public static Data? Read()
    {
        if (!SaveFiles.Exists(MatchPath)) return null;
        Data? data = null;
        Try("read", () => data = JsonConvert.DeserializeObject<Data>(SaveFiles.Read(MatchPath)));
        if (data?.IsSound() == true) return data;
        if (!SaveFiles.Forget(MatchPath)) Try("set aside", () => SafeFile.SetAside(MatchPath));
        return null;
    }

    public static void Clear() => Try("delete", () => SaveFiles.Delete(MatchPath));

    private static void Try(string what, Action action)
    {
        try { action(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException or ArgumentException)
        {
            Log.Warning($"Could not {what} the Pass and Play match: {error.Message}");
        }
    }

    /// <summary>Cards in the form that they have inside a battle's snapshot.</summary>
    public static string Cards(List<Card> cards) => JsonConvert.SerializeObject(cards, AscensionSave.SnapshotSettings);

    public static List<Card> Cards(string? text) =>
        string.IsNullOrEmpty(text) ? [] : JsonConvert.DeserializeObject<List<Card>>(text, AscensionSave.SnapshotSettings) ?? [];
}
