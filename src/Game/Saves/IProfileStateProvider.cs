namespace Game;

/// <summary>Loads and saves the profile of a mode.</summary>
public interface IProfileStateProvider
{
    ProfileState GetInitialProfileState();
    void SaveProfileState(ProfileState profileState);
    void ClearSaveFiles();
    bool HasSaveFiles();
}
