namespace Engine;

/// <summary>The three clocks. All of them move once a frame and stand still while a frame runs.</summary>
public static class Clocks
{
    /// <summary>Scaled by the animation speed: whatever a player watches in a battle.</summary>
    public static Clock Game { get; } = new();

    /// <summary>
    /// Menus, time-outs and everything that must not follow the animation speed. A frame counts for 0.1 s at the most, so nobody is late
    /// because the computer slept.
    /// </summary>
    public static Clock Unscaled { get; } = new();

    /// <summary>For sound and films, which go on while a frame stalls. Stepped by hand, too, where the game runs without a window.</summary>
    public static Clock Real { get; } = new();

    /// <summary>The number of the frame that runs.</summary>
    public static long Frame { get; internal set; }
}

/// <summary>A clock that is moved by the frame. As a <see cref="TimeProvider"/> it also serves delays and time-outs of .NET.</summary>
public sealed class Clock : TimeProvider
{
    private readonly List<Alarm> _alarms = [];

    public double Seconds { get; private set; }

    /// <summary>How much this frame moved the clock.</summary>
    public float Step { get; private set; }

    public float Scale { get; set; } = 1;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => (long)(Seconds * TimeSpan.TicksPerSecond);

    public override DateTimeOffset GetUtcNow() => DateTimeOffset.UnixEpoch.AddSeconds(Seconds);

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var alarm = new Alarm(this, callback, state);
        alarm.Change(dueTime, period);
        return alarm;
    }

    internal void Advance(float seconds)
    {
        Step = seconds * Scale;
        Seconds += Step;
    }

    internal void Ring()
    {
        lock (_alarms)
        {
            if (_alarms.Count == 0) return;
        }
        foreach (var alarm in Due()) alarm.Ring();
    }

    private List<Alarm> Due()
    {
        lock (_alarms) return _alarms.FindAll(alarm => alarm.DueAt <= Seconds);
    }

    internal void Reset()
    {
        (Seconds, Step, Scale) = (0, 0, 1);
        lock (_alarms) _alarms.Clear();
    }

    private sealed class Alarm(Clock clock, TimerCallback callback, object? state) : ITimer
    {
        private double _period = -1;

        public double DueAt { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (clock._alarms)
            {
                clock._alarms.Remove(this);
                _period = period > TimeSpan.Zero ? period.TotalSeconds : -1;
                if (dueTime < TimeSpan.Zero) return true;
                DueAt = clock.Seconds + dueTime.TotalSeconds;
                clock._alarms.Add(this);
            }
            return true;
        }

        public void Ring()
        {
            lock (clock._alarms)
            {
                if (_period > 0) DueAt += _period;
                else clock._alarms.Remove(this);
            }
            callback(state);
        }

        public void Dispose()
        {
            lock (clock._alarms) clock._alarms.Remove(this);
        }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
