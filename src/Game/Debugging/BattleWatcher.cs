using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// Looks on while battles are played and keeps whatever cannot be right: errors, pieces on one cell, pictures without a piece, a battle in
/// which nothing happens any more, a verdict that the board does not bear out. Tools and tests let whole runs go on under it.
/// </summary>
public sealed partial class BattleWatcher : Component
{
    /// <summary>Seconds of play. A dying piece takes a moment to leave, the more so when its captor dances from one to the next.</summary>
    private const double Passing = 8, LongestSilence = 60, BetweenLooks = 0.5;

    private readonly Dictionary<object, double> _oddSince = new(ReferenceEqualityComparer.Instance);
    private readonly HashSet<object> _odd = new(ReferenceEqualityComparer.Instance);
    private readonly HashSet<FigureRenderer> _shown = [];
    private readonly Dictionary<FigureRenderer, Vector2> _places = [];
    private GameState? _battle;
    private long _lastBoard;
    private double _lastLook, _silence;

    /// <summary>For players who seldom manage a move: silence counts only while nobody could end it.</summary>
    public bool PlayerMayRest { get; set; }

    /// <summary>What was wrong, with the position at which it was seen.</summary>
    public List<string> Findings { get; } = [];

    protected override void OnCreated() => Log.Written += Read;

    protected override void OnDestroyed() => Log.Written -= Read;

    protected override void OnUpdate()
    {
        var game = GameController.instance;
        if (game?.GetGameState() is not { } state || !game.IsRunningGame())
        {
            if (_battle != null && game != null)
            {
                CheckArmy(game.GetCurrentProfileState());
                CheckHomecoming(game, _battle);
            }
            if (game != null) CheckPurchase(game);
            Forget(null);
            return;
        }
        if (!ReferenceEquals(state, _battle)) Forget(state);
        if (!Interactions.uxLocked && !game.LaysBoard) CheckCells(state);
        CheckDance(game, state);
        CountBeats(game, state);
        CountEarnings(state);
        if (Clocks.Game.Seconds - _lastLook < BetweenLooks) return;
        _lastLook = Clocks.Game.Seconds;
        CheckTable(game, state);
        CheckMeetings(game, state);
        CheckEarnings(game);
        CheckProgress(game, state);
    }

    private void Forget(GameState? next)
    {
        if (_battle == null && next == null) return;
        _battle = next;
        _oddSince.Clear();
        _places.Clear();
        _ends.Clear();
        _meetings.Clear();
        _boardIsNew = true;
        (_danced, _beat, _tied, _ownBeat) = (next?.beatCounter ?? 0, default, 0, 0);
        (_answers, _beats) = (0, next?.beatCounter ?? 0);
        BeginRecords(next);
        BeginEarnings(next);
        (_lastBoard, _silence) = (0, 0);
        if (next != null) _boardAtTurn = Things(next);
    }

    private void Report(string what)
    {
        var state = GameController.instance?.GetGameState();
        Findings.Add(state == null ? what : $"{what}\n    at {Describe(state)}");
    }

    private void CheckCells(GameState state)
    {
        var taken = 0UL;
        foreach (var figure in state.figures)
        {
            var cell = 1UL << (figure.position.x + 8 * figure.position.y);
            if ((taken & cell) != 0 && Stays(figure, true)) Report($"Two figures stand on {figure.position.ToFen()}: {string.Join(", ", state.figures.FindAll(other => other.position == figure.position))}");
            taken |= cell;
        }
    }

