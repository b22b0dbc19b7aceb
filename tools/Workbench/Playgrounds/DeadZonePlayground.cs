using Engine;
using Game;

namespace Workbench;

/// <summary>Rot spreads over an empty board, wave by wave, each warned of before it comes.</summary>
internal sealed class DeadZonePlayground : Component
{
    private const int MostlyDead = 48;

    private readonly HashSet<BoardPosition> _corruptedCells = [];
    private CancellationTokenSource? _autoPlay;
    private DeadZoneEffect.DeadZoneState _testState = DeadZoneEffect.DeadZoneState.Warning;

    public float waveInterval = 5;
    public float corruptionDelay = 2;
    public int cellsPerWave = 3;

    public required DeadZoneManager DeadZones { get; init; }
    public required BoardRenderer Board { get; init; }

    [TestScene("dead-zones")]
    private static void Build()
    {
        var board = Playground.Board("Dead zones", "A: start or stop the spreading", "Space: warn anywhere", "E: rot from the edge", "C: clear", "1 to 4: a state", "Click: give it to one cell");
        var zones = board.Node.Add(new DeadZoneManager { boardOrigin = board.Area.Min, cellSize = board.cellSize });
        var playground = board.Node.Add(new DeadZonePlayground { DeadZones = zones, Board = board, waveInterval = 1.5f, corruptionDelay = 1.5f });
        Playground.Tell(() => $"Corrupted Cells: {playground._corruptedCells.Count}/64\nAuto Play: {(playground._autoPlay == null ? "Stopped" : "Running")}\nState: {playground._testState}");
    }

    protected override void OnStarted() => StartAutoPlay();

    private void StartAutoPlay()
    {
        StopAutoPlay();
        _autoPlay = CancellationTokenSource.CreateLinkedTokenSource(Lifetime);
        AutoPlay(_autoPlay.Token).Forget();
    }

    private void StopAutoPlay()
    {
        _autoPlay?.Cancel();
        _autoPlay = null;
    }

    protected override void OnUpdate()
    {
        if (Input.Take(Key.Space)) DeadZones.SetWarningCells(WithNeighbours(DeadZoneManager.GetRandomPositions(cellsPerWave)));
        if (Input.Take(Key.E)) Corrupt(Draw(DeadZoneManager.GetEdgePositions()));
        if (Input.Take(Key.C)) Clear();
        if (Input.Take(Key.A))
        {
            if (_autoPlay == null) StartAutoPlay();
            else StopAutoPlay();
        }
        foreach (var state in Enum.GetValues<DeadZoneEffect.DeadZoneState>())
        {
            if (Input.Take(Key.Digit1 + (int)state)) _testState = state;
        }
        if (Input.Take(PointerButton.Left) && Playground.Pointed(Board) is { } cell) Set(cell, _testState);
    }

    private void Set(BoardPosition cell, DeadZoneEffect.DeadZoneState state)
    {
        DeadZones.SetDeadZoneState(cell, state);
        if (state >= DeadZoneEffect.DeadZoneState.Corrupting) _corruptedCells.Add(cell);
        else _corruptedCells.Remove(cell);
    }

    private void Clear()
    {
        DeadZones.ClearAll();
        _corruptedCells.Clear();
    }

    private async Task AutoPlay(CancellationToken token)
    {
        while (true)
        {
            if (_corruptedCells.Count >= MostlyDead) Clear();
            var targets = SelectNextCells();
            var warned = WithNeighbours(targets);
            DeadZones.SetWarningCells(warned);
            await Wait.Seconds(corruptionDelay, token);
            Corrupt(targets);
            // Somebody may have let a neighbour rot meanwhile.
            foreach (var cell in warned.Except(_corruptedCells)) DeadZones.SetDeadZoneState(cell, DeadZoneEffect.DeadZoneState.Normal);
            await Wait.Seconds(waveInterval, token);
        }
    }

    /// <summary>What is dead needs no warning.</summary>
    private List<BoardPosition> WithNeighbours(List<BoardPosition> cells) =>
        [.. cells.Concat(cells.SelectMany(DeadZoneManager.GetAdjacentPositions)).Distinct().Except(_corruptedCells)];

    private void Corrupt(List<BoardPosition> cells)
    {
        DeadZones.StartCorruption(cells);
        _corruptedCells.UnionWith(cells);
    }

    /// <summary>Beside what is dead; anywhere at first, and from the edge when nothing else is left.</summary>
    private List<BoardPosition> SelectNextCells()
    {
        var living = (from y in Enumerable.Range(0, 8) from x in Enumerable.Range(0, 8) select new BoardPosition(x, y)).Where(cell => !_corruptedCells.Contains(cell));
        var candidates = living.Where(cell => _corruptedCells.Count == 0 || DeadZoneManager.GetAdjacentPositions(cell).Exists(_corruptedCells.Contains)).ToList();
        return Draw(candidates.Count > 0 ? candidates : DeadZoneManager.GetEdgePositions().FindAll(cell => !_corruptedCells.Contains(cell)));
    }

    private List<BoardPosition> Draw(List<BoardPosition> candidates)
    {
        List<BoardPosition> drawn = [];
        while (drawn.Count < cellsPerWave && candidates.Count > 0)
        {
            var at = Chance.Decoration.Int(0, candidates.Count);
            drawn.Add(candidates[at]);
            candidates.RemoveAt(at);
        }
        return drawn;
    }
}
