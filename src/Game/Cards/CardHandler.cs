using Engine;

namespace Game;

/// <summary>
/// What a card does. Handlers keep no state, since copies of a card share theirs. They pick targets through the context, call
/// <see cref="Context.BeginEffect"/> once when the effect begins, and let a player's cancel escape.
/// </summary>
public interface CardHandler
{
    Task HandleCardCancellable(Context context, Card card);

    /// <summary>What the first target must be, when it is a figure.</summary>
    FigureFilter? FirstFigureTarget(Context context) => null;

    /// <summary>What the first target must be, when it is a cell.</summary>
    CellFilter? FirstCellTarget(Context context) => null;

    /// <summary>What the card would do there, for the preview.</summary>
    Impact? GetImpact(Context context, BoardPosition position) => null;

    /// <summary>Whether playing it would come to anything. By itself a card asks for somebody or something to aim at.</summary>
    bool Applicable(Context context) =>
        (FirstFigureTarget(context) is not { } figures || context.HasTarget(figures))
        && (FirstCellTarget(context) is not { } cells || context.CellsMatchingFilter(cells).Count > 0);

    /// <summary>The cells a card would touch, and those of them that it would attack.</summary>
    public sealed class Impact
    {
        public List<BoardPosition> affectedPositions = [];
        public HashSet<BoardPosition> attackingPositions = [];
    }

    /// <summary>One play of a card, or one question about it: where targets come from and when the visible effect begins.</summary>
    public sealed class Context
    {
        public GameController game = null!;

        /// <summary>Targets chosen beforehand, used up from the front.</summary>
        public BoardPosition? target;
        public BoardPosition? secondTarget;

        /// <summary>A preset target that does not fit counts as the player's cancel instead of an error.</summary>
        public bool cancelInvalidTarget;

        public BoardPosition? lastSelectedPosition;
        public Func<BoardPosition?, Task>? beforeEffect;

        private readonly List<Func<bool>> _conditions = [];
        private Task? _beginEffect;

        /// <summary>What must still be so when the card arrives, or it comes back unpaid. Choices see to themselves.</summary>
        public void Require(Func<bool> condition) => _conditions.Add(condition);

        /// <summary>Asked as the card strikes: the dance goes on while somebody chooses, and while it flies.</summary>
        public bool StillFits => _conditions.TrueForAll(condition => condition());

        public async Task<Figure?> SelectFigure(FigureFilter predicate, bool applyEffect)
        {
            if (target is { } cell)
            {
                if (game.GetFigure(cell) is not { } preset || !predicate(preset)) throw Refuse("No figure found at target position or it does not match the predicate.");
                lastSelectedPosition = preset.position;
                game.GetGameState()!.selectedFiguresThisTurn.Add(preset);
                UsePreset();
                return Chosen(preset, predicate);
            }
            // The cast that is still to come takes the place of the flash.
            var flash = applyEffect && (beforeEffect == null || _beginEffect != null);
            var figure = await game.SelectFigure(predicate, flash);
            lastSelectedPosition = figure?.position;
            return figure == null ? null : Chosen(figure, predicate);
        }

        public async Task<BoardPosition> SelectCell(CellFilter predicate) =>
            Chosen(TakePreset(predicate) ?? await game.SelectCell(predicate), predicate);

        public async Task<BoardPosition> SelectMove(Figure figure, CellFilter predicate, List<MoveSet>? extraMoveSets) =>
            Chosen(TakePreset(predicate) ?? await game.SelectMove(figure, predicate, extraMoveSets), predicate);

        private Figure Chosen(Figure figure, FigureFilter predicate)
        {
            Require(() => game.StandsOnBoard(figure) && predicate(figure));
            return figure;
        }

        private BoardPosition Chosen(BoardPosition cell, CellFilter predicate)
        {
            lastSelectedPosition = cell;
            Require(() => predicate(cell, game.GetGameState()!));
            return cell;
        }

        private BoardPosition? TakePreset(CellFilter predicate)
        {
            if (target is not { } cell) return null;
            if (!predicate(cell, game.GetGameState()!)) throw Refuse("Target position does not match the predicate.");
            UsePreset();
            return cell;
        }

        private void UsePreset() => (target, secondTarget) = (secondTarget, null);

        /// <summary>Shows that a figure has just gained a qualifier. It wears its old look until the burst has reached it.</summary>
        public Task PlayArrival(Figure figure, FigureQualifier qualifier, Sprite? before = null) =>
            game.Watch(() => game.GetFigureRenderer(figure).OrNull()?.PlayQualifierArrival(qualifier, before) ?? Task.CompletedTask);

        private Exception Refuse(string message) => cancelInvalidTarget ? new UserInterruptedException() : new InvalidOperationException(message);

        /// <summary>Starts the visible effect, once; every later call gives the same task.</summary>
        public Task BeginEffect(BoardPosition? position = null) =>
            _beginEffect ??= beforeEffect?.Invoke(position ?? lastSelectedPosition) ?? Task.CompletedTask;

        public List<BoardPosition> FiguresMatchingFilter(FigureFilter filter) =>
            game.GetVisibleFigures().FindAll(figure => filter(figure)).ConvertAll(figure => figure.position);

        public bool HasTarget(FigureFilter filter) => game.GetVisibleFigures().Exists(figure => filter(figure));

        public List<BoardPosition> CellsMatchingFilter(CellFilter filter)
        {
            var state = game.GetGameState()!;
            return state.Cells().FindAll(cell => game.IsVisible(cell) && filter(cell, state));
        }

        /// <summary>What a card offers and marks must not tell who stands in the fog. Whom it then reaches is another matter.</summary>
        public bool Sees(Figure figure) => game.IsVisible(figure.position);
    }
}
