using Engine;

namespace Game.Hotseat;

public enum HotseatMode
{
    /// <summary>One flees through five rounds while the other commands the guards; then they swap.</summary>
    Escape = 0,

    /// <summary>One battle of equal armies.</summary>
    Versus = 1,
}

/// <summary>What the pages before a match lead to.</summary>
public enum HotseatStart
{
    Leave = 0,
    Begin = 1,
    Continue = 2,
}

public enum VersusEnding
{
    Checkmate = 0,
    KingDestroyed = 1,
    NoMoves = 2,
    Resigned = 3,
}

/// <summary>
/// The match that two people play on one device. It outlives the reloads of the game scene between halves. Players are 0 and 1 here and
/// are shown as 1 and 2.
/// </summary>
public sealed class HotseatMatch
{
    public const int RoundsPerHalf = 5;
    public const int StartingMana = 10;

    /// <summary>The last one stays here; the game's mode says whether it is being played.</summary>
    static HotseatMatch() => Engine.Host.Ended += () => Current = null;

    public static HotseatMatch? Current { get; private set; }

    public readonly HotseatHalf[] halves = [new(), new()];
    public readonly HotseatScore[] scores = [new(), new()];
    public HotseatSettings settings = HotseatSettings.Load();
    public HotseatMode mode;
    public int? versusWinner;
    public VersusEnding versusEnding;

    /// <summary>In Escape the half that is played and who flees in it; in Versus who plays White.</summary>
    public int half;

    public ProfileState profile = null!;

    /// <summary>Set up: the players have gone through the pages before a match.</summary>
    public bool ready;

    public bool startCounted;
    public bool endCounted;

    /// <summary>How the players came to it: "new", "continue" or "rematch".</summary>
    public string entry = "new";

    public bool halfAnnounced;

    /// <summary>Captures of the running battle that are not booked yet.</summary>
    public int liveLeader;
    public int liveCommander;

    /// <summary>What the next battle of a continued Versus takes over, once.</summary>
    public HotseatSave.VersusData? resumedVersus;

    /// <summary>By this, motions and waits of a match go on: the animation speed does not touch them.</summary>
    public static float FrameTime => Clocks.Unscaled.Step;

    public string ModeName => mode == HotseatMode.Versus ? "versus" : "escape";
    public HotseatHalf CurrentHalf => halves[half];
    public int Hero => half;
    public int Commander => 1 - half;
    public bool Finished => halves[0].finished && halves[1].finished;

    /// <summary>Null for a draw.</summary>
    public int? Winner => scores[0].Total.CompareTo(scores[1].Total) switch
    {
        > 0 => 0,
        < 0 => 1,
        _ => null,
    };

    public static HotseatMatch Start() => Current = new HotseatMatch { profile = NewRun() };

    private static ProfileState NewRun()
    {
        var profile = DescentSave.NewRun();
        (profile.storedMana, profile.descent!.phase, profile.descent.round) = (StartingMana, DescentPhase.Cards, 0);
        return profile;
    }

    public void UseEscape() => Use(HotseatMode.Escape, StartingMana, 0, DescentPhase.Cards);

    /// <summary>After <see cref="Start"/>, or the mana of an Escape comes along.</summary>
    public void UseVersus() => Use(HotseatMode.Versus, VersusRules.StartingMana, 1, DescentPhase.Battle);

    private void Use(HotseatMode chosen, int mana, int round, DescentPhase phase)
    {
        mode = chosen;
        profile.storedMana = mana;
        (profile.descent!.round, profile.descent.phase) = (round, phase);
    }

    /// <summary>A profile belongs to the match as an object; a copy of it does not.</summary>
    public static bool Owns(ProfileState? profile) => profile != null && ReferenceEquals(profile, Current?.profile);

