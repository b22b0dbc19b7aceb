namespace Engine;

/// <summary>Arranges what changed, once a frame, from the outermost layout that it can matter to.</summary>
internal static class Layouts
{
    public static void Mark(Node node) { }

    public static void Now(Rect rect) { }

    public static void Run() { }

    public static void Reset() { }
}
