namespace Game;

/// <summary>What a card leaves behind for some turns ends with them, however the turns are counted.</summary>
public sealed partial class BattleWatcher
{
    /// <summary>Answers that may go by until an effect has ended on the table, too.</summary>
    private const int Grace = 2;

    private readonly Dictionary<object, (int Due, int LastAnswer)> _ends = new(ReferenceEqualityComparer.Instance);
    private int _answers, _beats;

    /// <summary>Black answers once in each of its turns, however often a road roller strikes in it, and on the dance floor in each beat.</summary>
    private void CountAnswers(GameState state, string text)
    {
        if (!state.isWhiteTurn && text.StartsWith("[Lifecycle] FEN after turn", StringComparison.Ordinal)) _answers++;
    }

    /// <summary>Black lets a beat pass while the next board is laid out or the player reads an explanation.</summary>
    private void CountBeats(GameController game, GameState state)
    {
        if (state.isDanceModeActive && !game.LaysBoard && game.tutorialController is not { HasExplanation: true }) _answers += state.beatCounter - _beats;
        _beats = state.beatCounter;
    }

    private void CheckDurations(GameState state, Ascension.BattleState battle)
    {
        foreach (var row in battle.effects.timed)
        {
            if (row.due != int.MaxValue && Outlasts(state, row, row.due)) Report($"It never ends: {row.kind} {row.qualifier} of {row.figure}");
        }
        foreach (var garden in battle.effects.gardens)
        {
            if (Outlasts(state, garden, garden.due)) Report($"The garden on {garden.position.ToFen()} bears nothing any more");
        }
        foreach (var end in battle.effects.investments.Values)
        {
            if (end < battle.turn) Report("An investment pays for ever");
        }
    }

    private bool Outlasts(GameState state, object effect, int due)
    {
        if (!_ends.TryGetValue(effect, out var known) || known.Due != due) _ends[effect] = known = (due, _answers + Math.Max(0, due - state.fullMoveNumber) + Grace);
        if (_answers <= known.LastAnswer) return false;
        _ends[effect] = (due, int.MaxValue);
        return true;
    }
}
