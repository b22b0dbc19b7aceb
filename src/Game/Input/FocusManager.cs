namespace Game;

/// <summary>What keys and pads can reach now: the topmost context.</summary>
public sealed partial class FocusManager
{
    public static FocusManager? Instance { get; private set; }

    public void PushContext(FocusContext context) { }

    public void PopContext() { }
}

public class FocusContext(string id)
{
    public string Id { get; } = id;
}

/// <summary>The pieces and cells of the board.</summary>
public sealed class BoardFocusContext(string id) : FocusContext(id);
