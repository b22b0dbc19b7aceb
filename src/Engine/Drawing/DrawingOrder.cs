using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Keeps all drawings of the world in the one order in which they lie over each other. The order of the last frame is where the next
/// one starts from, so that a frame in which little changes costs little.
/// </summary>
internal sealed class DrawingOrder
{
    private static int _lastAge;

    private readonly List<Entry> _top = [];
    private readonly List<SortingGroup> _groups = [];
    private List<Drawing> _all = [];
    private List<Drawing> _next = [];

    /// <summary>From back to front, as of the last <see cref="Sort"/>.</summary>
    public ReadOnlySpan<Drawing> Drawings => CollectionsMarshal.AsSpan(_all);

    internal readonly record struct Entry(ulong Key, int Age, Component Item)
    {
        public bool Before(in Entry other) => Key < other.Key || Key == other.Key && Age < other.Age;
    }

    /// <summary>Drawings and groups share one count, since they lie among each other.</summary>
    public static int NextAge() => ++_lastAge;

    public void Add(Drawing drawing)
    {
        if (drawing.InOrder) return;
        drawing.InOrder = true;
        _all.Add(drawing);
    }

    public void Clear()
    {
        foreach (var drawing in _all) drawing.InOrder = false;
        _all.Clear();
        _next.Clear();
        _top.Clear();
    }

    public void Sort()
    {
        _top.Clear();
        foreach (var drawing in _all)
        {
            if (!drawing.IsRunning)
            {
                drawing.InOrder = false;
                continue;
            }
            var key = Key(drawing.SortingLayer, drawing.Order, drawing.Node);
            Place(GroupOf(drawing), new Entry(key, drawing.Age, drawing));
        }
        _next.Clear();
        Flatten(_top);
        foreach (var group in _groups) group.Members.Clear();
        _groups.Clear();
        (_all, _next) = (_next, _all);
        _next.Clear();
    }

    private void Place(SortingGroup? group, in Entry entry)
    {
        if (group == null)
        {
            _top.Add(entry);
            return;
        }
        if (group.Members.Count == 0)
        {
            _groups.Add(group);
            Place(Above(group.Node.Parent), new Entry(Key(group.SortingLayer, group.Order, group.Node), group.Age, group));
        }
        group.Members.Add(entry);
    }

    private void Flatten(List<Entry> entries)
    {
        Arrange(entries);
        foreach (var entry in entries)
        {
            if (entry.Item is SortingGroup group) Flatten(group.Members);
            else _next.Add((Drawing)entry.Item);
        }
    }

    private static SortingGroup? GroupOf(Drawing drawing)
    {
        if (drawing.GroupVersion == SortingGroup.TreeVersion) return drawing.Group;
        drawing.GroupVersion = SortingGroup.TreeVersion;
        return drawing.Group = Above(drawing.Node);
    }

    /// <summary>Which of two drawings covers the other, also where nothing is drawn.</summary>
    public static bool IsAbove(Drawing drawing, Drawing other)
    {
        Component one = drawing, two = other;
        var (depth, otherDepth) = (DepthOf(one), DepthOf(two));
        for (; depth > otherDepth; depth--) one = Around(one)!;
        for (; otherDepth > depth; otherDepth--) two = Around(two)!;
        while (Around(one) is { } group && group != Around(two)) (one, two) = (group, Around(two)!);
        return EntryOf(two).Before(EntryOf(one));
    }

    private static SortingGroup? Around(Component item) => Above(item is SortingGroup ? item.Node.Parent : item.Node);

    private static int DepthOf(Component item) => Around(item) is { } group ? DepthOf(group) + 1 : 0;

    private static Entry EntryOf(Component item) => item is SortingGroup group
        ? new Entry(Key(group.SortingLayer, group.Order, group.Node), group.Age, group)
        : new Entry(Key(((Drawing)item).SortingLayer, ((Drawing)item).Order, item.Node), ((Drawing)item).Age, item);

    private static SortingGroup? Above(Node? node)
    {
        while (node != null && node.Group == null) node = node.Parent;
        return node?.Group;
    }

    /// <summary>Layer, order and distance in one number. Distances differ by at least 1/4096 unit, so that rounding errors don't decide.</summary>
    private static ulong Key(SortingLayer layer, int order, Node node)
    {
        var place = (ulong)(Math.Clamp(order, -(1 << 23), (1 << 23) - 1) + (1 << 23));
        var nearness = (ulong)(Math.Clamp((long)MathF.Round(-node.Position.Z * 4096), -(1L << 31), (1L << 31) - 1) + (1L << 31));
        return (ulong)layer << 56 | place << 32 | nearness;
    }

    /// <summary>Whether one lies over the other, by the same rules, without any list.</summary>
    public static bool IsInFront(Drawing a, Drawing b)
    {
        for (var level = 0; ; level++)
        {
            var (first, second) = (At(a, level), At(b, level));
            if (first.Item != second.Item) return second.Before(first);
            if (first.Item == a) return false;
        }
    }

    /// <summary>What stands for the drawing at a level of groups: the outermost group at 0, lastly the drawing itself.</summary>
    private static Entry At(Drawing drawing, int level)
    {
        var depth = 0;
        for (var group = GroupOf(drawing); group != null; group = Above(group.Node.Parent)) depth++;
        if (level >= depth) return new Entry(Key(drawing.SortingLayer, drawing.Order, drawing.Node), drawing.Age, drawing);
        var at = GroupOf(drawing)!;
        while (--depth > level) at = Above(at.Node.Parent)!;
        return new Entry(Key(at.SortingLayer, at.Order, at.Node), at.Age, at);
    }

    private static void Arrange(List<Entry> list)
    {
        var entries = CollectionsMarshal.AsSpan(list);
        var moves = entries.Length * 4;
        for (var i = 1; i < entries.Length; i++)
        {
            if (!entries[i].Before(entries[i - 1])) continue;
            var entry = entries[i];
            var at = i;
            for (; at > 0 && entry.Before(entries[at - 1]); at--, moves--) entries[at] = entries[at - 1];
            entries[at] = entry;
            if (moves > 0) continue;
            entries.Sort(default(ByPlace));
            return;
        }
    }

    private readonly struct ByPlace : IComparer<Entry>
    {
        public int Compare(Entry a, Entry b) => a.Before(b) ? -1 : b.Before(a) ? 1 : 0;
    }
}
