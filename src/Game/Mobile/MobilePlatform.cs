namespace Game.Mobile;

/// <summary>Whether the game is laid out for, and played by, touch. On a desktop that is a preview, asked for at the start.</summary>
public static class MobilePlatform
{
    private static readonly bool Asked = Environment.GetCommandLineArgs().Contains("-mobile-preview");

    static MobilePlatform() => Engine.Host.Ended += () => Preview = Asked;

    /// <summary>Fixed by the command line; layouts are built on it and do not follow a change.</summary>
    public static bool Preview { get; set; } = Asked;

    public static bool Active => Preview;
}
