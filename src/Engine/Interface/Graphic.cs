using System.Numerics;

namespace Engine;

/// <summary>Anything drawn on a canvas. It covers its node's <see cref="Rect"/>; a node holds one of them.</summary>
public abstract class Graphic : Component
{
    public Color Color { get; set; } = Color.White;

    public Material? Material { get; set; }

    /// <summary>Inputs of the material's shader for this graphic alone.</summary>
    public Values Values => field ??= new Values();

    /// <summary>Whether the pointer can hit it. What is hit shields everything below, transparent or not.</summary>
    public bool TakesHits { get; set; } = true;

    public Rect Rect => Node.Rect!;

    /// <summary>The size it would like to have; layouts and fitters ask for it.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;

    /// <summary>Has the mesh filled anew before the next drawing.</summary>
    public void MarkDirty() => IsDirty = true;

    internal bool IsDirty { get; set; } = true;

    internal virtual bool Hits(Vector2 point) => Rect.Area.Contains(point);

    internal override void Attached()
    {
        var rect = Node.GetOrAdd<Rect>();
        if (rect.Graphic is { IsGone: false } other) throw new InvalidOperationException($"{other} is there already; put {GetType().Name} on a child.");
        rect.Graphic = this;
    }
}
