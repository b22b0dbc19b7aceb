namespace Engine;

/// <summary>Opacity and input for everything on its node and below it.</summary>
public sealed class Group : Component
{
    public float Opacity { get; set; } = 1;

    /// <summary>Off makes all controls inside unable to be used; they also show it.</summary>
    public bool Interactable
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RefreshBelow(Node);
        }
    } = true;

    /// <summary>Off lets the pointer through to what lies below.</summary>
    public bool TakesHits { get; set; } = true;

    private static void RefreshBelow(Node? node)
    {
        if (node == null) return;
        foreach (var control in node.GetAllInChildren<Selectable>()) control.RefreshState();
    }

    internal override void Attached() => Node.GetOrAdd<Rect>().Group = this;

    internal override void Switched(bool running)
    {
        if (!Interactable) RefreshBelow(Node);
    }
}

/// <summary>Shows and hits what lies below its node only inside its rectangle.</summary>
public sealed class Mask : Component
{
    /// <summary>Moves the edges, inwards where positive.</summary>
    public Edges Edges { get; set; }

    internal override void Attached() => Node.GetOrAdd<Rect>().Mask = this;
}
