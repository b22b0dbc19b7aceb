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
}

/// <summary>All that a mood changes in a portrait. Order of importance: brows, lids, mouth.</summary>
internal sealed record Expression(Brows Brows, Eyes Eyes, string Mouth)
{
    /// <summary>Quieter faces that suit everybody.</summary>
    public static readonly Dictionary<Mood, Expression> Quiet = new()
    {
        [Mood.Tired] = new(Brows.Sad, Eyes.Sleepy, Mouths.Line),
        [Mood.Thoughtful] = new(Brows.Askew, Eyes.Aside, Mouths.Line),
        [Mood.Confused] = new(Brows.Askew, Eyes.PlainWide, Mouths.Crooked),
        [Mood.Disappointed] = new(Brows.Sad, Eyes.Sleepy, Mouths.Down),
        [Mood.Grandiose] = new(Brows.Happy, Eyes.Sleepy, Mouths.Smirk),
        [Mood.Shy] = new(Brows.Sad, Eyes.Aside, Mouths.Soft),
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
        Angry = new("0,-15 7,-13 14,-8", "0,-8 6,-13 11,-15", 2),
        Raised = new("0,-13 5,-16 12,-15", "0,-15 5,-16 10,-13"),
        Worried = new("0,-11 6,-13 13,-16", "0,-16 5,-13 10,-11", 2),
        Sad = new("0,-11 6,-13 12,-16", "0,-16 5,-13 10,-11"),
        Happy = new("0,-13 6,-17 12,-14", "0,-14 5,-17 10,-13"),
        Askew = new("0,-11 6,-12 13,-10", "0,-16 5,-19 10,-17");

    public Brows Thick => this with { Thickness = 2 };
}

/// <summary>Typed eyes of a face turned a little to the right: the near one on the left, the far one narrower. Both stand on their lowest row.</summary>
internal sealed record Eyes(string Near, string Far)
{
    public static readonly Eyes
        Lidded = new("""
            ....lllll....
            ..llmmmmmll..
            oommmmmmmmmo.
            .ooooooooooo.
            ..owrRrwwwoo.
            ..wwrIRrwwwo.
            ..vwrIIrwwv..
            ...vvrrwvv...
            ....xxxxx....
            """, """
            ..lllll...
            .lmmmmmll.
            ommmmmmmoo
            oooooooooo
            .owrRrwwo.
            .wwrIRrww.
            .vwrIIrwv.
            ..vvrrvv..
            ...xxxx...
            """),
        Glare = new("""
            oo...........
            .ooooo.......
            .omoooooo....
            .owwwwooooo..
            .owwwrRrwwoo.
            ..wwwrIRrwwwo
            ..vwwrIIrwwwo
            ..vvwwrrwwwv.
            ...vvvvvvvv..
            ....xxxxxx...
            """, """
            .......ooo
            ....ooooo.
            ..oooooom.
            .oowwwwwo.
            oowwrRrwo.
            .wwwrIRrw.
            .vwwrIIrw.
            .vvwwrrwv.
            ..vvvvvv..
            ...xxxx...
            """),
        Wide = new("""
            ....ooooo....
            ..oommmmmoo..
            .oowwwwwwwoo.
            oowwwwwwwwwo.
            .owwwrrrwwwwo
            .wwwrRRIrwwwo
            .wwwrRIIrwww.
            .vwwrIIIrwww.
            ..vwwrrrwww..
            ...vvwwwwv...
            ....xxxxx....
            """, """
            ...oooo...
            .oommmmoo.
            oowwwwwwoo
            .owwwwwwwo
            .wwwrrrwwo
            .wwrRRIrww
            .wwrRIIrww
            .vwrIIIrw.
            ..vwrrrww.
            ...vwwwv..
            ...xxxx...
            """),
        Pinned = new("""
            ...oooooo....
            .oowwwwwwoo..
            oowwwwwwwwoo.
            .owwwwwwwwwo.
            .wwwwwwwwwwwo
            .wwwwwrrwwwwo
            .wwwwwrIwwww.
            .vwwwwwwwwww.
            ..vwwwwwwwv..
            ...ovvvvvo...
            .....xxx.....
            """, """
            ..ooooo...
            oowwwwwoo.
            owwwwwwwoo
            .wwwwwwwwo
            .wwwwwwwwo
            .wwwrrwwww
            .wwwrIwwww
            .vwwwwwww.
            ..vwwwwwv.
            ..ovvvvo..
            ....xx....
            """),
        Smiling = new("""
            ....lllll....
            ...lmmmmml...
            ...ooooooo...
            .ooooooooooo.
            oooxxxxxxxooo
            oxx.......xxo
            .............
            """, """
            ...llll...
            ..lmmmml..
            ..oooooo..
            .oooooooo.
            ooxxxxxxoo
            ox......xo
            ..........
            """),
        Gentle = new("""
            ...lllllll...
            ..lmmmmmmml..
            .ooooooooooo.
            oowwrrrrwwwoo
            .owwrRRrwwwo.
            .wwwrRIrwwwo.
            .vwwrIIrwww..
            ..vwwrrwwv...
            ...xxxxxx....
            """, """
            ..llllll..
            .lmmmmmml.
            .ooooooooo
            oowrrrrwwo
            .owrRRrwo.
            .wwrRIrww.
            .vwrIIrww.
            ..vwrrwv..
            ...xxxx...
            """),
        Drooping = new("""
            .......lllll.
            .....llmmmmoo
            ...llmmmoooo.
            ..lmmoooowwo.
            .mooooRrwwwo.
            oooorrRIrww..
            .oowwrIIrww..
            ..ovvwrrwv...
            ...xvvvvx....
            ....xxxx.....
            """, """
            .lllll....
            oommmmll..
            .oooommml.
            .owwooommo
            .wwrRroooo
            .wwrRIrroo
            .vwrIIrwo.
            ..vwrrvo..
            ...vvvx...
            ...xxxx...
            """),
        Narrow = new("""
            oo...........
            .oooooooooo..
            .ommmmmmmmoo.
            ..oooooooooo.
            ..owwrRrwwwoo
            ..vwwrIrwww..
            ...vvrrrvv...
            ....xxxxxx...
            """, """
            ........oo
            ..ooooooo.
            .oommmmmo.
            .oooooooo.
            oowrRrwwo.
            .wwrIrwwv.
            ..vrrrvv..
            ...xxxx...
            """),
        Plain = new("""
            ....xxxxx....
            ...xsssssx...
            ...oooooooo..
            ..oowrrrwwoo.
            ..owwrRrwwwo.
            ..vwwrIrwww..
            ...vwrrrwv...
            ....xxxxx....
            """, """
            ...xxxx...
            ..xsssssx.
            ..ooooooo.
            .oowrrrwoo
            .owwrRrww.
            .vwwrIrwv.
            ..vwrrrv..
            ...xxxx...
            """),
        PlainGlare = new("""
            .............
            ..oo.........
            ..ooooo......
            ..owwooooo...
            ..owwrrrooo..
            ..vwwrIrwwoo.
            ...vwrrrwwv..
            ....xxxxxx...
            """, """
            ..........
            .......oo.
            ....ooooo.
            ..ooooowo.
            .ooorrrwo.
            .owwrIrww.
            ..vwrrrv..
            ...xxxx...
            """),
        PlainWide = new("""
            ....ooooo....
            ...owwwwwo...
            ..owwwwwwwo..
            .owwwwwwwwwo.
            .owwwrrrwwwo.
            .owwwrIrwwwo.
            .vwwwrrrwww..
            ..vwwwwwwv...
            ...vvwwvv....
            ....xxxxx....
            """, """
            ...oooo...
            ..owwwwo..
            .owwwwwwo.
            .owwwwwwwo
            .owwrrrwwo
            .owwrIrwwo
            .vwwrrrww.
            ..vwwwwv..
            ...vwvv...
            ...xxxx...
            """),
        PlainPinned = new("""
            ....ooooo....
            ..oowwwwwoo..
            ..owwwwwwwo..
            .owwwwwwwwwo.
            .owwwwrrwwwo.
            .owwwwrrwwwo.
            .vwwwwwwwww..
            ..vwwwwwwv...
            ...ovvvvo....
            ....xxxx.....
            """, """
            ...oooo...
            ..owwwwoo.
            .owwwwwwo.
            .owwwwwwwo
            .owwrrwwwo
            .owwrrwwwo
            .vwwwwwww.
            ..vwwwwv..
            ...ovvo...
            ....xx....
            """),
        PlainSmiling = new("""
            .............
            ....ooooo....
            ..ooooooooo..
            .ooxxxxxxxoo.
            .ox.......xo.
            .............
            .............
            """, """
            ..........
            ...oooo...
            .oooooooo.
            .oxxxxxxoo
            .x......xo
            ..........
            ..........
            """),
        Sleepy = new("""
            ....xxxxx....
            ..xxsssssxx..
            .sssssssssss.
            .ooooooooooo.
            ..ooooooooo..
            ..vwwrIrwwv..
            ...ssssssss..
            ....xxxxx....
            """, """
            ...xxxx...
            ..xssssxx.
            .ssssssss.
            .ooooooooo
            ..ooooooo.
            ..vwrIrwv.
            ...sssss..
            ...xxxx...
            """),
        Aside = new("""
            ....xxxxx....
            ..xxsssssxx..
            .ooooooooooo.
            .owwwwwrrrwo.
            ..wwwwwrIrwo.
            ..vwwwwrrrw..
            ...vvwwwwv...
            ....xxxxx....
            """, """
            ...xxxx...
            ..xssssxx.
            .ooooooooo
            .owwwrrrwo
            .wwwwrIrw.
            .vwwwrrrv.
            ..vvwwvv..
            ...xxxx...
            """);
}

/// <summary>Typed mouths, centred on the chin line; the first row is the upper lip.</summary>
internal static class Mouths
{
    public const string
        Smirk = """
            ...........q
            q..qq.qq..q.
            .qppppppppq.
            .qqqqqqqqq..
            ..pphhppp...
            ...ppppp....
            ....sss.....
            """,
        Snarl = """
            ..qqq..qqq...
            .qppppppppqq.
            qptttttttttpq
            qptdtdddtdtpq
            qpdtdddddtdpq
            qpddddddddddq
            .pdddhhhhddq.
            .qpdhhhhhdpq.
            ..qpppppppq..
            ....sssss....
            """,
        Soft = """
            q..qq.qq..q
            .qpppppppq.
            ..qqqqqqq..
            ..pphhppp..
            ...ppppp...
            ....sss....
            """,
        Frown = """
            ...qq.qq...
            .qpppppppq.
            qqqqqqqqqqq
            q.pphhppp.q
            ...ppppp...
            ....sss....
            """,
        Gasp = """
            ...qqqqq...
            ..qpppppq..
            .qpdddddpq.
            .qpdddddpq.
            .qpdddddpq.
            .qpdhhhdpq.
            ..qphhhpq..
            ...qpppq...
            ....sss....
            """,
        Wail = """
            ..qqqqqqqqq..
            .qttvttvttvq.
            qtttvttvtttvq
            qvttvttvttvdq
            qdddddddddddq
            qddvttvttvddq
            qvttvttvttvtq
            .qqqvttvvqqq.
            ...qqqqqqq...
            ....sssss....
            """,
        Beam = """
            q...........q
            qqqqqqqqqqqqq
            .qtttttttttq.
            .qttttttttdq.
            ..qddddddddq.
            ..qddhhhhdq..
            ...qphhhpq...
            ....qpppq....
            .....sss.....
            """,
        Line = """
            q.........q
            .qqqqqqqqq.
            ...pphpp...
            ....sss....
            """,
        Crooked = """
            ........qqq
            .qqqqqqqq..
            q..pphpp...
            ....sss....
            """,
        Down = """
            ...qqqqq...
            .qqqpppqqq.
            qq.......qq
            ...pphpp...
            ....sss....
            """,

        // Below a moustache only the lower lip is seen.
        Hidden = """
            .qqqqqqq.
            ..pphpp..
            ...sss...
            """,
        Shout = """
            qddddddddddq
            qdtdddddddtq
            qddhhhhhhddq
            .qpphhhpppq.
            ...sssss....
            """,
        Oh = """
            .qdddddq.
            .qdddddq.
            .qdhhhdq.
            ..qpppq..
            ...sss...
            """,
        Chatter = """
            qtvttvttvttq
            qdddddddddvq
            qvttvttvttdq
            .qqppppppqq.
            ...sssss....
            """,
        Laugh = """
            qttttttttttq
            .qddddddddq.
            .qddhhhhddq.
            ..qphhhhpq..
            ....ssss....
            """;
}
