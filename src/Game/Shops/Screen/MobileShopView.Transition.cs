using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>How the shop comes out of the smoke, and goes.</summary>
public sealed partial class MobileShopView
{
    private bool _transitioning;
    private bool _exiting;
    private FirstMoment _arrival;

    /// <summary>0 is hidden, 1 is there.</summary>
    public float TransitionProgress { get; private set; } = 1;

    public bool IsTransitioning => _transitioning;

    private async Task AnimateDesktopShop(bool entering)
    {
        (_transitioning, _exiting) = (true, !entering);
        CloseExplanation();
        _input.Interactable = false;
        try
        {
            if (entering)
            {
                await DesktopShopTransition.Reveal(SetDesktopTransition);
            }
            else
            {
                var covering = DesktopShopTransition.Cover(this);
                while (!covering.IsCompleted)
                {
                    SetDesktopTransition(1 - DesktopShopTransition.Current?.Visibility ?? 0);
                    await Wait.NextFrame(Lifetime);
                }
                await covering;
            }
            Lifetime.ThrowIfCancellationRequested();
            SetDesktopTransition(entering ? 1 : 0);
        }
        finally
        {
            _transitioning = false;
            if (this.Exists()) _input.Interactable = entering && !_finished;
        }
        if (!entering || _finished) return;
        UpdateControls();
        ChooseFirstOffer();
        // The keys that hurry through the story are those that buy.
        if (!Inputs.IsGamepadMode()) Focus.Select(null);
        _arrival.Begin();
    }

    /// <summary>To a mouse everything answers as soon as it lights up. Whoever takes up keys or pad right then may still mean the story.</summary>
    private void LetKeysWait()
    {
        if (!ByKeys || _arrival.IsOver) return;
        _arrival = default;
        foreach (var button in _root.GetAllInChildren<Button>()) button.OfferAnew();
    }

    /// <summary>Going, only the smoke moves: the stands stay where they are.</summary>
    private void SetDesktopTransition(float progress)
    {
        TransitionProgress = Math.Clamp(progress, 0, 1);
        if (!_root.Exists()) return;
        _root.LocalScale = new Vector2(1 + 0.035f * MathF.Pow(1 - TransitionProgress, 2));
        for (var i = 0; i < _rows.Count; i++)
        {
            var arrived = _exiting ? 1 : Share(0.08f + 0.07f * i, 0.54f);
            _rows[i].Root.AnchoredPosition = _rows[i].Resting - new Vector2(0, MathF.Round(14 * MathF.Pow(1 - arrived, 3)));
            _rows[i].Reveal.Opacity = Ease.SmoothStep(arrived);
        }
        var counter = _exiting ? 1 : Share(0.35f, 0.53f);
        _counter.AnchoredPosition = new Vector2(0, -MathF.Round(10 * (1 - counter)));
        _counterReveal.Opacity = Ease.SmoothStep(counter);
    }

    private float Share(float from, float length) => Math.Clamp((TransitionProgress - from) / length, 0, 1);
}
