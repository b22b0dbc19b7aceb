using Engine;
using Newtonsoft.Json;

namespace Game;

/// <summary>The file of the Descent run: a profile that holds the run.</summary>
public static partial class DescentSave
{
    public static string RunPath => DataFolder.Combine("descent-run.json");

    public static void Write(ProfileState profile)
    {
        if (profile?.descent == null) throw new ArgumentException("A Descent profile is required.");
        SafeFile.Write(RunPath, JsonConvert.SerializeObject(profile));
    }
}
