using System.Numerics;
using Engine;

namespace Game.Cards;

/// <summary>Lays cards out on a canvas in a loose row. Left and right, or the pointer, lift one of them.</summary>
public sealed class DynamicCardLayout : Component, IPointerOver, IPointerExit
{
    public float cardSpacing = 120;

    /// <summary>Divides the spread.</summary>
    public float spacingFactor = 1;

    public float scatterRange = 20;
    public float popUpScale = 1.2f;
    public float popUpHeight = 25;
    public float transitionTime = 0.2f;

    private readonly List<CardRenderer> _cards = [];
    private readonly List<Vector2> _originalPositions = [];
    private int _selectedIndex = -1;

    /// <summary>The card that is lifted, or was last.</summary>
    public CardRenderer? Selected => _selectedIndex >= 0 && _selectedIndex < _cards.Count ? _cards[_selectedIndex].OrNull() : null;

    protected override void OnStarted() => LayoutCards();

    protected override void OnUpdate()
    {
        if (Input.Take(Key.Right) || Input.Take(Key.D)) ChangeSelection(1);
        if (Input.Take(Key.Left) || Input.Take(Key.A)) ChangeSelection(-1);
    }

    public void AddCard(CardRenderer card)
    {
        card.Node.SetParent(Node);
        RefreshLayout();
    }

    public void RefreshLayout() => LayoutCards();

    private void LayoutCards()
    {
        var selected = Selected;
        _cards.Clear();
        _originalPositions.Clear();
        foreach (var child in Node.Children)
        {
            Tween.CancelAll(child);
            if (child is { Active: true, IsGone: false } && child.Get<CardRenderer>() is { } card) _cards.Add(card);
        }
        var step = cardSpacing / (spacingFactor * Math.Max(_cards.Count, 1));
        for (var i = 0; i < _cards.Count; i++)
        {
            var x = step * (i - (_cards.Count - 1) / 2f) + Chance.Decoration.Float(-scatterRange, scatterRange);
            var y = Chance.Decoration.Float(0, scatterRange) * (i % 2 == 0 ? 1 : -1);
            _originalPositions.Add(new Vector2(x, y));
            _cards[i].Node.Rect!.AnchoredPosition = _originalPositions[i];
            _cards[i].Node.LocalScale = Vector2.One;
        }
        _selectedIndex = selected == null ? -1 : _cards.IndexOf(selected);
        HighlightSelected();
    }

    public void ChangeSelection(int direction)
    {
        if (_cards.Count == 0) return;
        // With nothing lifted yet, a step to the left begins at the last card.
        var next = _selectedIndex < 0 && direction < 0 ? _cards.Count - 1 : (_selectedIndex + direction + _cards.Count) % _cards.Count;
        Select(next);
    }

    private void Select(int index)
    {
        ResetCard();
        _selectedIndex = index;
        HighlightSelected();
    }

    private void HighlightSelected()
    {
        if (Selected is not { } card) return;
        Glide(card, _originalPositions[_selectedIndex] + new Vector2(0, popUpHeight), popUpScale);
        card.Node.SiblingIndex = Node.Children.Count - 1;
    }

    private void ResetCard()
    {
        if (Selected is { } card) Glide(card, _originalPositions[_selectedIndex], 1);
    }

    private void Glide(CardRenderer card, Vector2 to, float scale)
    {
        Tween.CancelAll(card.Node);
        var rect = card.Node.Rect!;
        var from = rect.AnchoredPosition;
        Tween.Run(transitionTime, t => rect.AnchoredPosition = Vector2.Lerp(from, to, t), owner: card.Node);
        card.Node.ScaleTo(new Vector2(scale), transitionTime);
    }

    public void OnPointerOver(PointerEvent pointer)
    {
        // The one in front is the last child.
        var index = -1;
        for (var i = 0; i < _cards.Count; i++)
        {
            if (!_cards[i].Exists() || !_cards[i].Node.Rect!.ContainsScreen(pointer.Position)) continue;
            if (index < 0 || _cards[i].Node.SiblingIndex > _cards[index].Node.SiblingIndex) index = i;
        }
        if (index >= 0 && index != _selectedIndex) Select(index);
    }

    public void OnPointerExit(PointerEvent pointer) => ResetCard();
}
