namespace Game;

/// <summary>What the next game scene plays.</summary>
public static class GameArguments
{
    public enum Mode
    {
        Story = 0,

        /// <summary>An Ascension run, despite its name. The ladder without an end is <see cref="EndlessMode"/>, to which no menu leads.</summary>
        Endless = 1,

        Test = 2,
        Descent = 3,
        Hotseat = 4,
    }

    static GameArguments() => Engine.Host.Ended += () => gameMode = Mode.Story;

    public static Mode gameMode { get; set; }

    public static bool IsSaveable(Mode mode) => mode is Mode.Story or Mode.Descent;
}

public static class Config
{
    public enum BuildType
    {
        Dev = 0,
        Production = 3,
    }

    public static BuildType buildType { get; set; } = BuildType.Production;
}

public enum Difficulty
{
    Royalty = 0,
    Nobility = 1,
    Story = 2,
}

public static class DifficultyExtensions
{
    public static bool FiguresRespawn(Difficulty difficulty) => difficulty is Difficulty.Nobility or Difficulty.Story;

    /// <summary>The opponent's strength.</summary>
    public static float AiLevel(Difficulty difficulty) => difficulty == Difficulty.Story ? 0.5f : 1;
}
