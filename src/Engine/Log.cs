using System.Collections.Concurrent;
using System.Diagnostics;

namespace Engine;

public enum LogLevel
{
    Message,
    Warning,
    Error,
}

/// <summary>
/// Where everything that is worth knowing goes. Any thread may write; <see cref="Written"/> is raised on the main thread only,
/// at once when the main thread writes and in the next frame otherwise.
/// </summary>
[StackTraceHidden]
public static class Log
{
    private static readonly ConcurrentQueue<(string Text, string Stack, LogLevel Level)> FromOtherThreads = new();
    private static readonly HashSet<string> Told = [];

    public static event Action<string, string, LogLevel>? Written;

    /// <summary>True while <see cref="Written"/> tells what another thread wrote.</summary>
    public static bool IsRelaying { get; private set; }

    /// <summary>Whether lines also go to the console; tools that print results switch it off.</summary>
    public static bool ToConsole { get; set; } = true;

    public static void Message(string text) => Write(text, "", LogLevel.Message);

    public static void Warning(string text) => Write(text, "", LogLevel.Warning);

    public static void Error(string text) => Write(text, "", LogLevel.Error);

    public static void Error(Exception error, string context = "") =>
        Write(context.Length > 0 ? $"{context}: {error.GetType().Name}: {error.Message}" : $"{error.GetType().Name}: {error.Message}", error.StackTrace ?? "", LogLevel.Error);

    /// <summary>Names a trouble the first time only, for things that are asked for again and again, like a missing picture.</summary>
    public static void Once(string text, LogLevel level = LogLevel.Warning)
    {
        lock (Told)
        {
            if (!Told.Add(text)) return;
        }
        Write(text, "", level);
    }

    private static void Write(string text, string stack, LogLevel level)
    {
        if (ToConsole)
        {
            (level == LogLevel.Message ? Console.Out : Console.Error).WriteLine(stack.Length > 0 ? $"{text}\n{stack}" : text);
        }
        if (FrameContext.OnMainThread) Written?.Invoke(text, stack, level);
        else FromOtherThreads.Enqueue((text, stack, level));
    }

    internal static void Flush()
    {
        IsRelaying = true;
        try
        {
            while (FromOtherThreads.TryDequeue(out var line)) Written?.Invoke(line.Text, line.Stack, line.Level);
        }
        finally
        {
            IsRelaying = false;
        }
    }

    internal static void Reset()
    {
        Written = null;
        FromOtherThreads.Clear();
        lock (Told) Told.Clear();
    }
}
