namespace Atelier.Portraits;

/// <summary>The court, every face it makes.</summary>
internal static class PortraitPainter
{
    private static readonly Sitter[] Court = [BloodQueen.Sitter];

    [Paints("portraits")]
    private static IEnumerable<Picture> Portraits() => Court.AsParallel().SelectMany(sitter => sitter.Paint().ToList());
}
