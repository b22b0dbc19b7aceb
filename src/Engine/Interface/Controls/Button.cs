namespace Engine;

/// <summary>Calls when it is clicked or submitted.</summary>
public class Button : Selectable, IPointerClick, ISubmit
{
    private FirstMoment _first;

    public event Action? Clicked;

    /// <summary>What it does can't be taken back, so presses in its <see cref="FirstMoment"/> count for nothing, and it lights up only after that.</summary>
    public bool IsFinal
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            OfferAnew();
        }
    }

    public override bool Answers => !IsFinal || _first.IsOver;

    /// <summary>It stands for something that nobody has seen yet, so its <see cref="FirstMoment"/> begins again.</summary>
    public void OfferAnew()
    {
        Offered();
        RefreshState();
    }

    /// <summary>Does what it is there for, when it can be used. Code is never too early.</summary>
    public void Click()
    {
        if (CanBeUsed) Clicked?.Invoke();
    }

    /// <summary>The player means it, by whatever device.</summary>
    public void Press()
    {
        if (Answers) Click();
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left) Press();
    }

    void ISubmit.OnSubmit() => Press();

    private protected override void PressBegins(PointerEvent pointer)
    {
        if (!Answers) pointer.VoidClick();
    }

    private protected override void Offered()
    {
        _first.Begin();
        if (IsFinal && Node != null) LightUp().Forget();
    }

    private async Task LightUp()
    {
        await Wait.Until(() => _first.IsOver, Lifetime);
        RefreshState();
    }
}
