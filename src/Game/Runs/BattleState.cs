namespace Game.Ascension;

/// <summary>What any battle keeps count of beside its position. Runs store it with the battle; the score, what adds to it and the limit of turns are theirs alone.</summary>
public sealed class BattleState
{
    public PersistentEffects effects = new();
    public bool pendingPassTurn;
    public int figureCounter;
    public int score;
    public int target;
    public int turn = 1;
    public int turnLimit = 16;

    /// <summary>The last turn in which a card has won somebody over to the Corrupted.</summary>
    public int corruptionTurn;

    public int cardsPlayed;
    public bool revengeReady;
    public bool enemyTurnDeath;
    public bool reprisal;
    public bool coldBlood;
    public int martyrPending;
    public List<string> rewardedEnemies = [];
    public Dictionary<string, int> bounties = [];
    public Dictionary<string, SlotBattleState> slots = [];

    public SlotBattleState Slot(string slot)
    {
        if (!slots.TryGetValue(slot, out var state)) slots[slot] = state = new SlotBattleState();
        return state;
    }

    /// <summary>Every object in here that changes in place: whoever copies a battle copies these.</summary>
    internal List<object> Records() => [this, effects, .. effects.timed, .. effects.insurance, .. effects.gardens, .. effects.links, .. slots.Values];

    /// <summary>Names a figure so that its name survives a save.</summary>
    public string KeyOf(Figure figure) => figure.ascensionSlot ?? (figure.ascensionEffectId ??= $"temporary:{++figureCounter}");

    public SlotBattleState CaptureSlot(Figure figure) => Slot(KeyOf(figure));
}

public sealed class SlotBattleState
{
    public bool travelUsed;
    public bool deathUsed;
    public bool scholarUsed;
    public bool cavalierArmed;
    public int brokerCaptures;
    public int doubleDownUntil;
    public bool formation;
}
