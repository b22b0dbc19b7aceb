/*
 * Builds the picture of an exit fully transparent, then fades it in on Show and out on Hide.
 * Create makes the node, and OnCreated adds the ground, the label and four arrows, whose resting
 * places and speeds are kept in a list. While _isShown is set, OnUpdate moves the arrows along
 * their own directions. Hide ends by destroying the node, so an exit that has been hidden needs a
 * new Create.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Marks a cell through which the king may escape: a lit ground, arrows that bob around it, and its name.</summary>
public sealed class ExitRenderer : Component
{
    private const float AnimationSeconds = 0.5f;

    public float arrowFloatDistance = 0.05f;
    /// <summary>
    /// This and arrowSpeedVariation are read only while the arrows are built; arrowFloatDistance is
    /// read on each update.
    /// </summary>
    public float arrowBaseSpeed = 2;
    public float arrowSpeedVariation = 0.3f;

    private readonly List<(SpriteDrawing Drawing, Vector2 Start, Vector2 Ahead, float Speed)> _arrows = [];
    private SpriteDrawing _ground = null!;
    private WorldText _label = null!;
    private SortingGroup _aboveStorm = null!;
    private bool _isShown;

    /// <summary>Its light comes through the clouds. Elsewhere whoever stands there hides it.</summary>
    public bool LiesInStorm { set => _aboveStorm.Enabled = value; }

    public static ExitRenderer Create(Node container, Vector2 at) => new Node("Exit", container) { Position2 = at }.Add<ExitRenderer>();

    protected override void OnCreated()
    {
        _aboveStorm = Node.Add(new SortingGroup { SortingLayer = SortingLayer.BoardOverlay, Order = BoardStorm.Order + 1, Enabled = false });
        _ground = Node.Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/Exit"), Order = -13, Color = Color.Clear });
        _label = new Node("Label", Node) { LocalPosition = new Vector3(0, 0.5f, 0) }.Add(new WorldText
        {
            SortingLayer = SortingLayer.BoardOverlay,
            Size = new Vector2(2, 0.4f),
            Color = CourtTheme.Paper.WithAlpha(0),
        });
        (_label.FontSize, _label.Wraps, _label.Outline) = (16, false, CourtTheme.Ink);
        _label.Node.Add<LocalizedText>().SetKey("label_exit");
        _label.Node.Add<MagicalTextAnimator>();
        for (var i = 0; i < 4; i++)
        {
            // One arrow per quarter turn: i = 1 gives ahead = (0, 1), so that arrow rests 0.3
            // above the centre, turned by 90 degrees.
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 2);
            var ahead = new Vector2(cos, sin);
            var arrow = new Node("Arrow", Node) { LocalPosition = new Vector3(ahead * 0.3f, 0), LocalRotation = i * 90 };
            var drawing = arrow.Add(new SpriteDrawing { Sprite = Resources.Sprite("Board/ExitArrow"), Order = -12, Color = Color.Clear });
            // Each arrow gets its own speed, between 1.4 and 2.6 with the defaults, so that the
            // four drift out of step.
            var stray = Chance.Decoration.Float(-arrowSpeedVariation, arrowSpeedVariation);
            _arrows.Add((drawing, ahead * 0.3f, ahead, arrowBaseSpeed * (1 + stray)));
        }
    }

    protected override void OnUpdate()
    {
        if (!_isShown) return;
        foreach (var (drawing, start, ahead, speed) in _arrows)
        {
            // Measured from the resting place and not from the last position, so errors don't add
            // up: the distance from the centre stays between 0.25 and 0.35 with the defaults.
            var bob = arrowFloatDistance * MathF.Sin((float)Clocks.Game.Seconds * speed);
            drawing.Node.LocalPosition = new Vector3(start + ahead * bob, 0);
        }
    }

    public async Task Show()
    {
        if (_isShown) return;
        // Set before the first await, so a second call returns at once, without waiting for the
        // fade.
        _isShown = true;
        for (var i = 0; i < _arrows.Count; i++) Fade(_arrows[i].Drawing, 1, AnimationSeconds, Ease.OutCubic).After(i * 0.1f);
        Fade(_label, 1, AnimationSeconds, Ease.OutCubic).After(0.2f);
        // Only the ground's fade is awaited; the arrows and the label, which are told to follow
        // later, may still be fading when the task completes.
        await Wait.For(Fade(_ground, 1, AnimationSeconds, Ease.OutCubic), Lifetime);
    }

    public async Task Hide()
    {
        if (!_isShown) return;
        _isShown = false;
        foreach (var arrow in _arrows) Fade(arrow.Drawing, 0, 0.35f, Ease.InCubic);
        Fade(_label, 0, 0.35f, Ease.InCubic);
        // The ground takes 0.5 seconds and the rest 0.35, so waiting for it lets the other fades
        // finish before the node goes.
        await Wait.For(Fade(_ground, 0, AnimationSeconds, Ease.InCubic), Lifetime);
        Node.Destroy();
    }

    private static Tween Fade(Drawing drawing, float to, float seconds, Func<float, float> ease)
    {
        // Read when the fade is requested, so it sets out from the present alpha: from 0.4 to 0,
        // half way gives 0.2.
        var from = drawing.Color.A;
        return Tween.Run(seconds, t => drawing.Color = drawing.Color.WithAlpha(from + (to - from) * t), ease, drawing.Node);
    }
}
