using System.Numerics;
using Engine;

namespace Game.Ascension;

/// <summary>"+40 points", rising from the cell of a capture. A new one takes the old one's place.</summary>
public sealed partial class AscensionScorePopup : Component
{
    private const float Seconds = 1.2f, FadeSeconds = 0.4f, Rise = 30;

    private static readonly Vector2 Box = new(300, 80);

    private Label _label = null!;
    private Vector2 _origin;
    private float _age;

    public static void Clear(Component parent)
    {
        foreach (var popup in Scenes.FindAll<AscensionScorePopup>())
        {
            if (popup.Node.Parent == parent.Node) popup.Node.Destroy();
        }
    }

    public static void Show(Component parent, int points, Vector2 world)
    {
        Clear(parent);
        var canvas = Widgets.AddCanvas("Ascension capture score", 9, parent.Node);
        var popup = canvas.Node.Add<AscensionScorePopup>();
        popup._label = canvas.Node.AddLabel("Points", "", 32, heading: true);
        (popup._label.Text, popup._label.Color, popup._label.TakesHits) = ($"+{points} points", CourtTheme.Brass, false);
        var screen = canvas.Node.Rect!;
        var place = Camera.Main is { } camera ? screen.FromScreen(camera.WorldToScreen(world)) : Vector2.Zero;
        var room = screen.Size / 2 - new Vector2(130, 115);
        popup._origin = Vector2.Clamp(place, -room, room);
        popup.Place();
    }

    protected override void OnUpdate()
    {
        _age += Clocks.Unscaled.Step;
        if (_age >= Seconds) Node.Destroy();
        else Place();
    }

    private void Place()
    {
        _label.Rect.Pin(Alignment.Center, _origin + new Vector2(0, MathF.Min(_age * Rise, Rise)), Box);
        _label.Color = CourtTheme.Brass.WithAlpha(Math.Clamp((Seconds - _age) / FadeSeconds, 0, 1));
    }
}
