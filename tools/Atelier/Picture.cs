using Engine;

namespace Atelier;

/// <summary>A finished picture and its place under <c>assets</c>, such as "Pieces/White/Pawn.png".</summary>
public readonly record struct Picture(string Path, Bitmap Bitmap)
{
    public static implicit operator Picture((string Path, Bitmap Bitmap) pair) => new(pair.Path, pair.Bitmap);
}
