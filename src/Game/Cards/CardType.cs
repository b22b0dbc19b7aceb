namespace Game;

/// <summary>The kinds of cards. Their values are stored, so a new one comes last; <see cref="CardRow"/> says where each may appear.</summary>
public enum CardType
{
    RoadRoller, Politician, RollCall, ShapeShifter, Combo, Waldo, Sage, Wall, Garden, ICBM,
    EnPassant, Corruption, GuardianAngel, Reinforcements, Echo, Sacrifice, Yassify, Investment, Sniper, Treat,
    Armor, Freeze, Pony, Assemble, Dance, Link, Berserker, HighNoon, Promotion, Insurance,
    Blizzard, Nope, Party, Ghost, Memory, Outstaff, Drift, Chameleon, TaxCollector, Amulet,
    Cure, EnergyDrink, Fold, Recall, Poison, Propaganda,
    Commission, Drill, Bounty, DoubleDown, Formation, Reprisal, ColdBlood,
}
