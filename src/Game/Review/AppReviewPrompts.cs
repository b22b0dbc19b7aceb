namespace Game;

public enum ReviewMilestone
{
    CommanderDefeated,
    GameEscaped,
}

/// <summary>Asks for a review after a good moment, where the device has a store.</summary>
public sealed partial class AppReviewPrompts
{
    public static AppReviewPrompts Device { get; } = new();

    public void Earn(ReviewMilestone milestone) { }

    public void RequestEarned() { }
}
