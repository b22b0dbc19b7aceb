namespace Engine;

public sealed partial class Node
{
    /// <summary>Its rectangle, when it belongs to the interface.</summary>
    public Rect? Rect { get; internal set; }

    /// <summary>The nearest canvas on this node or above it.</summary>
    public Canvas? Canvas => GetInParents<Canvas>();

    // For what runs every frame: counting through the read-only lists makes garbage.
    internal List<Node> ChildList => _children;
    internal List<Component> ComponentList => _components;

    /// <summary>Children came, went, changed their order or were switched: what is arranged by them has to follow.</summary>
    private void Rearranged()
    {
        if (Rect != null) Layouts.Mark(this);
    }
}

public static class Rects
{
    extension(Component component)
    {
        /// <summary>The rectangle of the component's node.</summary>
        public Rect Rect => component.Node.Rect ?? throw new InvalidOperationException($"{component} has no rectangle.");
    }
}
