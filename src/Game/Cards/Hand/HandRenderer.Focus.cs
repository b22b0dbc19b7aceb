using Engine;

namespace Game.Cards;

/// <summary>How a pad reaches the cards: one button goes into the hand and out of it.</summary>
[UpdateOrder(-1)] // The focused card would have the press that leaves the hand.
public sealed partial class HandRenderer
{
    private const string CardFocus = "HandCards";

    public ControllerGlyph? controllerGlyph;
    public ControllerGlyph? cancelGlyph;

    private bool _wasLocked;

    /// <summary>The pad is among the cards, and nothing has been opened over them.</summary>
    private static bool IsCardFocused => FocusManager.Instance?.IsContextActive(CardFocus) == true;

    /// <summary>A pad's button leads among the cards.</summary>
    private bool IsOpen => _cardRenderers.Count > 0 && _hasPlayableCards && !IsCardFocused && !_staging && !IsAway && !MenuPage.IsInUse;

    protected override void OnStarted()
    {
        controllerGlyph?.Answers = () => IsOpen && !Interactions.uxLocked;
        // Once it is thrown, nobody calls it back.
        cancelGlyph?.Answers = () => GameController.instance is { CanCancelCard: true };
    }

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
        _container.IsRoofed = game is { IsVersus: true } || game?.tutorialController.OrNull() is { HasExplanation: true } || game?.characterInterjections.OrNull() is { ReachesHand: true };
        if (!Inputs.IsGamepadMode())
        {
            if (IsCardFocused) DeactivateCardFocus();
            return;
        }
        if (Interactions.uxLocked) return;
        if (IsOpen && Inputs.TertiaryAction()) ActivateCardFocus();
        else if (IsCardFocused && Inputs.TertiaryAction()) DeactivateCardFocus();
    }

    private void ActivateCardFocus()
    {
        if (FocusManager.Instance is not { } focus) return;
        focus.RegisterContext(new CardsFocusContext(CardFocus, Node));
        // Out of the shop of a Versus, too.
        focus.SetActiveContext(CardFocus);
    }

    /// <summary>Cards have come or gone under a pad that is among them.</summary>
    private static void RefreshCardFocus()
    {
        if (!IsCardFocused) return;
        var cards = FocusManager.Instance!.GetActiveContext()!;
        cards.RefreshElements();
        // It has no cursor there, and without a card no way on.
        if (cards.ElementCount == 0) DeactivateCardFocus();
    }

    private static void DeactivateCardFocus() => FocusManager.Instance?.UnregisterContext(CardFocus);
}
