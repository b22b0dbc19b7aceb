namespace Engine;

/// <summary>On or off.</summary>
public sealed class Toggle : Selectable, IPointerClick, ISubmit
{
    public bool IsOn
    {
        get;
        set
        {
            if (field == value || !value && Group is { AllowsNone: false } group && group.On == this) return;
            field = value;
            ShowMark();
            if (Group != null) Group.Switched(this);
            Changed?.Invoke(value);
        }
    }

    /// <summary>Shown while it is on.</summary>
    public Graphic? Mark
    {
        get;
        set
        {
            field = value;
            ShowMark();
        }
    }

    /// <summary>Of the toggles with the same group only one is on.</summary>
    public ToggleGroup? Group
    {
        get;
        set
        {
            field = value;
            if (IsOn) value?.Switched(this);
        }
    }

    public event Action<bool>? Changed;

    /// <summary>Sets it without telling anyone.</summary>
    public void SetSilently(bool on)
    {
        var changed = Changed;
        Changed = null;
        IsOn = on;
        Changed = changed;
    }

    private void ShowMark()
    {
        if (Mark != null) Mark.Enabled = IsOn;
    }

    private void Flip()
    {
        if (CanBeUsed) IsOn = !IsOn;
    }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left) Flip();
    }

    void ISubmit.OnSubmit() => Flip();
}

/// <summary>Toggles that switch each other off.</summary>
public sealed class ToggleGroup
{
    /// <summary>Whether the one that is on can be switched off by itself.</summary>
    public bool AllowsNone { get; set; }

    public Toggle? On { get; private set; }

    internal void Switched(Toggle toggle)
    {
        if (!toggle.IsOn)
        {
            if (On == toggle) On = null;
            return;
        }
        var old = On;
        On = toggle;
        if (old != null && old != toggle) old.IsOn = false;
    }
}
