using System.Numerics;
using Engine;

namespace Game.Ascension;

/// <summary>"+40 points", rising from the cell of a capture. A new one takes the old one's place.</summary>
public sealed partial class AscensionScorePopup : Component
{
    private const float Seconds = 1.2f, FadeSeconds = 0.4f, Rise = 20, Below = 36, LongestWait = 2;

    private Rect _plate = null!;
    private Group _fade = null!;
    private Vector2 _size;
    private Vector2 _world;
    private float _age;
    private FigureRenderer? _victim;
    private float _waited;

    public static void Clear(Component parent)
    {
        foreach (var popup in Scenes.FindAll<AscensionScorePopup>())
        {
            if (popup.Node.Parent == parent.Node) popup.Node.Destroy();
        }
    }

    /// <param name="victim">The points appear when it is struck.</param>
    public static void Show(Component parent, int points, Vector2 world, FigureRenderer? victim = null)
    {
        Clear(parent);
        var canvas = Widgets.AddCanvas("Ascension capture score", 9, parent.Node);
        var popup = canvas.Node.Add<AscensionScorePopup>();
        // On a plate, since light cells are as bright as brass.
        popup._plate = canvas.Node.AddPanel("Plate").Rect;
        popup._fade = popup._plate.Add(new Group { TakesHits = false });
        var label = popup._plate.Node.AddLabel("Points", "", 20, heading: true);
        (label.Color, label.Wraps) = (CourtTheme.Brass, false);
        label.Says(() => string.Format(Localization.GetString("ascension_gain"), points));
        popup._size = new Vector2(2 * MathF.Ceiling(label.PreferredSize.X / 2) + 28, 36);
        (popup._victim, popup._world) = (victim, world);
        popup.Place();
    }

    protected override void OnUpdate()
    {
        if (_victim.Exists() && !_victim.isBeingDestroyed && (_waited += Clocks.Unscaled.Step) < LongestWait) return;
        _victim = null;
        _age += Clocks.Unscaled.Step;
        if (_age >= Seconds) Node.Destroy();
        else Place();
    }

    /// <summary>The window may be turned meanwhile, and the board with it.</summary>
    private void Place()
    {
        var screen = Node.Rect!;
        var place = Camera.Main is { } camera ? screen.FromScreen(camera.WorldToScreen(_world)) : Vector2.Zero;
        var room = screen.Size / 2 - new Vector2(130, 115);
        _plate.Pin(Alignment.Center, Vector2.Clamp(place, -room, room) + new Vector2(0, MathF.Min(_age * Rise, Rise) - Below), _size);
        _fade.Opacity = _victim != null ? 0 : Math.Clamp((Seconds - _age) / FadeSeconds, 0, 1);
    }
}
