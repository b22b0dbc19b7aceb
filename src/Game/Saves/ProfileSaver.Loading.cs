using Engine;

namespace Game;

/// <summary>How a slot is read, whatever has happened to its file.</summary>
public static partial class ProfileSaver
{
    public static ProfileState LoadProfileState() => LoadProfileState(SaveSlotManager.CurrentSlot);

    public static ProfileState LoadProfileState(int slotIndex)
    {
        if (TryLoad(slotIndex) is { } state) return state;
        Log.Message($"No saved profile state found in slot {slotIndex}, creating new profile state");
        return new ProfileState();
    }

    /// <summary>
    /// The slot's file; when it is missing, a complete temporary one; when it cannot be read, the newest backup that can. None when the
    /// slot is empty or nothing in it can be saved.
    /// </summary>
    internal static ProfileState? TryLoad(int slotIndex)
    {
        var path = SaveSlotManager.GetSlotFilePath(slotIndex);
        if (SaveFiles.Waiting(path) is { } unsaved) return Mend(new ProfileState(unsaved));
        var temporary = path + SafeFile.TemporaryEnding;
        if (File.Exists(path))
        {
            if (TryRead(slotIndex, path) is { } state) return OnKnownRound(state, path);
        }
        else if (!File.Exists(temporary))
        {
            // Backups alone do not count: they outlive a slot that the player deleted.
            return null;
        }

        var backups = SaveBackupManager.ListAvailableBackups(slotIndex).Select(backup => Path.Combine(SaveBackupManager.GetBackupFolderPath(), backup.fileName));
        foreach (var file in backups.Prepend(temporary).Where(File.Exists))
        {
            if (TryRead(slotIndex, file) is not { } found) continue;
            var damaged = PutInPlace(file, path);
            if (damaged != null) Tell("save_restored", damaged);
            return OnKnownRound(found, path);
        }
        if (SafeFile.SetAside(path) is { } aside) Tell("save_unreadable", aside);
        return null;
    }

    /// <summary>
    /// What stands in for a lost file takes its place at once, so that leaving without a save loses nothing either. At every moment of
    /// this the slot has a file or a complete temporary one.
    /// </summary>
    /// <returns>Where the unreadable file is now, if there was one.</returns>
    private static string? PutInPlace(string file, string path)
    {
        var temporary = path + SafeFile.TemporaryEnding;
        try
        {
            if (file != temporary) File.Copy(file, temporary, overwrite: true);
            var aside = SafeFile.SetAside(path);
            File.Move(temporary, path);
            Log.Warning($"{Path.GetFileName(path)} was restored from {Path.GetFileName(file)}");
            return aside;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Failed to restore {Path.GetFileName(path)}: {error.Message}");
            return null;
        }
    }

    /// <summary>One sentence with the name of the file that was put out of the way, so that a player can look for it or send it in.</summary>
    private static void Tell(string key, string file) => Logging.ShowError(string.Format(Localization.GetString(key), Path.GetFileName(file)));

    /// <summary>
    /// A round that this version does not know would never begin. The campaign goes on at the furthest one that it knows, and a copy of
    /// the file stays as it was.
    /// </summary>
    private static ProfileState OnKnownRound(ProfileState state, string path)
    {
        if (Rounds.IndexOf(state.currentRoundId) >= 0 || Cheats.forceRoundID) return state;
        var known = Rounds.IndexOf(state.maxAchievedRoundId) >= 0 ? state.maxAchievedRoundId! : Rounds.firstRound;
        Log.Warning($"{Path.GetFileName(path)} stands at the unknown round '{state.currentRoundId}' and goes on at {known}.");
        (state.currentRoundId, state.stop) = (known, null);
        if (SafeFile.CopyAside(path) is not { } aside) return state;
        SaveBackupManager.MakingRoom(() => SafeFile.Write(path, state.ToJson()));
        Tell("save_round_unknown", aside);
        return state;
    }

    private static ProfileState? TryRead(int slotIndex, string path)
    {
        try
        {
            var state = Read(path);
            Log.Message($"Profile state loaded successfully from slot {slotIndex}: {path} with {state.deck.Count} cards and {state.storedMana} mana");
            return state;
        }
        catch (Exception error)
        {
            Log.Error($"Failed to load profile state from slot {slotIndex}: {error}");
            return null;
        }
    }

    /// <summary>Reads a profile and mends what an older or foreign writer may have left out.</summary>
    internal static ProfileState Read(string path)
    {
        var json = SaveFiles.Read(path);
        if (string.IsNullOrWhiteSpace(json)) throw new InvalidDataException("The profile is empty.");
        return Mend(new ProfileState(json));
    }

    private static ProfileState Mend(ProfileState state)
    {
        state.currentRoundId ??= Rounds.firstRound;
        state.storyState ??= new StoryState();
        state.storyState.floats ??= [];
        state.storyState.strings ??= [];
        state.storyState.booleans ??= [];
        state.presents ??= [];
        state.correctlyGiftedPresents ??= [];
        state.unlockedPowerups ??= [];
        state.seenTutorials ??= [];
        state.unlockedAchievements ??= [];
        state.deck = (state.deck ?? []).FindAll(card => card != null);
        state.purchasedFigures = (state.purchasedFigures ?? []).FindAll(figure => figure != null);
        state.purchasedItems ??= [];
        state.remainingFiguresThisRound?.RemoveAll(figure => figure == null);
        if (state.stop is { } stop && !Enum.IsDefined(stop.place)) state.stop = null;
        state.stop?.soldOffers ??= [];
        foreach (var figure in state.purchasedFigures.Concat(state.remainingFiguresThisRound ?? [])) figure.qualifiers ??= [];
        return state;
    }
}
