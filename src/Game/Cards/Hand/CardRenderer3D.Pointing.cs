using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Cards;

/// <summary>What pointing at a card, focusing and clicking it does.</summary>
public sealed partial class CardRenderer3D : IPointerEnter, IPointerExit, IPointerClick, IFocusable, IVirtualCursorReceiver
{
    private const float HoverCharge = 0.65f;

    private bool _isHovered;
    private bool _isFocused;

    public bool IsOutOfReach
    {
        get => !_box.Enabled;
        set => _box.Enabled = _footing.Enabled = !value;
    }

    /// <summary>Its click is kept until the card before it is done.</summary>
    public bool IsNext
    {
        get;
        set
        {
            field = value;
            ShowPointing();
        }
    }

    /// <summary>A click would choose it now, or has done so; a card of the hand waits while another one is played.</summary>
    private bool Answers => state == State.Default && (IsNext || IsPointedAt && !(_isInHand && Interactions.uxLocked));

    private bool IsPointedAt => _isHovered || _isFocused;

    /// <summary>
    /// For the hand that lifts it. A pointer at its lower edge keeps it, or it would fall and rise for ever; but only where it was seen there
    /// before. The rest is its neighbours'.
    /// </summary>
    /// <param name="shown">How much of its width was seen, from the right.</param>
    public void Lift(float height, float shown)
    {
        _footing.Size = new Vector2(shown, height);
        _footing.Offset = new Vector2(CardSize.X - shown, -CardSize.Y - height) / 2;
    }

    /// <summary>Brings size, colour and glow in line with the flags, so that no path can leave them wrong.</summary>
    private void ShowPointing()
    {
        _box.Size = IsPointedAt && expandBoundsOnHover && !_isInHand ? CardSize + Vector2.UnitY : CardSize;
        _background.Color = (state == State.Active || Answers ? selectedTint : Color.White).WithAlpha(_background.Color.A);
        if (MobilePlatform.Active) return;
        if (_isInHand && Answers) MobileCardCasting.For(this).Charge(HoverCharge);
        else Get<MobileCardCasting>()?.Charge(0);
    }

    /// <summary>The table has been locked or freed. Whatever came under the pointer while a card was in play is lit and explained only now.</summary>
    public void NoticeLock()
    {
        if (!IsPointedAt) return;
        if (!Interactions.uxLocked && TooltipManager.instance.OrNull()?.IsShowingFor(Node) == false) PointedAt();
        else ShowPointing();
    }

    private void PointedAt()
    {
        ShowPointing();
        onCardHover?.Invoke(this);
        // The hand closes up behind a card in play. Whichever slides under the pointer must not cover the targets.
        if (_card == null || _isInHand && GameController.instance.OrNull() is { CardInPlay: true }) return;
        // Upright, the card rises towards its explanation.
        var rise = _isInHand && MobileViewport.IsNarrow ? Node.Parent?.Get<DynamicCardLayout3D>()?.focusedCardVerticalShift ?? 0 : 0;
        TooltipManager.instance.OrNull()?.Show(() => new TooltipText(_card)
        {
            Interactable = _isInHand,
            Purchasable = _isShopItem && _canAfford,
        }, Node, bounds with { Height = bounds.Height + rise });
    }

    private void LeftAlone()
    {
        ShowPointing();
        onCardHoverExit?.Invoke(this);
        TooltipManager.instance.OrNull()?.Hide(Node);
    }

    public void OnPointerEnter(PointerEvent pointer)
    {
        if (MobilePlatform.Active || IsBeingCast || IsOutOfReach) return;
        _isHovered = true;
        PointedAt();
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        if (MobilePlatform.Active || !_isHovered) return;
        _isHovered = false;
        LeftAlone();
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (MobilePlatform.Active && _isInHand && state != State.Active) return;
        if (pointer.Button == PointerButton.Left) Choose();
        else if (pointer.Button == PointerButton.Right) Dismiss();
    }

    /// <summary>The card in play may be taken back; the others wait until the table is free.</summary>
    private void Choose()
    {
        if (state == State.Active) onCardClickedActive?.Invoke(_card);
        else if (state != State.Default) return;
        else if (Interactions.uxLocked) onCardClickedEarly?.Invoke(this);
        else onCardClicked?.Invoke(_card);
    }

    private void Dismiss()
    {
        if (state == State.Default && !Interactions.uxLocked) onCardDismissed?.Invoke(_card);
    }

    public void OnFocusEnter()
    {
        if (_isFocused || IsOutOfReach) return;
        _isFocused = true;
        PointedAt();
    }

    public void OnFocusExit()
    {
        if (!_isFocused) return;
        _isFocused = false;
        LeftAlone();
    }

    public void OnFocusConfirm() => Choose();

    public void OnFocusSecondary() => Dismiss();

    public bool CanReceiveFocus => state != State.Disabled && IsRunning && !IsOutOfReach;

    public Vector2 FocusPoint => Node.Position2;

    public void OnVirtualCursorEnter() => OnFocusEnter();

    public void OnVirtualCursorExit() => OnFocusExit();

    public void OnVirtualCursorDown() => OnFocusConfirm();

    public bool CanReceiveVirtualCursor => CanReceiveFocus && !IsBeingCast;
}
