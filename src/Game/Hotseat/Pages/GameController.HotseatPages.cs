namespace Game;

/// <summary>The pages before and after a match for two.</summary>
public sealed partial class GameController
{
    public async Task<HotseatStart> ShowHotseatSetup()
    {
        var match = HotseatMatch.Current!;
        HideAllContainers();
        while (true)
        {
            switch (await HotseatModeScreen.Show(HotseatSave.Read()))
            {
                case null: return HotseatStart.Leave;
                case HotseatEntry.Continue when HotseatMatch.Resume() != null: return HotseatStart.Continue;
                // The file could not be played on after all; the menu reads it again.
                case HotseatEntry.Continue: continue;
                case HotseatEntry.Versus: match.UseVersus(); break;
                case HotseatEntry.Escape: match.UseEscape(); break;
            }
            if (!HotseatTutorialScreen.SeenFor(match.mode)) await HotseatTutorialScreen.Show(match.mode);
            HotseatSetupChoice choice;
            while ((choice = await HotseatSetupScreen.Show(match)) == HotseatSetupChoice.HowToPlay) await HotseatTutorialScreen.Show(match.mode);
            if (choice == HotseatSetupChoice.Start) return HotseatStart.Begin;
        }
    }

    /// <summary>The score after a half. True when they go on: to the second half, or to a rematch.</summary>
    public Task<bool> ShowHotseatScreen()
    {
        HideAllContainers();
        return HotseatScreen.Show(HotseatMatch.Current!, audioFx);
    }
}
