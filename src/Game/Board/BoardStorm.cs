using Engine;

namespace Game;

/// <summary>The storm's picture and how far it has come.</summary>
public sealed partial class BoardStorm : Component
{
    public float stormProgress;
    public float targetProgress;
    public float visualInset;
    public float animationDuration = 1.5f;

    private Tween? _sweep;

    public static bool ContainsCell(BoardPosition position, float progress)
    {
        var ring = Math.Min(Math.Min(position.x, 7 - position.x), Math.Min(position.y, 7 - position.y));
        return ring / 7f < 0.45f * progress;
    }

    private static float InsetFor(float progress) => (0.45f * progress) switch
    {
        <= 0 => 0,
        <= 1 / 7f => 1,
        <= 2 / 7f => 2,
        <= 3 / 7f => 3,
        _ => 4.5f,
    };

    public void SetProgress(float progress)
    {
        targetProgress = Math.Clamp(progress, 0, 1.2f);
        _sweep?.Cancel();
        var (fromProgress, fromInset, toInset) = (stormProgress, visualInset, InsetFor(targetProgress));
        _sweep = Tween.Run(animationDuration, t =>
        {
            stormProgress = fromProgress + (targetProgress - fromProgress) * t;
            visualInset = fromInset + (toInset - fromInset) * t;
        }, Ease.SmoothStep, Node);
    }

    public void SetProgressImmediate(float progress)
    {
        _sweep?.Cancel();
        targetProgress = stormProgress = Math.Clamp(progress, 0, 1.2f);
        visualInset = InsetFor(targetProgress);
    }

    public void ResetStorm()
    {
        SetProgressImmediate(0);
        HideAnticipation();
    }

    public void ShowAnticipationAtProgress(float progress) { }

    public void HideAnticipation() { }
}
