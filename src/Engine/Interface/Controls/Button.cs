namespace Engine;

/// <summary>Calls when it is clicked or submitted.</summary>
public class Button : Selectable, IPointerClick, ISubmit
{
    public event Action? Clicked;

    /// <summary>As if the player had clicked, when it can be used.</summary>
    public void Click()
    {
        if (CanBeUsed) Clicked?.Invoke();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left) Click();
    }

    void ISubmit.OnSubmit() => Click();
}
