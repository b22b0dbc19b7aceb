/*
 * Plays the showy motions of single cards, each timed by MotionPhase, whose t is turned into
 * seconds or into shares of a phase. Motions that the piece survives restore its pose in a finally
 * block, even when they are broken off. Those that end it go through BeginDeath, which switches
 * off the piece's own drawings and leaves the picture to an effect. Bursts tied to the piece's
 * place are left before that handover. The speech only shakes the sprite's node and leaves the
 * piece's position alone.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>The special ways of single cards: dashes, leaps through space, cuts, gifts and speeches.</summary>
public sealed partial class FigureRenderer
{
    private const float DashSeconds = 0.45f;

    private static readonly Color DashTint = new(0.72f, 0.89f, 0.91f);

    private static readonly string[] PoliticianLines = ["politician_line_0", "politician_line_1", "politician_line_2"];

    /// <summary>
    /// Starts at a random line and then goes round in order, so pieces do not all open with the
    /// same words.
    /// </summary>
    private int _nextLine = Chance.Decoration.Int(PoliticianLines.Length);

    public Task PlaySamuraiDash(Vector2 target, Action? landed) => SequenceAnimation(async () =>
    {
        var start = Node.Position2;
        var direction = Direction(start, target);
        var images = new Node("Samurai dash afterimages", MotionOwner);
        var trail = new SpriteDrawing[3];
        for (var i = 0; i < trail.Length; i++)
        {
            trail[i] = new Node("Draw echo", images).Add(new SpriteDrawing
            {
                Sprite = figureSprite.Sprite, FlipX = figureSprite.FlipX, Material = PieceArt.Echo, Order = BelowFog(PieceMotionVfx.EchoOrder - i), Enabled = false,
            });
        }
        SetSortingOrderOffset(1000);
        try
        {
            await MotionPhase(DashSeconds, t =>
            {
                var age = DashSeconds * t;
                // Within the 0.45 seconds the piece crouches back until 0.14 and crosses until
                // 0.26. The rest of the time belongs to the echoes.
                var way = Ease.SmoothStep((age - 0.14f) / 0.12f);
                MotionPose(age < 0.14f ? start - direction * MotionCell * 0.06f * MathF.Sin(MathF.PI * age / 0.14f) : Vector2.Lerp(start, target, way));
                // The tilt follows the sideways share of the dash: mirrored for left and right,
                // and none when it goes straight up or down.
                Node.Rotation = MathF.Sin(MathF.PI * way) * -5 * direction.X;
                for (var i = 0; i < trail.Length; i++)
                {
                    // Each follows a little later; thinned out on a grid, they need twice the light.
                    trail[i].Enabled = age is > 0.14f and < 0.38f && MotionVisible;
                    trail[i].Color = DashTint.WithAlpha(0.55f * (1 - Ease.SmoothStep((age - 0.26f) / 0.12f)));
                    // Each echo starts 0.023 seconds after the one before, so the third arrives at
                    // 0.14 + 0.069 + 0.12 = 0.329 seconds, before all are switched off at 0.38.
                    var late = Ease.SmoothStep((age - 0.14f - 0.023f * (i + 1)) / 0.12f);
                    trail[i].Node.Position2 = PixelGrid.Snap(Vector2.Lerp(start, target, late), MotionCell / Sprite.ArtPixelsPerUnit);
                }
            });
            // Called when the echoes are gone too, not at the moment the piece arrives.
            landed?.Invoke();
        }
        finally
        {
            images.Destroy();
            if (this.Exists()) Rest(target);
        }
    });

    public Task PlayKatanaSliceAnimation() => SequenceAnimation(async () =>
    {
        if (!MotionVisible || _destroying) return;
        LeaveBurst(figureSprite.Bounds.Center, PieceBurst.Slash);
        // The slash is seen for a tenth of a second before the piece comes apart.
        await MotionPhase(0.1f, _ => { });
        _gameController?.audioFx?.OnFigureHit();
        BeginDeath(() => KatanaCutVfx.Create(figureSprite, MotionOwner, MotionCell));
        // A fixed wait; the sequence does not ask whether the cut effect has finished.
        await MotionPhase(0.54f, _ => { });
    });

    /// <summary>It stands on its new cell already, but is not seen there yet.</summary>
    public bool IsTeleporting { get; private set; }

    public Task PlaySpatialTeleport(Vector2 target, TeleportStyle style) => SequenceLocked(async () =>
    {
        if (!MotionVisible)
        {
            PlaceAt(target);
            return;
        }
        var start = Node.Position2;
        // Kept as an offset from the position, so the same value places the burst at the target as
        // well.
        var center = figureSprite.Bounds.Center - start;
        var nope = style == TeleportStyle.Nope;
        SetSortingOrderOffset(1000);
        IsTeleporting = true;
        try
        {
            LeaveBurst(start + center, nope ? PieceBurst.NopeOut : PieceBurst.WaldoOut);
            await MotionPhase(0.34f, t =>
            {
                // The piece stays whole for the first 28% of the phase, then narrows to 3% of its
                // width, which is the width it reappears with.
                var gone = Ease.SmoothStep((t - 0.28f) / 0.72f);
                var aside = nope ? -0.07f * MathF.Sin(MathF.PI * t) : 0;
                MotionPose(start + new Vector2(aside * MotionCell, 0));
                Node.Rotation = nope ? MathF.Round(-4.5f * MathF.Sin(2 * MathF.PI * t)) * 2 : 0;
                Narrow(1 - 0.97f * gone, 1 + 0.22f * MathF.Sin(MathF.PI * gone));
                SetAlpha(1 - Ease.SmoothStep((t - 0.74f) / 0.26f));
            });
            // Moved while fully transparent, so the jump itself is not seen.
            PlaceAt(target);
            Node.Rotation = 0;
            await MotionPhase(0.065f, _ => { });
            LeaveBurst(target + center, nope ? PieceBurst.NopeIn : PieceBurst.WaldoIn);
            _gameController?.audioFx?.OnFigureHit();
            await MotionPhase(0.38f, t =>
            {
                SetAlpha(Ease.SmoothStep(t / 0.16f));
                // An overshoot in the second half only: at t = 0.75 the piece is 6.5% too wide and
                // half as much too low, and at the end it is back to its size.
                var over = 0.065f * MathF.Sin(MathF.PI * Math.Clamp(2 * t - 1, 0, 1));
                Narrow(0.03f + 0.97f * Ease.SmoothStep(t / 0.54f) + over, 1 - over / 2);
            });
            await MotionPhase(0.22f, _ => { });
        }
        finally
        {
            IsTeleporting = false;
            if (this.Exists())
            {
                SetAlpha(1);
                Rest(target);
            }
        }
    });

    private void Narrow(float width, float height)
    {
        figureSprite.Node.LocalScale = new Vector2(width, height);
        // Scaling works from the centre, so the picture moves by half the change to keep its lower
        // edge still. At height 1.22 a picture one unit high is raised by 0.11.
        figureSprite.Node.LocalPosition = new Vector3(0, (height - 1) / 2, 0);
    }

    /// <summary>The ribbons fly and the gift is gone.</summary>
    public async Task PlayPresentOpening()
    {
        if (_destroying || !MotionVisible) return;
        BeginDeath(() => ShatterVfx.Create(figureSprite, MotionOwner, MotionCell));
        CourtBurstVfx.Create(MotionOwner, figureSprite.Bounds.Center, 2);
        await MotionPhase(0.72f, _ => { });
    }

    /// <summary>
    /// Returns at once. BeginDeath hides the piece straight away, and the delay is left to the
    /// effect.
    /// </summary>
    public void PlayRoyalRuin(Vector2 origin, float delay) => BeginDeath(() => RoyalRuinVfx.Create(figureSprite, MotionOwner, origin, MotionCell, delay));

    /// <summary>Melts where it stands.</summary>
    public void PlayPoisonDeath()
    {
        // Checked here as well as in BeginDeath, because the burst comes first and would otherwise
        // appear for a piece that is dying already.
        if (_destroying || !MotionVisible) return;
        LeaveBurst(figureSprite.Bounds.Center, PieceBurst.PoisonRelease);
        BeginDeath(() => MeltVfx.Create(figureSprite, MotionOwner, MotionCell));
    }

    /// <summary>A politician never strikes without a word on it.</summary>
    private async Task PlayPoliticianSpeech()
    {
        if (_gameController is not { } game) return;
        var line = PoliticianLines[_nextLine];
        _nextLine = (_nextLine + 1) % PoliticianLines.Length;
        var bubble = PoliticianSpeechVfx.Create(game, figureSprite, line);
        try
        {
            await MotionPhase(bubble.Duration, t =>
            {
                var age = bubble.Duration * t;
                // Shakes for the first 0.8 seconds only, by 3 degrees times the wave; the bubble
                // stays on until its own duration is over.
                figureSprite.Node.LocalRotation = age < 0.8f ? 3 * MathF.Sin(17 * age) * Wave(age, 0.8f) : 0;
                bubble.Draw(age);
            });
        }
        finally
        {
            bubble.Node.Destroy();
            if (this.Exists()) figureSprite.Node.LocalRotation = 0;
        }
    }
}
