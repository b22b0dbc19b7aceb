using System.Collections.Concurrent;
using System.Diagnostics.Tracing;

namespace Workbench.Benches;

/// <summary>Tells what kinds of objects are made while it listens. The runtime names one for every 100 KB, so let it run for a while.</summary>
internal sealed class Allocations : EventListener
{
    private const EventKeywords Collector = (EventKeywords)1;

    private readonly ConcurrentDictionary<string, int> _seen = new();

    public IEnumerable<(string Type, double Share)> Types
    {
        get
        {
            var all = Math.Max(1, _seen.Values.Sum());
            return _seen.OrderByDescending(pair => pair.Value).Select(pair => (pair.Key, (double)pair.Value / all));
        }
    }

    protected override void OnEventSourceCreated(EventSource source)
    {
        if (source.Name == "Microsoft-Windows-DotNETRuntime") EnableEvents(source, EventLevel.Verbose, Collector);
    }

    protected override void OnEventWritten(EventWrittenEventArgs told)
    {
        if (told.EventName?.StartsWith("GCAllocationTick", StringComparison.Ordinal) != true || told.PayloadNames?.IndexOf("TypeName") is not (>= 0 and var at)) return;
        _seen.AddOrUpdate(told.Payload![at] as string ?? "", 1, (_, count) => count + 1);
    }
}
