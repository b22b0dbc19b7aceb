namespace Game;

/// <summary>The player's actions, whatever device they come from.</summary>
public static partial class Inputs
{
    public static bool Cancel() => InputSimulator.Consume("Cancel");
    public static bool OpenMenu() => InputSimulator.Consume("Cancel");
    public static bool FigureMoveCancel() => false;
    public static bool HideCelebrationPopup() => false;
    public static bool CheatSkip() => InputSimulator.Consume("Skip Battle");
    public static bool CheatLose() => InputSimulator.Consume("Lose Battle");
}
