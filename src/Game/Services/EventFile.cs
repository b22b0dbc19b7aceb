using System.Globalization;
using Engine;
using Newtonsoft.Json;
using Orrinvale;

namespace Game.Analytics;

/// <summary>Keeps the events that the player agreed to share in a file of the data folder, one a line. Whoever withdraws takes them along.</summary>
public sealed class EventFile : IAnalyticsSink
{
    public static string FilePath => DataFolder.Combine("Analytics", "events.jsonl");

    public void SetConsent(bool granted, bool revoked)
    {
        var path = FilePath;
        if (!revoked) return;
        Queue(() =>
        {
            if (File.Exists(path)) File.Delete(path);
        });
    }

    public void Log(string eventName, IReadOnlyList<(string Key, object Value)> parameters)
    {
        var path = FilePath;
        var line = Line(eventName, parameters);
        Queue(() =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.AppendAllText(path, line);
        });
    }

    private static string Line(string eventName, IReadOnlyList<(string Key, object Value)> parameters)
    {
        using var text = new StringWriter(CultureInfo.InvariantCulture) { NewLine = "\n" };
        using var json = new JsonTextWriter(text);
        json.WriteStartObject();
        json.WritePropertyName("time");
        json.WriteValue(DateTime.UtcNow);
        json.WritePropertyName("event");
        json.WriteValue(eventName);
        foreach (var (key, value) in parameters)
        {
            json.WritePropertyName(key);
            json.WriteValue(value);
        }
        json.WriteEndObject();
        text.WriteLine();
        return text.ToString();
    }

    /// <summary>A disk that takes no events is no trouble to the player.</summary>
    private static void Queue(Action work) => DiskQueue.Run(() =>
    {
        try { work(); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Engine.Log.Warning($"Events cannot be kept: {error.Message}"); }
    }).Forget();
}
