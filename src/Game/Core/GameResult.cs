namespace Game;

public enum GameResultStatus
{
    Victory = 0,
    Loss = 1,
    Skip = 2,
}

/// <summary>What one battle gives to the mode that asked for it.</summary>
public readonly record struct GameResult(GameResultStatus status, int leftoverMana);
