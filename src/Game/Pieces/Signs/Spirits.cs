using System.Numerics;
using Engine;

namespace Game;

/// <summary>Cold wisps; the piece itself is mist, and some of it stays behind wherever the piece goes.</summary>
internal sealed class GhostSign : PieceSign
{
    private const float EchoSeconds = 0.055f, EchoCells = 0.055f;

    private Vector2 _place;
    private double _echoed;

    protected override void Build()
    {
        Loop(new SheetRun("UI/SpiritFx/GhostIdle", 64, 0, 96), 4, rate: 30);
        _place = Source.Node.Position2;
    }

    protected override void Draw()
    {
        var place = Source.Node.Position2;
        var moves = Vector2.Distance(place, _place) > EchoCells * Piece.MotionCell;
        _place = place;
        if (!moves || Clocks.Game.Seconds - _echoed < EchoSeconds) return;
        _echoed = Clocks.Game.Seconds;
        Piece.LeaveEcho();
    }
}

/// <summary>A red cloth around the brow, a temper that steams, and a fire behind it all.</summary>
internal sealed class BerserkerSign : PieceSign
{
    private const float HeatSeconds = 0.07f;

    private SpriteDrawing _paint = null!;
    private float _heat;

    protected override void Build()
    {
        _heat = 0;
        Loop(new SheetRun("UI/SpiritFx/RageFlames", 64, 0, 48), -3, new Vector2(0.5f, 0), up: 24);
        var face = Piece.Head.Face;
        Loop(new SheetRun("UI/SpiritFx/RageTemper", 64, 0, 96), -2, Piece.IsRoadRoller ? face : new Vector2(0.5f, 0.62f), rate: 30);
        _paint = Ink(PieceArt.WarPaint, 3);
        _paint.Values.Set("_Face", face);
        Loop(new SheetRun("UI/SpiritFx/RageKnot", 32, 0, 96), 2, face, up: 3, aside: 10, rate: 30);
    }

    /// <summary>It glows from the moment it leaps at somebody until the blow has been struck.</summary>
    protected override void Draw()
    {
        var wanted = Math.Max(Piece.AttackCharge, 0.7f * Piece.Pulse(FigureQualifier.Berserker, 0.24f));
        if (wanted == _heat) return;
        var step = Clocks.Game.Step / HeatSeconds;
        _heat += Math.Clamp(wanted - _heat, -step, step);
        _paint.Values.Set("_Heat", _heat);
    }
}

/// <summary>Soaked with venom that bubbles.</summary>
internal sealed class PoisonSign : PieceSign
{
    private SpriteDrawing _venom = null!;

    protected override void Build()
    {
        _venom = Ink(PieceArt.Venom, 3);
        Piece.ShowPerkOn(_venom);
        Loop(new SheetRun("UI/ArcaneFx/IdleAtlas", 64, 64, 64), 5);
    }

    protected override void Draw() => Flash(_venom, FigureQualifier.Poisonous, 0.28f);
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

/// <summary>Splinters of a prism. After a change of shape they gather slowly.</summary>
internal sealed class ShapeShifterSign : PieceSign
{
    private const float GatherSeconds = 0.2f;

    private SpriteDrawing _splinters = null!;
    private float _gathered = 1;

    protected override void Build() => _splinters = Loop(new SheetRun("UI/ArcaneFx/IdleAtlas", 64, 128, 64), 5);

    protected override void Draw()
    {
        if (Piece.Turned < 1) _gathered = 0;
        else if (_gathered < 1) _gathered += Clocks.Game.Step / GatherSeconds;
        else return;
        _splinters.Color = Source.Color.WithAlpha(Source.Color.A * Ease.SmoothStep(_gathered));
    }
}
