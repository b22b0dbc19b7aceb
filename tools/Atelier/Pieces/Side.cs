namespace Atelier.Pieces;

/// <summary>The three armies. The folder names of their pictures are the names here.</summary>
public enum Side
{
    White,
    Black,
    Corrupted,
}
