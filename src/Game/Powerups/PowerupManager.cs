using Game.Powerups;

namespace Game;

/// <summary>Activates the profile's powerups, tells them what happens and sums up what they give.</summary>
public sealed class PowerupManager
{
    private readonly Dictionary<PowerupType, IPowerupHandler> _allHandlers = new()
    {
        [PowerupType.ManaAttunement] = new ManaAttunementHandler(),
        [PowerupType.Patience] = new PatienceHandler(),
        [PowerupType.Stamina] = new StaminaHandler(),
        [PowerupType.Charisma] = new CharismaHandler(),
        [PowerupType.Enlightenment] = new EnlightenmentHandler(),
        [PowerupType.Astute] = new AstuteHandler(),
        [PowerupType.Opportunity] = new NoOpHandler(),
        [PowerupType.Craftsman] = new CraftsmanHandler(),
        [PowerupType.Heroic] = new NoOpHandler(),
    };

    private readonly List<IPowerupHandler> _activeHandlers = [];

    /// <summary>For powerups that act elsewhere, by being asked for with <see cref="HasPowerup"/>.</summary>
    private sealed class NoOpHandler : IPowerupHandler;

    public void Initialize(ProfileState profileState)
    {
        _activeHandlers.Clear();
        IEnumerable<PowerupType> owned = profileState.unlockedPowerups;
        if (Cheats.extraPowerups) owned = owned.Concat(Cheats.testingPowerups);
        foreach (var type in owned)
        {
            if (!_allHandlers.TryGetValue(type, out var handler)) continue;
            _activeHandlers.Add(handler);
            Logging.Info($"Activated powerup: {type}");
        }
    }

    public bool HasPowerup(PowerupType powerupType) => _allHandlers.TryGetValue(powerupType, out var handler) && _activeHandlers.Contains(handler);

    public void OnRunStart(GameController game) => _activeHandlers.ForEach(handler => handler.OnRunStart(game));
    public void OnGameStart(GameController game) => _activeHandlers.ForEach(handler => handler.OnGameStart(game));
    public void OnRoundStart(GameController game) => _activeHandlers.ForEach(handler => handler.OnRoundStart(game));
    public void OnRoundEnd(GameController game, GameResultStatus result) => _activeHandlers.ForEach(handler => handler.OnRoundEnd(game, result));
    public void OnTurnStart(GameController game) => _activeHandlers.ForEach(handler => handler.OnTurnStart(game));
    public void OnTurnEnd(GameController game) => _activeHandlers.ForEach(handler => handler.OnTurnEnd(game));
    public void OnFigureMoved(GameController game, Figure figure, BoardPosition from, BoardPosition to) => _activeHandlers.ForEach(handler => handler.OnFigureMoved(game, figure, from, to));
    public void OnCardPlayed(GameController game, Card card) => _activeHandlers.ForEach(handler => handler.OnCardPlayed(game, card));
    public void OnGameEnd(GameController game, GameResultStatus result) => _activeHandlers.ForEach(handler => handler.OnGameEnd(game, result));

    public int GetTotalExtraManaOnFigureEaten(Figure eater, Figure eaten) => _activeHandlers.Sum(handler => handler.GetExtraManaOnFigureEaten(eater, eaten));

    public int GetTotalExtraManaAtRoundStart() => _activeHandlers.Sum(handler => handler.GetExtraManaAtRoundStart());

    public int GetTotalExtraActionPointsPerTurn() => _activeHandlers.Sum(handler => handler.GetExtraActionPointsPerTurn());

    public float GetShopPriceMultiplier() => _activeHandlers.Aggregate(1f, (factor, handler) => factor * handler.GetShopPriceMultiplier());
}
