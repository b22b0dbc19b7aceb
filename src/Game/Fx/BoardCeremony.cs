using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>
/// A sequence around one point of the board: one half lies on the cells, the other before all pieces. It plays once and removes
/// itself; a loop stays until whoever made it takes it away.
/// </summary>
public sealed class BoardCeremony : Component
{
    public static readonly SheetRun Broadcast = new("UI/RecruitFx/Broadcast", 160, 0, 108);
    public static readonly SheetRun Muster = new("UI/RecruitFx/Muster", 128, 0, 60);
    public static readonly SheetRun Blizzard = new("UI/TacticalFx/Blizzard", 160, 0, 108);
    public static readonly SheetRun Charge = new("UI/TacticalFx/Charge", 96, 0, 60);
    public static readonly SheetRun Intake = new("UI/TacticalFx/Intake", 64, 0, 36);
    public static readonly SheetRun Forge = new("UI/TacticalFx/Forge", 96, 0, 78);
    public static readonly SheetRun RecallCharge = new("UI/SpatialFx/RecallCharge", 96, 0, 66);
    public static readonly SheetRun RecallLand = new("UI/SpatialFx/RecallLand", 96, 0, 42);

    private const float FadeSeconds = 0.2f, AppearSeconds = 0.12f;

    private SheetRun _run = null!;
    private SpriteDrawing _behind = null!;
    private SpriteDrawing _before = null!;
    private bool _loops;
    private float _age, _shown;

    public static BoardCeremony Create(GameController game, Vector2 at, SheetRun run, bool loops = false)
    {
        var node = new Node(System.IO.Path.GetFileName(run.Path), game.Node) { Position2 = at };
        var board = game.GetBoardRenderer();
        // What happens in the fog stays in it.
        var inFog = !game.IsVisible(board.GetBoardPosition(at));
        SpriteDrawing Half(string name, SortingLayer layer, int order) =>
            new Node(name, node).Add(new SpriteDrawing { SortingLayer = layer, Order = order, Clip = board.Area });
        var ceremony = new BoardCeremony
        {
            _run = run,
            _loops = loops,
            _behind = Half("Behind", SortingLayer.BoardIcons, -6),
            _before = inFog ? Half("In front", SortingLayer.Default, game.fogOfWarManager!.sortingOrder - 1) : Half("In front", SortingLayer.BoardOverlay, 1210),
        };
        ceremony.Draw();
        game.RegisterCleanupOnGameEnd(node);
        return node.Add(ceremony);
    }

    public float Duration => _run.Duration;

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
        (_behind.Sprite, _before.Sprite) = (_run.At(_age), _run.Next.At(_age));
        var opacity = _loops ? Ease.SmoothStep(_shown / AppearSeconds) : 1 - Ease.SmoothStep((_age - Duration + FadeSeconds) / FadeSeconds);
        _behind.Color = _before.Color = Color.White.WithAlpha(opacity);
    }
}
