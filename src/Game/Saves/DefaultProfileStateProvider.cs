using Engine;

namespace Game;

/// <summary>
/// The story campaign's profile: the file of the current slot. A mode without a keeper of its own gets this one, too; it may look, but
/// not write over the campaign.
/// </summary>
public sealed class DefaultProfileStateProvider : IProfileStateProvider
{
    public ProfileState GetInitialProfileState() => ProfileSaver.LoadProfileState();

    public void SaveProfileState(ProfileState profileState)
    {
        RefuseStrangers();
        ProfileSaver.SaveInPassing(profileState).Forget();
    }

    private static void RefuseStrangers()
    {
        if (GameArguments.gameMode is GameArguments.Mode.Story or GameArguments.Mode.Test) return;
        throw new InvalidOperationException($"{GameArguments.gameMode} would write over the campaign: it needs a line of its own in {nameof(ProfileStateProviderFactory)}.");
    }

    /// <summary>Only the current slot; the others belong to other campaigns.</summary>
    public void ClearSaveFiles()
    {
        RefuseStrangers();
        if (!HasSaveFiles()) Log.Message("No save files to delete");
        else if (SaveSlotManager.DeleteSlot(SaveSlotManager.CurrentSlot)) Log.Message("Save files deleted successfully");
    }

    public bool HasSaveFiles() => SaveSlotManager.HasSaveFile(SaveSlotManager.CurrentSlot);
}

/// <summary>Keeps a profile for as long as it lives itself; for tools and tests.</summary>
public sealed class InMemoryProfileStateProvider(ProfileState profile) : IProfileStateProvider
{
    private ProfileState _profile = profile;

    public ProfileState GetInitialProfileState() => _profile;
    public void SaveProfileState(ProfileState profileState) => _profile = profileState;
    public void ClearSaveFiles() { }
    public bool HasSaveFiles() => false;
}
