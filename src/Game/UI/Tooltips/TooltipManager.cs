using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game.UI;

/// <summary>Shows one tooltip at a time, beside or above what it explains, and keeps it on the screen.</summary>
public sealed class TooltipManager : Component
{
    public enum Direction
    {
        /// <summary>At the right, or at the left where there is no room.</summary>
        Auto = 0,

        /// <summary>Or below where there is no room.</summary>
        Above = 1,
    }

    /// <summary>Window pixels that stay free at each edge.</summary>
    private const float Margin = 12;

    private Tooltip? _currentTooltip;
    private Node? _target;
    private Action? _again;
    private Area? _clampedTo;
    private Vector2 _window;
    private bool _toPad;

    public static TooltipManager? instance { get; private set; }

    protected override void OnCreated()
    {
        instance = this;
        Localization.Follow(this, () => _again?.Invoke());
    }

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
    }

    /// <param name="text">Asked once more when the player chooses another language, takes another device, or has read an explanation.</param>
    /// <param name="bounds">The reach of the target in the world.</param>
    public void Show(Func<TooltipText> text, Node target, Area bounds, Direction direction = Direction.Auto)
    {
        Hide();
        (_window, _toPad) = (Graphics.WindowSize, Inputs.PadActs);
        (_target, _again) = (target, () => Show(text, target, bounds, direction));
        _currentTooltip = Tooltip.Create(Node, text());
        // An upright window has no room beside anything.
        if (direction == Direction.Above || MobileViewport.IsNarrow) PlaceAbove(_currentTooltip, bounds);
        else PlaceBeside(_currentTooltip, bounds);
        Clamp(_currentTooltip);
    }

    public void Hide()
    {
        if (_currentTooltip.Exists())
        {
            _currentTooltip.Node.Active = false;
            _currentTooltip.Node.Destroy();
        }
        (_currentTooltip, _target, _again) = (null, null, null);
    }

    public void Hide(Node target)
    {
        if (_target == target) Hide();
    }

    public bool IsShowingFor(Node target) => _currentTooltip.Exists() && _target == target;

    private static void PlaceBeside(Tooltip tooltip, Area bounds)
    {
        var size = tooltip.WorldArea.Size;
        var x = bounds.Max.X + 0.1f + size.X / 2;
        if (Seen() is { } seen && x + size.X / 2 > seen.Max.X) x = bounds.X - 0.1f - size.X / 2;
        tooltip.Node.Position2 = new Vector2(x, bounds.Max.Y - size.Y / 2);
    }

    private static void PlaceAbove(Tooltip tooltip, Area bounds)
    {
        var away = 0.15f + tooltip.WorldArea.Height / 2;
        var y = bounds.Max.Y + away;
        if (Seen() is { } seen && y + tooltip.WorldArea.Height / 2 > seen.Max.Y && bounds.Y - seen.Y > seen.Max.Y - bounds.Max.Y) y = bounds.Y - away;
        tooltip.Node.Position2 = new Vector2(bounds.Center.X, y);
    }

    /// <summary>The part of the world that tooltips may cover.</summary>
    private static Area? Seen()
    {
        if (Camera.Main is not { } camera) return null;
        var window = Graphics.WindowSize;
        var (low, high) = (camera.ScreenToWorld(new Vector2(Margin, window.Y - Margin)), camera.ScreenToWorld(new Vector2(window.X - Margin, Margin)));
        return Area.Between(low, high);
    }

    private void Clamp(Tooltip tooltip)
    {
        _clampedTo = Seen();
        if (_clampedTo is not { } seen) return;
        var own = tooltip.WorldArea;
        tooltip.Node.Position2 += new Vector2(Shift(own.X, own.Max.X, seen.X, seen.Max.X), Shift(own.Y, own.Max.Y, seen.Y, seen.Max.Y));
        if (!MobileViewport.IsNarrow) KeepClearOfExplanation(tooltip, seen);
    }

    /// <summary>An explanation lies over the table and all that is on it. What has no room below it stands at its right.</summary>
    private static void KeepClearOfExplanation(Tooltip tooltip, Area seen)
    {
        var own = tooltip.WorldArea;
        if (GameController.instance.OrNull()?.tutorialController.OrNull()?.Covered is not { } covered || !own.Overlaps(covered)) return;
        var down = own.Max.Y - covered.Y + 0.05f;
        tooltip.Node.Position2 += own.Y - down >= seen.Y ? new Vector2(0, -down) : new Vector2(covered.Max.X + 0.1f - own.X, 0);
    }

    private static float Shift(float low, float high, float from, float to) =>
        high - low > to - from ? (from + to - low - high) / 2 : low < from ? from - low : high > to ? to - high : 0;

    protected override void OnUpdate()
    {
        // In a window of another size letters have another size, and what it explains another place.
        if (_window != Graphics.WindowSize) Hide();
        // Only a pad is told its buttons.
        if (_toPad != Inputs.PadActs) _again?.Invoke();
        if (_currentTooltip.Exists() && _clampedTo != Seen()) Clamp(_currentTooltip);
    }
}
