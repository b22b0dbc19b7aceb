using System.Numerics;
using Engine;

namespace Game;

/// <summary>The ways off the board and onto it that belong to no single card.</summary>
public sealed partial class FigureRenderer
{
    /// <summary>
    /// Hands the piece over to the effect that shows its end. A hidden piece just vanishes; one that is dying already is left alone.
    /// </summary>
    private TEffect? BeginDeath<TEffect>(Func<TEffect> effect) where TEffect : Component
    {
        if (_destroying) return null;
        if (!MotionVisible || figureSprite.Sprite == null)
        {
            Node.Active = false;
            return null;
        }
        BreakIce();
        StopIdleMotion();
        Tween.CancelAll(Node);
        var death = effect();
        KeepInFog(death.Node);
        isBeingDestroyed = true;
        Vanish(death.Node);
        return death;
    }

    /// <summary>Who falls or strikes in a fog does so unseen.</summary>
    internal void KeepInFog(Node effect)
    {
        foreach (var drawing in effect.GetAllInChildren<Drawing>(inactive: true))
        {
            if (BelowFog(drawing.Order) != drawing.Order) (drawing.SortingLayer, drawing.Order) = (SortingLayer.Default, BelowFog(drawing.Order));
        }
    }

    private async Task Die<TEffect>(Func<TEffect> effect) where TEffect : Component
    {
        // A pawn that others draw in is hidden at its end, and nothing on it goes on.
        if (BeginDeath(effect) is { } death) await Wait.Until(() => !death.Exists() || !death.Node.ActiveInTree, Lifetime);
    }

    /// <summary>Switches off every drawing of the piece but those of one effect.</summary>
    private void Vanish(Node? except = null)
    {
        foreach (var drawing in Node.GetAllInChildren<Drawing>(inactive: true))
        {
            if (drawing.Node != except) drawing.Enabled = false;
        }
    }

    /// <summary>Ice melts before the piece inside can break.</summary>
    public async Task PlayPreDestructionAnimation()
    {
        if (IsFrozenIn) await ThawIce();
    }

    public void PlaySniperDeath(Vector2 direction, float cell) => BeginDeath(() => SniperDeathVfx.Create(figureSprite, Node, direction, cell, 0.68f));

    public void PlayIcbmDeath(Vector2 impact, float cell) => BeginDeath(() => IcbmDeathVfx.Create(figureSprite, Node, impact, cell));

    /// <summary>Nine large fragments, for pieces that nobody struck down.</summary>
    public async Task PlayShatterFx()
    {
        if (!MotionVisible || figureSprite.Sprite == null) return;
        var fragments = ShatterVfx.Create(figureSprite, Node.Parent ?? Node, MotionCell);
        figureSprite.Enabled = _shadow.Enabled = false;
        RefreshSigns();
        // The view itself may go while its fragments still fly.
        await Wait.Until(() => !fragments.Exists());
    }

    public async Task FadeOut(float seconds) => await Wait.For(Tween.Value(1, 0, seconds, SetAlpha, owner: Node), Lifetime);

    private static readonly SheetRun Appearance = new("UI/GeneralFx/Appearance", 64, 0, 36);
    private static readonly SheetRun Destruction = new("UI/GeneralFx/Destruction", 64, 0, 36);

    private SheetEffect PlayOver(SheetRun run) => SheetEffect.Create(MotionOwner, figureSprite.Bounds.Center, run, BelowFog(PieceBurst.AboveOrder), layer: SortingLayer.Default);

    /// <summary>A new piece grows out of a ring of light.</summary>
    public async Task PlayAppearanceFx()
    {
        if (!MotionVisible) return;
        PlayOver(Appearance);
        SetAlpha(0);
        try
        {
            await Wait.For(Tween.Run(0.4f, t =>
            {
                SetAlpha(t);
                if (!_animating) Stretch(MathF.Round((1 - t) * 10) / Sprite.ArtPixelsPerUnit);
            }, Ease.InCubic, Node), Lifetime);
        }
        finally
        {
            if (this.Exists() && !_destroying)
            {
                SetAlpha(1);
                if (!_animating) Stretch(0);
            }
        }
    }

    /// <summary>The piece's own end, without anybody's hand: it fades into sparks.</summary>
    public async Task PlayDestructionFx()
    {
        isBeingDestroyed = true;
        var sparks = PlayOver(Destruction);
        await FadeOut(0.2f);
        figureSprite.Enabled = false;
        await Wait.Until(() => !sparks.Exists(), Lifetime);
    }

    public Task PlayBurnAnimation()
    {
        Logging.Info($"Scheduled Burn animation for {_figure}");
        Node.Active = false;
        return Task.CompletedTask;
    }
}
