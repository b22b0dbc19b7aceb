using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Workbench.Benches;

/// <summary>
/// What a stretch of code has cost its thread. Other programs on a busy machine stretch the time on the clock, but not the processor's.
/// </summary>
internal readonly partial struct ThreadTime
{
    private readonly long _clock;
    private readonly double _processor;

    private ThreadTime(long clock, double processor) => (_clock, _processor) = (clock, processor);

    public static ThreadTime Now => new(Stopwatch.GetTimestamp(), Processor);

    /// <summary>Milliseconds since then, less those spent in the driver.</summary>
    public double Milliseconds(double driver = 0)
    {
        var clock = Stopwatch.GetElapsedTime(_clock).TotalMilliseconds - driver;
        return OperatingSystem.IsLinux() ? Math.Min(clock, Processor - _processor) : clock;
    }

    private static double Processor
    {
        get
        {
            const int thread = 3;
            return OperatingSystem.IsLinux() && GetTime(thread, out var time) == 0 ? time.Seconds * 1e3 + time.Nanoseconds / 1e6 : 0;
        }
    }

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Time time);

    private struct Time
    {
        public long Seconds;
        public long Nanoseconds;
    }
}
