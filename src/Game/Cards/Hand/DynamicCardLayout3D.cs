using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Cards;

/// <summary>
/// Lays the hand out: a row from the left, every second card raised, the one pointed at lifted and in front. The node's children are the
/// hand, in their order.
/// </summary>
public sealed class DynamicCardLayout3D : Component
{
    private const int FocusedOrder = 50;

    /// <summary>Room for the row; it starts at the left end.</summary>
    public float width = 10;

    public float portraitWidth = 3.5f;

    /// <summary>How much higher every second card stands.</summary>
    public float verticalScatter = 0.5f;

    public float settleTime = 0.2f;
    public float focusedCardVerticalShift = 0.5f;

    /// <summary>From card to card, while there is room.</summary>
    public float cardsOffset = 0.5f;

    public int cardThreshold = 4;

    /// <summary>Something lies right above the raised cards. The one pointed at then comes to the front, but does not slide under it.</summary>
    public bool IsRoofed
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            RefreshLayout();
        }
    }

    /// <summary>Where the game is played by touch, this places the cards instead.</summary>
    public MobileHandLayout? fan;

    private CardRenderer3D? _focusedCard;
    private bool? _lastPortrait;

    private static bool IsPortrait => Graphics.WindowSize.X < Graphics.WindowSize.Y;

    protected override void OnUpdate()
    {
        if (_lastPortrait == IsPortrait) return;
        _lastPortrait = IsPortrait;
        RefreshLayout();
    }

    public void RefreshLayout() => RefreshLayout(immediate: false);

    public void Snap() => RefreshLayout(immediate: true);

    private void RefreshLayout(bool immediate)
    {
        var count = Node.Children.Count;
        if (count < 1) return;
        var portrait = IsPortrait;
        var step = cardsOffset;
        if (count > cardThreshold) step = MathF.Min(cardsOffset, ((portrait ? portraitWidth : width) - cardsOffset) / (count - 1));
        var start = portrait ? -(count - 1) * step / 2 : -width / 2;
        for (var i = 0; i < count; i++)
        {
            if (Node.Children[i].Get<CardRenderer3D>() is not { } card || !card.Exists()) continue;
            card.onCardHover = OnCardHover;
            card.onCardHoverExit = OnCardHoverExit;
            // A finger has it; its slot waits.
            if (card.Get<MobileCardDrag>() is { IsHeld: true }) continue;
            var focused = card == _focusedCard;
            var raised = i % 2 == 1;
            var lift = focused && !(raised && IsRoofed) ? focusedCardVerticalShift : 0;
            // The left card lies in front: prices hang at the right edge.
            var (place, angle, order) = (new Vector2(start + i * step, raised ? verticalScatter : 0), 0f, count - i);
            if (fan != null)
            {
                (place, angle, order) = fan.Place(i, count);
                place /= Sprite.ArtPixelsPerUnit;
            }
            // In an upright row, whose cards stand side by side, one is drawn out between its neighbours and covers nobody's price.
            card.Order = focused && !portrait && fan == null ? FocusedOrder : 10 + order;
            // Its left neighbour covers its lower edge; in a row below the raised cards, the one before that does.
            var cover = raised || verticalScatter == 0 ? 1 : 2;
            card.Lift(lift, i < cover ? CardRenderer3D.CardSize.X : MathF.Min(CardRenderer3D.CardSize.X, cover * step));
            var target = new Vector3(place + new Vector2(0, lift), 1 + 0.1f * i);
            Tween.CancelAll(card.Node);
            if (immediate)
            {
                (card.Node.LocalPosition, card.Node.LocalScale, card.Node.LocalRotation) = (target, Vector2.One, angle);
                continue;
            }
            card.Node.MoveLocalTo(target, settleTime, Ease.OutCubic);
            if (card.Node.LocalScale != Vector2.One) card.Node.ScaleTo(Vector2.One, settleTime, Ease.OutCubic);
            if (card.Node.LocalRotation != angle) card.Node.RotateTo(angle, settleTime, Ease.OutCubic);
        }
    }

    private void OnCardHover(CardRenderer3D card)
    {
        _focusedCard = card;
        RefreshLayout();
    }

    private void OnCardHoverExit(CardRenderer3D card)
    {
        if (card != _focusedCard) return;
        _focusedCard = null;
        RefreshLayout();
    }

    /// <summary>Takes a card in at a place among the others; at the end for −1.</summary>
    public void AddCard(CardRenderer3D card, int index)
    {
        card.Node.SetParent(Node);
        if (index >= 0 && index < Node.Children.Count) card.Node.SiblingIndex = index;
        RefreshLayout();
    }

    public int GetIndexOf(CardRenderer3D card) => card.Node.Parent == Node ? card.Node.SiblingIndex : -1;

    /// <summary>A card that was held returns to its place.</summary>
    public void ReturnHeldCard(CardRenderer3D card) => RefreshLayout();
}
