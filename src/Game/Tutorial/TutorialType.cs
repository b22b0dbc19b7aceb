namespace Game;

/// <summary>What can be explained, each once in a profile.</summary>
public enum TutorialType
{
    Winning = 0,
    Losing = 1,
    Corruption = 2,
    Melancholy = 3,
    Armor = 4,
    EnemyMovements = 5,
    ExitSquare = 6,
    Mine = 7,
    Royalty = 8,
    LinkedFigures = 9,
    NewRoundCarryOver = 10,
    PermanentPowerUps = 11,
    Presents = 12,
    Storm = 13,
    CardShop = 14,
    FiguresShop = 15,
    LosingFigures = 16,
    Dance = 17,
    MimicQueenFigures = 18,
    Ascension = 19,
}
