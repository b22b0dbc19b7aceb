using Engine;

namespace Game.UI;

/// <summary>Dresses a control: the surface of its role and state, and labels whose colour follows.</summary>
public sealed class CourtButton : Component
{
    private readonly List<Label> _labels = [];
    private Selectable _control = null!;
    private CourtButtonRole _role;
    private bool _listens;

    public void Configure(CourtButtonRole role)
    {
        _role = role;
        _control = Get<Selectable>() ?? throw new InvalidOperationException($"{Node.Path} is no control.");
        if (_control.Target is not Image image) _control.Target = image = Node.GetOrAdd<Image>();
        (image.Sprite, image.Kind, image.Color) = (CourtTheme.Surface(role, CourtSurfaces.Normal), ImageKind.Sliced, Color.White);
        _control.Colors = null;
        var highlighted = CourtTheme.Surface(role, CourtSurfaces.Highlighted);
        _control.Sprites = new StateSprites
        {
            Hovered = highlighted,
            Selected = highlighted,
            Pressed = CourtTheme.Surface(role, CourtSurfaces.Pressed),
            Disabled = CourtTheme.Surface(role, CourtSurfaces.Disabled),
        };
        CollectLabels();
        Paint(_control.State);
        if (_listens) return;
        _listens = true;
        _control.StateChanged += Paint;
        if (Node.GetInChildren<ControllerGlyph>(inactive: true) == null) ControllerGlyph.AddTo(Node, GamepadInputManager.ButtonType.Confirm);
    }

    /// <summary>Texts of controls inside this one are theirs.</summary>
    private void CollectLabels()
    {
        _labels.Clear();
        foreach (var label in Node.GetAllInChildren<Label>(inactive: true))
        {
            if (label.Node.GetInParents<Selectable>() != _control) continue;
            CourtTheme.Typography(label, heading: false);
            _labels.Add(label);
        }
    }

    private void Paint(ControlState state)
    {
        var color = state == ControlState.Disabled ? CourtTheme.Muted : _role == CourtButtonRole.Destructive ? CourtTheme.Warning : CourtTheme.Paper;
        foreach (var label in _labels)
        {
            if (label.Exists()) label.Color = color;
        }
    }
}
