namespace Game.Mobile;

/// <summary>Whether the game is laid out for, and played by, touch.</summary>
public static class MobilePlatform
{
    public static bool Active { get; set; }
}
