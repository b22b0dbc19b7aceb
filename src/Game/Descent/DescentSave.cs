using Engine;
using Newtonsoft.Json;

namespace Game;

/// <summary>The file of the Descent run: a profile that holds the run.</summary>
public static partial class DescentSave
{
    public static string RunPath => DataFolder.Combine("descent-run.json");

    public static void Write(ProfileState profile)
    {
        // A match for two is shaped like a run, but has a file of its own.
        if (HotseatMatch.Owns(profile)) return;
        if (profile?.descent == null) throw new ArgumentException("A Descent profile is required.");
        SafeFile.Write(RunPath, JsonConvert.SerializeObject(profile));
    }
}
