namespace Engine;

/// <summary>
/// From back to front. Within a layer the order decides, then the distance (a smaller z is nearer and in front), then the age (what
/// was made later is in front).
/// </summary>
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
    public Values Values => OwnValues ??= new Values();

    public Color Color { get; set; } = Color.White;

    public SortingLayer SortingLayer { get; set; } = SortingLayer.Default;

    public int Order { get; set; }

    /// <summary>The part of the world outside which nothing of it is drawn.</summary>
    public Area? Clip { get; set; }

    /// <summary>Its reach in the world as it stands now.</summary>
    public abstract Area Bounds { get; }

    /// <summary>Whether it lies over another one, as the pointer has to know.</summary>
    public bool IsInFrontOf(Drawing other) => DrawingOrder.IsInFront(this, other);

    /// <summary>Without making an empty set where nobody has set anything.</summary>
    internal Values? OwnValues { get; private set; }

    internal int Age { get; } = DrawingOrder.NextAge();

    /// <summary>Whether the renderer's list holds it.</summary>
    internal bool InOrder { get; set; }

    internal SortingGroup? Group { get; set; }

    internal int GroupVersion { get; set; }

    /// <summary>Hands its triangles over, in world coordinates.</summary>
    internal virtual void Render(Batch batch, in ViewFrame view) { }

    internal override void Switched(bool running)
    {
        if (running) Graphics.Add(this);
    }
}

/// <summary>Draws everything below its node as one thing: the drawings inside sort among themselves only.</summary>
public sealed class SortingGroup : Component
{
    public SortingLayer SortingLayer { get; set; } = SortingLayer.Default;

    public int Order { get; set; }

    /// <summary>Grows whenever a drawing may have come into another group.</summary>
    internal static int TreeVersion { get; set; } = 1;

    internal int Age { get; } = DrawingOrder.NextAge();

    internal List<DrawingOrder.Entry> Members { get; } = [];

    internal override void Switched(bool running)
    {
        Node.Group = running ? this : null;
        TreeVersion++;
    }
}
