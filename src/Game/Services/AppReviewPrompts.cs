using Engine;

namespace Game.Review;

public enum ReviewMilestone
{
    CommanderDefeated,
    GameEscaped,
}

/// <summary>Asks for a review at a calm moment after a good one, once for each milestone.</summary>
/// <param name="request">Shows the store's question; null on devices without one.</param>
public sealed class AppReviewPrompts(Action? request)
{
    private const int Earned = 1, Requested = 2;

    private static readonly ReviewMilestone[] Milestones = Enum.GetValues<ReviewMilestone>();

    /// <summary>A desktop has no store that could ask.</summary>
    public static AppReviewPrompts Device { get; } = new(request: null);

    private static string Key(ReviewMilestone milestone) => $"review.{milestone}";

    public void Earn(ReviewMilestone milestone)
    {
        if (Preferences.Int(Key(milestone)) == 0) Keep(milestone, Earned);
    }

    /// <summary>True when there was something to ask for. A request that fails is not repeated.</summary>
    public bool RequestEarned()
    {
        var earned = Array.FindAll(Milestones, milestone => Preferences.Int(Key(milestone)) == Earned);
        if (earned.Length == 0) return false;
        foreach (var milestone in earned) Keep(milestone, Requested);
        Logging.Info($"Requesting store review after {string.Join(", ", earned)}");
        request?.Invoke();
        return true;
    }

    private static void Keep(ReviewMilestone milestone, int state)
    {
        Preferences.Set(Key(milestone), state);
        Preferences.Save();
    }
}
