using Engine;

namespace Game;

/// <summary>
/// The boss with the war machine. It never moves a figure: it stands on ten cells of the board, drops treats, announces a rocket and fires
/// it a turn later, and calls a soldier in every turn. While it chases a bone its place is free.
/// </summary>
public sealed class MegapieceAi
{
    public sealed class Context
    {
        public GameController game = null!;
    }

    private const int TreatPeriod = 5, StrikePeriod = 4, MostTreats = 2;

    /// <summary>Opened while it is away.</summary>
    private static readonly BoardPosition Exit = new(3, 7);

    private readonly List<Node> _glowPoints = [];
    private readonly List<Node> _spawnRings = [];
    private readonly List<Figure> _megapieceWalls = [];
    private int _turnCount;
    private bool _present = true;

    /// <summary>It chases a bone; whoever sends it away or calls it back twice changes nothing.</summary>
    public bool IsAway => !_present;

    public static List<BoardPosition> GetMegapieceBlockedPositions() =>
        [new(2, 7), new(3, 7), new(4, 7), new(5, 7), new(2, 6), new(3, 6), new(4, 6), new(5, 6), new(3, 5), new(4, 5)];

    /// <summary>Nobody can enter where it stands: each of its cells holds a wall that is never seen.</summary>
    public void InitializeMegapieceArea(GameController game)
    {
        foreach (var cell in GetMegapieceBlockedPositions())
        {
            // The storm may have closed it meanwhile.
            if (game.GetFigure(cell) is { type: FigureType.Wall }) continue;
            var wall = Figure.Wall(cell);
            wall.visible = false;
            game.GetGameState()!.figures.Add(wall);
            _megapieceWalls.Add(wall);
        }
    }

    public async Task OnTurn(Context context)
    {
        if (_present)
        {
            ProcessDogTreats(context.game);
            await ProcessNukes(context.game);
        }
        // It may have been sent away while its rockets flew.
        if (_present) await ProcessSpawns(context.game);
        _turnCount++;
    }

    private void ProcessDogTreats(GameController game)
    {
        var state = game.GetGameState()!;
        if (_turnCount < 1 || _turnCount % (Cheats.ultraFrequentDogTreats ? 1 : TreatPeriod) != 0) return;
        if (state.hand.Count(card => card.type == CardType.Treat) > MostTreats || state.figures.Count(figure => figure.type == FigureType.DogTreat) > MostTreats) return;
        if (game.FindRandomEmptySpot(0, 7, 0, 7) is not { } cell) return;
        state.figures.Add(new Figure(FigureType.DogTreat, PlayerSide.None, cell));
        game.RenderState(false);
    }

    /// <summary>One turn announces, the next fires.</summary>
    private async Task ProcessNukes(GameController game)
    {
        var hits = game.GetGameState()!.announcedBoardHits;
        if (hits.Count > 0) await LaunchProjectiles(game);
        else if (_turnCount != 0 && _turnCount % StrikePeriod == 0) AnnounceHit(game);
    }

    private void AnnounceHit(GameController game)
    {
        var state = game.GetGameState()!;
        var area = GetMegapieceBlockedPositions();
        var candidates = state.figures.Where(figure => figure.side == PlayerSide.White && figure.position.y > 1)
            .Select(figure => figure.position).Where(cell => !area.Contains(cell) && !state.announcedBoardHits.Contains(cell)).ToList();
        var target = candidates.Count > 0 ? candidates[Chance.Rules.Int(candidates.Count)] : BoardPosition.Random(0, 7, 2, 5);
        if (state.announcedBoardHits.Contains(target)) return;
        state.announcedBoardHits.Add(target);
        _glowPoints.Add(Mark(game, target, RocketTargetVfx.Create(game.figureContainer, game.boardRenderer.GetCellCenter(target), game.boardRenderer.cellSize)));
    }

    private static Node Mark(GameController game, BoardPosition cell, Component marker)
    {
        game.AddObject(cell, marker);
        return marker.Node;
    }

    private async Task LaunchProjectiles(GameController game)
    {
        Clear(_glowPoints);
        var hits = game.GetGameState()!.announcedBoardHits;
        var strikes = hits.ConvertAll(cell => SingleCellRocketAttack.Perform(game, cell, new BoardPosition(Chance.Rules.Int(3, 5), 7)));
        hits.Clear();
        await Task.WhenAll(strikes);
    }

    private async Task ProcessSpawns(GameController game)
    {
        if (game.GetGameState()!.announcedSpawnPositions.Count > 0) await SpawnAnnouncedFigures(game);
        AnnounceNextSpawn(game);
    }