    /// <summary>Takes up the saved match. Null, and nothing changed, when there is none that can be played on.</summary>
    public static HotseatMatch? Resume()
    {
        if (HotseatSave.Read() is not { run: { } profile } saved) return null;
        var match = new HotseatMatch
        {
            profile = profile,
            settings = saved.settings ?? HotseatSettings.Load(),
            mode = saved.mode,
            half = saved.half,
            halfAnnounced = saved.halfAnnounced,
            liveLeader = saved.liveLeader,
            liveCommander = saved.liveCommander,
            resumedVersus = saved.versus,
            ready = true,
            entry = "continue",
        };
        for (var i = 0; i < 2; i++)
        {
            match.halves[i] = saved.halves![i] ?? new HotseatHalf();
            match.scores[i] = saved.scores![i] ?? new HotseatScore();
        }
        return Current = match;
    }

    /// <summary>The same two people once more, with the settings they know.</summary>
    public HotseatMatch StartRematch()
    {
        var next = Start();
        (next.settings, next.entry, next.ready) = (settings, "rematch", true);
        if (mode != HotseatMode.Versus) return next;
        next.UseVersus();
        next.half = 1 - half;
        return next;
    }

    public void StartSecondHalf()
    {
        halfAnnounced = false;
        half = 1;
        profile = NewRun();
    }

    /// <summary>With what the running battle has brought so far.</summary>
    public int Total(int player) => scores[player].Total + (player == Hero ? liveLeader : liveCommander);

    /// <summary>Books a finished battle of an Escape.</summary>
    public void Record(bool cleared, int turn, int leaderTaken, int commanderTaken)
    {
        var (hero, commander) = (scores[Hero], scores[Commander]);
        hero.leaderTaken += leaderTaken;
        commander.commanderTaken += commanderTaken;
        if (cleared)
        {
            hero.roundsCleared++;
            hero.spareTurns += Math.Max(0, DescentRules.TurnLimit - turn);
        }
        else
        {
            commander.stops++;
        }
        (liveLeader, liveCommander) = (0, 0);
    }

    public static string PlayerName(int player) => string.Format(Localization.GetString("hotseat_player"), player + 1);
}

/// <summary>How far one player got in the half in which they fled.</summary>
public sealed class HotseatHalf
{
    public int roundsCleared;
    public int turnsUsed;

    /// <summary>0 while nothing is lost.</summary>
    public int lostInRound;

    public bool finished;
}

/// <summary>One player's points over both halves of an Escape.</summary>
public sealed class HotseatScore
{
    public int roundsCleared;
    public int spareTurns;

    /// <summary>Captures while fleeing.</summary>
    public int leaderTaken;

    /// <summary>Captures while commanding the guards.</summary>
    public int commanderTaken;

    public int stops;

    public int RoundPoints => HotseatScoring.RoundCleared * roundsCleared;
    public int SparePoints => HotseatScoring.SpareTurn * spareTurns;
    public int StopPoints => HotseatScoring.LeaderStopped * stops;
    public int Leading => RoundPoints + SparePoints + leaderTaken;
    public int Commanding => commanderTaken + StopPoints;
    public int Total => Leading + Commanding;
}

/// <summary>What the players choose before a match; the next one begins with the same.</summary>
public sealed class HotseatSettings
{
    private const string TimerKey = "hotseat.turnSeconds", TurnKey = "hotseat.turnBoard", FaceKey = "hotseat.faceToFace";

    public static readonly IReadOnlyList<int> TimerChoices = [0, 30, 60, 120];

    /// <summary>0 for no clock.</summary>
    public int turnSeconds;

    /// <summary>The board spins towards the player to move; otherwise it just flips.</summary>
    public bool turnBoard = true;

    public bool faceToFace;

    public static HotseatSettings Load()
    {
        var seconds = Preferences.Int(TimerKey);
        return new HotseatSettings
        {
            turnSeconds = TimerChoices.Contains(seconds) ? seconds : 0,
            turnBoard = Preferences.Int(TurnKey, 1) != 0,
            faceToFace = Preferences.Int(FaceKey) != 0,
        };
    }

    public void Save()
    {
        Preferences.Set(TimerKey, turnSeconds);
        Preferences.Set(TurnKey, turnBoard ? 1 : 0);
        Preferences.Set(FaceKey, faceToFace ? 1 : 0);
        Preferences.Save();
    }
}
