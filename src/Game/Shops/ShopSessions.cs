namespace Game;

/// <summary>Which shop a profile finds at each stop of the campaign.</summary>
public static class ShopSessions
{
    /// <summary>After a lost run: figures, for good.</summary>
    public static IShopSession Figures(ProfileState profile, PowerupManager powerups) => new GameShopSession(profile, powerups, true, true, false);

    /// <summary>Between two rounds: cards for this run.</summary>
    public static IShopSession Cards(ProfileState profile, PowerupManager powerups, bool allowDuplicates) =>
        new GameShopSession(profile, powerups, false, allowDuplicates, true);

    /// <summary>After a boss. The scroll of escape is there for whoever has heard of it and has somebody to leave with.</summary>
    public static IShopSession Shrine(ProfileState profile, PowerupManager powerups)
    {
        var story = profile.storyState;
        var canEscape = !profile.readyToLeave && story.SeenBloodQueenMinorStories() && story.UnlockedAnyFinale();
        return canEscape || Cheats.escapeScrollTestingMode ? new EscapeScrollShopSession(profile) : new PowerupShopSession(profile, powerups);
    }
}
