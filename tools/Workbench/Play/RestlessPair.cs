using Engine;
using Game;
using Game.Hotseat;
using Game.UI;

namespace Workbench;

/// <summary>
/// What two people do beside moving: they bring cards of every kind, open the menu at any moment, read its questions for a while, and now
/// and then one of them gives up.
/// </summary>
internal sealed class RestlessPair : Component
{
    private const float CardsPerTurn = 0.6f, MenusPerSecond = 0.02f, Resigning = 0.04f, LongestReading = 4;

    private (GameState? Battle, bool White, int Move) _turn;
    private double _readsUntil;
    private bool _wantsToResign;

    public required Dice Dice { get; init; }

    protected override void OnUpdate()
    {
        if (GameController.instance.OrNull() is not { } game || !game.IsRunningGame()) return;
        if (game.MenuOpen) Read(game);
        else if (Dice.Float() < MenusPerSecond * Clocks.Unscaled.Step) OpenMenu(game);
        else BringCard(game);
    }

    private void OpenMenu(GameController game)
    {
        game.menu!.Show();
        _wantsToResign = Dice.Float() < Resigning;
        _readsUntil = Clocks.Unscaled.Seconds + LongestReading * Dice.Float();
    }

    private void Read(GameController game)
    {
        if (Clocks.Unscaled.Seconds < _readsUntil) return;
        if (Scenes.Find<PopupDialogue>() is { } question)
        {
            if (_wantsToResign) question.YesClicked();
            else question.NoClicked();
            _wantsToResign = false;
        }
        // Also those who think better of it have read the question.
        else if (_wantsToResign || Dice.Float() < 0.3f)
        {
            Scenes.FindAll<Button>().Find(button => button.Name == "Resign" && button.CanBeUsed)?.Click();
        }
        else
        {
            game.menu!.Resume();
        }
        _readsUntil = Clocks.Unscaled.Seconds + LongestReading * Dice.Float();
    }

    private void BringCard(GameController game)
    {
        if (Interactions.uxLocked || game.CardInPlay || !game.CanPlayCards) return;
        var state = game.GetGameState()!;
        var turn = (state, state.isWhiteTurn, state.fullMoveNumber);
        if (turn == _turn) return;
        _turn = turn;
        if (state.hand.Count >= GameState.MaxHandSize() || Dice.Float() > CardsPerTurn) return;
        game.AddCardToHand(Card.Of(Dice.Pick(VersusRules.CardPool))).Forget();
    }
}
