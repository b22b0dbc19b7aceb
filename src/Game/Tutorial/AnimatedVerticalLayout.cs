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

    private readonly HashSet<Rect> _placed = [];

    protected override void OnUpdate()
    {
        if (MobileViewport.IsNarrow || !HasChanged()) return;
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
            Tween.Run(animationDuration, t => rect.AnchoredPosition = Vector2.Lerp(from, to, t), addEase, child).On(Clocks.Unscaled);
            place.Y += rect.Height + elementSpacing;
        }
    }
}
