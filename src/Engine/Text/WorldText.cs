using System.Numerics;

namespace Engine;

/// <summary>Text in the world, on the grid of the art's pixels. See <see cref="Texts"/> for its properties.</summary>
public sealed class WorldText : MeshDrawing, IText
{
    public WorldText() => Block = new TextBlock(MarkDirty);

    public TextBlock Block { get; }

    /// <summary>The box that the text stands in, in world units around the node; lines break at its width.</summary>
    public Vector2 Size { get; set; } = new(4, 1);
}
