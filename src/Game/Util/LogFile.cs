using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using Engine;

namespace Game;

/// <summary>
/// Copies the log into a file of its own for each start of the game, from a thread that sleeps until there is something to write.
/// Old files are pruned at the start.
/// </summary>
public static class LogFile
{
    private const int DUMP_INTERVAL_MS = 30000;
    private const int SHUTDOWN_TIMEOUT_MS = 3000;
    private const long LOGS_MAX_SIZE_BYTES = 52428800;

    private static readonly ConcurrentQueue<string> logQueue = new();
    private static readonly Lock FileLock = new();
    private static readonly AutoResetEvent WakeUp = new(false);
    private static Thread? _thread;
    private static volatile bool _running;
    private static string _path = "";

    public static string Folder => DataFolder.Combine("Logs");

    public static void Start()
    {
        if (_running) return;
        try
        {
            _running = true;
            Log.Written += OnWritten;
            Directory.CreateDirectory(Folder);
            PruneOldLogs(Folder, LOGS_MAX_SIZE_BYTES);
            _path = Path.Combine(Folder, string.Format(CultureInfo.InvariantCulture, "log_{0:yyyyMMdd_HHmmss}.txt", DateTime.UtcNow));
            Log.Message($"Logging initialized. Logs will be saved to: {_path}");
            _thread = new Thread(Work) { IsBackground = true, Name = "Log writer" };
            _thread.Start();
        }
        catch (Exception error)
        {
            Logging.GameBreakingError("Failed to initialize logging", error);
        }
    }

    private static void OnWritten(string message, string stack, LogLevel level)
    {
        var type = level switch { LogLevel.Message => "Log", LogLevel.Warning => "Warning", _ => stack.Length > 0 ? "Exception" : "Error" };
        var entry = string.Format(CultureInfo.InvariantCulture, "{0:O} [{1}] {2}", DateTime.UtcNow, type, message);
        logQueue.Enqueue(level != LogLevel.Message && stack.Length > 0 ? $"{entry}\n{stack}" : entry);
        WakeUp.Set();
    }

    public static void PruneOldLogs(string folder, long limit)
    {
        try
        {
            var files = new DirectoryInfo(folder).GetFiles("log_*.txt").OrderBy(file => file.LastWriteTimeUtc).ToList();
            var size = files.Sum(file => file.Length);
            foreach (var file in files)
            {
                if (size <= limit) return;
                size -= file.Length;
                try
                {
                    file.Delete();
                    Log.Message($"Deleted old log file: {file.Name}");
                }
                catch (IOException error)
                {
                    Log.Warning($"Failed to delete log file {file.Name}: {error.Message}");
                }
            }
        }
        catch (Exception error)
        {
            Log.Warning($"Failed to prune log files: {error.Message}");
        }
    }

    private static void Work()
    {
        while (_running)
        {
            Flush();
            WakeUp.WaitOne(DUMP_INTERVAL_MS);
        }
        Flush();
    }

    private static void Flush()
    {
        lock (FileLock)
        {
            if (logQueue.IsEmpty) return;
            var text = new StringBuilder();
            while (logQueue.TryDequeue(out var entry)) text.Append(entry).Append('\n');
            try { File.AppendAllText(_path, text.ToString(), new UTF8Encoding(false)); }
            catch (Exception error) { Log.Error($"Failed to write log file: {error.Message}"); }
        }
    }

    public static void Shutdown()
    {
        if (!_running) return;
        _running = false;
        Log.Written -= OnWritten;
        WakeUp.Set();
        if (_thread?.Join(SHUTDOWN_TIMEOUT_MS) == false) Log.Warning("Logging shutdown timeout exceeded. Forcing exit.");
        Flush();
    }
}
