namespace Game;

/// <summary>The ladder of the campaign, from the knight at the gate to the Blood Queen's last stand.</summary>
public static class Rounds
{
    public const string INTRO = "Intro";
    public const string KNIGHT = "Knight";
    public const string GENERAL = "General";
    public const string VAMPIRE = "Vampire";
    public const string MELANCHOLY = "Melancholy";
    public const string ZEZU = "Zezu";
    public const string DIVIRE = "Divire";
    public const string MIMIC_QUEEN = "Mimic";
    public const string DANCE_MONARCH = "Dance Monarch";
    public const string BLOOD_QUEEN_FINAL = "Blood Queen Final";
    public const string FLOOR_PREFIX = "Floor ";
    public const string ENDLESS = "Endless";
    public const string TEST = "Floor Test";
    public const string FIXED = "Floor Fixed";
    public const string TRAILER = "Floor Trailer";

    public static readonly string[] rounds =
    [
        INTRO,
        .. Floors(0, 5), GENERAL,
        .. Floors(1, 5), VAMPIRE,
        .. Floors(2, 5), MELANCHOLY,
        .. Floors(3, 5), ZEZU,
        .. Floors(4, 5), DIVIRE,
        .. Floors(5, 5), MIMIC_QUEEN,
        .. Floors(6, 5), DANCE_MONARCH,
        .. Floors(7, 2), BLOOD_QUEEN_FINAL,
    ];

    public static string firstRound => rounds[0];

    public static string finalRound => rounds[^1];

    private static IEnumerable<string> Floors(int storey, int count) => Enumerable.Range(1, count).Select(i => $"{FLOOR_PREFIX}{storey}{i:00}");

    public static int IndexOf(string? roundId) => Array.IndexOf(rounds, roundId);

    public static bool IsRandomFloor(string? roundId) => roundId?.StartsWith(FLOOR_PREFIX, StringComparison.Ordinal) == true;

    /// <summary>The storey of the castle, from 0; a boss belongs to the floors below.</summary>
    public static int ChapterOf(string? roundId)
    {
        var floor = rounds.Take(IndexOf(roundId) + 1).LastOrDefault(IsRandomFloor);
        return floor == null ? 0 : floor[FLOOR_PREFIX.Length] - '0';
    }

    /// <summary>"103" for a floor, nothing for a boss.</summary>
    public static string FloorNumber(string roundId) => IsRandomFloor(roundId) ? roundId[FLOOR_PREFIX.Length..].TrimStart('0') : "";

    public static string? NextRound(string? roundId)
    {
        var index = IndexOf(roundId);
        return index < 0 || index == rounds.Length - 1 ? null : rounds[index + 1];
    }

    /// <summary>The first boss strictly after a round.</summary>
    public static string? NextBossAfterRound(string? roundId)
    {
        var index = IndexOf(roundId);
        return index < 0 ? null : rounds.Skip(index + 1).FirstOrDefault(round => !IsRandomFloor(round));
    }

    public static float GetPresentProbabilityForRound(string roundId) =>
        roundId == INTRO ? 0 : IsRandomFloor(roundId) ? 0.35f : IndexOf(roundId) >= 0 ? 0.5f : 0;

    /// <summary>Whether the player, having beaten this boss, knows the floors to the next one well enough to skip them.</summary>
    public static bool CanRush(string? fromRoundId, string? maxReachedRoundId)
    {
        if (fromRoundId == null || maxReachedRoundId == null || IsRandomFloor(fromRoundId)) return false;
        return NextBossAfterRound(NextRound(fromRoundId)) is { } boss && IndexOf(maxReachedRoundId) >= IndexOf(boss) - 1;
    }
}
