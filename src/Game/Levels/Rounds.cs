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
    public const string FLOOR_001 = "Floor 001", FLOOR_002 = "Floor 002", FLOOR_003 = "Floor 003", FLOOR_004 = "Floor 004", FLOOR_005 = "Floor 005";
    public const string FLOOR_101 = "Floor 101", FLOOR_102 = "Floor 102", FLOOR_103 = "Floor 103", FLOOR_104 = "Floor 104", FLOOR_105 = "Floor 105";
    public const string FLOOR_201 = "Floor 201", FLOOR_202 = "Floor 202", FLOOR_203 = "Floor 203", FLOOR_204 = "Floor 204", FLOOR_205 = "Floor 205";
    public const string FLOOR_301 = "Floor 301", FLOOR_302 = "Floor 302", FLOOR_303 = "Floor 303", FLOOR_304 = "Floor 304", FLOOR_305 = "Floor 305";
    public const string FLOOR_401 = "Floor 401", FLOOR_402 = "Floor 402", FLOOR_403 = "Floor 403", FLOOR_404 = "Floor 404", FLOOR_405 = "Floor 405";
    public const string FLOOR_501 = "Floor 501", FLOOR_502 = "Floor 502", FLOOR_503 = "Floor 503", FLOOR_504 = "Floor 504", FLOOR_505 = "Floor 505";
    public const string FLOOR_601 = "Floor 601", FLOOR_602 = "Floor 602", FLOOR_603 = "Floor 603", FLOOR_604 = "Floor 604", FLOOR_605 = "Floor 605";
    public const string FLOOR_701 = "Floor 701", FLOOR_702 = "Floor 702", FLOOR_703 = "Floor 703", FLOOR_704 = "Floor 704", FLOOR_705 = "Floor 705";
    public const string ENDLESS = "Endless";
    public const string TEST = "Floor Test";
    public const string FIXED = "Floor Fixed";
    public const string TRAILER = "Floor Trailer";

    public static readonly string[] rounds =
    [
        INTRO,
        FLOOR_001, FLOOR_002, FLOOR_003, FLOOR_004, FLOOR_005, GENERAL,
        FLOOR_101, FLOOR_102, FLOOR_103, FLOOR_104, FLOOR_105, VAMPIRE,
        FLOOR_201, FLOOR_202, FLOOR_203, FLOOR_204, FLOOR_205, MELANCHOLY,
        FLOOR_301, FLOOR_302, FLOOR_303, FLOOR_304, FLOOR_305, ZEZU,
        FLOOR_401, FLOOR_402, FLOOR_403, FLOOR_404, FLOOR_405, DIVIRE,
        FLOOR_501, FLOOR_502, FLOOR_503, FLOOR_504, FLOOR_505, MIMIC_QUEEN,
        FLOOR_601, FLOOR_602, FLOOR_603, FLOOR_604, FLOOR_605, DANCE_MONARCH,
        FLOOR_701, FLOOR_702, BLOOD_QUEEN_FINAL,
    ];

    public static string firstRound => rounds[0];

    public static string finalRound => rounds[^1];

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

    /// <summary>After these bosses the way leads to the shrine instead of the card shop, unless the player takes the stairs.</summary>
    public static bool HasShrine(string? roundId) => roundId is "General" or "Vampire" or "Melancholy" or "Zezu" or "Divire" or "Mimic" or "Dance Monarch";

    /// <summary>Whether the player, having beaten this boss, knows the floors to the next one well enough to skip them.</summary>
    public static bool CanRush(string? fromRoundId, string? maxReachedRoundId)
    {
        if (fromRoundId == null || maxReachedRoundId == null || IsRandomFloor(fromRoundId)) return false;
        return NextBossAfterRound(NextRound(fromRoundId)) is { } boss && IndexOf(maxReachedRoundId) >= IndexOf(boss) - 1;
    }
}
