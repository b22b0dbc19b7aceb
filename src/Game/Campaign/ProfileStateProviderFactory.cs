namespace Game;

/// <summary>Gives the keeper of saves for the mode that is about to be played.</summary>
public static partial class ProfileStateProviderFactory
{
    public static IProfileStateProvider CreateProvider() => new MemoryProfileStateProvider();
}

/// <summary>Keeps a profile for as long as the program runs; for tools and tests.</summary>
public sealed class MemoryProfileStateProvider : IProfileStateProvider
{
    private ProfileState? _saved;

    public ProfileState GetInitialProfileState() => _saved ??= new ProfileState();
    public void SaveProfileState(ProfileState profileState) => _saved = profileState;
    public void ClearSaveFiles() => _saved = null;
    public bool HasSaveFiles() => _saved != null;
}
