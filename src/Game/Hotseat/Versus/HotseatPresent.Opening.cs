using System.Numerics;
using Engine;

namespace Game.Hotseat;

/// <summary>
/// The four ways in which a present ends: its owner catches the one that came down on their head, or walks into it and it pops; the other
/// side knocks it off with the head, or stamps on it.
/// </summary>
public sealed partial class HotseatPresent
{
    private const float CatchSeconds = 0.42f, HeadbuttSeconds = 0.44f, StampSeconds = 0.4f, PopSeconds = 0.32f, FlightSeconds = 0.55f, Gravity = 9;

    /// <summary>The box's picture from its upper edge: the lid with its bow, and what is below.</summary>
    private const int LidHeight = 20;

    private Task _breaking = Task.CompletedTask;

    /// <summary>A part of the box that flies.</summary>
    private sealed record Shard(SpriteDrawing Drawing, Vector2 Start, Vector2 Velocity, float Spin);

    /// <param name="collected">Opened by its owner's piece.</param>
    public async Task Open(bool collected, FigureRenderer? by)
    {
        (Landed, _box.SortingLayer) = (false, SortingLayer.BoardOverlay);
        var piece = by.Exists() && by.figureSprite.IsRunning ? by : null;
        try
        {
            if (collected && _perch != null && piece != null) await Catch(piece);
            else if (!collected && _perch != null && piece != null) await Headbutt(piece);
            else if (!collected && piece != null) await Stamp(piece);
            else await Pop(collected);
            await _breaking;
            await _canopy;
        }
        finally
        {
            if (piece.Exists()) piece.PoseBody(0);
            if (this.Exists()) Node.Destroy();
        }
    }

    /// <summary>The last step comes with exactly the whole time.</summary>
    private async Task Play(float seconds, Action<float> step)
    {
        for (var t = 0f; t < seconds; t += HotseatMatch.FrameTime)
        {
            step(t);
            await Wait.NextFrame(Lifetime);
        }
        step(seconds);
    }

    /// <summary>The lid flies, the box sinks into its owner, who hops.</summary>
    private async Task Catch(FigureRenderer piece)
    {
        var lid = Cut(0, LidHeight, new Vector2(-0.25f, 1.7f), -140);
        var body = Cut(LidHeight, _box.Sprite!.Height - LidHeight, default, 0);
        (_box.Enabled, _mark.Enabled) = (false, true);
        var ring = _mark.Color;
        await Play(CatchSeconds, t =>
        {
            var sunk = Math.Clamp(t / 0.2f, 0, 1);
            body.Drawing.Node.Position2 = body.Start - new Vector2(0, 0.35f * _head * sunk);
            body.Drawing.Node.LocalScale = new Vector2(1 - 0.7f * sunk);
            body.Drawing.Color = Color.White.WithAlpha(1 - sunk);
            Fly(lid, CatchSeconds, t);
            var wide = Math.Clamp(t / 0.36f, 0, 1);
            _mark.Node.LocalScale = new Vector2(1 + 0.3f * wide);
            _mark.Color = ring.WithAlpha(0.9f * (1 - wide));
            var hop = MathF.Sin(MathF.PI * Math.Clamp(t / 0.34f, 0, 1));
            if (piece.Exists()) piece.PoseBody(t < 0.34f ? 0.05f * hop : -0.08f * MathF.Sin(MathF.PI * Math.Clamp((t - 0.34f) / 0.08f, 0, 1)), 0.14f * hop);
        });
    }

    /// <summary>It crouches, springs up, and shakes its head afterwards.</summary>
    private Task Headbutt(FigureRenderer piece)
    {
        var broken = false;
        return Play(HeadbuttSeconds, t =>
        {
            var squash = t < 0.09f ? 0.18f * Ease.SmoothStep(t / 0.09f)
                : t < 0.17f ? 0.18f - 0.3f * Ease.SmoothStep((t - 0.09f) / 0.08f)
                : -0.12f + 0.12f * Ease.SmoothStep((t - 0.17f) / 0.27f);
            var lift = t < 0.09f ? 0 : 0.07f * MathF.Sin(MathF.PI * Math.Clamp((t - 0.09f) / 0.3f, 0, 1));
            var lean = t > 0.17f ? 0.03f * MathF.Sin(60 * (t - 0.17f)) * (1 - (t - 0.17f) / 0.27f) : 0;
            if (piece.Exists()) piece.PoseBody(-squash, lift, lean);
            if (broken) return;
            _box.Node.LocalPosition = new Vector3(_rest - new Vector2(0, squash * _head), 0);
            if (t < 0.12f) return;
            broken = true;
            Smash(boost: 1);
        });
    }

