using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>Where the spell strikes: a flash, fire and sparks, and the figure that staggers.</summary>
public sealed partial class MobileCastVfx
{
    private Node? _target;
    private Vector3 _targetPosition;
    private Vector2 _targetScale;
    private float _targetRotation, _targetBottom;

    /// <param name="t">0 at the strike, 1 after <see cref="ImpactDuration"/>.</param>
    public void Burst(Vector2 center, float cell, float t)
    {
        var seconds = ImpactDuration * t;
        Node.Position2 = center;
        _struck = true;
        _flame.Enabled = false;
        React(seconds, cell);

        var burst = Math.Clamp((seconds - 0.045f) / 0.36f, 0, 1);
        var pop = 1 - MathF.Pow(1 - burst, 4);
        var fade = 1 - Ease.SmoothStep(t);
        var flash = 1 - Ease.SmoothStep((seconds - 0.075f) / 0.105f);
        Draw(_impact, center, new Vector2(cell * (0.6f + 1.45f * Math.Clamp(seconds / 0.065f, 0, 1))), -8, flash);
        Draw(_star, center, new Vector2(2.8f, 0.32f) * cell, -8, 0.8f * flash);
        Draw(_halo, center, new Vector2(cell * (1 + 1.8f * pop)), -20 * t, 0.32f * fade, Blue);

        ShowLines(false, seconds > 0.045f && t < 0.68f);
        _ribbonWidth = 0.21f * cell * fade;
        for (var i = 0; i < TrailPoints; i++)
        {
            var u = i / (TrailPoints - 1f);
            var length = 1.35f * cell * pop;
            var aside = length * MathF.Sin(0.65f * MathF.PI * u);
            var y = center.Y + 0.15f * cell * t + 0.35f * length * MathF.Sin(1.4f * MathF.PI * u);
            _ribbons[0].Points[i] = new Vector2(center.X - aside, y);
            _ribbons[1].Points[i] = new Vector2(center.X + aside, y);
        }
        for (var i = 0; i < _jets.Length; i++)
        {
            var life = Math.Clamp((seconds - 0.045f - 0.015f * (i % 3)) / 0.42f, 0, 1);
            var angle = 18 + 60 * i;
            var radius = (i % 2 == 0 ? 1.32f : 0.95f) * cell * (1 - MathF.Pow(1 - life, 4));
            Draw(_jets[i], center + Turned(angle) * radius, new Vector2(0.35f, 0.85f) * cell * (1 - 0.8f * life), angle - 90, seconds > 0.045f ? 1 - life * life : 0);
        }
        for (var i = 0; i < _shards.Length; i++)
        {
            var angle = 360f * i / _shards.Length + 0.15f * 180 / MathF.PI;
            var height = (1 - 0.7f * t) * (i % 3 == 0 ? 0.48f : 0.26f) * cell;
            var at = center + Turned(angle) * (pop * (i % 2 == 0 ? 1.7f : 1.18f) * cell) - Vector2.UnitY * (0.5f * t * t * cell);
            Draw(_shards[i], at, new Vector2(0.35f * height, height), angle - 90, seconds > 0.045f ? fade : 0);
        }
        for (var i = 0; i < _embers.Length; i++)
        {
            var reach = (i % 3 == 0 ? 1.65f : 1.1f) * MathF.Sqrt(burst) * cell;
            var rise = 0.48f * cell * MathF.Sin(MathF.PI * t) - 0.7f * t * t * cell;
            var at = center + Turned(20 + 137 * i) * reach + Vector2.UnitY * rise;
            Draw(_embers[i], at, new Vector2((i % 4 == 0 ? 0.2f : 0.12f) * cell), 110 * t + 27 * i, seconds > 0.065f ? fade : 0, Ice);
        }
    }

    private static Vector2 Turned(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return new Vector2(cos, sin);
    }

    /// <summary>Lets a figure's drawing stagger in the burst. It is put back when the effect ends, at the latest.</summary>
    public void BindTarget(SpriteDrawing? sprite)
    {
        RestoreTarget();
        if (sprite?.Sprite == null) return;
        _target = sprite.Node;
        (_targetPosition, _targetScale, _targetRotation) = (_target.LocalPosition, _target.LocalScale, _target.LocalRotation);
        _targetBottom = sprite.Sprite.Bounds.Y;
    }

    public void RestoreTarget()
    {
        if (_target.Exists()) (_target.LocalPosition, _target.LocalScale, _target.LocalRotation) = (_targetPosition, _targetScale, _targetRotation);
        _target = null;
    }

    private void React(float seconds, float cell)
    {
        if (!_target.Exists()) return;
        float squash = 0.22f * Math.Clamp(seconds / 0.025f, 0, 1), lift = 0, tilt = -3;
        if (seconds > 0.055f)
        {
            var x = seconds - 0.055f;
            var damping = MathF.Exp(-14 * x) * (1 - Ease.SmoothStep(x / 0.42f));
            lift = MathF.Sin(MathF.PI * Math.Clamp(x / 0.23f, 0, 1)) * damping * 0.1f * cell;
            squash = -0.16f * MathF.Sin(32 * x) * damping;
            tilt = 7 * MathF.Sin(47 * x) * damping;
        }
        var scale = _targetScale * new Vector2(1 + 0.75f * squash, 1 - squash);
        _target.LocalScale = scale;
        // Its foot stays on the ground.
        _target.LocalPosition = _targetPosition + new Vector3(0, lift + _targetBottom * (_targetScale.Y - scale.Y), 0);
        _target.LocalRotation = _targetRotation + tilt;
    }

    protected override void OnDestroyed() => RestoreTarget();
}
