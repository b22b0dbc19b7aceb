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

/// <summary>A crown on whatever serves the piece as a head, gold and garnets at its foot.</summary>
internal sealed class RoyalSign : PieceSign
{
    protected override void Build()
    {
        Ink(PieceArt.RoyalBand, 6);
        Loop(new SheetRun("UI/CourtFx/IdleAtlas", 64, 0, 64), 7, new Vector2(0.5f, 1 - Seat(Piece.figure.RenderedType())), up: -4);
    }

    /// <summary>How far below the picture's top the crown sits, as a share of its height.</summary>
    private static float Seat(FigureType type) => type switch
    {
        FigureType.Pawn => 0.22f,
        FigureType.Knight or FigureType.Rook => 0.18f,
        FigureType.Bishop => 0.16f,
        FigureType.Queen or FigureType.King => 0.06f,
        FigureType.Pony => 0.28f,
        _ => 0.14f,
    };
}

/// <summary>The tie is painted to lie exactly over a pawn.</summary>
internal sealed class PoliticianSign : PieceSign
{
    protected override void Build() => Over(Resources.Sprite("Pieces/Parts/Tie", new Vector2(0.5f, 20 / 44f)), 3);
}

/// <summary>A present that can hardly wait.</summary>
internal sealed class PresentSign : PieceSign
{
    protected override void Build() { }

    protected override void Draw()
    {
        // It leaps a little about every three seconds.
        var beat = Time % 3;
        Piece.Hop(beat < 0.3 ? (int)MathF.Round(2 * MathF.Sin((float)beat / 0.3f * MathF.PI)) : 0);
    }
}
