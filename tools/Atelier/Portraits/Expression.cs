namespace Atelier.Portraits;

/// <summary>The faces that dialogue asks for by name; a file carries the name in lower case.</summary>
internal enum Mood
{
    Default,
    Annoyed,
    Shocked,
    Terrified,
    Happy,
    Tired,
    Thoughtful,
    Confused,
    Disappointed,
    Grandiose,
    Shy,
    Firm,
    FingerGuns,
    FanOpen,
    FanClosed,
}

/// <summary>All that a mood changes in a portrait. Order of importance: brows, lids, mouth.</summary>
internal sealed record Expression(Brows Brows, Eyes Eyes, string Mouth)
{
    /// <summary>Something held up in front, drawn last.</summary>
    public Action<Easel, Legend>? Prop { get; init; }

    /// <summary>Quieter faces that suit everybody.</summary>
    public static readonly Dictionary<Mood, Expression> Quiet = new()
    {
        [Mood.Tired] = new(Brows.Sad, Eyes.Sleepy, Mouths.Line),
        [Mood.Thoughtful] = new(Brows.Askew, Eyes.Aside, Mouths.Line),
        [Mood.Confused] = new(Brows.Askew, Eyes.PlainWide, Mouths.Crooked),
        [Mood.Disappointed] = new(Brows.Sad, Eyes.Sleepy, Mouths.Down),
        [Mood.Grandiose] = new(Brows.Happy, Eyes.Sleepy, Mouths.Smirk),
        [Mood.Shy] = new(Brows.Sad, Eyes.Aside, Mouths.Soft),
        [Mood.Firm] = new(Brows.Firm, Eyes.Plain, Mouths.Line),
        [Mood.FingerGuns] = new(Brows.Askew, Eyes.PlainSmiling, Mouths.Smirk) { Prop = Props.FingerGuns },
        [Mood.FanOpen] = new(Brows.Calm, Eyes.Aside, Mouths.Line) { Prop = Props.OpenFan },
        [Mood.FanClosed] = new(Brows.Askew, Eyes.Plain, Mouths.Smirk) { Prop = Props.ClosedFan },
    };

    /// <summary>The same for people whose upper lip nobody has ever seen.</summary>
    public static readonly Dictionary<Mood, Expression> QuietWithMoustache =
        Quiet.ToDictionary(mood => mood.Key, mood => mood.Value with { Brows = mood.Value.Brows.Thick, Mouth = Mouths.Hidden });
}

/// <summary>Two strokes, in pixels from the lower left corner of the eye that each belongs to.</summary>
internal sealed record Brows(string Near, string Far, int Thickness = 1)
{
    public static readonly Brows
        Calm = new("0,-12 5,-15 12,-13", "1,-13 6,-16 10,-14"),
        Level = new("0,-12 6,-14 12,-12", "0,-12 5,-14 10,-12", 2),
        Firm = new("0,-13 7,-12 13,-10", "0,-10 5,-12 11,-13", 2),
        Angry = new("0,-15 7,-13 14,-8", "0,-8 6,-13 11,-15", 2),
        Raised = new("0,-13 5,-16 12,-15", "0,-15 5,-16 10,-13"),
        Worried = new("0,-11 6,-13 13,-16", "0,-16 5,-13 10,-11", 2),
        Sad = new("0,-11 6,-13 12,-16", "0,-16 5,-13 10,-11"),
        Happy = new("0,-13 6,-17 12,-14", "0,-14 5,-17 10,-13"),
        Askew = new("0,-11 6,-12 13,-10", "0,-16 5,-19 10,-17");

    public Brows Thick => this with { Thickness = 2 };
}
