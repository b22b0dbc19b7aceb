using Engine;

namespace Game.Mobile;

/// <summary>Smoke that rises over the whole screen between the scenes of a battle, for touch play. Elsewhere every call is over at once.</summary>
public sealed class MobileCourtTransition : Component
{
    public static MobileCourtTransition? Current => null;

    /// <summary>The smoke hides everything.</summary>
    public bool Covered => false;

    /// <summary>How much of the screen it hides, from 0 to 1.</summary>
    public float Opacity => 0;

    /// <summary>Ends when the smoke covers the screen; it stays until somebody lifts it.</summary>
    public static Task Close() => Task.CompletedTask;

    public static void CoverImmediate() { }

    /// <summary>Lifts the smoke that stands.</summary>
    /// <param name="create">Also where none has stood yet in this scene.</param>
    public static Task Open(bool create = false) => Task.CompletedTask;
}
