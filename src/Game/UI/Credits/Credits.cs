using Engine;

namespace Game.UI.Credits;

/// <summary>One picture of the credits. Its task ends when it has been shown.</summary>
public interface CreditSlide
{
    Task PlayCancellable();
}

/// <summary>Slides one after the other, each between two moments of black. Cancel leaves at any time.</summary>
public sealed partial class Credits : Component
{
    private const double Pause = 0.2;

    public required List<Node> slides { get; init; }

    protected override void OnStarted()
    {
        foreach (var slide in slides) slide.Active = false;
        PlayUnsafe().Forget();
    }

    private async Task PlayUnsafe()
    {
        await Wait.Seconds(Pause, Lifetime, Clocks.Unscaled);
        foreach (var slide in slides)
        {
            slide.Active = true;
            await slide.Get<CreditSlide>()!.PlayCancellable();
            slide.Active = false;
        }
        await Wait.Seconds(Pause, Lifetime, Clocks.Unscaled);
        Finish();
    }

    protected override void OnUpdate()
    {
        if (Inputs.Cancel()) Finish();
    }

    public static void Finish()
    {
        if (Scenes.IsChanging) return;
        AppReviewPrompts.Device.RequestEarned();
        SceneChange.To(MainMenuScene.Name);
    }
}

/// <summary>Stands uncovered for a while.</summary>
public sealed partial class SimpleSlide : Component, CreditSlide
{
    private const float FadeSeconds = 0.4f;

    public required Curtain overlay { get; init; }

    public float durationSeconds { get; init; } = 2;

    public async Task PlayCancellable()
    {
        await overlay.Open(FadeSeconds);
        await Wait.Seconds(durationSeconds, Lifetime, Clocks.Unscaled);
        await overlay.Close(FadeSeconds);
    }
}
