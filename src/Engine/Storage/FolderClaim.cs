using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Engine;

/// <summary>
/// Holds a data folder for one running game: a second one would write its older saves over those of the first. The system lets go of
/// the folder when the game ends, however it ends.
/// </summary>
public sealed class FolderClaim : IDisposable
{
    private const string FileName = "running.lock";

    private readonly FileStream? _file;
    private readonly CancellationTokenSource _end = new();
    private readonly string _folder;

    private FolderClaim(string folder, FileStream? file) => (_folder, _file) = (folder, file);

    /// <summary>Null when another game holds the folder. One that takes no files is free to everybody, since nothing can be lost there.</summary>
    public static FolderClaim? Take(string folder)
    {
        var path = Path.Combine(folder, FileName);
        try
        {
            Directory.CreateDirectory(folder);
            return new FolderClaim(folder, new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException error) when (IsHeld(error))
        {
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return new FolderClaim(folder, null);
        }
    }

    /// <summary>What the systems answer for a file that somebody else has locked.</summary>
    private static bool IsHeld(IOException error) => (error.HResult & 0xFFFF) is 11 or 35 or 32 or 33;

    /// <summary>Asks the game that holds the folder to show itself; false when it does not answer.</summary>
    public static bool CallHolder(string folder)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", PipeOf(folder), PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(2000);
            return true;
        }
        catch (Exception error) when (error is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Calls back, in a frame, whenever somebody starts the game once more.</summary>
    public async Task Answer(Action called)
    {
        if (_file == null) return;
        try
        {
            while (!_end.IsCancellationRequested)
            {
                using var pipe = new NamedPipeServerStream(PipeOf(_folder), PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(_end.Token);
                called();
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or OperationCanceledException)
        {
            if (!_end.IsCancellationRequested) Log.Warning($"A second start will not find this window: {error.Message}");
        }
    }

    private static string PipeOf(string folder) => "velmora-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(folder))))[..16];

    public void Dispose()
    {
        _end.Cancel();
        _file?.Dispose();
    }
}
