using System.Numerics;

namespace Engine;

/// <summary>
/// Takes triangles in the order in which they shall lie over each other. Consecutive ones with the same texture, material and
/// values go out in one call. Canvases draw themselves through this.
/// </summary>
public sealed class Painter
{
    /// <param name="transform">From the vertices' coordinates to window pixels, origin at the bottom left.</param>
    /// <param name="clip">In window pixels, origin at the bottom left; nothing outside it is drawn.</param>
    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix3x2 transform, Texture texture,
        Material? material = null, Values? values = null, Area? clip = null)
    {
    }
}
