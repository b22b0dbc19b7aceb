using System.Numerics;
using Engine;

namespace Game;

/// <summary>Pieces that become another: a shape-shifter's change, and pawns that are put together.</summary>
public sealed partial class FigureRenderer
{
    private static readonly Color Glow = new(1, 0.93f, 0.7f, 0);

    /// <summary>From the old picture to that of the figure's new type.</summary>
    public Task PlayShapeShiftAnimation(Sprite from) => SequenceLocked(async () =>
    {
        TakeLook();
        if (!MotionVisible || from == figureSprite.Sprite) return;
        LeaveBurst(figureSprite.Bounds.Center, PieceBurst.ShifterRelease);
        BeginChange(from, Color.Hex("C9A6F0"));
        figureSprite.Values.Set("_Prism", 1);
        try { await MotionPhase(1, t => Change(Ease.SmoothStep(t / 0.8f), 0)); }
        finally { EndChange(); }
    });

    /// <summary>Flies into the piece that is being put together, and is gone.</summary>
    public Task PlayAssemblyPull(Vector2 target, int index) => SequenceAnimation(async () =>
    {
        var (start, cell) = (Node.Position2, MotionCell);
        var side = index % 2 == 0 ? 1 : -1;
        var foot = Foot;
        var wake = RhythmTrailVfx.Create(MotionOwner, cell, RhythmTrailVfx.Gathering);
        var finished = false;
        SetSortingOrderOffset(1000 + index);
        try
        {
            await MotionPhase(0.14f + 0.11f * index, t =>
            {
                var hop = MathF.Sin(MathF.PI * t);
                MotionPose(start + Up * (hop * cell * 0.07f), -0.05f * hop, hop * cell * 0.07f);
            });
            await MotionPhase(0.33f + Math.Min(0.035f * Vector2.Distance(start, target) / cell, 0.22f), t =>
            {
                var way = t * t;
                MotionPose(Vector2.Lerp(start, target, way) + new Vector2(side * MathF.Sin(MathF.PI * way) * cell * 0.17f, 0));
                Node.Rotation = side * 8 * MathF.Sin(MathF.PI * t);
                var drawnIn = Ease.SmoothStep(2 * t - 1);
                Shrink(0.86f * drawnIn, 0.65f * drawnIn - 0.1f * MathF.Sin(MathF.PI * t), Ease.SmoothStep((t - 0.7f) / 0.3f));
                wake.Trace(Node.Position2 + foot);
            });
            if (_gameController is { } game)
            {
                BoardCeremony.Create(game, target, BoardCeremony.Intake);
                game.audioFx?.OnFigureHit();
            }
            finished = true;
        }
        finally
        {
            wake.Release();
            EndAssembly(start, finished);
        }
    });

    /// <summary>Stands still while the others gather, then melts into a glow with them.</summary>
    public Task PlayAssemblyCore(Func<Task> gather) => SequenceAnimation(async () =>
    {
        var rest = Node.Position2;
        var finished = false;
        try
        {
            await gather();
            await MotionPhase(0.15f, t => Shrink(0.68f * t, 0.45f * t, t * t));
            finished = true;
        }
        finally
        {
            EndAssembly(rest, finished);
        }
    });

    /// <summary>The new piece grows out of the glow.</summary>
    public Task PlayAssembledReveal() => SequenceAnimation(async () =>
    {
        var rest = Node.Position2;
        try
        {
            await MotionPhase(0.18f, t => Shrink(0.88f * (1 - Ease.SmoothStep(t)), 0.76f * (1 - Ease.SmoothStep(t)), 1 - Math.Clamp(3 * t, 0, 1)));
            _gameController?.audioFx?.OnFigureHit();
            await MotionPhase(0.22f, t => Stretch(-0.08f * (1 - t) * MathF.Sin(MathF.PI * t)));
        }
        finally
        {
            EndAssembly(rest, hide: false);
        }
    });

    /// <param name="width">The share of it that is lost; <paramref name="height"/> likewise.</param>
    /// <param name="glow">How far the piece has turned into light.</param>
    private void Shrink(float width, float height, float glow)
    {
        Narrow(1 - width, 1 - height);
        figureSprite.Color = Color.Lerp(Color.White, Glow, glow);
        _shadow.Color = Color.White.WithAlpha(1 - glow);
    }

    private void EndAssembly(Vector2 rest, bool hide)
    {
        if (!this.Exists()) return;
        SetAlpha(1);
        figureSprite.Color = Color.White;
        Rest(rest);
        if (hide) Node.Active = false;
    }
}
