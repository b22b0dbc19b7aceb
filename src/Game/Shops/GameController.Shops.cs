namespace Game;

/// <summary>The shops between the battles.</summary>
public sealed partial class GameController
{
    public Shop3D? shop;
    public ShrineShop? shrineShop;

    /// <summary>Figures, before a new run.</summary>
    public Task CrossGameShopFlow() => VisitShop(GameState.CurrentState.FigureShop, () => ShopSessions.Figures(_profileState, _powerupManager));

    /// <summary>Cards, between two rounds.</summary>
    public Task InterGameShopFlow(bool allowDuplicateCards) =>
        VisitShop(GameState.CurrentState.CardShop, () => ShopSessions.Cards(_profileState, _powerupManager, allowDuplicateCards));

    private async Task VisitShop(GameState.CurrentState kind, Func<IShopSession> open)
    {
        await LeaveTable();
        if (shop == null) return;
        // The prices know what the player owns.
        _powerupManager.Initialize(_profileState);
        Show(crossGameShopContainer, true);
        _gameState?.currentState = kind;
        await shop.RunSessionCancellable(open(), () => ExplainShop(kind), () => tutorialController?.Clear());
    }

    /// <summary>One lasting favour, after a boss.</summary>
    public async Task PowerupShopFlowCancellable()
    {
        await LeaveTable();
        if (shrineShop == null) return;
        _powerupManager.Initialize(_profileState);
        if (boardFog != null) await boardFog.Cover();
        Show(powerupShopContainer, true);
        _gameState?.currentState = GameState.CurrentState.PowerupShop;
        await shrineShop.RunSessionCancellable(ShopSessions.Shrine(_profileState, _powerupManager), () => ExplainShop(GameState.CurrentState.PowerupShop), () => tutorialController?.Clear());
    }

    private void ExplainShop(GameState.CurrentState kind) => tutorialController?.EvaluateTutorials(_gameState ?? new GameState { currentState = kind });
}
