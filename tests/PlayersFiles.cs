using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>
/// Every run of the tests has a folder of its own for data and whatever is temporary. It meets neither the files of whoever runs it nor
/// another run, and leaves nothing behind.
/// </summary>
internal static class PlayersFiles
{
    [ModuleInitializer]
    internal static void KeepOut()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-tests").FullName;
        foreach (var place in (string[])["VELMORA_DATA", "TMPDIR", "TMP"]) Environment.SetEnvironmentVariable(place, folder);
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            try { Directory.Delete(folder, recursive: true); }
            catch (IOException) { } // Somebody still writes.
        };
    }
}
