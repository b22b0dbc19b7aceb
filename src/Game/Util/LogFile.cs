using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text;
using Engine;

namespace Game;

/// <summary>
/// Copies what the main thread logs into a file of its own for each start of the game; players send it in with a problem. A thread
/// that sleeps until there is something to write does the work. Old files are pruned at the start.
/// </summary>
[StackTraceHidden]
public static class LogFile
{
    private const int DUMP_INTERVAL_MS = 30000;
    private const int SHUTDOWN_TIMEOUT_MS = 3000;
    private const long LOGS_MAX_SIZE_BYTES = 52428800;

    private static readonly ConcurrentQueue<string> logQueue = new();
    private static readonly Lock fileLock = new();
    private static readonly AutoResetEvent wakeUpEvent = new(false);
    private static Thread? logThread;
    private static volatile bool isRunning;
    private static string logFilePath = "";

    public static string Folder => DataFolder.Combine("Logs");

    /// <summary>The files of earlier starts, the oldest first.</summary>
    public static IEnumerable<FileInfo> Earlier => Directory.Exists(Folder) ? ByAge(Folder).Where(file => file.Name != Path.GetFileName(logFilePath)) : [];

    private static IEnumerable<FileInfo> ByAge(string folder) => new DirectoryInfo(folder).GetFiles("log_*.txt").OrderBy(file => file.LastWriteTimeUtc);

    /// <summary>Runs until the game quits.</summary>
    public static void Start()
    {
        if (isRunning) return;
        isRunning = true;
        try
        {
            Log.Written += HandleLog;
            Host.Quitting += Shutdown;
            Directory.CreateDirectory(Folder);
            PruneOldLogs(Folder, LOGS_MAX_SIZE_BYTES);
            logFilePath = Path.Combine(Folder, string.Format(CultureInfo.InvariantCulture, "log_{0:yyyyMMdd_HHmmss}.txt", DateTime.UtcNow));
            Log.Message($"Logging initialized. Logs will be saved to: {logFilePath}");
            logThread = new Thread(LogWorker) { IsBackground = true, Name = "Log writer" };
            logThread.Start();
        }
        catch (Exception error)
        {
            // Without a file nobody would ever empty the queue.
            isRunning = false;
            Log.Written -= HandleLog;
            Host.Quitting -= Shutdown;
            logQueue.Clear();
            Logging.GameBreakingError("Failed to initialize logging", error);
        }
    }

    private static void HandleLog(string message, string stack, LogLevel level)
    {
        // What other threads write stays out; otherwise a full disk would report itself for ever.
        if (Log.IsRelaying) return;
        var type = level switch
        {
            LogLevel.Message => "Log",
            LogLevel.Warning => "Warning",
            _ => stack.Length > 0 ? "Exception" : "Error",
        };
        if (type == "Error") stack = CallersStack();
        var entry = string.Format(CultureInfo.InvariantCulture, "{0:O} [{1}] {2}", DateTime.UtcNow, type, message);
        logQueue.Enqueue(type != "Log" && stack.Length > 0 ? $"{entry}\n{stack}" : entry);
        wakeUpEvent.Set();
    }

    /// <summary>From whoever logged on: everything that belongs to the log hides from stacks.</summary>
    private static string CallersStack() => new StackTrace(fNeedFileInfo: true).ToString().TrimEnd();

    public static void PruneOldLogs(string folder, long limit)
    {
        try
        {
            var files = ByAge(folder).ToList();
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
                catch (Exception error)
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

    private static void LogWorker()
    {
        while (isRunning)
        {
            Flush();
            wakeUpEvent.WaitOne(DUMP_INTERVAL_MS);
        }
        Flush();
    }

    /// <summary>Brings the file up to date at once.</summary>
    public static void Flush()
    {
        lock (fileLock)
        {
            if (logQueue.IsEmpty) return;
            var text = new StringBuilder();
            while (logQueue.TryDequeue(out var entry)) text.Append(entry).Append('\n');
            try { File.AppendAllText(logFilePath, text.ToString(), new UTF8Encoding(false)); }
            catch (Exception error) { Log.Error($"Failed to write log file: {error.Message}"); }
        }
    }

    public static void Shutdown()
    {
        if (!isRunning) return;
        isRunning = false;
        Log.Written -= HandleLog;
        Host.Quitting -= Shutdown;
        wakeUpEvent.Set();
        if (logThread?.Join(SHUTDOWN_TIMEOUT_MS) == false) Log.Warning("Logging shutdown timeout exceeded. Forcing exit.");
        logThread = null;
        Flush();
    }
}
