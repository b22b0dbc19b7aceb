namespace Game;

public enum GameResultStatus
{
    Victory = 0,
    Loss = 1,
    Skip = 2,
}

/// <summary>What ended a battle, as the player is told. The numbers are stored.</summary>
public enum VerdictReason
{
    Untold = 0,
    LastPiece = 1,
    KingLost = 2,
    NoMove = 3,
    Resigned = 4,
    EnemyGone = 5,
    EnemyKingAlone = 6,
    EnemyCannotMove = 7,
    KingEscaped = 8,
    TurnsOver = 9,
    ArmyLost = 10,
    ScoreMissed = 11,
}

/// <summary>What one battle gives to the mode that asked for it.</summary>
public readonly record struct GameResult(GameResultStatus status, int leftoverMana, VerdictReason reason = VerdictReason.Untold);
