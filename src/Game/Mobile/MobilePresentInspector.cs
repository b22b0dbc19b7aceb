using Engine;

namespace Game.Mobile;

/// <summary>What a present is and does, with a button that gives it away where that is possible. One at a time.</summary>
public sealed class MobilePresentInspector : Component
{
    /// <param name="view">The picture that was tapped; the popup goes with it.</param>
    /// <param name="give">Null where it cannot be given now.</param>
    public static void Show(Node view, PresentType present, Action? give) { }

    public void Close() { }
}
