using Atelier.Modelling;
using Atelier.Painting;
using Engine;

namespace Atelier.Cards;

/// <summary>What the objects on cards, presents and relics are made of. One finish for one material keeps a set of pictures in one light.</summary>
internal static class Materials
{
    public static readonly Color32 Ink = Color32.Hex("120C16");

    public static readonly Ramp Feather = new("4A4A78 7E86B4 B4BEDA DDE4EE FBFAF2 FFFFFF");
    public static readonly Ramp Leaf = new("14261E 22452A 3C6E34 6A9C40 A8CC5C E4F4A0");
    public static readonly Ramp Timber = new("2A161C 4C303A 6E4638 96643E C08C52 E6BC7C");
    public static readonly Ramp Yellow = new("4A2A1A 8E5420 D89030 F8C850 FFE890 FFFFE0");
    public static readonly Ramp Pink = new("3E1830 7A3450 C06474 F09C94 FFC8B4 FFF0E0");
    public static readonly Ramp Lilac = new("2A1040 54246C 8C4CA0 C484CC ECBCE4 FFF0FF");

    public static readonly Finish Gold = Polished(Palette.Brass);
    public static readonly Finish Steel = Polished(Palette.Steel);
    public static readonly Finish Copper = Polished(Palette.Copper);
    public static readonly Finish Lacquer = Enamel(Palette.Obsidian) with { Edge = 0.45f };
    public static readonly Finish Wood = Cloth(Timber) with { Gloss = 0.15f };
    public static readonly Finish Stone = Cloth(Palette.Stone);
    public static readonly Finish Paper = Cloth(Palette.Parchment);
    public static readonly Finish Green = Cloth(Leaf);
    public static readonly Finish Bone = new(Palette.Ivory) { Ink = Ink, Gloss = 0.4f, Edge = 0.3f };

    /// <summary>Fabric, paper, leaves: no gloss, soft edges.</summary>
    public static Finish Cloth(Ramp ramp) => new(ramp) { Ink = Ink, Gloss = 0.1f, Edge = 0.3f };

    /// <summary>Paint, rubber, plastic: a broad gloss.</summary>
    public static Finish Enamel(Ramp ramp) => new(ramp) { Ink = Ink, Gloss = 0.6f, GlossPower = 16, Edge = 0.25f };

    public static Finish Polished(Ramp ramp) => new(ramp) { Ink = Ink, Gloss = 0.85f, GlossPower = 14, Edge = 0.35f };

    /// <summary>Gems and glass: one hard light and crisp facets.</summary>
    public static Finish Jewel(Ramp ramp) => new(ramp) { Ink = Ink, Gloss = 1, GlossPower = 14, Edge = 0.5f };

    /// <summary>One tone in any light, for screens, slots and embers.</summary>
    public static Finish Flat(string colour) => new(new Ramp(colour)) { Ink = Ink, Crease = 0 };
}
