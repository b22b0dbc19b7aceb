/*
 * Turns the list of sitters into pictures, once as separate portraits and once as a preview strip
 * for each sitter, both by way of Sitter.Paint.
 */
using Atelier.Painting;
using Engine;

namespace Atelier.Portraits;

/// <summary>The court, every face it makes.</summary>
internal static class PortraitPainter
{
    private static readonly Sitter[] Court =
    [
        Guard.Sitter, General.Sitter, BloodQueen.Sitter, SilverQueen.Sitter, MelancholicQueen.Sitter, Zezu.Sitter, Divire.Sitter, DanceMonarch.Sitter, Rigatony.Sitter,
        MimicQueen.Herself, MimicQueen.AsGuard, MimicQueen.AsMelancholicQueen, MimicQueen.AsZezu,
    ];

    /// <summary>
    /// ToList makes each sitter paint inside its parallel worker; the order of the results is not
    /// fixed.
    /// </summary>
    [Paints("portraits")]
    private static IEnumerable<Picture> Portraits() => Court.AsParallel().SelectMany(sitter => sitter.Paint().ToList());

    /// <summary>Everybody before the own wall, one row for each person: whether they belong together shows only here.</summary>
    [Paints("court", Preview = true)]
    private static IEnumerable<Picture> Together()
    {
        foreach (var sitter in Court)
        {
            var art = sitter.Paint().ToDictionary(picture => Path.GetFileNameWithoutExtension(picture.Path), picture => picture.Bitmap);
            // The wall is a backdrop and gets no cell, hence the count less one. Paint has to
            // deliver a picture named "wall", or the lookup below throws.
            var row = new Bitmap((Easel.Width + 4) * (art.Count - 1), Easel.Height);
            var x = 0;
            foreach (var (name, portrait) in art)
            {
                if (name == "wall") continue;
                row.Draw(art["wall"], x, 0);
                row.Draw(portrait, x, 0);
                x += Easel.Width + 4;
            }
            yield return ($"{sitter.Name.Replace('/', ' ')}.png", row);
        }
    }
}
