using System.Numerics;
using Engine;

namespace Game;

/// <summary>Frozen pieces turn to ice inside a block of it. It grows and melts upwards and downwards in its own time.</summary>
public sealed partial class FigureRenderer
{
    private SpriteDrawing? _iceBlock;
    private SpriteDrawing? _iceInk;
    private SpriteDrawing? _glints;
    private bool _wantsIce;
    private int _iceRun;
    private float _iceGrown;

    private static readonly SheetRun Glints = new("UI/StatusFx/IdleAtlas", 64, 144, 64);

    private bool IsFrozenIn => _iceBlock != null;

    private void RefreshIce()
    {
        var frozen = Has(FigureQualifier.Frozen);
        if (frozen == _wantsIce) return;
        _wantsIce = frozen;
        AnimateIce(frozen).Forget();
    }

    public Task Freeze() => AnimateIce(true);

    public Task ThawIce() => AnimateIce(false);

    /// <summary>The newest run decides how it ends; an older one that it overtakes just stops.</summary>
    private async Task AnimateIce(bool freezing)
    {
        var run = ++_iceRun;
        BuildIce();
        // Whoever is struck while it freezes has only so much to thaw.
        var before = _iceGrown;
        var burst = PieceBurst.Around(this, freezing ? PieceBurst.Freeze : PieceBurst.Thaw);
        try
        {
            await MotionPhase(burst.Duration, t =>
            {
                burst.Node.Active = run == _iceRun;
                if (run != _iceRun) return;
                burst.Draw(burst.Duration * t);
                SetIce(before + ((freezing ? 1 : 0) - before) * Ease.SmoothStep(t / 0.65f));
            });
        }
        finally
        {
            burst.Node.Destroy();
            if (this.Exists() && run == _iceRun)
            {
                if (freezing && _wantsIce) SetIce(1);
                else RemoveIce();
            }
        }
    }

    /// <summary>For whoever is struck from afar and has had no time to thaw.</summary>
    private void BreakIce()
    {
        if (!IsFrozenIn) return;
        _iceRun++;
        RemoveIce();
        LeaveBurst(figureSprite.Bounds.Center, PieceBurst.Thaw);
    }

    private void BuildIce()
    {
        if (_iceBlock != null) return;
        _iceInk = new Node("Ice", figureSprite.Node).Add(new SpriteDrawing { Order = 8 });
        _iceBlock = new Node("Ice Cube", figureSprite.Node).Add(new SpriteDrawing { Sprite = PieceArt.IceCube, Material = PieceArt.IceShell, Order = 9 });
        _glints = new Node("Frost", _iceBlock.Node).Add(new SpriteDrawing { Order = 10 });
        FitIce();
    }

    /// <summary>The block is as high as what it holds, and wider than usual only for a road roller.</summary>
    private void FitIce()
    {
        var (width, height) = (figureSprite.Sprite?.Width ?? 40, figureSprite.Sprite?.Height ?? 44);
        (_iceInk!.Sprite, _iceInk.Material) = (figureSprite.Sprite, PieceArt.Ice(_looks.Side));
        _iceBlock!.Node.LocalPosition = new Vector3(0, (height / 2f - 20) / Sprite.ArtPixelsPerUnit, 0);
        _iceBlock.SlicedSize = new Vector2(width > 40 ? width : 38, height + 4) / Sprite.ArtPixelsPerUnit;
    }

    private void SetIce(float grown)
    {
        _iceGrown = grown;
        _iceInk!.Values.Set("_Reveal", grown);
        _iceBlock!.Values.Set("_Reveal", grown);
        _glints!.Enabled = grown >= 1;
    }

    private void RemoveIce()
    {
        _iceInk?.Node.Destroy();
        _iceBlock?.Node.Destroy();
        _iceInk = _iceBlock = _glints = null;
        _iceGrown = 0;
    }

    private void DrawIce()
    {
        if (_iceBlock == null) return;
        var shown = figureSprite.IsRunning;
        _iceInk!.Enabled = _iceBlock.Enabled = shown;
        if (_iceInk.Sprite != figureSprite.Sprite) FitIce();
        if (_glints!.Enabled) _glints.Sprite = Glints.Looping(Clocks.Game.Seconds + PixelGrid.Phase(Node));
    }
}
