using Engine;

namespace Game.UI;

/// <summary>Gives a thing on the table a tooltip while the mouse rests on it or the pad's focus is there.</summary>
public sealed class Tooltipable : Component, IPointerEnter, IPointerExit
{
    public string titleKey = "";
    public string descriptionKey = "";

    /// <summary>Shows the badge of things that stay.</summary>
    public bool permanent = true;

    /// <summary>Where the thing is missing, its place on the table says nothing.</summary>
    public Func<bool>? isThere;

    private Button3D? _button;
    private bool _hovered, _focused;

    protected override void OnEnabled()
    {
        _button = Get<Button3D>();
        if (_button == null) return;
        _button.onFocusEnter += Focused;
        _button.onFocusExit += Unfocused;
    }

    protected override void OnDisabled()
    {
        (_hovered, _focused) = (false, false);
        if (_button != null)
        {
            _button.onFocusEnter -= Focused;
            _button.onFocusExit -= Unfocused;
        }
        TooltipManager.instance.OrNull()?.Hide(Node);
    }

    private void Focused() => _focused = true;

    private void Unfocused() => _focused = false;

    public void OnPointerEnter(PointerEvent pointer) => _hovered = true;

    public void OnPointerExit(PointerEvent pointer) => _hovered = false;

    protected override void OnLateUpdate()
    {
        if (TooltipManager.instance is not { } manager || !manager.Exists()) return;
        var wanted = !Interactions.uxLocked && (Inputs.IsGamepadMode() ? _focused : _hovered) && isThere?.Invoke() != false;
        if (!wanted) manager.Hide(Node);
        else if (!manager.IsShowingFor(Node)) manager.Show(() => Explanation, Node, Reach);
    }

    private TooltipText Explanation => new(Localization.GetString(titleKey), Localization.GetString(descriptionKey)) { Permanent = permanent };

    private Area Reach => Get<BoxArea>() is { } box ? Area.Around(box.Offset, box.Size).Transform(Node.World) : Node.GetInChildren<Drawing>()?.Bounds ?? default;
}
