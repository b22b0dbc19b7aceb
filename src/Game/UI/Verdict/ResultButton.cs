using Engine;

namespace Game.UI;

/// <summary>Plates a button in metal. It sinks under the finger, and light runs over it now and then.</summary>
public sealed class ResultButton : Component
{
    private static readonly Color DisabledText = Color.Hex("81767C");

    private Button _button = null!;
    private Label _label = null!;
    private ResultButtonSurface _surface = null!;
    private ControlState _last;
    private float _press;
    private float _highlight = -10;

    public required ResultPresentation Outcome { get; init; }
    public bool Won { get; init; }
    public bool Primary { get; init; }

    protected override void OnCreated()
    {
        _button = Get<Button>()!;
        _label = Node.GetInChildren<Label>()!;
        (_label.Font, _label.CharacterSpacing) = (Font.Heading, 1);
        // The button's own surface makes room for the plate.
        _button.Sprites = null;
        _button.Target!.Color = Color.Clear;
        var plate = Node.AddRect("Outcome button metal");
        plate.Node.SiblingIndex = 0;
        _surface = new ResultButtonSurface(plate.Node);
    }

    protected override void OnLateUpdate()
    {
        var pressed = _button.State == ControlState.Pressed;
        var focused = _button.State is ControlState.Hovered or ControlState.Selected;
        if (_button.State != _last && focused) _highlight = Outcome.Age;
        _last = _button.State;
        _press = pressed ? 1 : MathF.Max(0, _press - 16 * Clocks.Unscaled.Step);
        _label.Color = _button.Interactable ? Color.Hex(Won ? "FFE8B0" : "F2D6CC") : DisabledText;
        _label.Margins = new Edges(12, 4 + 2 * MathF.Round(2 * _press), 12, 4);
        _surface.Present(new ResultButtonSurface.Look(Won, Primary, !_button.Interactable, focused, _press, Outcome.Age, Outcome.Age - _highlight, _label.PreferredSize.X));
    }
}
