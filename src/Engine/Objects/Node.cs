namespace Engine;

/// <summary>
/// One object of a scene: a name, a place among its parent's ordered children, a transform and components. A new node without a
/// parent stands at the top of the current scene.
/// </summary>
public sealed partial class Node
{
    private readonly List<Node> _children = [];
    private readonly List<Component> _components = [];
    private bool _activeSelf = true;

    public Node(string name = "Node", Node? parent = null) : this(name, parent ?? Scenes.Current, isRoot: false) { }

    private Node(string name, Node? parent, bool isRoot)
    {
        Name = name;
        Id = Objects.NextId();
        ActiveInTree = isRoot;
        if (parent == null) return;
        Layer = parent.Layer;
        Parent = parent;
        parent._children.Add(this);
        ActiveInTree = parent.ActiveInTree;
    }

    internal static Node Root(string name) => new(name, null, isRoot: true);

    public string Name { get; set; }

    /// <summary>Never used twice in a run of the program; a stable seed for idle phases.</summary>
    public int Id { get; }

    /// <summary>What cameras and the pointer's mask read; see <see cref="Layers"/>. Not a sorting layer.</summary>
    public int Layer { get; set; }

    public Node? Parent { get; private set; }

    public Members<Node> Children => new(_children);

    public Members<Component> Components => new(_components);

    /// <summary>True from the moment of destruction on, although it takes effect at the frame's end.</summary>
    public bool IsGone { get; private set; }

    public bool ActiveInTree { get; private set; }

    /// <summary>Its own switch; the node only counts as active when all its parents are on, too.</summary>
    public bool Active
    {
        get => _activeSelf;
        set
        {
            if (_activeSelf == value) return;
            _activeSelf = value;
            RefreshActive();
        }
    }

    /// <summary>The sorting group that stands on this very node.</summary>
    internal SortingGroup? Group { get; set; }

    public string Path => Parent is { Parent: not null } ? $"{Parent.Path}/{Name}" : Name;

    // Components

    /// <summary>Adds a component, which is created before this returns when the node is active.</summary>
    public T Add<T>(T component) where T : Component
    {
        if (component.Node != null) throw new InvalidOperationException($"{component} already has a node.");
        component.Node = this;
        _components.Add(component);
        component.Attached();
        component.Refresh();
        return component;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    /// <summary>The first component of that type or interface on this very node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in _components)
        {
            if (component is T { } found && !component.IsGone) return found;
        }
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add(new T());

    public T? GetInParents<T>() where T : class
    {
        for (var node = this; node != null; node = node.Parent)
        {
            if (node.Get<T>() is { } found) return found;
        }
        return null;
    }

    /// <summary>The first one on this node or below it, depth first.</summary>
    public T? GetInChildren<T>(bool inactive = false) where T : class
    {
        if (IsGone || !inactive && !ActiveInTree) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in _children)
        {
            if (child.GetInChildren<T>(inactive) is { } found) return found;
        }
        return null;
    }

    public List<T> GetAllInChildren<T>(bool inactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, inactive);
        return found;
    }

    /// <summary>As <see cref="GetAllInChildren{T}"/>, into a list that the caller keeps.</summary>
    public void Collect<T>(List<T> into, bool inactive = false) where T : class
    {
        if (IsGone || !inactive && !ActiveInTree) return;
        foreach (var component in _components)
        {
            if (component is T found && !component.IsGone) into.Add(found);
        }
        foreach (var child in _children) child.Collect(into, inactive);
    }

    // The tree

    /// <summary>Finds by path ("Safe Area/Content") below this node, inactive nodes included.</summary>
    public Node? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in _children)
        {
            if (child.IsGone || child.Name != name) continue;
            if (slash < 0) return child;
            if (child.Find(path[(slash + 1)..]) is { } found) return found;
        }
        return null;
    }

    /// <summary>Finds by name at any depth below this node, inactive nodes included.</summary>
    public Node? FindDeep(string name)
    {
        foreach (var child in _children)
        {
            if (child.IsGone) continue;
            if (child.Name == name) return child;
            if (child.FindDeep(name) is { } found) return found;
        }
        return null;
    }

    public void SetParent(Node? parent, bool keepWorld = true)
    {
        parent ??= Scenes.Current;
        if (parent == Parent) return;
        for (var above = parent; above != null; above = above.Parent)
        {
            if (above == this) throw new InvalidOperationException($"{Path} cannot go below itself.");
        }
        var (position, rotation, scale) = (Position, Rotation, Scale);
        Rearranged();
        Parent?._children.Remove(this);
        Parent = parent;
        parent._children.Add(this);
        SortingGroup.TreeVersion++;
        Touch();
        if (keepWorld) (Position, Rotation, Scale) = (position, rotation, scale);
        Rect?.ParentChanged(keepWorld);
        RefreshActive();
    }

    /// <summary>Its place among its parent's children.</summary>
    public int SiblingIndex
    {
        get => Parent?._children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null) return;
            Parent._children.Remove(this);
            Parent._children.Insert(Math.Clamp(value, 0, Parent._children.Count), this);
            Rearranged();
        }
    }

    public void SetLayerInTree(int layer)
    {
        Layer = layer;
        foreach (var child in _children) child.SetLayerInTree(layer);
    }

    private void RefreshActive()
    {
        var active = _activeSelf && !IsGone && (Parent?.ActiveInTree ?? true);
        if (active == ActiveInTree) return;
        ActiveInTree = active;
        Rearranged();
        for (var i = 0; i < _components.Count; i++) _components[i].Refresh();
        for (var i = 0; i < _children.Count; i++) _children[i].RefreshActive();
    }

    // The end

    /// <summary>Gone for everyone at once; the hooks run at the frame's end.</summary>
    public void Destroy()
    {
        if (IsGone) return;
        MarkGone();
        Rearranged();
        Objects.Doom(this);
    }

    /// <summary>Runs the hooks of destruction inside this call.</summary>
    public void DestroyNow()
    {
        MarkGone();
        Rearranged();
        Bury();
    }

    private void MarkGone()
    {
        IsGone = true;
        foreach (var component in _components) component.IsGone = true;
        foreach (var child in _children) child.MarkGone();
    }

    internal void Bury()
    {
        Parent?._children.Remove(this);
        while (_children.Count > 0)
        {
            var child = _children[^1];
            child.MarkGone();
            child.Bury();
        }
        foreach (var component in _components) component.Bury();
        _components.Clear();
        ActiveInTree = false;
    }

    internal void Bury(Component component)
    {
        component.Bury();
        _components.Remove(component);
    }

    public override string ToString() => IsGone ? $"{Name} (gone)" : Path;
}

/// <summary>Object layers by name: which camera sees a node, and what the pointer may hit.</summary>
public static class Layers
{
    public const int Default = 0;
    public const int Interface = 5;

    /// <summary>The only layer that takes clicks while the interface is locked.</summary>
    public const int Menu = 6;

    public static uint Mask(params ReadOnlySpan<int> layers)
    {
        var mask = 0u;
        foreach (var layer in layers) mask |= 1u << layer;
        return mask;
    }

    public const uint All = uint.MaxValue;
}
