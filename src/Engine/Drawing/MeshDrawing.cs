using System.Numerics;

namespace Engine;

/// <summary>Draws triangles that code fills. They are filled only in frames that are drawn.</summary>
public class MeshDrawing : Drawing
{
    public Mesh Mesh { get; } = new();

    public Texture Texture { get; set; } = Texture.White;

    /// <summary>Fills the mesh, in the node's own coordinates. Called once before the next drawing after <see cref="MarkDirty"/>.</summary>
    public Action<Mesh>? Fill { get; set; }

    /// <summary>Where the mesh reaches at the most, in the node's own coordinates.</summary>
    public Area Reach { get; set; } = new(-1000, -1000, 2000, 2000);

    public override Area Bounds => Reach.Transform(Node.World);

    internal bool Dirty { get; set; } = true;

    public void MarkDirty() => Dirty = true;

    internal override void Render(Batch batch, in ViewFrame view)
    {
        if (!Bounds.Overlaps(view.Reach)) return;
        if (Dirty)
        {
            Dirty = false;
            if (Fill != null)
            {
                Mesh.Clear();
                Fill(Mesh);
            }
        }
        if (Mesh.IndexCount == 0) return;
        batch.Use(Texture, Material, OwnValues, new Vector4(0, 0, 1, 1), new Vector2(Texture.Width, Texture.Height), Clip);
        batch.Triangles(Mesh.Vertices, Mesh.Indices, Node.World, Color.ToVector());
    }
}
