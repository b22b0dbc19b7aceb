using System.Numerics;
using Engine;

namespace Game;

/// <summary>A favour, or the way out, that floats over the altar: pointing at it tells what it gives, a click takes it.</summary>
public sealed class PowerupRenderer : Component, IPointerEnter, IPointerExit, IPointerClick, IFocusable, IVirtualCursorReceiver
{
    private SpriteDrawing _background = null!;
    private Func<TooltipText> _explanation = null!;
    private bool _hovered, _focused;

    public Action? onClick;

    /// <summary>A press has not taken it, but shown what the next one takes.</summary>
    public Action? onOffered;

    public bool purchasing;

    /// <summary>Keys have been used, so the focus counts although no pad is in use.</summary>
    public bool followsKeys;

    public Area bounds => _background.Bounds;

    public static PowerupRenderer Create(Node parent, PowerupType type, bool canAfford)
    {
        var favour = Create(parent, type.ToString(), Resources.Sprite("UI/Powerups/Background"), PowerupTypes.NameKey(type), PowerupTypes.DescriptionKey(type), canAfford);
        favour._background.Color = Halo(type);
        new Node("Relic", favour.Node).Add(new SpriteDrawing { Sprite = Assets.Powerup(type), Order = 1 });
        return favour;
    }

    public static PowerupRenderer CreateScroll(Node parent) =>
        Create(parent, "Escape Scroll", Resources.Sprite("UI/MobileShopArt/EscapeScroll"), "scroll_of_escape_title", "scroll_of_escape_description", canAfford: true);

    private static PowerupRenderer Create(Node parent, string name, Sprite picture, string titleKey, string descriptionKey, bool canAfford)
    {
        var node = new Node(name, parent);
        var background = node.Add(new SpriteDrawing { Sprite = picture });
        node.Add(new BoxArea { Size = background.Bounds.Size, Drawing = background });
        TooltipText Explain() => new(Localization.GetString(titleKey), Localization.GetString(descriptionKey)) { Permanent = true, Purchasable = canAfford };
        return node.Add(new PowerupRenderer { _background = background, _explanation = Explain });
    }

    public static Color Halo(PowerupType type) => Color.Hex(type switch
    {
        PowerupType.ManaAttunement => "1F858F",
        PowerupType.Patience => "4B8BC4",
        PowerupType.Stamina => "B83A34",
        PowerupType.Charisma => "8E2F5C",
        PowerupType.Enlightenment => "D9A954",
        PowerupType.Astute => "42755F",
        PowerupType.Opportunity => "A5653F",
        PowerupType.Craftsman => "585B7B",
        _ => "A82A38",
    });

    protected override void OnLateUpdate() => RefreshTooltip();

    public void RefreshTooltip()
    {
        if (TooltipManager.instance.OrNull() is not { } tooltips) return;
        var pointedAt = Inputs.IsGamepadMode() ? _focused : _hovered || followsKeys && _focused;
        if (purchasing || Interactions.uxLocked || !pointedAt) tooltips.Hide(Node);
        else if (!tooltips.IsShowingFor(Node)) tooltips.Show(_explanation, Node, bounds);
    }

    /// <summary>It swells, rises and is gone.</summary>
    public async Task PlayPurchaseAnimation()
    {
        (_hovered, _focused, purchasing) = (false, false, true);
        TooltipManager.instance.OrNull()?.Hide(Node);
        var scale = Node.LocalScale;
        await Wait.For(Node.ScaleTo(scale * 1.1f, 0.2f, Ease.OutBack).Repeat(2, pingPong: true), Lifetime);
        Node.MoveTo(Node.Position + Vector3.UnitY, 0.5f, Ease.InCubic);
        await Wait.For(Tween.Value(1, 0, 0.5f, Fade, Ease.InCubic, Node), Lifetime);
    }

    private void Fade(float opacity)
    {
        foreach (var drawing in Node.GetAllInChildren<SpriteDrawing>()) drawing.Color = drawing.Color.WithAlpha(opacity);
    }

    private void Choose()
    {
        if (!purchasing && !Interactions.uxLocked) onClick?.Invoke();
    }

    public void OnPointerEnter(PointerEvent pointer) => _hovered = true;

    public void OnPointerExit(PointerEvent pointer) => _hovered = false;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left) Choose();
    }

    public void OnFocusEnter() => _focused = true;

    public void OnFocusExit() => _focused = false;

    /// <summary>Keys and pads that are just taken up first see what they would take.</summary>
    public void OnFocusConfirm()
    {
        if ((followsKeys || Inputs.IsGamepadMode()) && TooltipManager.instance.OrNull()?.IsShowingFor(Node) != false)
        {
            Choose();
            return;
        }
        followsKeys |= !Inputs.IsGamepadMode();
        onOffered?.Invoke();
    }

    public bool CanReceiveFocus => IsRunning && !purchasing;

    public Vector2 FocusPoint => Node.Position2;

    public void OnVirtualCursorEnter() => OnFocusEnter();

    public void OnVirtualCursorExit() => OnFocusExit();

    public void OnVirtualCursorDown() => Choose();

    public bool CanReceiveVirtualCursor => CanReceiveFocus;

    protected override void OnDisabled()
    {
        (_hovered, _focused) = (false, false);
        TooltipManager.instance.OrNull()?.Hide(Node);
    }
}
