/*
 * Shows what the board's dangers do to a piece: deaths by hazard or broken link, the hold on a
 * mine, the building of a wall and the climb out of a hole. The deaths hand the picture to an
 * effect through BeginDeath and return at once. The others run as sequences and await their
 * phases. Wall and climb change how the piece is drawn while they run, by _wallBuilding or by
 * clip, tint and shadow, and undo that in finally blocks.
 */
using System.Numerics;
using Engine;

namespace Game;

/// <summary>Mines, storms, walls, holes and links.</summary>
public sealed partial class FigureRenderer
{
    public void PlayHazardDeath(HazardPieceKind kind, Vector2 wind)
    {
        // Asked before BeginDeath, since the wisp of a storm is made apart from it and must not
        // appear for a hidden or dying piece.
        if (_destroying || !MotionVisible || _gameController is not { } game) return;
        BeginDeath(() => HazardPieceVfx.Create(game, figureSprite, kind, wind));
        if (kind == HazardPieceKind.Storm) HazardVfx.Create(game, Node.Position2, HazardKind.Wisp);
    }

    /// <summary>Stands on the mine while it blows; nothing else moves the piece meanwhile.</summary>
    public Task HoldMineTrigger(Vector2 at, Func<Task> trigger) => SequenceAnimation(() =>
    {
        // Placed before the trigger runs; the sequence then lasts until the trigger's task is
        // done.
        PlaceAt(at);
        return trigger();
    });

    /// <summary>Brick by brick; the wall's own picture shows when it stands.</summary>
    public Task PlayWallConstruction(GameController game) => SequenceAnimation(async () =>
    {
        HazardPieceVfx? bricks = null;
        try
        {
            bricks = HazardPieceVfx.Create(game, figureSprite, HazardPieceKind.Wall, Vector2.Zero);
            // The bricks are made from the sprite first. Redraw follows each change of the flag,
            // here and in the finally block, so that the picture matches it.
            _wallBuilding = true;
            Redraw();
            HazardVfx.Create(game, Node.Position2, HazardKind.Masonry);
            await MotionPhase(0.32f, _ => { });
            game.audioFx?.OnFigureHit();
            await MotionPhase(0.28f, _ => { });
            game.audioFx?.OnPieceMove();
            await MotionPhase(0.32f, _ => { });
        }
        finally
        {
            bricks?.Node.Destroy();
            _wallBuilding = false;
            if (this.Exists()) Redraw();
        }
    });

    /// <summary>Called on whoever climbs out of the hole.</summary>
    public Task PlayHoleSpawnAnimation(FigureRenderer hole, float cell) => SequenceAnimation(async () =>
    {
        // Tested inside the sequence, when the climb is about to begin, because either piece may
        // have gone by then.
        if (!hole.Exists() || !hole.MotionVisible || !MotionVisible || _destroying) return;
        await Interactions.LockingUxAsync(() => Emerge(hole, cell));
    });

    private async Task Emerge(FigureRenderer hole, float cell)
    {
        var pixel = cell / Sprite.ArtPixelsPerUnit;
        var destination = Node.Position2;
        var foot = Foot;
        var mouth = hole.figureSprite.Bounds.Center - Up * (cell * 0.05f);
        // The position at which the piece's foot is exactly on the mouth of the hole.
        var emerged = mouth - foot;
        var height = figureSprite.Bounds.Height;
        var ribbon = HoleEmergenceVfx.Create(MotionOwner, mouth, cell, BelowFog(PieceMotionVfx.EchoOrder));
        // The lower edge of the clip lies at the mouth, so only what has risen above it is drawn.
        _shadow.Enabled = false;
        // What is still below the rim cannot be seen.
        figureSprite.Clip = new Area(mouth.X - cell * 2, mouth.Y, cell * 4, cell * 4);
        SetSortingOrderOffset(1000);
        try
        {
            await MotionPhase(HoleEmergenceVfx.Leaves, t =>
            {
                // Starts its full height and one art pixel more below the mouth, so not even the
                // top edge shows at first.
                Place(emerged - Up * ((height + pixel) * (1 - Ease.SmoothStep(t))), 1);
                ribbon.Draw(HoleEmergenceVfx.Leaves * t, mouth);
            });
            // Lifted once the foot has reached the rim; kept on, it would cut off whatever goes
            // below the mouth on the way to the cell.
            figureSprite.Clip = null;
            _shadow.Enabled = true;
            await MotionPhase(HoleEmergenceVfx.Lands - HoleEmergenceVfx.Leaves, t =>
            {
                var arc = MathF.Sin(MathF.PI * t) * cell * 0.1f;
                Place(Vector2.Lerp(emerged, destination, Ease.SmoothStep(t)) + Up * arc, 1 - Ease.SmoothStep(t), arc);
                // The ribbon runs on a single clock through all three phases: up to Leaves, on to
                // Lands, then 0.14 seconds beyond.
                ribbon.Draw(float.Lerp(HoleEmergenceVfx.Leaves, HoleEmergenceVfx.Lands, t), Node.Position2 + foot);
            });
            LandingDust(destination, foot);
            await MotionPhase(0.14f, t =>
            {
                Place(destination - Up * (MathF.Sin(MathF.PI * t) * pixel), 0);
                ribbon.Draw(HoleEmergenceVfx.Lands + 0.14f * t, destination + foot);
            });
        }
        finally
        {
            ribbon.Node.Destroy();
            if (this.Exists())
            {
                figureSprite.Clip = null;
                figureSprite.Color = Color.White;
                // Follows the sprite instead of simply switching on, so a piece whose sprite was
                // switched off meanwhile does not keep a lone shadow.
                _shadow.Enabled = figureSprite.Enabled;
                Rest(destination);
            }
        }

        // The dark of the hole clings to the piece and wears off on the way.
        void Place(Vector2 at, float dark, float lift = 0)
        {
            MotionPose(at, 0, lift);
            // Wears off in steps of a third: a dark of 0.4 becomes 1.2, rounds to 1 and tints by
            // 0.33.
            figureSprite.Color = Color.Lerp(Color.White, VoidTint, MathF.Round(dark * 3) / 3);
        }
    }

    private static readonly Color VoidTint = new(0.42f, 0.3f, 0.75f);

    /// <param name="delay">The break runs along the link first.</param>
    public void PlayLinkDeath(Vector2 direction, float delay)
    {
        // BeginDeath gives null for a piece that is hidden or dying already, so only an effect
        // that was really made is registered for cleanup.
        if (BeginDeath(() => SoulLinkDeathVfx.Create(figureSprite, MotionOwner, direction, MotionCell, delay)) is { } collapse) _gameController?.RegisterCleanupOnGameEnd(collapse.Node);
    }
}
