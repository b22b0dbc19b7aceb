using Engine;

namespace Game.Cards;

/// <summary>How a pad reaches the cards: one button goes into the hand and out of it.</summary>
[UpdateOrder(-1)] // The focused card would have the press that leaves the hand.
public sealed partial class HandRenderer
{
    public ControllerGlyph? controllerGlyph;
    public ControllerGlyph? cancelGlyph;

    private CardsFocusContext? _cardsFocusContext;
    private bool _wasLocked;

    /// <summary>The pad is among the cards, and nothing has been opened over them.</summary>
    private bool IsCardFocused => _cardsFocusContext is { } context && FocusManager.Instance?.GetActiveContext() == context;

    /// <summary>A pad's button leads among the cards.</summary>
    private bool IsOpen => _cardRenderers.Count > 0 && _hasPlayableCards && !IsCardFocused && !_staging && !IsAway && !MenuPage.IsInUse;

    /// <summary>Whoever leaves from among the cards finds the pad's cursor on the next table.</summary>
    protected override void OnDestroyed() => DeactivateCardFocus();

    protected override void OnUpdate()
    {
        PlayNext();
        if (_wasLocked != Interactions.uxLocked)
        {
            _wasLocked = !_wasLocked;
            foreach (var view in _cardRenderers.Values) view.OrNull()?.NoticeLock();
        }
        var game = GameController.instance.OrNull();
        _container.IsRoofed = game?.tutorialController.OrNull() is { HasExplanation: true } || game?.characterInterjections.OrNull() is { ReachesHand: true };
        if (_cardsFocusContext != null && !Inputs.IsGamepadMode()) DeactivateCardFocus();
        if (controllerGlyph.Exists()) controllerGlyph.Node.Active = IsOpen;
        // Once it is thrown, nobody calls it back.
        if (cancelGlyph.Exists()) cancelGlyph.Node.Active = _staging && game is { CanCancelCard: true };
        if (!Inputs.IsGamepadMode() || Interactions.uxLocked || !IsCardFocused && !IsOpen || !Inputs.TertiaryAction()) return;
        if (IsCardFocused) DeactivateCardFocus();
        else ActivateCardFocus();
    }

    private void ActivateCardFocus()
    {
        if (FocusManager.Instance is not { } focus) return;
        // The shop of a Versus may lie over them.
        DeactivateCardFocus();
        var context = new CardsFocusContext("HandCards");
        foreach (var view in _cardRenderers.Values)
        {
            if (view.Exists() && view.CanReceiveFocus) context.RegisterElement(view);
        }
        if (context.ElementCount == 0) return;
        _cardsFocusContext = context;
        focus.RegisterContext(context);
        focus.PushContext(context);
        context.FocusFirst();
    }

    private void DeactivateCardFocus()
    {
        if (_cardsFocusContext is not { } context) return;
        _cardsFocusContext = null;
        FocusManager.Instance?.PopContext(context.Id);
        FocusManager.Instance?.UnregisterContext(context.Id);
    }
}
