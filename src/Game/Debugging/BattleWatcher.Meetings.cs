using Engine;

namespace Game;

/// <summary>What two rules may bring about together for a moment and no longer: somebody in the storm, a king on the exit, signs that exclude each other.</summary>
public sealed partial class BattleWatcher
{
    /// <summary>Seconds of play. A blow, a burst and a way back are over by then.</summary>
    private const double Moment = 2.4;

    private static readonly List<BoardPosition> MachineGround = MegapieceAi.GetMegapieceBlockedPositions();

    private static readonly (string Claim, Func<GameController, GameState, Figure, bool> Holds)[] OddPlaces =
    [
        ("stands in the storm", (game, _, figure) => figure.type != FigureType.Wall && game.IsPositionInStorm(figure.position)),
        ("stands on a mine", (game, _, figure) => figure.type != FigureType.Wall && game.HasMine(figure.position) && !figure.ImmuneToMines()),
        ("stands on the exit", (_, state, figure) => figure is { type: FigureType.King, side: PlayerSide.White } && state.exitSquares.Contains(figure.position)),
        ("is the player's, but hidden by the fog", (game, _, figure) => figure is { side: PlayerSide.White, visible: true } && !game.IsVisible(figure.position)),
    ];

    private static readonly (string Claim, Func<GameController, GameState, Figure, bool> Holds)[] OddSigns =
    [
        ("wears two auras", (_, _, figure) => figure.qualifiers.Count(qualifier => qualifier.IsAura()) > 1),
        // A king's beauty adds to whatever protects him.
        ("has two bodies", (_, _, figure) => figure.qualifiers.Count(qualifier => qualifier.IsBody() && qualifier != FigureQualifier.Yassify) > 1),
        ("wears a sign twice", (_, _, figure) => figure.qualifiers.Distinct().Count() < figure.qualifiers.Count),
        ("moves like a pawn with a gift", (_, _, figure) => figure.type != FigureType.Pawn && figure.qualifiers.Exists(qualifier => qualifier is FigureQualifier.RoadRoller or FigureQualifier.Politician)),
        // Black's melancholy pieces wear it, too.
        ("is corrupted without the sign, or wears it without being so", (_, _, figure) => figure.side != PlayerSide.Black && figure.side == PlayerSide.Corrupted != figure.qualifiers.Contains(FigureQualifier.Overtaking)),
        ("wanders without the sign, or wears it without wandering", (_, _, figure) => figure.hasWaldoEffect != figure.qualifiers.Contains(FigureQualifier.Waldo)),
        ("is a hole that serves somebody", (_, _, figure) => figure is { type: FigureType.Hole, side: not PlayerSide.None }),
        ("will never thaw", (_, state, figure) => figure.qualifiers.Contains(FigureQualifier.Frozen) && !Thaws(state, figure)),
    ];

    private static readonly (string Claim, Func<GameController, GameState, BoardPosition, bool> Holds)[] OddCells =
    [
        ("is open in the midst of the storm", (game, state, cell) => game.IsPositionInStorm(cell) && state.GetFigureAtPosition(cell) == null && !state.exitSquares.Contains(cell)),
        ("is open below the war machine", (_, state, cell) => MachineStands(state) && MachineGround.Contains(cell) && state.GetFigureAtPosition(cell)?.type != FigureType.Wall),
    ];

    private readonly Dictionary<(object Where, string Claim), double> _meetings = [];
    private readonly HashSet<(object Where, string Claim)> _met = [];
    private bool _boardIsNew;

    private static bool Thaws(GameState state, Figure figure) =>
        state.ascensionBattle?.effects.timed.Exists(row => row.figure == figure && row.qualifier == FigureQualifier.Frozen) == true;

    /// <summary>While it is away, a way out is open.</summary>
    private static bool MachineStands(GameState state) => state.megapieceHealth > 0 && state.exitSquares.Count == 0;

    private void CheckMeetings(GameController game, GameState state)
    {
        if (game.HasVerdict || game.LaysBoard) return;
        _met.Clear();
        foreach (var figure in state.figures)
        {
            foreach (var (claim, holds) in OddPlaces)
            {
                if (holds(game, state, figure) && Lasts((figure, figure.position), claim)) Report($"{figure} {claim}");
            }
            foreach (var (claim, holds) in OddSigns)
            {
                if (holds(game, state, figure) && Lasts(figure, claim)) Report($"{figure} {claim}");
            }
        }
        foreach (var cell in state.Cells())
        {
            foreach (var (claim, holds) in OddCells)
            {
                if (holds(game, state, cell) && Lasts(cell, claim)) Report($"{cell.ToFen()} {claim}");
            }
        }
        if (game.manaCounter is { Node.Active: true, Shown: { } shown } && shown != state.mana && Lasts(game, "mana")) Report($"{state.mana} mana are there, and {shown} are shown");
        foreach (var known in _meetings.Keys)
        {
            if (!_met.Contains(known)) _meetings.Remove(known);
        }
        _boardIsNew = false;
    }

    /// <summary>True once, when it has held for longer than a moment. What a board begins with is meant to be so.</summary>
    private bool Lasts(object where, string claim)
    {
        var key = (where, claim);
        _met.Add(key);
        if (!_meetings.TryGetValue(key, out var since)) _meetings[key] = since = _boardIsNew ? double.PositiveInfinity : Clocks.Game.Seconds;
        if (Clocks.Game.Seconds - since < Moment) return false;
        _meetings[key] = double.PositiveInfinity;
        return true;
    }
}
