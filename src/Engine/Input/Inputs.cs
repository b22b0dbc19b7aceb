namespace Engine;

/// <summary>Hands the frame's events to whoever wants them.</summary>
internal static class Inputs
{
    private static readonly Queue<InputEvent> Posted = new();

    /// <summary>Takes what the window saw, or what a test injects; it is handed out in the next frame.</summary>
    public static void Post(in InputEvent happened) => Posted.Enqueue(happened);

    public static void Dispatch()
    {
        while (Posted.TryDequeue(out var happened))
        {
            if (happened.Kind == InputKind.Quit) Host.Quit();
        }
    }

    public static void Reset() => Posted.Clear();
}
