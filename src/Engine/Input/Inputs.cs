namespace Engine;

/// <summary>Hands the frame's events to whoever wants them.</summary>
internal static class Inputs
{
    public static void Dispatch() { }

    public static void Reset() { }
}
