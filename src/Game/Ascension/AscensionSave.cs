/*
 * Keeps two things with separate lives: the run, a whole ProfileState that goes through RunFile,
 * and the records, which are read and written here. NewRun builds a starting profile without
 * writing it. The provider at the end passes the run's load, save, clear and existence check on to
 * the game, and does not touch the records.
 */
using Engine;
using Newtonsoft.Json;

namespace Game.Ascension;

/// <summary>The Ascension run, its file, and beside it the records that outlast all runs.</summary>
public static partial class AscensionSave
{
    private const string ProgressName = "ascension-progress.json";

    private static readonly RunFile Save = new("ascension-run.json", "Ascension", Check);

    public static string RunPath => Save.Path;

    public static string ProgressPath => DataFolder.Combine(ProgressName);

    /// <summary>Any run at all. The rules' dice are left alone: their draws belong to the battles.</summary>
    public static ProfileState NewRun(Tier tier) => NewRun(tier, Chance.Decoration.Int(int.MaxValue));

    public static ProfileState NewRun(Tier tier, int seed)
    {
        var run = new RunState { seed = seed, tier = tier, initialized = true };
        var profile = new ProfileState { currentRoundId = Rounds.ENDLESS, storedMana = 20, ascension = run };
        TutorialProgress.MergeInto(profile);
        // King and queen take e1 and d1, the two home squares that the shop's slot lists leave
        // out, so neither is ever on offer.
        run.Recruit(profile, "e1", FigureType.King, Flavour.None);
        run.Recruit(profile, "d1", FigureType.Queen, Flavour.None);
        return profile;
    }

    public static ProfileState? Load() => Save.Load();

    public static void Write(ProfileState profile) => Save.Write(profile);

    public static bool Exists => Save.Exists;

    public static void Clear() => Save.Clear();

    /// <summary>
    /// The enums are checked because JSON may hold a number that names no member, and it would
    /// still deserialize.
    /// </summary>
    private static void Check(ProfileState profile)
    {
        var run = profile.ascension ?? throw new InvalidDataException("It holds no run.");
        if (run.round is < 1 or > Rules.RoundCount || !Enum.IsDefined(run.tier) || !Enum.IsDefined(run.phase)) throw new InvalidDataException($"It stands at round {run.round}.");
    }

    /// <summary>
    /// Tries the file, then its backup, then starts with empty records, so callers never get null.
    /// </summary>
    public static ProgressState Progress() => ReadProgress(ProgressPath) ?? ReadProgress(ProgressPath + SafeFile.BackupEnding) ?? new ProgressState();

    private static ProgressState? ReadProgress(string path)
    {
        if (!SaveFiles.Exists(path)) return null;
        try
        {
            var progress = JsonConvert.DeserializeObject<ProgressState>(SaveFiles.Read(path));
            // Text that parses to null, or arrays of another length than six, count as unreadable
            // too and go on to SetAside below.
            if (progress is { bestRound.Length: 6, completions.Length: 6 }) return progress;
            Log.Warning($"Could not read {Path.GetFileName(path)}; trying saved backup.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Warning($"Could not read {Path.GetFileName(path)}; trying saved backup. {error.Message}");
        }
        SafeFile.SetAside(path);
        return null;
    }

    /// <summary>
    /// The text is made before the write begins, so later changes to the object don't reach it.
    /// Nobody waits for the write; the backup it keeps is what Progress falls back on.
    /// </summary>
    public static void Write(ProgressState progress) =>
        SaveFiles.WriteInPassing(ProgressPath, JsonConvert.SerializeObject(progress), "the records of Ascension", keepBackup: true).Forget();
}

/// <summary>The run that was left, or a first one.</summary>
public sealed class AscensionProfileStateProvider : IProfileStateProvider
{
    public ProfileState GetInitialProfileState() => AscensionSave.Load() ?? AscensionSave.NewRun(Tier.Baron);

    public void SaveProfileState(ProfileState profileState) => AscensionSave.Write(profileState);

    public void ClearSaveFiles() => AscensionSave.Clear();

    public bool HasSaveFiles() => AscensionSave.Exists;
}