    /// <summary>What stands on the table is what the rules know, and where they know it.</summary>
    private void CheckTable(GameController game, GameState state)
    {
        _odd.Clear();
        _shown.Clear();
        foreach (var figure in state.figures)
        {
            if (figure.eaten && Stays(figure, false)) Report($"Taken, but still on the board: {figure}");
            if (!figure.visible) continue;
            var view = game.GetFigureRenderer(figure).OrNull();
            if (view != null) _shown.Add(view);
            if (view == null ? Stays(figure, false) : !view.IsAtRestPosition(game.boardRenderer.GetCellCenter(figure.position)) && StandsStill(view) && Stays(view, false))
            {
                Report(view == null ? $"Not to be seen: {figure}" : $"Shown at {game.boardRenderer.GetBoardPosition(view.Node.Position2).ToFen()}: {figure}");
            }
        }
        foreach (var view in game.figureContainer.GetAllInChildren<FigureRenderer>())
        {
            if (!_shown.Contains(view) && Stays(view, false)) Report($"A picture of nobody stands on {game.boardRenderer.GetBoardPosition(view.Node.Position2).ToFen()}");
        }
        CheckRecords(state);
        foreach (var known in _oddSince.Keys)
        {
            if (!_odd.Contains(known)) _oddSince.Remove(known);
        }
    }

    /// <summary>Whoever takes somebody on every beat is on the way all the time.</summary>
    private bool StandsStill(FigureRenderer view)
    {
        var place = view.Node.Position2;
        var stands = _places.TryGetValue(view, out var before) && before == place;
        _places[view] = place;
        return stands;
    }

    /// <summary>True once, when it has been odd for longer than a passage can take.</summary>
    private bool Stays(object oddity, bool atOnce)
    {
        _odd.Add(oddity);
        if (!_oddSince.TryGetValue(oddity, out var since)) _oddSince[oddity] = since = Clocks.Game.Seconds;
        else if (atOnce) return false;
        if (!atOnce && Clocks.Game.Seconds - since < Passing) return false;
        _oddSince[oddity] = double.PositiveInfinity;
        return true;
    }

    /// <summary>Whoever is to move does something, or the turn passes, or there is a verdict.</summary>
    private void CheckProgress(GameController game, GameState state)
    {
        long board = HashCode.Combine(state.fullMoveNumber, state.isWhiteTurn, state.hand.Count, state.mana, state.actionPoints, state.figures.Count, state.beatCounter);
        foreach (var figure in state.figures) board = board * 31 + figure.position.x + 8 * figure.position.y;
        // Whoever reads a page may take their time.
        if (game.MenuOpen || Interactions.ScreenIsOpen) return;
        if (board != _lastBoard || PlayerMayRest && game.SomebodyCanAct) (_lastBoard, _silence) = (board, 0);
        _silence += BetweenLooks;
        if (_silence < LongestSilence) return;
        _silence = double.NegativeInfinity;
        var held = Interactions.uxLocked ? $"input locked by {Interactions.Holders}" : game.CardInPlay ? "a card is being played" : "the input is free";
        Report($"Nothing happens any more; {held}");
    }

    /// <summary>Each cell at home sends one figure into the next battle.</summary>
    private void CheckArmy(ProfileState profile)
    {
        foreach (var army in (List<Figure>?[])[profile.remainingFiguresThisRound, profile.purchasedFigures])
        {
            var twice = army?.GroupBy(figure => figure.initialPosition).FirstOrDefault(home => home.Count() > 1);
            if (twice != null) Report($"The next battle's army has several figures at home on {twice.Key.ToFen()}: {string.Join(", ", twice)}");
        }
    }

    /// <summary>The position as tests write it: the board, and what a FEN leaves out.</summary>
    public static string Describe(GameState state)
    {
        var more = new List<string>();
        foreach (var figure in state.figures)
        {
            var cell = figure.position.ToFen();
            if (figure.side == PlayerSide.Corrupted) more.Add($"{cell}=Corrupted");
            if (figure.type is FigureType.Wall or FigureType.Hole or FigureType.DogTreat or FigureType.Present) more.Add($"{cell}={figure.type}");
            more.AddRange(figure.qualifiers.Select(qualifier => $"{cell}={qualifier}"));
        }
        more.AddRange(state.minePositions.Select(cell => $"mine:{cell.ToFen()}"));
        if (state.hand.Count > 0) more.Add($"hand:{string.Join(',', state.hand.Select(card => card.type))}");
        return $"{FenUtils.ToFen(state)} {string.Join(' ', more)}";
    }
}
