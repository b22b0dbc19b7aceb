/*
 * Flies a rocket from its place up past the board's top edge and down onto a target, then plays
 * the explosion. Launch runs four stages in order through Animate: ignition, ascent, descent and
 * impact. In each one a callback sets the rocket's position, the fire, or both from the share of
 * time passed. The fire is a child of the rocket's node, so the node must live until the explosion
 * ends, and destroying it in the finally block removes both, also after cancellation or an error.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>A rocket that rises out of the picture and comes down on its target.</summary>
public sealed class IcbmFigure : Component
{
    private const float Ignition = 0.18f, Ascent = 0.48f, Descent = 0.22f;

    private SpriteDrawing _body = null!;

    public static IcbmFigure Create(Node owner, Vector2 at)
    {
        var node = new Node("ICBM", owner) { Position2 = at };
        var body = node.Add(new SpriteDrawing { Sprite = Resources.Sprite("Pieces/Icbm", new Vector2(0.5f)), SortingLayer = SortingLayer.BoardOverlay, Order = 1221 });
        return node.Add(new IcbmFigure { _body = body });
    }

    /// <summary>Ends when the explosion is over; the rocket is gone then.</summary>
    /// <param name="onHit">Called once, at the impact.</param>
    public async Task Launch(BoardRenderer board, Vector2 target, Action onHit)
    {
        var (origin, cell) = (Node.Position2, board.cellSize);
        // The turning point lies two cells over the board and four over the higher end of the
        // flight. With cell 1, board top 5, origin at 0 and target at 4, it is 8. The sideways
        // jump to the target's column happens up there.
        var sky = Math.Max(board.Area.Max.Y + 2 * cell, Math.Max(origin.Y, target.Y) + 4 * cell);
        var reentry = new Vector2(target.X, sky);
        var fire = IcbmVfx.Create(Node, cell);
        try
        {
            await Animate(Ignition, t =>
            {
                // Rounding makes the tremble whole art pixels, so it stays still until about half
                // of the ignition and then jumps by one.
                Node.Position2 = origin + new Vector2(MathF.Round(MathF.Sin(65 * t) * t) * cell / Sprite.ArtPixelsPerUnit, 0);
                fire.Ignition(origin, t);
            });
            await Animate(Ascent, t =>
            {
                Node.Position2 = origin + new Vector2(0, (sky - origin.Y) * t * t * t);
                fire.Flight(Node.Position2, Vector2.UnitY, Ascent * t, descending: false);
            });
            fire.ClearFlight();
            Node.Rotation = 180;
            await Animate(Descent, t =>
            {
                Node.Position2 = Vector2.Lerp(reentry, target, t * t);
                fire.Flight(Node.Position2, -Vector2.UnitY, Descent * t, descending: true);
            });
            // Hides the body alone, since the blast hangs on the same node. The first blast frame
            // is set before onHit runs; a cancellation before this point means onHit is not
            // called.
            _body.Enabled = false;
            fire.Detonation(target, 0);
            onHit();
            await Animate(IcbmVfx.ImpactDuration, t => fire.Detonation(target, IcbmVfx.ImpactDuration * t));
        }
        finally
        {
            Node.Destroy();
        }
    }

    /// <summary>Calls the picture with the share of the way, first 0 and lastly 1; a slow frame skips nothing.</summary>
    private async Task Animate(float duration, Action<float> draw)
    {
        // A step counts for at most 0.05 seconds, so a hitch of 0.3 stretches the flight instead
        // of jumping ahead. While the clock stands still, the same share is drawn again.
        for (var elapsed = 0f; elapsed < duration; elapsed += Math.Clamp(Clocks.Game.Step, 0, 0.05f))
        {
            draw(elapsed / duration);
            await Wait.NextFrame(Lifetime);
        }
        // Keeps the final picture from being drawn after the component's lifetime has ended.
        Lifetime.ThrowIfCancellationRequested();
        draw(1);
    }
}