    private Task Stamp(FigureRenderer piece)
    {
        var broken = false;
        return Play(StampSeconds, t =>
        {
            var lift = t < 0.14f ? 0.2f * MathF.Sin(MathF.PI / 2 * t / 0.14f) : t < 0.2f ? 0.2f * (1 - MathF.Pow((t - 0.14f) / 0.06f, 2)) : 0;
            var squash = t < 0.14f ? -0.08f * MathF.Sin(MathF.PI * t / 0.14f) : t < 0.2f ? 0 : 0.18f * (1 - Ease.SmoothStep((t - 0.2f) / 0.2f));
            if (piece.Exists()) piece.PoseBody(-squash, lift);
            if (broken || t < 0.2f) return;
            broken = true;
            Smash(boost: 0);
            PieceMotionVfx.Crush(_game.Node, Foot, _game.boardRenderer.cellSize);
        });
    }

    private Task Pop(bool collected)
    {
        if (collected) PieceBurst.Alone(_game.Node, BoxCentre, PieceBurst.Recruit);
        else _game.audioFx?.OnFigureHit();
        return Play(PopSeconds, t =>
        {
            var share = t / PopSeconds;
            _box.Node.LocalScale = collected ? new Vector2(1 + 0.3f * share) : new Vector2(1 + 0.35f * share, 1 - 0.75f * share);
            _box.Color = Color.White.WithAlpha(1 - share * share);
        });
    }

    /// <summary>Lid and halves fly apart, the lid towards the nearer edge of the board.</summary>
    private void Smash(float boost)
    {
        var (aside, half, below) = ((Square.x - 3.5f) * 0.06f, _box.Sprite!.Width / 2, _box.Sprite.Height - LidHeight);
        Shard[] parts =
        [
            Cut(0, LidHeight, new Vector2(aside, boost + 1.5f), aside >= 0 ? 260 : -260),
            Cut(LidHeight, below, new Vector2(-1.5f, 0.7f * boost + 0.7f), 320, 0, half),
            Cut(LidHeight, below, new Vector2(1.5f, 0.7f * boost + 0.7f), -320, half, half),
        ];
        _box.Enabled = false;
        _game.audioFx?.OnFigureHit();
        _breaking = Play(FlightSeconds, t =>
        {
            foreach (var part in parts) Fly(part, FlightSeconds, t);
        });
    }

    /// <summary>A part of the picture, as it lies in the box.</summary>
    /// <param name="width">The whole width when left out.</param>
    private Shard Cut(int top, int height, Vector2 velocity, float spin, int left = 0, int width = 0)
    {
        var whole = _box.Sprite!;
        if (width == 0) width = whole.Width;
        var part = Draw("Present part", new Sprite(whole.Texture, whole.X + left, whole.Y + top, width, height), _box.Order + 1);
        part.SortingLayer = SortingLayer.BoardOverlay;
        var corner = BoxCentre + new Vector2(-whole.Width, whole.Height) / 2 * Pixel;
        var start = corner + new Vector2(left + width / 2f, -top - height / 2f) * Pixel;
        part.Node.Position2 = start;
        return new Shard(part, start, velocity, spin);
    }

    private static void Fly(Shard part, float duration, float t)
    {
        var node = part.Drawing.Node;
        node.Position2 = part.Start + part.Velocity * t - new Vector2(0, Gravity / 2 * t * t);
        node.LocalRotation = part.Spin * t;
        part.Drawing.Color = Color.White.WithAlpha(1 - Ease.SmoothStep((t - 0.45f * duration) / (0.55f * duration)));
    }
}
