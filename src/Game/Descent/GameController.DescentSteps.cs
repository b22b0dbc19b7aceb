namespace Game;

/// <summary>What a run passes through between two battles, and its end.</summary>
public sealed partial class GameController
{
    public Task ShowDescentShop(DescentPhase phase)
    {
        // A run that was left in a shop comes back to it before there was any battle.
        _gameState ??= new GameState();
        _powerupManager.Initialize(_profileState);
        return phase switch
        {
            DescentPhase.Cards => InterGameShopFlow(true),
            DescentPhase.Figures when DescentRules.HasFigureVacancy(_profileState) => CrossGameShopFlow(),
            _ => Task.CompletedTask,
        };
    }

    /// <summary>True for another run.</summary>
    public Task<bool> ShowDescentResult()
    {
        HideAllContainers();
        return UI.DescentResultView.Show(_profileState);
    }
}
