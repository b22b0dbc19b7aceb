using Engine;

namespace Game;

/// <summary>The anteroom in which the first questions are asked.</summary>
internal static class HallBackground
{
    public static void Build()
    {
        new Node("Main Camera").Add(new Camera { Background = CourtTheme.Ink });
        Backdrop.Lay("Scenes/Hall", 0);
    }
}
