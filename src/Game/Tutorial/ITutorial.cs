namespace Game.Tutorial;

/// <summary>One thing to explain: when it matters, and which texts explain it.</summary>
public interface ITutorial
{
    TutorialType type { get; }

    TutorialDescriptor Build();

    /// <summary>Whether its moment is now; nobody asks once it has been seen.</summary>
    bool Applicable(Context context);

    public sealed record TutorialDescriptor(TutorialType type, string titleKey, string descriptionKey, TutorialType picture);

    /// <summary>The state in question is not always the match's own: shops bring one of theirs.</summary>
    public sealed record Context(GameState gameState)
    {
        public GameController game => GameController.instance!;
    }
}
