namespace Orrinvale;

/// <summary>Receives events that the player has agreed to share.</summary>
public interface IAnalyticsSink
{
    /// <param name="revoked">The player has just withdrawn: discard what was collected.</param>
    void SetConsent(bool granted, bool revoked);

    void Log(string eventName, IReadOnlyList<(string Key, object Value)> parameters);
}

/// <summary>The one gate that every event passes. Without consent nothing does; a sink that fails harms nobody else.</summary>
public static class AnalyticsSinks
{
    private static readonly List<IAnalyticsSink> sinks = [];
    private static bool? consent;

    /// <summary>Hears of sinks that failed.</summary>
    public static Action<string>? Warning { get; set; }

    public static bool HasConsent => consent == true;

    /// <summary>A sink that comes late is told what the player has said.</summary>
    public static void Register(IAnalyticsSink sink)
    {
        if (sinks.Contains(sink)) return;
        sinks.Add(sink);
        if (consent is { } known) Guard(() => sink.SetConsent(known, false));
    }

    public static void Unregister(IAnalyticsSink sink) => sinks.Remove(sink);

    public static void SetConsent(bool granted, bool revoked)
    {
        consent = granted;
        foreach (var sink in sinks.ToArray()) Guard(() => sink.SetConsent(granted, revoked && !granted));
    }

    public static void Log(string eventName, params (string Key, object Value)[] parameters)
    {
        if (!HasConsent) return;
        foreach (var sink in sinks.ToArray()) Guard(() => sink.Log(eventName, parameters));
    }

    /// <summary>Forgets sinks and consent, for a program that starts from nothing.</summary>
    public static void Reset()
    {
        sinks.Clear();
        consent = null;
    }

    private static void Guard(Action call)
    {
        try { call(); }
        catch (Exception error) { Warning?.Invoke($"[AnalyticsSinks] {error.Message}"); }
    }
}
