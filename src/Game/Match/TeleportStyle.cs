namespace Game;

/// <summary>How a teleport looks.</summary>
public enum TeleportStyle
{
    Waldo = 0,
    Nope = 1,
}
