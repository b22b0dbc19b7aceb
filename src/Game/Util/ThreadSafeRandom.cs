namespace Game;

/// <summary>Chance for the chess search, which draws on its own thread and never touches the rules' generator.</summary>
public static class ThreadSafeRandom
{
    public static int Next() => Random.Shared.Next();
    public static int Next(int max) => Random.Shared.Next(max);
    public static int Next(int min, int max) => Random.Shared.Next(min, max);
    public static double NextDouble() => Random.Shared.NextDouble();
}
