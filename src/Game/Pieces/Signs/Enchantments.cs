using System.Numerics;
using Engine;

namespace Game;

/// <summary>A rim of light, and runes that walk around a sage, half of the way behind it.</summary>
internal sealed class SageSign : PieceSign
{
    protected override void Build()
    {
        Ink(PieceArt.Rim, 1);
        Loop(new SheetRun("UI/EnchantmentFx/IdleAtlas", 64, 0, 64), -1);
        Loop(new SheetRun("UI/EnchantmentFx/IdleAtlas", 64, 64, 64), 2);
    }
}

/// <summary>Glints on the gloss.</summary>
internal sealed class YassifySign : PieceSign
{
    protected override void Build() => Loop(new SheetRun("UI/EnchantmentFx/IdleAtlas", 64, 128, 64), 2);
}

/// <summary>A shield in its side's colours, before the steel that covers the piece up to its neck.</summary>
internal sealed class ArmorSign : PieceSign
{
    private static readonly SheetRun Shields = new("Pieces/Parts/Shields", 16, 0, 3);

    private SpriteDrawing _shield = null!;
    private int _side;

    /// <summary>Its height above the foot in art pixels, and how many it rises with each to the right.</summary>
    private (float Height, float Lean) Neck => Piece.Rank switch
    {
        FigureType.Knight => (18, 0.25f),
        FigureType.Bishop => (25, 0),
        FigureType.Queen => (27, 0),
        FigureType.King => (31, 0),
        FigureType.Pony => (28, 1),
        _ => (20, 0),
    };

    /// <summary>It breaks with the plates, and gives no disguise away.</summary>
    protected override bool ShowsLoops => !Source.Values.Has("_DissolveAmount") && !Piece.Has(FigureQualifier.Camouflage);

    // Before the piece also where that has turned to ice.
    protected override void Build() => _shield = Loop(Shields, 9, new Vector2(0.5f, 0), up: 11, aside: -7);

    public override void Configure(Figure figure)
    {
        _side = figure.side switch { PlayerSide.White => 0, PlayerSide.Corrupted => 2, _ => 1 };
        Source.Values.Set("_Neck", Neck.Height);
        Source.Values.Set("_Lean", Neck.Lean);
    }

    protected override void Draw() => _shield.Sprite = Shields.Still(_side);
}

/// <summary>A crown on whatever serves the piece as a head, gold and garnets at its foot.</summary>
internal sealed class RoyalSign : PieceSign
{
    protected override void Build()
    {
        Ink(PieceArt.RoyalBand, 6);
        Loop(new SheetRun("UI/CourtFx/IdleAtlas", 64, 0, 64), 7, Piece.Head.Crown, up: Piece.Rank is FigureType.Queen or FigureType.King ? -4 : 2);
    }
}

/// <summary>The tie is painted to lie exactly over a pawn. It drops onto whoever goes into politics.</summary>
internal sealed class PoliticianSign : PieceSign
{
    private const float DropSeconds = 0.61f;

    private SpriteDrawing _tie = null!;
    private bool _dropping;

    protected override void Build() => _tie = Over(Resources.Sprite("Pieces/Parts/Tie", new Vector2(0.5f, 20 / 44f)), 3);

    protected override void Draw()
    {
        var age = Piece.AgeOf(FigureQualifier.Politician);
        if (age > DropSeconds && !_dropping) return;
        _dropping = age <= DropSeconds;
        var above = 1 - Ease.SmoothStep((age - 0.06f) / 0.35f);
        var knock = MathF.Sin(MathF.PI * Math.Clamp((age - 0.41f) / 0.2f, 0, 1));
        var node = _tie.Node;
        node.LocalPosition = new Vector3(PixelGrid.Snap(new Vector2(0, 0.44f * above), 1 / Sprite.ArtPixelsPerUnit), 0);
        node.LocalRotation = MathF.Round((7 * knock - 24 * above) / 2) * 2;
        node.LocalScale = new Vector2(0.08f + 0.92f * Ease.SmoothStep(age / 0.16f));
    }
}

/// <summary>A present that can hardly wait: somebody looks out from under its lid, and it hops.</summary>
internal sealed class PresentSign : PieceSign
{
    private static Sprite[]? _life;

    protected override void Build() { }

    protected override void Draw()
    {
        _life ??= CutLife();
        Source.Sprite = _life[Piece.IsBusy ? 0 : (int)(Time * 20) % _life.Length];
    }

    /// <summary>The sheet's frames are larger than the piece, whose picture is cut out of their middle.</summary>
    private static Sprite[] CutLife()
    {
        var (texture, still) = (Resources.Texture("UI/CourtFx/IdleAtlas"), Assets.Figure(FigureType.Present, PlayerSide.None));
        return [.. Enumerable.Range(64, 64).Select(i => new Sprite(texture, i % 16 * 64 + 16, i / 16 * 64 + 14, 32, 36) { Pivot = still.Pivot })];
    }
}
