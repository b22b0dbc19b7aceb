using System.Numerics;
using Engine;

namespace Game.UI;

/// <summary>A word in a bubble anywhere in the world, which pops up and away again.</summary>
public sealed class SpeechBubbleRenderer : Component
{
    private const float Seconds = 0.2f, Tilt = -15;

    private SpriteDrawing _paper = null!;
    private WorldText _text = null!;

    protected override void OnCreated()
    {
        _paper = new Node("Paper", Node).Add(CourtTheme.WorldPanel(new Vector2(120, 40), 100));
        _text = new Node("Text", Node).Add(new WorldText { FontSize = 20, Color = CourtTheme.Paper, Order = 101, Size = new Vector2(2.7f, 0.8f) });
        Node.LocalScale = Vector2.Zero;
    }

    public void Render(string text)
    {
        _text.Text = text;
        Node.LocalScale = Vector2.Zero;
        Turn(shown: true);
    }

    /// <summary>Ends when the bubble is gone from sight; it can speak again.</summary>
    public Task Hide() => Wait.For(Turn(shown: false), Lifetime).AsTask();

    private Tween Turn(bool shown)
    {
        Tween.CancelAll(Node);
        var (scale, angle, alpha) = (Node.LocalScale, shown ? Tilt : Node.LocalRotation, shown ? 0 : _paper.Color.A);
        var (toScale, toAngle, toAlpha) = shown ? (Vector2.One, 0, 1) : (Vector2.Zero, Tilt, 0f);
        return Tween.Run(Seconds, t =>
        {
            var eased = Ease.InCubic(t);
            Node.LocalScale = Vector2.Lerp(scale, toScale, eased);
            Node.LocalRotation = float.Lerp(angle, toAngle, eased);
            _paper.Color = _paper.Color.WithAlpha(float.Lerp(alpha, toAlpha, t));
        }, owner: Node);
    }
}
