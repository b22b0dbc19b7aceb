namespace Game.Powerups;

/// <summary>One more mana for every capture by White.</summary>
public sealed class ManaAttunementHandler : IPowerupHandler
{
    public int GetExtraManaOnFigureEaten(Figure eater, Figure eaten) => eater.side == PlayerSide.White ? 1 : 0;
}

/// <summary>Two mana at the start of each battle.</summary>
public sealed class PatienceHandler : IPowerupHandler
{
    public int GetExtraManaAtRoundStart() => 2;
}

/// <summary>One more action point each turn.</summary>
public sealed class StaminaHandler : IPowerupHandler
{
    public int GetExtraActionPointsPerTurn() => 1;
}

/// <summary>A fifth off in the shops.</summary>
public sealed class AstuteHandler : IPowerupHandler
{
    public float GetShopPriceMultiplier() => 0.8f;
}
