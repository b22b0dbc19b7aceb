using Atelier.Painting;
using Engine;

namespace Atelier.Portraits;

/// <summary>Necks and heads that most of the court share: a face turned a little to the right, in three planes.</summary>
internal static class Anatomy
{
    public const string
        Slender = "39,42 47,33 62,31 73,37 76,47 75,57 73,65 67,74 61,79 56,78 47,71 41,62 38,52",
        Strong = "39,42 47,33 62,31 73,37 77,47 76,58 75,68 70,76 62,80 54,79 45,72 40,63 38,52";

    /// <summary>Contours of people; skin is inked with its own darkest tone.</summary>
    public static readonly Color32 Ink = Color32.Hex("140C1A");

    extension(Easel easel)
    {
        public Mass Neck(Ramp skin) => easel.Mass("47,68! 67,70! 67,84 71,92 74,97! 58,107 41,97! 45,90 47,82", skin[4])
            .Shade("62,76 76,80 76,100 60,106 64,92", skin[3])
            .Shade("46,66! 69,66! 69,86 61,87 52,80 46,76", skin[2])
            .Shade("58,70! 69,66! 69,86 62,86", skin[1])
            .Ink(skin[0]);

        /// <summary>Base, far cheek, shade under the hair, nose.</summary>
        public Mass Head(Ramp skin, string outline = Slender) => easel.Mass(outline, skin[4])
            .Shade("69,38 78,38 78,70 62,82 57,80 66,73 69,63 70,50", skin[3])
            .Shade("74,46 79,46 77,66 64,82 60,80 70,70 73,60", skin[2])
            .Shade("36,38 58,38 78,36 78,46 67,44 59,48 50,46 43,52 41,60 37,60", skin[3])
            .Line("62,59 63,62 64,64", skin[3]).Line("60,66 63,66", skin[2]).Line("65,63 65,65", skin[2])
            .Ink(skin[0]);
    }
}
