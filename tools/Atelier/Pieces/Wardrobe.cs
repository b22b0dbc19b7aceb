/*
 * Keeps one set of finishes and eye colours for each side, and Of hands out the set that models
 * are painted with. The three sets are built once, by static initialisers that pass an ink through
 * Dress, and are then shared by all callers. Pictures are baked in parallel from these shared
 * sets, so a model that needs a variant makes a copy by "with" and leaves the set as it is.
 */
using Atelier.Modelling;
using Atelier.Painting;
using Engine;

namespace Atelier.Pieces;

/// <summary>The materials a side is made of: ivory and brass, obsidian and steel, or verdigris and copper with flesh in it.</summary>
public sealed record Wardrobe
{
    /// <summary>
    /// Must stay above the three sets: static initialisers run in textual order, and further down
    /// it would still be null when they read it. The sets share this one array, so changing an
    /// element changes the trim and steel of White and Black and the steel of Corrupted.
    /// </summary>
    private static readonly float[] Metal = [0.10f, 0.28f, 0.46f, 0.68f, 0.95f];

    public required Color32 Ink { get; init; }
    public required Color32 Eye { get; init; }
    public required Color32 EyeLight { get; init; }

    /// <summary>What the piece is turned from.</summary>
    public required Finish Body { get; init; }

    /// <summary>Collars, crowns and other metal.</summary>
    public required Finish Trim { get; init; }

    public required Finish Gem { get; init; }
    public required Finish Cloth { get; init; }

    /// <summary>Blades, drums and helmets.</summary>
    public required Finish Steel { get; init; }

    /// <summary>Slits and hollows.</summary>
    public required Finish Dark { get; init; }

    /// <summary>Thorns, and the flesh that climbs from the foot of a corrupted piece behind a glowing seam.</summary>
    public Finish Flesh => new(Palette.Flesh) { Steps = [0.14f, 0.36f, 0.62f, 0.86f, 1.1f], Ink = Ink, Edge = 0.3f };

    /// <summary>
    /// Like Flesh, this makes a new finish at every call, using the set's own ink. Keep the result
    /// in a variable where a test by reference must recognise it. The slice takes tones 1 to 3, and
    /// two steps divide these three tones.
    /// </summary>
    public Finish Seam => new(Palette.Rose[1..4]) { Steps = [0.22f, 0.5f], Ink = Ink, Crease = 0 };

    /// <summary>
    /// Any value other than White and Black gets the corrupted set, so a new side would need its
    /// own case here.
    /// </summary>
    public static Wardrobe Of(Side side) => side switch
    {
        Side.White => White,
        Side.Black => Black,
        _ => Corrupted,
    };

    /// <summary>
    /// White's eyes use the ink itself, whereas the other two sets give the eye a colour of its
    /// own.
    /// </summary>
    private static Wardrobe White { get; } = Dress(Palette.IvoryInk, ink => new Wardrobe
    {
        Ink = ink,
        Eye = ink,
        EyeLight = Palette.Sapphire[3],
        Body = new Finish(Palette.Ivory) { Steps = [0.12f, 0.32f, 0.53f, 0.73f, 0.99f], Ink = ink, LitInk = Palette.Ivory[0], Gloss = 0.35f, GlossPower = 26, Edge = 0.25f, Bevel = 5 },
        Trim = new Finish(Palette.Brass) { Steps = Metal, Ink = ink, LitInk = Palette.Ivory[0], Gloss = 0.6f, GlossPower = 16, Edge = 0.3f, Bias = 0.05f, Bevel = 5 },
        Gem = new Finish(Palette.Sapphire) { Steps = [0.05f, 0.2f, 0.42f, 0.62f, 0.95f], Ink = ink, Gloss = 0.8f, GlossPower = 30 },
        Cloth = new Finish(Palette.RoyalBlue) { Steps = [0.12f, 0.30f, 0.54f, 0.80f, 2f], Ink = ink },
        Steel = new Finish(Palette.Steel) { Steps = Metal, Ink = ink, Gloss = 0.6f, GlossPower = 18, Edge = 0.3f },
        Dark = new Finish(new Ramp("26131F 43273A 5C3743")) { Steps = [0.35f, 0.7f], Ink = ink },
    });

    /// <summary>
    /// Trim and Steel share ramp and steps here, so only gloss, edge, bias and bevel tell a collar
    /// from a blade.
    /// </summary>
    private static Wardrobe Black { get; } = Dress(Palette.ObsidianInk, ink => new Wardrobe
    {
        Ink = ink,
        Eye = Palette.Garnet[3],
        EyeLight = Palette.Garnet[4],
        Body = new Finish(Palette.Obsidian) { Steps = [0.08f, 0.36f, 0.64f, 0.92f, 1.20f], Ink = ink, Gloss = 0.9f, GlossPower = 26, Edge = 0.42f, Sky = 0.22f, Rim = 3, Bevel = 4, BevelBy = 2 },
        Trim = new Finish(Palette.Steel) { Steps = Metal, Ink = ink, Gloss = 0.5f, GlossPower = 18, Edge = 0.25f, Bias = 0.04f, Bevel = 5 },
        Gem = new Finish(Palette.Garnet) { Steps = [0.05f, 0.2f, 0.42f, 0.66f, 0.98f], Ink = ink, Gloss = 0.8f, GlossPower = 30 },
        Cloth = new Finish(Palette.Wine) { Steps = [0.12f, 0.32f, 0.56f, 0.82f, 2f], Ink = ink },
        Steel = new Finish(Palette.Steel) { Steps = Metal, Ink = ink, Gloss = 0.6f, GlossPower = 18, Edge = 0.3f },
        Dark = new Finish(new Ramp("07060C 0D0B15 15121F")) { Steps = [0.35f, 0.7f], Ink = ink },
    });

    /// <summary>
    /// Trim and Steel are both copper; here the trim has its own steps, and only the steel uses
    /// Metal.
    /// </summary>
    private static Wardrobe Corrupted { get; } = Dress(Palette.VerdigrisInk, ink => new Wardrobe
    {
        Ink = ink,
        Eye = Color32.Hex("FF8FA3"),
        EyeLight = Color32.Hex("FFEDE0"),
        Body = new Finish(Palette.Verdigris) { Steps = [0.12f, 0.32f, 0.53f, 0.74f, 1.02f], Ink = ink, LitInk = Color32.Hex("12262A"), Gloss = 0.3f, GlossPower = 22, Edge = 0.25f },
        Trim = new Finish(Palette.Copper) { Steps = [0.12f, 0.30f, 0.52f, 0.76f, 1.0f], Ink = ink, Gloss = 0.3f, GlossPower = 18, Edge = 0.2f },
        Gem = new Finish(Palette.Rose) { Steps = [0.02f, 0.1f, 0.30f, 0.55f, 0.9f], Ink = ink, Gloss = 0.6f, GlossPower = 26, Bias = 0.1f },
        Cloth = new Finish(Palette.Rot) { Steps = [0.12f, 0.32f, 0.56f, 0.82f, 2f], Ink = ink },
        Steel = new Finish(Palette.Copper) { Steps = Metal, Ink = ink, Gloss = 0.4f, GlossPower = 18, Edge = 0.3f },
        Dark = new Finish(new Ramp("0A1016 2C0A26 6A1248")) { Steps = [0.35f, 0.7f], Ink = ink },
    });

    /// <summary>
    /// Gives the ink a name inside a property initialiser, where no local variable can be declared,
    /// so that one colour reaches every finish of the set.
    /// </summary>
    private static Wardrobe Dress(Color32 ink, Func<Color32, Wardrobe> dress) => dress(ink);
}
