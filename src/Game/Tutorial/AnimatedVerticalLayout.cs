using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.Tutorial;

/// <summary>Stacks what lies directly below its node and lets everything glide to its place. In a narrow window everything places itself.</summary>
public sealed class AnimatedVerticalLayout : Component
{
    public float elementSpacing = 10;
    public float bottomPadding;
    public float animationDuration = 0.5f;
    public Func<float, float> addEase = Ease.OutBack;
    public Func<float, float> removeEase = Ease.InBack;
    public float slideInDistance = 50;
    public float fadeInDuration = 0.2f;

    private readonly HashSet<Rect> _placed = [];
    private readonly HashSet<Rect> _leaving = [];
    private long _lastNarrow = -2;

    /// <summary>Not yet in the first wide frame, at whose end everything gets its wide size back.</summary>
    private bool MayPlace => Clocks.Frame > _lastNarrow + 1;

    /// <summary>Lets something fade in at the lowest place; the others make room.</summary>
    public void AddElementAnimated(Rect element)
    {
        element.Node.SetParent(Node, keepWorld: false);
        element.Node.SiblingIndex = 0;
        element.AnchoredPosition = new Vector2(0, slideInDistance);
        Fade(element, 0, 1, Ease.OutQuad);
    }

    /// <summary>Lets something slide out to the right and destroys it; then the others close the gap.</summary>
    public void RemoveElementAnimated(Rect element)
    {
        if (!_leaving.Add(element)) return;
        Tween.CancelAll(element.Node);
        var from = element.AnchoredPosition;
        Tween.Run(animationDuration, t => element.AnchoredPosition = from + new Vector2(slideInDistance * t, 0), removeEase, element.Node)
            .On(Clocks.Unscaled).Then(() =>
            {
                _leaving.Remove(element);
                element.Node.Destroy();
            });
        Fade(element, element.Node.GetOrAdd<Group>().Opacity, 0, Ease.InQuad);
    }

    private void Fade(Rect element, float from, float to, Func<float, float> ease)
    {
        var group = element.Node.GetOrAdd<Group>();
        (group.Opacity, group.Interactable) = (from, to > 0);
        Tween.Value(from, to, fadeInDuration, value => group.Opacity = value, ease, element.Node).On(Clocks.Unscaled);
    }

    protected override void OnUpdate()
    {
        if (MobileViewport.IsNarrow)
        {
            _lastNarrow = Clocks.Frame;
            _placed.Clear();
        }
        if (!MayPlace || !HasChanged()) return;
        _placed.Clear();
        Place();
    }

    private bool HasChanged()
    {
        var known = 0;
        foreach (var child in Node.Children)
        {
            if (child is not { Active: true, IsGone: false, Rect: { } rect }) continue;
            if (!_placed.Contains(rect)) return true;
            known++;
        }
        return known != _placed.Count;
    }

    private void Place()
    {
        var place = new Vector2(0, bottomPadding);
        foreach (var child in Node.Children)
        {
            if (child is not { Active: true, IsGone: false, Rect: { } rect }) continue;
            _placed.Add(rect);
            var (from, to) = (rect.AnchoredPosition, place);
            // Who leaves keeps its room until it is gone, but is not called back.
            if (!_leaving.Contains(rect)) Tween.Run(animationDuration, Glide, addEase, child).On(Clocks.Unscaled);
            void Glide(float t)
            {
                if (MayPlace) rect.AnchoredPosition = Vector2.Lerp(from, to, t);
            }
            place.Y += rect.Height + elementSpacing;
        }
    }
}
