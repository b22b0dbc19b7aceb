using Atelier.Painting;
using Engine;

namespace Atelier.Portraits;

/// <summary>What the letters of typed stamps mean. Faces share one alphabet, so that a mouth or an eye fits every skin.</summary>
internal sealed class Legend(params (char Letter, Color32 Colour)[] colours)
{
    public (char Letter, Color32 Colour)[] Colours { get; } = colours;

    /// <summary>This legend with more letters, or other colours for known ones.</summary>
    public Legend With(params (char Letter, Color32 Colour)[] more) =>
        new([.. more, .. Colours.Where(known => more.All(entry => entry.Letter != known.Letter))]);

    /// <summary>Metal in capitals A (light) to E (dark), and a gem in J, K, L.</summary>
    public static Legend Jewellery(Ramp metal, Ramp gem) => new(
        ('0', Color32.Hex("FFFFFF")), ('A', metal[5]), ('B', metal[4]), ('C', metal[3]), ('D', metal[2]), ('E', metal[1]),
        ('J', gem[4]), ('K', gem[3]), ('L', gem[2]));
}
