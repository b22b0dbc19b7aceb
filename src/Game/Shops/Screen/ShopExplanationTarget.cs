using Engine;

namespace Game.UI;

/// <summary>Knows whether the mouse rests on its thing.</summary>
public sealed class ShopExplanationTarget : Component, IPointerEnter, IPointerExit
{
    public bool Hovered { get; private set; }

    public void OnPointerEnter(PointerEvent pointer) => Hovered = true;

    public void OnPointerExit(PointerEvent pointer) => Hovered = false;

    protected override void OnDisabled() => Hovered = false;
}
