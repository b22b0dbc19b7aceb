namespace Game;

/// <summary>Mana: grants, multipliers and what a capture pays.</summary>
public sealed partial class GameController
{
    public delegate float ManaMultiplierDelegate(Figure attacker, Figure victim);

    private sealed partial class Battle
    {
        public readonly List<ManaMultiplierDelegate> manaMultipliers = [];
    }

    public void GrantMana(Figure? originator, int amount) => GrantMana(amount);

    public void GrantMana(BoardPosition originator, int amount) => GrantMana(amount);

    private void GrantMana(int amount)
    {
        if (!_runningGame) return;
        _gameState!.mana += amount;
        RenderState(false);
    }

    public void AddManaMultiplier(ManaMultiplierDelegate multiplier) => _battle.manaMultipliers.Add(multiplier);

    public void RemoveManaMultiplier(ManaMultiplierDelegate multiplier) => _battle.manaMultipliers.Remove(multiplier);

    /// <summary>Credits the capture and returns the points that the attacker's view shall show.</summary>
    private int PayForCapture(Figure attacker, Figure victim)
    {
        var reward = FigureTypeUtils.GetPointReward(victim, attacker) + _powerupManager.GetTotalExtraManaOnFigureEaten(attacker, victim);
        var factor = attacker.qualifiers.Contains(FigureQualifier.Sage) ? 3f : 1f;
        foreach (var multiplier in _battle.manaMultipliers) factor *= multiplier(attacker, victim);
        var points = (int)MathF.Round(factor * reward, MidpointRounding.ToEven);
        return BattleRules.Pay(attacker, points);
    }
}
