/*
 * Gathers a frame's geometry into one corner array and one index array, with a list of calls that
 * each cover a run of the indices. Use must come first, since it opens the call that the triangles
 * are counted into; Quad, Triangles and Strip then reserve room, append corners and indices, and
 * add to that call through Count. The results are read through the three spans, and Clear starts
 * over with the same arrays.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A vertex as the graphics card gets it. Colours are wide, so that tints above 1 brighten.</summary>
[StructLayout(LayoutKind.Sequential)]
internal struct Corner(Vector2 place, Vector2 texture, Vector4 color)
{
    /// <summary>
    /// The order of the fields is the layout in memory: 2, 2 and 4 floats, 32 bytes in all.
    /// Whatever describes the vertex to the graphics card has to match it.
    /// </summary>
    public Vector2 Place = place;
    public Vector2 Texture = texture;
    public Vector4 Color = color;
}

/// <summary>What one call to the graphics card draws with.</summary>
internal struct Call
{
    public Texture Texture;
    public Material Material;
    public Values? Values;
    public Vector4 SpriteRect;
    public Vector2 NativeSize;
    public Area? Clip;
    /// <summary>
    /// The call draws the indices from here on, IndexCount of them, out of the array shared by all
    /// calls.
    /// </summary>
    public int FirstIndex;
    public int IndexCount;
}

/// <summary>Collects triangles in drawing order and merges neighbours that look the same to the graphics card.</summary>
internal sealed class Batch
{
    private Corner[] _corners = new Corner[4096];
    private uint[] _indices = new uint[6144];
    private Call[] _calls = new Call[64];

    public int CornerCount { get; private set; }
    public int IndexCount { get; private set; }
    public int CallCount { get; private set; }

    /// <summary>
    /// These spans look straight into the arrays. Adding more may replace an array, so take them
    /// anew after that.
    /// </summary>
    public ReadOnlySpan<Corner> Corners => _corners.AsSpan(0, CornerCount);
    public ReadOnlySpan<uint> Indices => _indices.AsSpan(0, IndexCount);
    public ReadOnlySpan<Call> Calls => _calls.AsSpan(0, CallCount);

    public void Clear()
    {
        // Calls hold references, which would keep textures and materials alive; corners and
        // indices are plain numbers and may stay.
        Array.Clear(_calls, 0, CallCount);
        (CornerCount, IndexCount, CallCount) = (0, 0, 0);
    }

    /// <summary>Says how the triangles that follow are drawn.</summary>
    public void Use(Texture texture, Material material, Values? values, Vector4 spriteRect = default, Vector2 nativeSize = default, Area? clip = null)
    {
        // An empty set counts as none, so that it doesn't stand in the way of a merge.
        if (values is { IsEmpty: true }) values = null;
        // A shader that doesn't read the sprite's data gets zeros, so different sprites on one
        // texture can share a call.
        if (!material.Shader.KnowsSprite) (spriteRect, nativeSize) = (default, default);
        if (CallCount > 0)
        {
            // Only the last call is compared. Merging with an earlier one would draw these
            // triangles before those in between and change what covers what.
            ref var last = ref _calls[CallCount - 1];
            if (last.Texture == texture && last.Material == material && last.Clip == clip && last.SpriteRect == spriteRect
                && last.NativeSize == nativeSize && (last.Values == values || last.Values != null && values != null && last.Values.SameAs(values)))
            {
                return;
            }
        }
        if (CallCount == _calls.Length) Array.Resize(ref _calls, CallCount * 2);
        // The call starts out with no indices, and stays in the list that way if no triangles
        // follow before the next different Use.
        _calls[CallCount++] = new Call
        {
            Texture = texture,
            Material = material,
            Values = values,
            SpriteRect = spriteRect,
            NativeSize = nativeSize,
            Clip = clip,
            FirstIndex = IndexCount,
        };
    }

    /// <summary>A quad from one corner along two edges. <paramref name="texture"/> is left, top, right and bottom; the first edge goes right, the second up.</summary>
    public void Quad(Vector2 corner, Vector2 right, Vector2 up, Vector4 texture, Vector4 color)
    {
        // Room has to be made before the reference is taken: growing replaces the array, and the
        // unchecked writes below rely on there being four free places.
        Reserve(4, 6);
        var first = CornerCount;
        ref var at = ref Unsafe.Add(ref MemoryMarshal.GetArrayDataReference(_corners), first);
        // The picture's top is texture.Y and its bottom texture.W, so the lower corners take W.
        at = new Corner(corner, new Vector2(texture.X, texture.W), color);
        Unsafe.Add(ref at, 1) = new Corner(corner + right, new Vector2(texture.Z, texture.W), color);
        Unsafe.Add(ref at, 2) = new Corner(corner + right + up, new Vector2(texture.Z, texture.Y), color);
        Unsafe.Add(ref at, 3) = new Corner(corner + up, new Vector2(texture.X, texture.Y), color);
        var indices = _indices.AsSpan(IndexCount, 6);
        indices[5] = (uint)first + 3;
        // The quad is cut along the diagonal from corner 0 to corner 2. With first = 8 the indices
        // are 8, 9, 10 and 8, 10, 11.
        indices[0] = indices[3] = (uint)first;
        indices[1] = (uint)first + 1;
        indices[2] = indices[4] = (uint)first + 2;
        CornerCount += 4;
        Count(6);
    }

    public void Triangles(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, in Matrix3x2 transform, Vector4 tint)
    {
        Reserve(vertices.Length, indices.Length);
        // Colour bytes run from 0 to 255, so a tint of 1 maps 255 to 1, and a tint of 2 maps it to
        // 2.
        var scale = tint / 255;
        var first = CornerCount;
        var corners = _corners.AsSpan(first, vertices.Length);
        var (right, up, shift) = (new Vector2(transform.M11, transform.M12), new Vector2(transform.M21, transform.M22), new Vector2(transform.M31, transform.M32));
        // Neighbours mostly share their colour.
        var (last, color) = (default(Color32), Vector4.Zero);
        for (var i = 0; i < corners.Length; i++)
        {
            ref readonly var vertex = ref vertices[i];
            // Compares all four bytes at once and recomputes only on a change. The starting pair,
            // colour 0 with a zero vector, already agrees.
            if (Unsafe.BitCast<Color32, uint>(vertex.Color) != Unsafe.BitCast<Color32, uint>(last))
            {
                last = vertex.Color;
                color = new Vector4(last.R, last.G, last.B, last.A) * scale;
            }
            ref var corner = ref corners[i];
            corner.Place = right * vertex.Position.X + up * vertex.Position.Y + shift;
            corner.Texture = vertex.Texture;
            corner.Color = color;
        }
        var into = _indices.AsSpan(IndexCount, indices.Length);
        // Indices count from the mesh's own first vertex, so they are shifted to where its corners
        // landed: index 2 becomes 102 if 100 corners were there before.
        for (var i = 0; i < indices.Length; i++) into[i] = (uint)(first + indices[i]);
        CornerCount += vertices.Length;
        Count(indices.Length);
    }

    /// <summary>Two more corners of a strip; from the second pair on they close a piece of it.</summary>
    public void Strip(Vector2 left, Vector2 right, float along, Vector4 color, bool begins)
    {
        // Room for six indices is asked for even when the strip begins and adds none.
        Reserve(2, 6);
        var first = (uint)CornerCount;
        _corners[CornerCount++] = new Corner(left, new Vector2(along, 0), color);
        _corners[CornerCount++] = new Corner(right, new Vector2(along, 1), color);
        if (begins) return;
        var into = _indices.AsSpan(IndexCount, 6);
        // Reaches back to the previous pair, so nothing else may add corners between two pairs of
        // a strip. With first = 6 the triangles are 4, 5, 6 and 5, 6, 7.
        into[0] = first - 2;
        into[1] = into[3] = first - 1;
        into[2] = into[4] = first;
        into[5] = first + 1;
        Count(6);
    }

    private void Count(int indices)
    {
        IndexCount += indices;
        // Without a Use since the last Clear, CallCount is 0 and this throws.
        _calls[CallCount - 1].IndexCount += indices;
    }

    private void Reserve(int corners, int indices)
    {
        // Doubles, or takes exactly what is needed if that is more: 4096 full places and 10000 new
        // corners give 14096.
        if (CornerCount + corners > _corners.Length) Array.Resize(ref _corners, Math.Max(_corners.Length * 2, CornerCount + corners));
        if (IndexCount + indices > _indices.Length) Array.Resize(ref _indices, Math.Max(_indices.Length * 2, IndexCount + indices));
    }
}
