using Engine;
using Game;

namespace Workbench.Play;

/// <summary>
/// A game on the rules alone: both sides play any legal move, on an ordinary board where a few figures carry qualifiers. Everything is
/// drawn from the rules' generator, so a seed tells the whole game.
/// </summary>
internal sealed class RandomGame
{
    private const string Start = "rnbqkbnr/pppppppp/8/8/8/8/PPPPPPPP/RNBQKBNR";
    private const int TurnLimit = 300;

    private static readonly FigureQualifier[] Gifts =
    [
        FigureQualifier.RoadRoller, FigureQualifier.Politician, FigureQualifier.EnPassant, FigureQualifier.Yassify, FigureQualifier.Ghost,
        FigureQualifier.Berserker, FigureQualifier.Frozen, FigureQualifier.Camouflage,
    ];

    private readonly GameState _state = new() { figures = FenUtils.ParseFen(Start) };

    public RandomGame(int seed)
    {
        Chance.Rules.Seed(seed);
        for (var i = 0; i < 4; i++) Chance.Rules.Pick(_state.figures).qualifiers.Add(Chance.Rules.Pick(Gifts));
        _state.figures.Add(Figure.Wall(_state.RandomUnoccupiedPosition()!.Value));
    }

    public int Moves { get; private set; }

    public string Fen => _state.ToFEN();

    /// <summary>Plays to the end and says how it came.</summary>
    public string Play()
    {
        while (_state.fullMoveNumber <= TurnLimit)
        {
            var side = _state.isWhiteTurn ? PlayerSide.White : PlayerSide.Black;
            var evaluator = new LegalMoveEvaluator(_state);
            var sets = new List<MoveSet>();
            foreach (var figure in _state.figures)
            {
                if (figure.side == side) sets.AddRange(evaluator.FindLegalMoves(figure, verifyNotInCheck: true));
            }
            if (sets.Count == 0) return $"{side} cannot move";
            Apply(Chance.Rules.Pick(sets));
            Moves++;
            if (_state.GetKing(PlayerSide.White) == null) return "White's king falls";
            if (_state.GetKing(PlayerSide.Black) == null) return "Black's king falls";
            _state.PassTurn();
        }
        return $"{TurnLimit} turns are over";
    }

    private void Apply(MoveSet set)
    {
        foreach (var move in set.moves)
        {
            _state.MakeMove(move.figure.position, move.toPosition);
            move.eatAdditionalFigures?.ForEach(_state.CaptureFigure);
            if (move.promotion is { } type) move.figure.type = type;
        }
    }
}
