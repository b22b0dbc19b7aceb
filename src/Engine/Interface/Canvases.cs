namespace Engine;

/// <summary>Lays out and draws every canvas, once a frame.</summary>
internal static class Canvases
{
    public static void LayOut() { }

    public static void Draw(Painter painter) { }

    public static void Reset() { }
}
