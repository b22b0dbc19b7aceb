using Engine;

namespace Game.Ascension;

/// <summary>An option that is only its words: a line below them and their colour tell whether it is chosen, pointed at or selected.</summary>
public sealed class AscensionDisplayTarget : Component
{
    private const float LineInset = 0.12f;

    private Button _button = null!;
    private Image? _rule;
    private Label _label = null!;
    private bool _chosen;

    /// <summary>Takes the surface off the button beside it.</summary>
    public void Configure(Label label)
    {
        (_button, _label) = (Get<Button>()!, label);
        (_button.Colors, _button.Sprites) = (null, null);
        var surface = Node.GetOrAdd<Image>();
        (surface.Sprite, surface.Color) = (null, Color.Clear);
        _rule = Node.AddImage("Focus rule");
        _rule.TakesHits = false;
        (_rule.Rect.AnchorMin, _rule.Rect.AnchorMax, _rule.Rect.Pivot) = (new(LineInset, 0), new(1 - LineInset, 0), new(0.5f, 0));
        (_rule.Rect.SizeDelta, _rule.Rect.AnchoredPosition) = (new(0, Image.UnitsPerTexel), default);
        _button.StateChanged += _ => Paint();
        Paint();
    }

    public void Choose(bool chosen)
    {
        _chosen = chosen;
        Paint();
    }

    public void Paint()
    {
        if (_rule == null) return;
        var active = _button.Interactable && (_chosen || _button.State is ControlState.Hovered or ControlState.Selected or ControlState.Pressed);
        _rule.Color = CourtTheme.Brass.WithAlpha(active ? 0.85f : 0);
        _label.Color = !_button.Interactable ? CourtTheme.Muted : active ? CourtTheme.Paper : CourtTheme.Brass;
    }
}
