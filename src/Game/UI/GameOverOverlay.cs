using Engine;

namespace Game.UI;

/// <summary>Asks the player what to do after a battle.</summary>
public sealed partial class GameOverOverlay : Component
{
    public enum Decision
    {
        Continue = 0,
        Rush = 1,
        Exit = 2,
    }

    /// <summary>Answers instead of the player, for tools and tests.</summary>
    public static Func<Decision>? Answer { get; set; }

    public async Task<Decision> AskForNextStep()
    {
        await Wait.NextFrame(Lifetime);
        return Answer?.Invoke() ?? Decision.Continue;
    }
}

/// <summary>The menu over a running game.</summary>
public sealed partial class InGameMenu : Component
{
    public void Toggle() { }
}
