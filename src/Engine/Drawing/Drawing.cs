using System.Numerics;

namespace Engine;

/// <summary>From back to front. Within a layer the order decides, then the distance, then the age.</summary>
public enum SortingLayer
{
    Background,
    BoardIcons,
    Destroyed,
    Default,
    BoardOverlay,
    Menu,
    Tooltips,
}

/// <summary>Anything drawn in the world.</summary>
public abstract class Drawing : Component
{
    public Material Material { get; set; } = Material.Default;

    /// <summary>Inputs for this drawing alone; they hold over the material's.</summary>
    public Values Values => field ??= new Values();

    public Color Color { get; set; } = Color.White;

    public SortingLayer SortingLayer { get; set; } = SortingLayer.Default;

    public int Order { get; set; }

    /// <summary>Its reach in the world as it stands now.</summary>
    public abstract Area Bounds { get; }

    internal override void Switched(bool running)
    {
        if (running) Graphics.Add(this);
        else Graphics.Remove(this);
    }
}

/// <summary>Draws everything below its node as one thing: the drawings inside sort among themselves only.</summary>
public sealed class SortingGroup : Component
{
    public SortingLayer SortingLayer { get; set; } = SortingLayer.Default;

    public int Order { get; set; }
}

/// <summary>Draws a sprite at its node.</summary>
public class SpriteDrawing : Drawing
{
    public Sprite? Sprite { get; set; }

    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    /// <summary>In world units: draws the sprite's borders at their size and stretches the rest. Null draws it as it is.</summary>
    public Vector2? SlicedSize { get; set; }

    public override Area Bounds
    {
        get
        {
            if (Sprite == null) return new Area(Node.Position2.X, Node.Position2.Y, 0, 0);
            var own = SlicedSize is { } size ? Area.Around((new Vector2(0.5f) - Sprite.Pivot) * size, size) : Sprite.Bounds;
            return own.Transform(Node.World);
        }
    }
}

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
}

/// <summary>A line through points of the world, with a width and a colour along its way.</summary>
public class LineDrawing : Drawing
{
    public List<Vector2> Points { get; } = [];

    public Texture Texture { get; set; } = Texture.White;

    /// <summary>Width in world units from 0 (start) to 1 (end).</summary>
    public Func<float, float> Width { get; set; } = _ => 0.05f;

    public Func<float, Color> Gradient { get; set; } = _ => Color.White;

    public override Area Bounds
    {
        get
        {
            if (Points.Count == 0) return default;
            Vector2 min = Points[0], max = Points[0];
            foreach (var point in Points) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
            return Area.Between(min, max);
        }
    }
}
