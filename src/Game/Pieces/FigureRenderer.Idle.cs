using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Small motions of a piece that stands: picked up, selectable, angry. At most one of them runs, none during a queued animation, and
/// each gives the piece its place back.
/// </summary>
public sealed partial class FigureRenderer
{
    private const float LevitationHeight = 0.15f;
    private const float LevitationSeconds = 1.2f;
    private const float RiseSeconds = 0.08f;
    private const float WobbleAngle = 8;
    private const float BobHeight = 0.03f;
    private const float BobSeconds = 3;
    private const float ShakeWidth = 0.02f;
    private const float ShakeSeconds = 0.3f;

    private enum Idle
    {
        None,
        Focused,
        Selectable,
        Angry,
    }

    private Idle _idle;
    private Vector2? _idleOrigin;
    private Tween? _idleTween;
    private SpriteDrawing? _vortex;
    private float _vortexShown;

    private void BeginIdle(Idle idle, Tween tween)
    {
        (_idle, _idleTween, _idleOrigin) = (idle, tween, Node.Position2);
        tween.Owner = Node;
    }

    private void EndIdle(Idle idle)
    {
        if (_idle != idle) return;
        _idleTween?.Cancel();
        var origin = _idleOrigin!.Value;
        (_idle, _idleTween, _idleOrigin, _lift) = (Idle.None, null, null, 0);
        Node.Rotation = 0;
        Node.Position2 = origin;
    }

    /// <summary>Moves the piece off its place by so much, upwards off the ground.</summary>
    private void Sway(float aside, float up)
    {
        _lift = up;
        Node.Position2 = _idleOrigin!.Value + new Vector2(aside, up);
    }

    /// <summary>A piece in the player's hand hovers; left alone there, it sways as well. It rises within the first frames.</summary>
    public void StartFocusAnimation()
    {
        if (_idle == Idle.Focused || _animating) return;
        StopSelectableAnimation();
        StopAngryShakingAnimation();
        var risen = RiseSeconds / 4;
        // One sway to the side takes as long as going down and up again.
        BeginIdle(Idle.Focused, Tween.Run(2 * LevitationSeconds, t =>
        {
            risen = MathF.Min(RiseSeconds, risen + Clocks.Unscaled.Step);
            Node.Rotation = _pressed ? 0 : WobbleAngle * (1 - MathF.Cos(2 * MathF.PI * t)) / 2;
            Sway(0, LevitationHeight * Ease.OutCubic(risen / RiseSeconds) * (0.75f + 0.25f * MathF.Cos(4 * MathF.PI * t)));
        }).Repeat());
    }

    public void StopFocusAnimation() => EndIdle(Idle.Focused);

    /// <summary>Shows that the pointer has found an enemy who could strike.</summary>
    public void StartAngryShakingAnimation()
    {
        if (_idle != Idle.None || _animating || _destroying) return;
        BeginIdle(Idle.Angry, Tween.Run(ShakeSeconds, t => Sway(ShakeWidth * t, 0), Ease.InOutSine).Repeat(pingPong: true));
    }

    public void StopAngryShakingAnimation() => EndIdle(Idle.Angry);

    /// <summary>Marks the piece as one that may be chosen; neighbours bob a third of a round apart.</summary>
    public void StartSelectableAnimation()
    {
        if (_idle == Idle.Selectable || _animating || _destroying) return;
        StopFocusAnimation();
        StopAngryShakingAnimation();
        _vortex ??= new Node("Vortex", Node).Add(new SpriteDrawing { Sprite = PieceArt.Vortex, Order = ShadowOrder + 1 });
        _vortex.Node.Active = true;
        var phase = _figure == null ? 0 : (_figure.position.x + 7 * _figure.position.y) % 3 * 2 * MathF.PI / 3;
        BeginIdle(Idle.Selectable, Tween.Run(BobSeconds, t =>
            Sway(0, BobHeight * MathF.Sin(phase + 2 * MathF.PI * t) * Ease.SmoothStep(_vortexShown))).Repeat());
        ApplySelectableVisual();
    }

    public void StopSelectableAnimation() => EndIdle(Idle.Selectable);

    /// <summary>The vortex fades by itself, after the bobbing has ended, too.</summary>
    private void UpdateSelectableVisual()
    {
        if (_vortex == null) return;
        var target = _idle == Idle.Selectable && !_destroying ? 1f : 0f;
        if (_vortexShown != target)
        {
            var step = Clocks.Unscaled.Step / (target == 1 ? 0.22f : 0.18f);
            _vortexShown = target == 1 ? Math.Min(1, _vortexShown + step) : Math.Max(0, _vortexShown - step);
            ApplySelectableVisual();
        }
        if (_vortexShown == 0 && target == 0) _vortex.Node.Active = false;
    }

    private void ApplySelectableVisual()
    {
        var shown = Ease.SmoothStep(_vortexShown);
        _vortex!.Color = Color.White.WithAlpha(shown);
        _vortex.Node.LocalScale = new Vector2(0.82f + 0.18f * shown);
    }
}
