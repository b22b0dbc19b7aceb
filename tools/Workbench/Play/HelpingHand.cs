using Engine;
using Game;

namespace Workbench;

/// <summary>Lets White win whatever happens, so that a run played by itself sees its last round: enemies leave one by one, and scores are reached.</summary>
internal sealed class HelpingHand : Component
{
    private const int FirstTurn = 3;

    private (GameState? Battle, int Turn) _helped;

    protected override void OnUpdate()
    {
        if (GameController.instance is not { } game || !game.IsRunningGame() || game.IsVersus || Interactions.uxLocked || game.CardInPlay) return;
        var state = game.GetGameState()!;
        // The second person of an Escape would not just look on.
        var first = game.IsHotseat ? 1 : FirstTurn;
        if (!state.isWhiteTurn || state.fullMoveNumber < first || _helped == (state, state.fullMoveNumber)) return;
        _helped = (state, state.fullMoveNumber);
        if (game.IsAscension)
        {
            state.ascensionBattle!.score = state.ascensionBattle.target;
            return;
        }
        foreach (var enemy in state.figures.FindAll(figure => figure.side is PlayerSide.Black or PlayerSide.Corrupted).Take(game.IsHotseat ? int.MaxValue : 1))
        {
            game.RemoveFigureCancellable(enemy, animated: true, shatter: true, replaced: false).Forget();
        }
    }
}
