using Engine;

namespace Game.Cards;

/// <summary>How a pad reaches the cards: one button goes into the hand and out of it.</summary>
[UpdateOrder(-1)] // The focused card would have the press that leaves the hand.
public sealed partial class HandRenderer
{
    public ControllerGlyph? controllerGlyph;
    public ControllerGlyph? cancelGlyph;

    private CardsFocusContext? _cardsFocusContext;
    private bool _isCardFocused;
    private bool _wasLocked;

    protected override void OnStarted()
    {
        if (FocusManager.Instance is not { } focus) return;
        focus.OnFocusChanged += NoticeFocus;
        focus.OnContextPopped += NoticePop;
    }

    protected override void OnDestroyed()
    {
        if (FocusManager.Instance is not { } focus) return;
        focus.OnFocusChanged -= NoticeFocus;
        focus.OnContextPopped -= NoticePop;
    }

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
        if (IsAway || !Inputs.IsGamepadMode() || Interactions.uxLocked || !_isCardFocused && !_hasPlayableCards || !Inputs.TertiaryAction()) return;
        if (_isCardFocused) DeactivateCardFocus();
        else if (_cardRenderers.Count > 0) ActivateCardFocus();
    }

    private void ActivateCardFocus()
    {
        if (_cardsFocusContext != null || FocusManager.Instance is not { } focus) return;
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

    private void NoticeFocus(IFocusable? element)
    {
        _isCardFocused = element is CardRenderer3D view && _cardRenderers.GetValueOrDefault(view.card) == view;
        RefreshGlyphs();
    }

    private void NoticePop(FocusContext context)
    {
        if (context == _cardsFocusContext) _cardsFocusContext = null;
        _isCardFocused = false;
        RefreshGlyphs();
    }

    private void RefreshGlyphs()
    {
        if (controllerGlyph.Exists()) controllerGlyph.Node.Active = _cardRenderers.Count > 0 && _hasPlayableCards && !_isCardFocused && !_staging && !IsAway;
        if (cancelGlyph.Exists()) cancelGlyph.Node.Active = _staging;
    }
}
