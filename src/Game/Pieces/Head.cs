using System.Numerics;

namespace Game;

/// <summary>Where a figure has its head, in shares of its picture from the lower left. Whatever is worn there asks here.</summary>
/// <param name="Face">Its middle.</param>
/// <param name="Crown">Where a crown rests. Queens and kings change their own for it.</param>
/// <param name="Hat">Where a hat has its middle.</param>
internal readonly record struct Head(Vector2 Face, Vector2 Crown, Vector2 Hat)
{
    /// <param name="drives">It sits at the back of a road roller.</param>
    public static Head Of(FigureType rank, bool drives) => drives ? At(0.69f, 0.75f, 0.68f, 0.91f) with { Hat = new Vector2(0.68f, 1.05f) } : rank switch
    {
        FigureType.Pawn => At(0.52f, 0.57f, 0.5f, 0.78f),
        FigureType.Knight => At(0.42f, 0.67f, 0.46f, 0.82f),
        FigureType.Bishop => At(0.53f, 0.7f, 0.5f, 0.84f),
        FigureType.Rook => At(0.44f, 0.65f, 0.5f, 0.82f),
        FigureType.Queen or FigureType.King => At(0.5f, 0.68f, 0.5f, 0.94f),
        FigureType.Pony => At(0.42f, 0.65f, 0.3f, 0.72f) with { Hat = new Vector2(0.31f, 0.96f) },
        _ => At(0.52f, 0.57f, 0.5f, 0.86f),
    };

    private static Head At(float face, float faceHeight, float crown, float crownHeight) =>
        new(new Vector2(face, faceHeight), new Vector2(crown, crownHeight), new Vector2(0.5f, 0.95f));
}
