using System.Numerics;
using Engine;

namespace Game;

/// <summary>Wings and a halo. They stand still while the guardian saves somebody, and droop while it is frozen.</summary>
internal sealed class GuardianSign : PieceSign
{
    private static readonly SheetRun Wings = new("UI/StatusFx/IdleAtlas", 64, 0, 72);
    private static readonly SheetRun Halo = new("UI/StatusFx/IdleAtlas", 64, 72, 72);
    private static readonly Color Cold = new(0.65f, 0.72f, 0.8f);

    private SpriteDrawing _wings = null!;
    private SpriteDrawing _halo = null!;

    protected override void Build()
    {
        _wings = Loop(Wings, -1);
        // A pawn ends well below the height at which the others wear theirs, and a pony has its head on the left.
        _halo = Piece.IsRoadRoller ? Loop(Halo, 4, up: 5, aside: 9)
            : Loop(Halo, 4, up: Piece.Rank == FigureType.Pawn ? -6 : 0, aside: Piece.Rank == FigureType.Pony ? -8 : 0);
    }

    protected override void Draw()
    {
        var revealed = Ease.SmoothStep((Piece.AgeOf(FigureQualifier.Bodyguard) / 0.8f - 0.25f) / 0.55f);
        if (revealed < 1) _wings.Color = _halo.Color = Source.Color.WithAlpha(Source.Color.A * revealed);
        var frozen = Piece.Has(FigureQualifier.Frozen);
        if (!Piece.IsProtecting && !frozen) return;
        var frame = Piece.IsProtecting ? 18 : 54;
        (_wings.Sprite, _halo.Sprite) = (Wings.Still(frame), Halo.Still(frame));
        if (frozen) _wings.Color = _halo.Color = _wings.Color * Cold;
    }
}

/// <summary>The depths of a hole move.</summary>
internal sealed class HoleSign : PieceSign
{
    protected override void Build() => Loop(new SheetRun("UI/StatusFx/IdleAtlas", 64, 208, 96), 4);
}

/// <summary>Roots at the foot and an eye that looks about; ice stills both.</summary>
internal sealed class CorruptionSign : AfflictionSign
{
    protected override SheetRun AtFoot => new("UI/AfflictionFx/IdleAtlas", 64, 288, 96);
    protected override SheetRun AtFace => new("UI/AfflictionFx/IdleAtlas", 64, 192, 96);
    protected override float Mode => 1;
}

/// <summary>A sadness that drips, and that others catch.</summary>
internal sealed class MelancholySign : AfflictionSign
{
    protected override SheetRun AtFoot => new("UI/AfflictionFx/IdleAtlas", 64, 0, 96);
    protected override SheetRun AtFace => new("UI/AfflictionFx/IdleAtlas", 64, 96, 96);
    protected override float Mode => 0;
}

internal abstract class AfflictionSign : PieceSign
{
    private bool _restless;

    protected abstract SheetRun AtFoot { get; }
    protected abstract SheetRun AtFace { get; }
    protected abstract float Mode { get; }

    /// <summary>Ice stills them.</summary>
    protected override bool ShowsLoops => !Piece.Has(FigureQualifier.Frozen);

    protected override void Build()
    {
        Loop(AtFoot, -1, new Vector2(0.5f, 0), up: 3);
        Loop(AtFace, 3, Piece.Head.Face);
    }

    public override void Configure(Figure figure)
    {
        Source.Values.Set("_Mode", Mode);
        Source.Values.Set("_PhaseOffset", (float)(Time - Clocks.Game.Seconds));
        _restless = false;
        Source.Values.Set("_Restless", 0);
    }

    protected override void Draw()
    {
        var restless = ShowsLoops && !Piece.IsBusy;
        if (restless == _restless) return;
        _restless = restless;
        Source.Values.Set("_Restless", restless ? 1 : 0);
    }
}
