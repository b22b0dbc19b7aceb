using System.Runtime.CompilerServices;

/// <summary>Every run of the tests has a data folder of its own, so that it meets neither the files of whoever runs it nor another run.</summary>
internal static class PlayersFiles
{
    [ModuleInitializer]
    internal static void KeepOut()
    {
        var folder = Directory.CreateTempSubdirectory("velmora-tests").FullName;
        Environment.SetEnvironmentVariable("VELMORA_DATA", folder);
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
    }
}
