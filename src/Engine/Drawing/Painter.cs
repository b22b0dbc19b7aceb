using System.Numerics;

namespace Engine;

/// <summary>
/// Takes triangles in the order in which they shall lie over each other. Consecutive ones with the same texture, material and
/// values go out in one call, once all have been handed in: don't change values in between. Canvases draw themselves through this.
/// </summary>
public sealed class Painter
{
    internal Painter(Batch batch) => Batch = batch;

    internal Batch Batch { get; }

    /// <summary>The size in pixels of what is painted on.</summary>
    public Vector2 Size { get; internal set; }

    /// <param name="transform">From the vertices' coordinates to window pixels, origin at the bottom left.</param>
    /// <param name="clip">In window pixels, origin at the bottom left; nothing outside it is drawn.</param>
    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix3x2 transform, Texture texture,
        Material? material = null, Values? values = null, Area? clip = null)
    {
        if (indices.IsEmpty) return;
        Batch.Use(texture, material ?? Material.Default, values, clip: clip);
        Batch.Triangles(vertices, indices, transform, Vector4.One);
    }

    /// <summary>
    /// As above, with a tint over the vertices' colours (above 1 it brightens) and, for shaders that work in a sprite's own pixels,
    /// the part of the texture and the size in art pixels that they get.
    /// </summary>
    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix3x2 transform, Texture texture,
        Color tint, Vector4 spriteRect, Vector2 nativeSize, Material? material = null, Values? values = null, Area? clip = null)
    {
        if (indices.IsEmpty) return;
        Batch.Use(texture, material ?? Material.Default, values, spriteRect, nativeSize, clip);
        Batch.Triangles(vertices, indices, transform, tint.ToVector());
    }
}
