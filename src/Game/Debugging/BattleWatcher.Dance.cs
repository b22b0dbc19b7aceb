using Engine;

namespace Game;

/// <summary>On the dance floor Black's moves take nobody's time but its own: whoever wants to move may do so for most of each beat.</summary>
public sealed partial class BattleWatcher
{
    /// <summary>A single one may go by with a great blow.</summary>
    private const int TiedBeats = 3;

    private (double Free, double Tied) _beat;
    private int _danced, _tied;

    /// <summary>The player's own step may tie their hands, in its beat and in the next.</summary>
    private int _ownBeat;

    private void CheckDance(GameController game, GameState state)
    {
        if (!state.isDanceModeActive || game.HasVerdict || game.LaysBoard || Interactions.ScreenIsOpen) return;
        if (game.CardInPlay) _ownBeat = state.beatCounter;
        if (Interactions.uxLocked) _beat.Tied += Clocks.Game.Step;
        else _beat.Free += Clocks.Game.Step;
        if (state.beatCounter == _danced) return;
        _tied = _beat.Tied > _beat.Free && state.beatCounter > _ownBeat + 2 ? _tied + 1 : 0;
        (_danced, _beat) = (state.beatCounter, default);
        if (_tied == TiedBeats) Report("The player's hands are tied for most of each beat");
    }

    private void ReadDance(GameState state, string text)
    {
        if (text == "[Lifecycle] Making player turn") _ownBeat = state.beatCounter;
    }
}