    private async Task SpawnAnnouncedFigures(GameController game)
    {
        Clear(_spawnRings);
        var state = game.GetGameState()!;
        foreach (var cell in state.announcedSpawnPositions)
        {
            if (game.IsEmpty(cell)) game.AddFigure(new Figure(RandomSoldier(), PlayerSide.Black, cell), animate: true);
        }
        state.announcedSpawnPositions.Clear();
        await Wait.Seconds(1, game.Lifetime);
    }

    private static FigureType RandomSoldier() => Chance.Rules.Float() switch
    {
        < 0.5f => FigureType.Pawn,
        < 0.7f => FigureType.Knight,
        < 0.9f => FigureType.Bishop,
        _ => FigureType.Rook,
    };

    private void AnnounceNextSpawn(GameController game)
    {
        var state = game.GetGameState()!;
        var cell = BoardPosition.Random(0, 7, 4, 5);
        for (var i = 0; i < 10 && !game.IsEmpty(cell); i++) cell = BoardPosition.Random(0, 7, 4, 5);
        if (!game.IsEmpty(cell)) return;
        state.announcedSpawnPositions.Add(cell);
        _spawnRings.Add(Mark(game, cell, SpawnRing.Create(game.figureContainer)));
    }

    private static void Clear(List<Node> markers)
    {
        foreach (var marker in markers)
        {
            if (marker.Exists()) marker.Destroy();
        }
        markers.Clear();
    }

    /// <summary>It runs after a treat: its place on the board is free, and a way out is open.</summary>
    public void OnGoAway(Context context)
    {
        var state = context.game.GetGameState()!;
        Clear(_glowPoints);
        Clear(_spawnRings);
        state.announcedBoardHits.Clear();
        state.announcedSpawnPositions.Clear();
        state.figures.RemoveAll(_megapieceWalls.Contains);
        _megapieceWalls.Clear();
        if (!state.exitSquares.Contains(Exit)) state.exitSquares.Add(Exit);
        foreach (var cell in GetMegapieceBlockedPositions()) context.game.KeepStormClosed(cell);
        context.game.RenderState(false);
        _present = false;
    }

    public async Task OnComeBack(Context context)
    {
        _present = true;
        context.game.GetGameState()!.exitSquares.RemoveAll(cell => cell == Exit);
        context.game.RenderState(false);
        await RestoreMegapieceArea(context.game);
    }

    /// <summary>Whoever stands in its place is pushed aside, White's first; walls that were built there break.</summary>
    private async Task RestoreMegapieceArea(GameController game)
    {
        var area = GetMegapieceBlockedPositions();
        foreach (var wall in game.GetGameState()!.figures.FindAll(figure => figure is { type: FigureType.Wall, visible: true } && area.Contains(figure.position)))
        {
            game.RemoveFigureCancellable(wall, animated: true, shatter: true, replaced: false).Forget();
        }
        var displaced = game.GetGameState()!.figures.FindAll(figure => figure.type != FigureType.Wall && area.Contains(figure.position))
            .OrderBy(figure => figure.side != PlayerSide.White).ToList();
        InitializeMegapieceArea(game);
        if (displaced.Count == 0) return;
        await Interactions.LockingUxAsync("MegapieceReturn", async () =>
        {
            var pushes = new List<Task>();
            foreach (var figure in displaced)
            {
                if (FindNearestEmptyPosition(game, figure.position) is not { } cell) continue;
                figure.position = cell;
                if (game.GetFigureRenderer(figure) is { } view && view.Exists()) pushes.Add(view.PlayBounceBackAnimation(game.boardRenderer.GetCellCenter(cell), null));
            }
            await game.Watch(() => Task.WhenAll(pushes));
        });
    }

    /// <summary>Diagonal steps count in the first ring only. Where nobody can stay, any free cell will do.</summary>
    public static BoardPosition? FindNearestEmptyPosition(GameController game, BoardPosition from)
    {
        (int X, int Y)[] straight = [(1, 0), (-1, 0), (0, 1), (0, -1)];
        (int X, int Y)[] first = [.. straight, (1, 1), (-1, -1), (1, -1), (-1, 1)];
        var visited = new HashSet<BoardPosition>();
        var queue = new Queue<BoardPosition>();
        void Visit(BoardPosition around, (int X, int Y)[] steps)
        {
            foreach (var (x, y) in steps)
            {
                var next = new BoardPosition(around.x + x, around.y + y);
                if (game.boardRenderer.Covers(next) && visited.Add(next)) queue.Enqueue(next);
            }
        }

        BoardPosition? last = null;
        Visit(from, first);
        while (queue.TryDequeue(out var cell))
        {
            if (game.IsEmpty(cell)) return cell;
            if (!game.IsOccupiedByFigure(cell)) last ??= cell;
            Visit(cell, straight);
        }
        return last;
    }
}
