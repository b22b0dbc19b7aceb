namespace Game;

public delegate bool FigureFilter(Figure figure);

public delegate bool CellFilter(BoardPosition position, GameState gameState);

/// <summary>The named tests on figures, from which cards put their targets together. "White" here means whoever acts now.</summary>
public static class FigureFilters
{
    /// <summary>A filter that combines with &amp; and |, each side asked only when it matters.</summary>
    public readonly struct FigureFilterWrapper(FigureFilter filter)
    {
        private readonly FigureFilter _filter = filter;

        public bool Invoke(Figure figure) => _filter(figure);

        public static implicit operator FigureFilter(FigureFilterWrapper wrapper) => wrapper._filter;
        public static implicit operator FigureFilterWrapper(FigureFilter filter) => new(filter);

        public static FigureFilterWrapper operator &(FigureFilterWrapper a, FigureFilterWrapper b) => new(figure => a._filter(figure) && b._filter(figure));
        public static FigureFilterWrapper operator |(FigureFilterWrapper a, FigureFilterWrapper b) => new(figure => a._filter(figure) || b._filter(figure));
    }

    /// <summary>Tells which battle is on the table; whoever plays battles sets it. None is asked before one has begun.</summary>
    public static Func<GameState?> BattleOnTable { get; set; } = () => null;

    private static GameState Battle => BattleOnTable() ?? throw new InvalidOperationException("No battle is on the table.");

    public static PlayerSide Caster => BattleOnTable()?.ActingSide ?? PlayerSide.White;
    public static PlayerSide Rival => Caster.Opponent();

    public static readonly FigureFilterWrapper any = new(_ => true);
    public static readonly FigureFilterWrapper whiteOnly = new(figure => figure.side == Caster);
    public static readonly FigureFilterWrapper notWhite = new(figure => figure.side != Caster);
    public static readonly FigureFilterWrapper corrupted = new(figure => figure.side == PlayerSide.Corrupted);
    public static readonly FigureFilterWrapper humans = new(figure => figure.side is PlayerSide.Black or PlayerSide.White);
    public static readonly FigureFilterWrapper opponents = new(figure => figure.side == Rival || figure.side == PlayerSide.Corrupted);
    public static readonly FigureFilterWrapper kingOnly = new(figure => figure.type == FigureType.King);
    public static readonly FigureFilterWrapper pawnOnly = new(figure => figure.type == FigureType.Pawn);
    public static readonly FigureFilterWrapper knightOnly = new(figure => figure.type == FigureType.Knight);
    public static readonly FigureFilterWrapper bishopOnly = new(figure => figure.type == FigureType.Bishop);
    public static readonly FigureFilterWrapper notKing = new(figure => figure.type != FigureType.King);
    public static readonly FigureFilterWrapper notQueen = new(figure => figure.type != FigureType.Queen);
    public static readonly FigureFilterWrapper basic = new(figure => figure.qualifiers.Count == 0 && FigureTypeUtils.Movable(figure.type));
    public static readonly FigureFilterWrapper regularFigure = new(figure => figure.type <= FigureType.Rook || figure.type == FigureType.Pony);
    public static readonly FigureFilterWrapper notImmune = new(figure => !FigureTypeUtils.ImmuneToEffects(figure.type)
        && !figure.qualifiers.Contains(FigureQualifier.Berserker) && !figure.qualifiers.Contains(FigureQualifier.Amulet));
    public static readonly FigureFilterWrapper notFrozen = new(figure => !figure.qualifiers.Contains(FigureQualifier.Frozen));
    public static readonly FigureFilterWrapper movable = new FigureFilterWrapper(figure => FigureTypeUtils.Movable(figure.type)) & notFrozen;
    public static readonly FigureFilterWrapper edible = new(figure => figure is { edible: true, eaten: false });
    public static readonly FigureFilterWrapper noAuras = new(figure => !figure.HasAuras());
    public static readonly FigureFilterWrapper noBodyQualifiers = new(figure => !figure.HasBodyQualifiers());
    public static readonly FigureFilterWrapper freezable = notImmune & notFrozen;
    public static readonly FigureFilterWrapper canAttackSomeone = CanAttack(any);
    public static readonly FigureFilterWrapper hasValidMoves = new(figure => PrimaryMoves(figure).Any());

    private static IEnumerable<Move> PrimaryMoves(Figure figure) =>
        new LegalMoveEvaluator(Battle).FindLegalMoves(figure, true).Select(set => set.primaryMove);

    public static FigureFilter All(params FigureFilter[] filters) => figure => Array.TrueForAll(filters, filter => filter(figure));

    /// <summary>One of its moves would take an enemy that passes the filter.</summary>
    public static FigureFilter CanAttack(FigureFilter prey) => figure => PrimaryMoves(figure).Any(move =>
        Battle.GetFigureAtPosition(move.toPosition) is { eaten: false, edible: true } target
        && target.side != figure.side && target.side != PlayerSide.None && prey(target));

    /// <summary>One of the figures around passes all the filters.</summary>
    public static FigureFilter HasNeighbors(params FigureFilter[] filters)
    {
        var joined = All(filters);
        return figure => figure.position.GetNeighbours().Any(cell => Battle.ContainsFigure(cell, joined));
    }
}

public static class CellFilters
{
    public static readonly CellFilter any = (_, _) => true;

    /// <summary>A way out that the storm has left open is for the king alone.</summary>
    public static readonly CellFilter unoccupied = (cell, state) =>
        state.GetFigureAtPosition(cell) == null && !state.HasObjectAtPosition(cell) && state.IsPositionInStormCallback?.Invoke(cell) != true;

    public static readonly CellFilter hasEnemy = (cell, state) =>
        state.GetFigureAtPosition(cell) is { } figure && figure.side != FigureFilters.Caster && figure.side != PlayerSide.None;

    public static CellFilter OneOf(params BoardPosition[] positions) => (cell, _) => positions.Contains(cell);
}
