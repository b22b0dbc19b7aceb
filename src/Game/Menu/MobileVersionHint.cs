using Engine;

namespace Game.Menu;

public interface IMobileVersionHintStore
{
    int Get(string key);
    void Set(string key, int value);
}

/// <summary>Whether the menu should tell that the game exists for phones too: from the second start on, twice. Without a store it never does.</summary>
public sealed class MobileVersionHint(IMobileVersionHintStore? store)
{
    public const string Launches = "mobileHint.launches", Views = "mobileHint.views";
    public const int FirstLaunch = 2, MaxViews = 2;

    /// <summary>The game's pages in the stores. While there are none, a click on a mascot does nothing.</summary>
    public const string AppStoreUrl = "", GooglePlayUrl = "";

    /// <summary>Has no store as long as there is no version for phones to point to.</summary>
    public static MobileVersionHint Device { get; } = new(null);

    public static MobileVersionHint Current => Device;

    public bool Enabled => store != null;

    public bool Due => store != null && store.Get(Launches) >= FirstLaunch && store.Get(Views) < MaxViews;

    public static void CountLaunch() => Device.RecordLaunch();

    public void RecordLaunch() => Count(Launches);

    public void RecordView() => Count(Views);

    private void Count(string key) => store?.Set(key, store.Get(key) + 1);

    public sealed class PlayerPrefsStore : IMobileVersionHintStore
    {
        public int Get(string key) => Preferences.Int(key);

        public void Set(string key, int value)
        {
            Preferences.Set(key, value);
            Preferences.Save();
        }
    }
}
