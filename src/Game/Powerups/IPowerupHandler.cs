namespace Game;

/// <summary>What one powerup changes. Handlers keep no state, and define only what they need.</summary>
public interface IPowerupHandler
{
    void OnRunStart(GameController gameController) { }
    void OnGameStart(GameController gameController) { }
    void OnRoundStart(GameController gameController) { }
    void OnRoundEnd(GameController gameController, GameResultStatus result) { }
    void OnTurnStart(GameController gameController) { }
    void OnTurnEnd(GameController gameController) { }
    int GetExtraManaOnFigureEaten(Figure eater, Figure eaten) => 0;
    int GetExtraManaAtRoundStart() => 0;
    int GetExtraActionPointsPerTurn() => 0;
    float GetShopPriceMultiplier() => 1;
    void OnFigureMoved(GameController gameController, Figure figure, BoardPosition from, BoardPosition to) { }
    void OnCardPlayed(GameController gameController, Card card) { }
    void OnGameEnd(GameController gameController, GameResultStatus result) { }
}
