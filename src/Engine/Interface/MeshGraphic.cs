namespace Engine;

/// <summary>A graphic whose triangles code fills: white where <see cref="Graphic.Color"/> shall show.</summary>
public class MeshGraphic : Graphic
{
    public Texture Texture { get; set; } = Texture.White;

    /// <summary>Called before the next drawing after <see cref="Graphic.MarkDirty"/> or a change of size, with an empty mesh.</summary>
    public Action<Mesh, Area>? Filling { get; set; }

    protected override void Fill(Mesh mesh, Area area) => Filling?.Invoke(mesh, area);

    private protected override Texture DrawnTexture => Texture;
}
