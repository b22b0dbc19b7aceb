using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>A sheet for <see cref="BoardCeremony"/>, and where its halves lie among the drawings.</summary>
/// <param name="Fade">Seconds in which it fades out at its end; a loop fades in instead.</param>
public sealed record Ceremony(SheetRun Run, int Behind = -6, int Before = 1210, float Fade = 0.16f);

/// <summary>
/// A sequence around one point of the board: one half lies on the cells, the other before all pieces. It plays once and removes
/// itself; a loop stays until whoever made it takes it away.
/// </summary>
public sealed class BoardCeremony : Component
{
    public static readonly Ceremony Broadcast = new(new SheetRun("UI/RecruitFx/Broadcast", 160, 0, 108));
    public static readonly Ceremony Muster = new(new SheetRun("UI/RecruitFx/Muster", 128, 0, 60));
    public static readonly Ceremony Blizzard = Tactical("Blizzard", 160, 108);
    public static readonly Ceremony Charge = Tactical("Charge", 96, 60) with { Fade = 0.12f };
    public static readonly Ceremony Intake = Tactical("Intake", 64, 36);
    public static readonly Ceremony Forge = Tactical("Forge", 96, 78);
    public static readonly Ceremony RecallCharge = new(new SheetRun("UI/SpatialFx/RecallCharge", 96, 0, 66));
    public static readonly Ceremony RecallLand = new(new SheetRun("UI/SpatialFx/RecallLand", 96, 0, 42));

    private Ceremony _kind = null!;
    private SpriteDrawing _behind = null!;
    private SpriteDrawing _before = null!;
    private bool _loops;
    private float _age, _shown;

    private static Ceremony Tactical(string sheet, int size, int count) => new(new SheetRun("UI/TacticalFx/" + sheet, size, 0, count), Behind: -8, Fade: 0.22f);

    public static BoardCeremony Create(GameController game, Vector2 at, Ceremony kind, bool loops = false)
    {
        var node = new Node(System.IO.Path.GetFileName(kind.Run.Path), game.Node) { Position2 = at };
        var board = game.GetBoardRenderer();
        // What happens in the fog stays in it.
        var inFog = !game.IsVisible(board.GetBoardPosition(at));
        SpriteDrawing Half(string name, SortingLayer layer, int order) =>
            new Node(name, node).Add(new SpriteDrawing { SortingLayer = layer, Order = order, Clip = board.Area });
        var ceremony = new BoardCeremony
        {
            _kind = kind,
            _loops = loops,
            _behind = Half("Behind", SortingLayer.BoardIcons, kind.Behind),
            _before = inFog ? Half("In front", SortingLayer.Default, game.fogOfWarManager!.sortingOrder - 1) : Half("In front", SortingLayer.BoardOverlay, kind.Before),
        };
        ceremony.Draw();
        game.RegisterCleanupOnGameEnd(node);
        return node.Add(ceremony);
    }

    public float Duration => _kind.Run.Duration;

    /// <summary>The half that lies on the cells.</summary>
    public SpriteDrawing Ground => _behind;

    /// <summary>Stands still as it is; whoever stops it shows the rest.</summary>
    public void Hold() => Enabled = false;

    protected override void OnUpdate()
    {
        var step = Math.Min(Clocks.Game.Step, 0.05f);
        _age += step;
        _shown += step;
        if (_loops) _age %= Duration;
        if (_age >= Duration) Node.Destroy();
        else Draw();
    }

    private void Draw()
    {
        (_behind.Sprite, _before.Sprite) = (_kind.Run.At(_age), _kind.Run.Next.At(_age));
        var opacity = _kind.Fade <= 0 ? 1 : _loops ? Ease.SmoothStep(_shown / _kind.Fade) : 1 - Ease.SmoothStep((_age - Duration + _kind.Fade) / _kind.Fade);
        _behind.Color = _before.Color = Color.White.WithAlpha(opacity);
    }
}
