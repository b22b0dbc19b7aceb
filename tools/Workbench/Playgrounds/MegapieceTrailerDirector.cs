using System.Numerics;
using Engine;
using Game;
using Game.Fx;

namespace Workbench;

/// <summary>Stages a strike of rockets for filming: marks on the cells, one rocket for each, and whoever stands there burns.</summary>
internal sealed class MegapieceTrailerDirector : Component
{
    private const float Reach = 0.8f;

    public List<BoardPosition> targetPositions = [new(3, 3), new(5, 4), new(2, 5)];
    public float announcementDuration = 2;
    public float delayBeforeLaunch = 1;
    public float delayBetweenRockets = 0.3f;
    public float launchHeightY = 7;
    public float glowRingDestroyDelay = 0.5f;
    public float glowRingCollapseDuration = 0.3f;

    /// <summary>From the last launch to the next strike.</summary>
    public float pause = 3;

    private CancellationTokenSource _sequence = new();
    private Node? _effects;

    public required BoardRenderer Board { get; init; }

    [TestScene("rocket-strike")]
    private static void Build()
    {
        var board = Playground.Board("Rocket strike", "Space: once more");
        board.Node.Add(new MegapieceTrailerDirector { Board = board, announcementDuration = 1, delayBeforeLaunch = 0.5f });
    }

    protected override void OnStarted() => StartSequence();

    protected override void OnUpdate()
    {
        if (Input.Take(Key.Space)) StartSequence();
    }

    protected override void OnDestroyed() => StopSequence();

    public void StartSequence()
    {
        StopSequence();
        _sequence = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        _effects = new Node("Strike", Node);
        PlaySequence(_effects, _sequence.Token).Forget();
    }

    public void StopSequence()
    {
        _sequence.Cancel();
        _effects?.Destroy();
        _effects = null;
    }

    private async Task PlaySequence(Node effects, CancellationToken token)
    {
        var pieces = targetPositions.ConvertAll(cell => Playground.Piece(Board, new Figure(FigureType.Knight, PlayerSide.White, cell)));
        foreach (var piece in pieces) piece.Node.SetParent(effects);
        var rings = targetPositions.ConvertAll(cell => RocketTargetVfx.Create(effects, Board.GetCellCenter(cell), Board.cellSize));
        await Wait.Seconds(announcementDuration + delayBeforeLaunch, token);
        Collapse(rings, token).Forget();
        foreach (var cell in targetPositions)
        {
            var target = Board.GetCellCenter(cell);
            SmallRocket.Create(effects, new Vector2(Board.Area.Center.X, launchHeightY)).Launch(Board, target, () => Burn(pieces, target)).Forget();
            await Wait.Seconds(delayBetweenRockets, token);
        }
        await Wait.Seconds(pause, token);
        StartSequence();
    }

    private async Task Collapse(List<RocketTargetVfx> rings, CancellationToken token)
    {
        await Wait.Seconds(glowRingDestroyDelay, token);
        foreach (var ring in rings) ring.Node.ScaleTo(Vector2.Zero, glowRingCollapseDuration, Ease.InBack).Then(ring.Node.Destroy);
    }

    private static void Burn(List<FigureRenderer> pieces, Vector2 target)
    {
        foreach (var piece in pieces.Where(piece => piece.Exists() && Vector2.Distance(piece.Node.Position2, target) <= Reach)) piece.PlayBurnAnimation().Forget();
    }
}
