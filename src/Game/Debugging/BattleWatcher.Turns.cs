namespace Game;

/// <summary>Nobody loses a turn in which they did nothing.</summary>
public sealed partial class BattleWatcher
{
    private bool _wasWhitesTurn;
    private long _boardAtTurn;

    private void CheckTurn(GameController game, GameState state)
    {
        if (state.isWhiteTurn == _wasWhitesTurn) return;
        _wasWhitesTurn = state.isWhiteTurn;
        var board = Things(state);
        // The clock of a match for two, and a dance's beat, take turns away.
        var idle = !state.isWhiteTurn && board == _boardAtTurn && !game.IsHotseat && !state.isDanceModeActive;
        _boardAtTurn = board;
        if (idle && state.figures.Exists(figure => figure.side == PlayerSide.White && !figure.qualifiers.Contains(FigureQualifier.Frozen))) Report("White's turn has passed, and nothing was done in it");
    }

    private static long Things(GameState state)
    {
        long things = HashCode.Combine(state.hand.Count, state.mana, state.actionPoints, state.minePositions.Count);
        foreach (var figure in state.figures) things = things * 31 + HashCode.Combine(figure.position.x, figure.position.y, figure.type, figure.side, figure.qualifiers.Count);
        return things;
    }
}
