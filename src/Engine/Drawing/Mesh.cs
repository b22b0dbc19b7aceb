using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

[StructLayout(LayoutKind.Sequential)]
public struct Vertex(Vector2 position, Vector2 texture, Color32 color)
{
    public Vector2 Position = position;
    public Vector2 Texture = texture;
    public Color32 Color = color;
}

/// <summary>Triangles that are filled anew as often as needed; its arrays grow and stay.</summary>
public sealed class Mesh
{
    private Vertex[] _vertices = new Vertex[64];
    private ushort[] _indices = new ushort[96];

    public int VertexCount { get; private set; }
    public int IndexCount { get; private set; }

    public Span<Vertex> Vertices => _vertices.AsSpan(0, VertexCount);
    public ReadOnlySpan<ushort> Indices => _indices.AsSpan(0, IndexCount);

    public void Clear() => (VertexCount, IndexCount) = (0, 0);

    public int Add(Vector2 position, Vector2 texture, Color32 color)
    {
        if (VertexCount == ushort.MaxValue) throw new InvalidOperationException("A mesh holds at most 65,535 vertices.");
        if (VertexCount == _vertices.Length) Array.Resize(ref _vertices, _vertices.Length * 2);
        _vertices[VertexCount] = new Vertex(position, texture, color);
        return VertexCount++;
    }

    public void Triangle(int a, int b, int c)
    {
        if (IndexCount + 3 > _indices.Length) Array.Resize(ref _indices, _indices.Length * 2);
        _indices[IndexCount++] = (ushort)a;
        _indices[IndexCount++] = (ushort)b;
        _indices[IndexCount++] = (ushort)c;
    }

    /// <summary>Corners in order around the quad, starting at the bottom left.</summary>
    public void Quad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color32 color)
    {
        var first = Add(a, new Vector2(0, 1), color);
        Add(b, new Vector2(1, 1), color);
        Add(c, new Vector2(1, 0), color);
        Add(d, new Vector2(0, 0), color);
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);
    }

    /// <summary>An upright quad; <paramref name="texture"/> is left, top, right and bottom as shares.</summary>
    public void Quad(Area area, Vector4 texture, Color32 color)
    {
        var first = Add(area.Min, new Vector2(texture.X, texture.W), color);
        Add(new Vector2(area.Max.X, area.Y), new Vector2(texture.Z, texture.W), color);
        Add(area.Max, new Vector2(texture.Z, texture.Y), color);
        Add(new Vector2(area.X, area.Max.Y), new Vector2(texture.X, texture.Y), color);
        Triangle(first, first + 1, first + 2);
        Triangle(first, first + 2, first + 3);
    }
}
