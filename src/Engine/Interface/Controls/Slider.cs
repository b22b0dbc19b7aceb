namespace Engine;

/// <summary>A value between two others, set by dragging, by clicking its track, or by steps of keys or pad.</summary>
public sealed class Slider : Selectable, IDrag, IMove
{
    public float Minimum { get; set => Set(ref field, value); }

    public float Maximum { get; set => Set(ref field, value); } = 1;

    public float Value
    {
        get;
        set
        {
            // In an initializer the limits may come later.
            if (Node != null) value = Math.Clamp(WholeNumbers ? MathF.Round(value) : value, Minimum, MathF.Max(Minimum, Maximum));
            if (field == value) return;
            field = value;
            Arrange();
            Changed?.Invoke(value);
        }
    }

    /// <summary>The value as a share of the way from minimum to maximum.</summary>
    public float Share
    {
        get => Maximum > Minimum ? (Value - Minimum) / (Maximum - Minimum) : 0;
        set => Value = Minimum + (Maximum - Minimum) * value;
    }

    public bool WholeNumbers { get; set; }

    /// <summary>How far one step of keys or pad goes; 0 is a tenth of the way, or 1 with whole numbers.</summary>
    public float Step { get; set; }

    /// <summary>Stretched over its parent from the left up to the value.</summary>
    public Rect? Filling
    {
        get;
        set
        {
            field = value?.Fill();
            Arrange();
        }
    }

    /// <summary>Stands in its parent at the value. The parent is the track that is clicked.</summary>
    public Rect? Handle
    {
        get;
        set
        {
            field = value;
            Arrange();
        }
    }

    public event Action<float>? Changed;

    /// <summary>Sets the value without telling anyone.</summary>
    public void SetSilently(float value)
    {
        var changed = Changed;
        Changed = null;
        Value = value;
        Changed = changed;
    }

    private void Set(ref float field, float value)
    {
        field = value;
        SetSilently(Value);
        Arrange();
    }

    internal override void Attached()
    {
        base.Attached();
        SetSilently(Value);
    }

    private void Arrange()
    {
        if (Filling != null) (Filling.AnchorMin, Filling.AnchorMax) = (Filling.AnchorMin with { X = 0 }, Filling.AnchorMax with { X = Share });
        if (Handle != null) (Handle.AnchorMin, Handle.AnchorMax) = (Handle.AnchorMin with { X = Share }, Handle.AnchorMax with { X = Share });
    }

    private protected override void PressBegins(PointerEvent pointer) => Follow(pointer);

    void IDrag.OnDrag(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left && CanBeUsed) Follow(pointer);
    }

    private void Follow(PointerEvent pointer)
    {
        var track = Handle?.Node.Parent?.Rect ?? Node.Rect!;
        if (track.Width > 0) Share = Math.Clamp((track.FromScreen(pointer.Position).X - track.Area.X) / track.Width, 0, 1);
    }

    bool IMove.OnMove(Direction direction)
    {
        if (direction is Direction.Up or Direction.Down) return false;
        var step = Step > 0 ? Step : WholeNumbers ? 1 : (Maximum - Minimum) / 10;
        Value += direction == Direction.Left ? -step : step;
        return true;
    }
}
