using System.Numerics;
using Engine;

namespace Game.Tutorial;

/// <summary>Stacks what lies directly below its node and lets everything glide to its place. In an upright window the stack hangs in the middle.</summary>
public sealed class AnimatedVerticalLayout : Component
{
    public float elementSpacing = 10;
    public float bottomPadding;
    public Vector2 portraitAnchor = new(0.5f, 0.3f);
    public Vector2 portraitOffset;
    public float animationDuration = 0.5f;
    public Func<float, float> addEase = Ease.OutBack;

    /// <summary>Anchors and pivot as each element came with them.</summary>
    private readonly Dictionary<Rect, (Vector2 Min, Vector2 Max, Vector2 Pivot)> _landscapeAlignments = [];

    private bool _lastPortrait;

    public static bool IsPortrait => Graphics.WindowSize.X < Graphics.WindowSize.Y;

    protected override void OnUpdate()
    {
        if (!HasChanged()) return;
        _lastPortrait = IsPortrait;
        foreach (var rect in _landscapeAlignments.Keys.Where(rect => !rect.Exists()).ToList()) _landscapeAlignments.Remove(rect);
        Place();
    }

    private bool HasChanged()
    {
        var known = 0;
        foreach (var child in Node.Children)
        {
            if (child is not { Active: true, IsGone: false, Rect: { } rect }) continue;
            if (!_landscapeAlignments.ContainsKey(rect)) return true;
            known++;
        }
        return known != _landscapeAlignments.Count || IsPortrait != _lastPortrait;
    }

    private void Place()
    {
        var place = _lastPortrait ? portraitOffset : new Vector2(0, bottomPadding);
        foreach (var child in Node.Children)
        {
            if (child is not { Active: true, IsGone: false, Rect: { } rect }) continue;
            _landscapeAlignments.TryAdd(rect, (rect.AnchorMin, rect.AnchorMax, rect.Pivot));
            (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = _lastPortrait ? (portraitAnchor, portraitAnchor, new Vector2(0.5f)) : _landscapeAlignments[rect];
            var (from, to) = (rect.AnchoredPosition, place);
            Tween.Run(animationDuration, t => rect.AnchoredPosition = Vector2.Lerp(from, to, t), addEase, child).On(Clocks.Unscaled);
            place.Y += (rect.Height + elementSpacing) * (_lastPortrait ? -1 : 1);
        }
    }
}
