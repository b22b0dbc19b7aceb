using System.Numerics;
using Engine;

namespace Game;

/// <summary>Cold wisps; the piece itself is mist.</summary>
internal sealed class GhostSign : PieceSign
{
    protected override void Build() => Loop(new SheetRun("UI/SpiritFx/GhostIdle", 64, 0, 96), 4, rate: 30);
}

/// <summary>A red cloth around the brow, a temper that steams, and a fire behind it all.</summary>
internal sealed class BerserkerSign : PieceSign
{
    protected override void Build()
    {
        Loop(new SheetRun("UI/SpiritFx/RageFlames", 64, 0, 48), -3, new Vector2(0.5f, 0), up: 24);
        Loop(new SheetRun("UI/SpiritFx/RageTemper", 64, 0, 96), -2, new Vector2(0.5f, 0.62f), rate: 30);
        var face = PieceArt.Face(Piece.figure.RenderedType());
        Ink(PieceArt.WarPaint, 3).Values.Set("_Face", face);
        Loop(new SheetRun("UI/SpiritFx/RageKnot", 32, 0, 96), 2, new Vector2(face.X + 0.24f, face.Y), up: 3, rate: 30);
    }
}

/// <summary>Soaked with venom that bubbles.</summary>
internal sealed class PoisonSign : PieceSign
{
    protected override void Build()
    {
        Ink(PieceArt.Venom, 3);
        Loop(new SheetRun("UI/ArcaneFx/IdleAtlas", 64, 64, 64), 5);
    }
}

/// <summary>A pendant, and what is written on it runs round the piece's foot.</summary>
internal sealed class AmuletSign : PieceSign
{
    private SpriteDrawing _ink = null!;

    protected override void Build()
    {
        _ink = Ink(PieceArt.Inscription, 2);
        Loop(new SheetRun("UI/ArcaneFx/IdleAtlas", 64, 0, 64), 5);
    }

    protected override void Draw() => Flash(_ink, FigureQualifier.Amulet, 0.28f);
}

internal sealed class ShapeShifterSign : PieceSign
{
    protected override void Build() => Loop(new SheetRun("UI/ArcaneFx/IdleAtlas", 64, 128, 64), 5);
}
