using System.Globalization;
using System.Numerics;
using Engine;
using Game.Mobile;

namespace Game;

/// <summary>In a narrow window, where a thumb hides half the table, what a counter has won or lost rises from it.</summary>
public sealed class CounterChange : Component
{
    private const float Seconds = 1.15f, Rises = 18 / Sprite.ArtPixelsPerUnit, FadesFrom = 0.55f;

    private static readonly Color Gain = new(0.3f, 0.9f, 1);

    private WorldText _words = null!;
    private Tween? _rise;

    /// <summary>Above the counter's middle, in art pixels.</summary>
    public required float From { get; init; }

    /// <summary>Hears how far the change has come, from 0 to 1.</summary>
    public Action<float>? Follows { get; init; }

    protected override void OnCreated()
    {
        _words = new Node("Change", Node).Add(new WorldText { Order = 60, Size = new Vector2(66, 24) / Sprite.ArtPixelsPerUnit, Enabled = false });
        (_words.Font, _words.FontSize, _words.Wraps) = (Font.Heading, 28, false);
    }

    /// <summary>What was told last is no longer about what the counter shows.</summary>
    public void Clear()
    {
        if (!_words.Enabled) return;
        _rise?.Cancel();
        _words.Enabled = false;
        Follows?.Invoke(1);
    }

    public void Tell(int difference)
    {
        if (difference == 0 || !MobileViewport.IsNarrow || !Node.ActiveInTree) return;
        _rise?.Cancel();
        _words.Text = difference.ToString("+0;-0", CultureInfo.InvariantCulture);
        _words.Enabled = true;
        var color = difference > 0 ? Gain : CourtTheme.Brass;
        _rise = Tween.Run(Seconds, t =>
        {
            _words.Color = color.WithAlpha(1 - Ease.SmoothStep(Math.Clamp((t - FadesFrom) / (1 - FadesFrom), 0, 1)));
            _words.Node.LocalPosition = new Vector3(0, From / Sprite.ArtPixelsPerUnit + Rises * Ease.OutCubic(t), 0);
            Follows?.Invoke(t);
        }, owner: Node).On(Clocks.Unscaled).Then(() => _words.Enabled = false);
    }
}
