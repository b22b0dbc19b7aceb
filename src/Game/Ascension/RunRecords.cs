namespace Game.Ascension;

/// <summary>A perk that changes how a figure's captures score in a run.</summary>
public enum Flavour
{
    None = 0,
    Gallant = 1,
    Heir = 2,
    Veteran = 3,
    Duelist = 4,
    Executioner = 5,
    StandardBearer = 6,
    Vengeful = 7,
    Opportunist = 8,
    Cavalier = 9,
    Pilgrim = 10,
    Castellan = 11,
    Sentinel = 12,
    Miser = 13,
    Scholar = 14,
    Broker = 15,
    Martyr = 16,
    Composed = 17,
    Pathfinder = 18,
}

public enum Tier
{
    Baron = 0,
    Viscount = 1,
    Count = 2,
    Marquess = 3,
    Duke = 4,
    Sovereign = 5,
}

public enum RunPhase
{
    Shop = 0,
    Battle = 1,
    Finished = 2,
}

/// <summary>One Ascension run, as its profile keeps it.</summary>
public sealed class RunState
{
    public int seed;
    public int round = 1;
    public int randomCounter;
    public Tier tier;
    public RunPhase phase;
    public bool initialized;
    public List<RosterProgress> roster = [];
    public List<Figure> enemies = [];
    public ShopState? shop;
    public string? battleSnapshot;
    public string? randomState;

    /// <summary>The next of the run's own generators. Their number is saved, so that a reloaded run goes on with the same offers.</summary>
    public Random Random() => new(unchecked(seed + ++randomCounter * 104729));

    /// <summary>The record of a figure of the roster; null for everybody else, and for whoever is there for this battle only.</summary>
    public RosterProgress? Progress(Figure? figure) => figure is { temporary: false, ascensionSlot: { } slot } ? roster.Find(entry => entry.slot == slot) : null;

    public void Recruit(ProfileState profile, string slot, FigureType type, Flavour flavour)
    {
        roster.Add(new RosterProgress { slot = slot, type = type, flavour = flavour });
        profile.purchasedFigures.Add(new Figure(type, PlayerSide.White, BoardPosition.FromFen(slot)) { ascensionSlot = slot });
    }
}

/// <summary>The lasting record of one figure of the roster, by the square it was recruited on.</summary>
public sealed class RosterProgress
{
    public string? slot;
    public FigureType type;
    public Flavour flavour;
    public int training;
    public int veteranGrowth;
}

public sealed class ShopState
{
    public int rerolls;
    public int visitStep;
    public bool removedCard;
    public List<Card> cards = [];
    public List<int> soldCards = [];
    public List<RecruitOffer>? recruits;
    public string? minorSlot;
    public Dictionary<string, Flavour> flavours = [];
}

public sealed class RecruitOffer
{
    public string? slot;
    public FigureType type;
    public int price;
    public Flavour flavour;
}
