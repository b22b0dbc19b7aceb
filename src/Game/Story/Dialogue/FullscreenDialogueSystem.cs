using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>The stage that covers the screen while a conversation runs. The newest request to show or hide it holds.</summary>
public sealed class FullscreenDialogueSystem : DialoguePresenter
{
    private const float Seconds = 0.5f;

    /// <summary>In touch play it stands at once behind the smoke, which then lifts.</summary>
    private static float SecondsToShow => MobilePlatform.Active ? 0 : Seconds;

    private bool _animating;
    private int _presentation;

    public required Node container { get; init; }

    public required Group canvasGroup { get; init; }

    /// <summary>Nobody speaks on a stage that is still being left.</summary>
    public override async Task OnDialogueStartedAsync()
    {
        while (_animating) await Wait.NextFrame(Lifetime);
        ShowCancellable().Forget();
    }

    public override Task OnDialogueCompleteAsync()
    {
        HideCancellable().Forget();
        return Task.CompletedTask;
    }

    public async Task ShowCancellable()
    {
        while (_animating) await Wait.NextFrame(Lifetime);
        container.Active = true;
        var presentation = ++_presentation;
        var from = canvasGroup.Opacity;
        for (var elapsed = 0f; elapsed < SecondsToShow; elapsed += Clocks.Unscaled.Step)
        {
            canvasGroup.Opacity = from + (1 - from) * Ease.SmoothStep(elapsed / Seconds);
            await Wait.NextFrame(Lifetime);
            if (presentation != _presentation) return;
        }
        canvasGroup.Opacity = 1;
        await MobileCourtTransition.Open();
    }

    public async Task HideCancellable()
    {
        if (_animating)
        {
            while (_animating) await Wait.NextFrame(Lifetime);
            return;
        }
        if (!container.Exists() || !container.Active) return;
        _animating = true;
        _presentation++;
        try
        {
            if (MobilePlatform.Active) await MobileCourtTransition.Close();
            else await CanvasDissolver.Dissolve(container.Rect!, Seconds, Lifetime);
        }
        finally
        {
            _animating = false;
        }
        HideImmediate();
    }

    public void HideImmediate()
    {
        _presentation++;
        canvasGroup.Opacity = 0;
        container.Active = false;
    }
}
