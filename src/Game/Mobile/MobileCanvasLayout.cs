using Engine;

namespace Game.Mobile;

/// <summary>Makes a canvas measure in points while the window is narrow, and lets every screen below it take its narrow form.</summary>
public sealed class MobileCanvasLayout : Component
{
    /// <summary>Lays out what was built after the screen had been laid out: <c>MobileCanvasLayout.Refresh(Node)</c>.</summary>
    public static void Refresh(Node below) { }
}
