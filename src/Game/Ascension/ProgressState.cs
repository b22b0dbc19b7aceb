namespace Game.Ascension;

/// <summary>What a player has reached over all runs, for each rank.</summary>
public sealed class ProgressState
{
    public int highestUnlocked;
    public int[] bestRound = new int[6];
    public int[] completions = new int[6];

    public void Note(Tier tier, int round) => bestRound[(int)tier] = Math.Max(bestRound[(int)tier], round);

    /// <summary>A finished run opens the next rank.</summary>
    public void Complete(Tier tier)
    {
        completions[(int)tier]++;
        highestUnlocked = Math.Max(highestUnlocked, Math.Min((int)Tier.Sovereign, (int)tier + 1));
    }
}
