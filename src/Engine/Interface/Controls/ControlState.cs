namespace Engine;

public enum ControlState
{
    Normal,

    /// <summary>Under the pointer.</summary>
    Hovered,
    Pressed,

    /// <summary>Chosen by keys or pad.</summary>
    Selected,
    Disabled,
}

/// <summary>The tints that a control lays over its graphic in its states.</summary>
public sealed record StateColors
{
    public static StateColors Default { get; } = new();

    public Color Normal { get; init; } = Color.White;
    public Color Hovered { get; init; } = new(1.4f, 1.4f, 1.4f);
    public Color Pressed { get; init; } = new(0.78f, 0.78f, 0.78f);
    public Color Selected { get; init; } = new(1.4f, 1.4f, 1.4f);
    public Color Disabled { get; init; } = new(0.78f, 0.78f, 0.78f, 0.5f);

    public Color Of(ControlState state) => state switch
    {
        ControlState.Hovered => Hovered,
        ControlState.Pressed => Pressed,
        ControlState.Selected => Selected,
        ControlState.Disabled => Disabled,
        _ => Normal,
    };
}

/// <summary>The sprites that a control gives its image in its states; null keeps the image's own.</summary>
public sealed record StateSprites
{
    public Sprite? Hovered { get; init; }
    public Sprite? Pressed { get; init; }
    public Sprite? Selected { get; init; }
    public Sprite? Disabled { get; init; }

    public Sprite? Of(ControlState state) => state switch
    {
        ControlState.Hovered => Hovered,
        ControlState.Pressed => Pressed,
        ControlState.Selected => Selected,
        ControlState.Disabled => Disabled,
        _ => null,
    };
}
