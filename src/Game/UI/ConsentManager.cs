using Engine;
using Orrinvale;

namespace Game.UI;

/// <summary>What the player has said about being counted. Nothing leaves the game before that, nor after a no.</summary>
public static class ConsentManager
{
    private const string CONSENT_SETUP_KEY = "FirstTimeConsentGiven";
    private const string CONSENT_VERSION_KEY = "AnalyticsConsentVersion";
    private const string OPT_OUT_KEY = "Quillstat_UserOptOut";
    private const int CurrentVersion = 2;

    /// <summary>A yes to an older question has to be asked again; a no holds.</summary>
    public static bool HasGivenConsent() => Preferences.Int(CONSENT_SETUP_KEY) == 1 && (IsOptedOut() || Preferences.Int(CONSENT_VERSION_KEY, 1) > 1);

    public static bool IsOptedOut() => Preferences.Int(OPT_OUT_KEY, 1) == 1;

    public static bool AnalyticsGranted => HasGivenConsent() && !IsOptedOut();

    /// <summary>For the program's start.</summary>
    public static void ApplyStoredConsent() => AnalyticsSinks.SetConsent(AnalyticsGranted, false);

    public static void Record(bool accepted)
    {
        Preferences.Set(CONSENT_SETUP_KEY, 1);
        Preferences.Set(CONSENT_VERSION_KEY, CurrentVersion);
        Preferences.Set(OPT_OUT_KEY, accepted ? 0 : 1);
        Preferences.Save();
        AnalyticsSinks.SetConsent(accepted, !accepted);
    }
}
