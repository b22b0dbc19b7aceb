using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>Shows the scroll, then one line after another at the player's pace, and goes on to the credits however it ends.</summary>
public sealed partial class ScrollHintScreen : Component
{
    private const float FadeSeconds = 0.5f;

    public required Curtain overlay { get; init; }
    public required Node scrollObject { get; init; }
    public required List<Label> hintTexts { get; init; }

    protected override void OnStarted() => Run().Forget();

    private async Task Run()
    {
        try { await RunCancellable(); }
        finally
        {
            if (!IsGone) SceneChange.To(CreditsScene.Name);
        }
    }

    private async Task RunCancellable()
    {
        SteamAchievementService.UnlockAchievement(SteamAchievement.NoScroll);
        foreach (var hint in hintTexts) hint.Color = hint.Color.WithAlpha(0);
        await Wait.Seconds(0.2, Lifetime, Clocks.Unscaled);
        await overlay.Open(FadeSeconds);
        await Wait.Seconds(2, Lifetime, Clocks.Unscaled);
        await overlay.Close(FadeSeconds);
        scrollObject.Active = false;
        await overlay.Open(0);
        foreach (var hint in hintTexts)
        {
            await Wait.For(Tween.Value(0, 1, FadeSeconds, alpha => hint.Color = hint.Color.WithAlpha(alpha), owner: Node).On(Clocks.Unscaled), Lifetime);
            var sign = DialogueStage.WaitingSign(hint.Node, Alignment.Bottom, new Vector2(0, 4));
            sign.Active = true;
            await Inputs.WaitForProceed(Lifetime);
            sign.Active = false;
        }
        await overlay.Close(FadeSeconds);
    }
}
