/*
 * Keeps mouths as rows of letters, which sitters put into their moods beside brows and eyes. The
 * strings hold shape alone; colour comes from the legend a face is drawn with, so one mouth serves
 * several skins. Dots pad the rows of a mouth to one width, which keeps the letters in their
 * columns.
 */
namespace Atelier.Portraits;

/// <summary>Typed mouths, centred on the chin line; the first row is the upper lip.</summary>
internal static class Mouths
{
    /// <summary>
    /// In these drawings d fills an open mouth and is missing from the closed ones, such as Soft,
    /// Line and Down, while the last row is a short run of s under the lip. Sizes differ, from 9 by
    /// 3 in Hidden to 13 by 10 in Wail, so nothing may count on a fixed size. From Hidden on, the
    /// mouths leave out the upper lip: Shout, for one, starts with the opening itself, as a
    /// moustache lies above it.
    /// </summary>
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
