namespace Game.Ascension;

/// <summary>What cards have begun and turns will end, kept with the battle. Figures in here are those on the board.</summary>
public sealed class PersistentEffects
{
    public List<TimedEffect> timed = [];
    public List<InsuranceEffect> insurance = [];
    public List<GardenEffect> gardens = [];
    public List<LinkState> links = [];

    /// <summary>The battle turn at whose start each investment ends; until then it pays.</summary>
    public Dictionary<string, int> investments = [];

    public List<string> echoes = [];
    public bool memory;
    public bool sacrifice;
    public bool memoryBlack;
    public Dictionary<string, BoardPosition> politicianPositions = [];

    /// <summary>Whom the rows are about. Some may have left the board.</summary>
    internal IEnumerable<Figure?> Figures() =>
        [.. timed.Select(row => row.figure), .. insurance.Select(row => row.figure), .. links.SelectMany(link => new[] { link.first, link.second })];
}

/// <summary>Something that is due when a turn of its caster begins.</summary>
public sealed class TimedEffect
{
    /// <summary>The kind that only takes a qualifier off again. All others belong to a card.</summary>
    public const string Qualifier = "qualifier";

    /// <summary>A guardian's duty, which no turn ends.</summary>
    public const string Guards = "guards";

    public string? kind;
    public Figure? figure;
    public FigureQualifier qualifier;
    public int due;
    public PlayerSide caster = PlayerSide.White;
}

public sealed class InsuranceEffect
{
    public Figure? figure;
    public int started;
    public string? id;
    public PlayerSide owner = PlayerSide.White;
}

public sealed class GardenEffect
{
    public const int TurnsToRipen = 2;

    public BoardPosition position;
    public int due;
    public int blackDue;
    public PlayerSide owner = PlayerSide.White;
}

public sealed class LinkState
{
    public Figure? first;
    public Figure? second;

    /// <summary>The partner of one of the two; null for everybody else.</summary>
    public Figure? Other(Figure figure) => figure == first ? second : figure == second ? first : null;
}
