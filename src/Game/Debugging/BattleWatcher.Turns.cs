namespace Game;

/// <summary>Nobody loses a turn in which they did nothing.</summary>
public sealed partial class BattleWatcher
{
    private const string TurnEnds = "[Lifecycle] Passing turn", TurnBegins = "[Lifecycle] On player turn start";

    private long _boardAtTurn;
    private bool _cardPlayed;

    /// <summary>
    /// On the dance floor the beat takes turns away, between two people the clock, and whoever is frozen in has nothing to do but to pass.
    /// A move may well undo what a card or a wanderer has done.
    /// </summary>
    private void ReadTurn(GameController game, GameState state, string text)
    {
        if (text.StartsWith(TurnBegins, StringComparison.Ordinal)) (_boardAtTurn, _cardPlayed) = (Things(state), false);
        else if (text.StartsWith(Played, StringComparison.Ordinal)) _cardPlayed = true;
        if (text != TurnEnds || _cardPlayed || game.IsHotseat || state is not { isWhiteTurn: true, isDanceModeActive: false }) return;
        if (Things(state) == _boardAtTurn && CanMove(state, PlayerSide.White)) Report("White's turn has passed, and nothing was done in it");
    }

    private static long Things(GameState state)
    {
        long things = state.minePositions.Count;
        foreach (var figure in state.figures) things = things * 31 + HashCode.Combine(figure.position.x, figure.position.y, figure.type, figure.side, figure.qualifiers.Count);
        return things;
    }
}
