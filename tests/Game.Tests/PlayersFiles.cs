using System.Runtime.CompilerServices;

namespace Game.Tests;

/// <summary>Whatever a test forgets to say, it never touches the files of whoever runs it.</summary>
internal static class PlayersFiles
{
    [ModuleInitializer]
    internal static void KeepOut() => Environment.SetEnvironmentVariable("VELMORA_DATA", Directory.CreateTempSubdirectory("velmora-tests").FullName);
}
