namespace Game.Ascension;

/// <summary>
/// The army of a round: the same for the same seed, round, rank and roster. It has no king, threatens nobody at first, and leaves White
/// a quiet move to begin with. The order and number of draws make the army.
/// </summary>
public static class Generator
{
    private const int Attempts = 2000, MostFigures = 12;

    private static readonly FigureType[] Types = [FigureType.Pawn, FigureType.Knight, FigureType.Bishop, FigureType.Rook, FigureType.Queen];
    private static readonly List<BoardPosition> HomeSquares = Rows(0, 1);
    private static readonly List<BoardPosition> EnemySquares = Rows(6, 7);

    private readonly record struct Counts(int Pawns, int Rooks, int Queens)
    {
        public Counts With(FigureType type) => type switch
        {
            FigureType.Pawn => this with { Pawns = Pawns + 1 },
            FigureType.Rook => this with { Rooks = Rooks + 1 },
            FigureType.Queen => this with { Queens = Queens + 1 },
            _ => this,
        };

        public bool Allow(FigureType type, bool queens) => type switch
        {
            FigureType.Pawn => Pawns < 8,
            FigureType.Rook => Rooks < 2,
            FigureType.Queen => queens && Queens < 1,
            _ => true,
        };
    }

    private static List<BoardPosition> Rows(int first, int last) =>
        [.. Enumerable.Range(first, last - first + 1).SelectMany(y => Enumerable.Range(0, 8).Select(x => new BoardPosition(x, y)))];

    public static List<Figure> Generate(int seed, int round, Tier tier, List<Figure> roster)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(round, 1);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(round, Rules.RoundCount);
        var random = new Random(unchecked(seed * 397 ^ round * 104729 ^ (int)tier * 7919));
        for (var i = 0; i < Attempts; i++)
        {
            if (TryBuild(round, roster, random) is not { } army) continue;
            Armor(army, Rules.ArmorCount(round, tier), random);
            for (var index = 0; index < army.Count; index++)
            {
                army[index].ascensionEnemyId = $"{round}:{index}";
                army[index].ascensionPrintedScore = Rules.PrintedScore(army[index].type);
            }
            return army;
        }
        throw new InvalidOperationException($"Could not generate a safe full-budget Ascension board for seed {seed}, round {round}, tier {tier}");
    }

    private static List<Figure>? TryBuild(int round, List<Figure> roster, Random random)
    {
        var types = Composition(round, random);
        var board = new GameState();
        var army = board.figures;
        var files = Shuffled(Enumerable.Range(0, 8), random);
        for (var i = 0; i < types.Count(type => type == FigureType.Pawn); i++) army.Add(new Figure(FigureType.Pawn, PlayerSide.Black, new BoardPosition(files[i], 5)));

        foreach (var type in types.Where(type => type != FigureType.Pawn).OrderBy(type => type switch { FigureType.Knight => 0, FigureType.Bishop => 1, _ => 2 }))
        {
            if (!Place(board, type, Shuffled(EnemySquares, random))) return null;
        }

        var evaluator = new LegalMoveEvaluator(board);
        var isGood = !army.Exists(figure => AttacksHome(board, figure))
            && army.Exists(figure => evaluator.FindLegalMoves(figure, true).Count > 0)
            && SafeOpening(army, roster)
            && SafeOpening(army, FullArmy);
        return isGood ? army : null;
    }

    private static List<Figure> FullArmy => StandardArmy.Create().FindAll(figure => figure.side == PlayerSide.White);

    private static bool Place(GameState board, FigureType type, List<BoardPosition> squares)
    {
        foreach (var square in squares)
        {
            if (board.GetFigureAtPosition(square) != null) continue;
            var figure = new Figure(type, PlayerSide.Black, square);
            board.figures.Add(figure);
            if (!AttacksHome(board, figure)) return true;
            board.figures.Remove(figure);
        }
        return false;
    }

    private static bool AttacksHome(GameState board, Figure figure) => HomeSquares.Exists(square => Scoring.Attacks(board, figure, square));

    /// <summary>Whether White has a quiet move after which none of its figures is attacked.</summary>
    private static bool SafeOpening(List<Figure> enemies, List<Figure> roster)
    {
        var board = new GameState { figures = [.. enemies.Select(figure => figure.Clone()), .. roster.Select(figure => figure.Clone())] };
        var (black, white) = (board.figures.FindAll(figure => figure.side == PlayerSide.Black), board.figures.FindAll(figure => figure.side == PlayerSide.White));
        var evaluator = new LegalMoveEvaluator(board);
        foreach (var set in white.SelectMany(figure => evaluator.FindLegalMoves(figure, true)).ToList())
        {
            if (set.moves.Count != 1 || board.GetFigureAtPosition(set.primaryMove.toPosition) != null) continue;
            var mover = set.primaryMove.figure;
            var start = mover.position;
            mover.position = set.primaryMove.toPosition;
            var attacked = black.SelectMany(evaluator.GetUnderAttackPositions).ToHashSet();
            var isSafe = !white.Exists(figure => attacked.Contains(figure.position));
            mover.position = start;
            if (isSafe) return true;
        }
        return false;
    }

    private static void Armor(List<Figure> army, int count, Random random)
    {
        var heavy = false;
        foreach (var figure in Shuffled(army, random))
        {
            if (count == 0) return;
            var isHeavy = figure.type is FigureType.Rook or FigureType.Queen;
            if (isHeavy && heavy) continue;
            heavy |= isHeavy;
            figure.Armored();
            count--;
        }
    }

    /// <summary>Spends the round's budget to the last point.</summary>
    public static List<FigureType> Composition(int round, Random random)
    {
        List<FigureType> types = [FigureType.Pawn, FigureType.Pawn, FigureType.Pawn];
        var counts = new Counts(3, 0, 0);
        var left = Rules.Material(round) - 3;
        var queens = round >= 4;
        var favourite = Types[random.Next(4)];
        var known = new Dictionary<(int, int, Counts), bool>();
        while (left > 0)
        {
            var candidates = Types.Where(type => counts.Allow(type, queens) && Possible(left - Rules.Material(type), types.Count + 1, counts.With(type), queens, known)).ToList();
            if (candidates.Count == 0) throw new InvalidOperationException("Unspendable Ascension budget");
            double Weight(FigureType type) => type == FigureType.Queen ? 0.5 : type == favourite ? 2 : 1;

            var drawn = random.NextDouble() * candidates.Sum(Weight);
            var chosen = candidates[^1];
            foreach (var type in candidates)
            {
                drawn -= Weight(type);
                if (drawn >= 0) continue;
                chosen = type;
                break;
            }
            types.Add(chosen);
            left -= Rules.Material(chosen);
            counts = counts.With(chosen);
        }
        return types;
    }

    private static bool Possible(int budget, int count, Counts counts, bool queens, Dictionary<(int, int, Counts), bool> known)
    {
        if (budget == 0) return true;
        if (budget < 0 || count >= MostFigures) return false;
        if (known.TryGetValue((budget, count, counts), out var answer)) return answer;
        return known[(budget, count, counts)] =
            Array.Exists(Types, type => counts.Allow(type, queens) && Possible(budget - Rules.Material(type), count + 1, counts.With(type), queens, known));
    }

    /// <summary>Draws one key for each element, in their order.</summary>
    internal static List<T> Shuffled<T>(IEnumerable<T> elements, Random random) => [.. elements.Select(element => (element, key: random.Next())).ToList().OrderBy(pair => pair.key).Select(pair => pair.element)];
}
