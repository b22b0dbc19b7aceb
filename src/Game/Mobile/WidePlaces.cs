using System.Numerics;
using Engine;

namespace Game.Mobile;

/// <summary>
/// Keeps how everything below a node stood before screens took their narrow form, and puts it back. What a screen itself has placed anew
/// since then stays.
/// </summary>
internal sealed class WidePlaces : Component
{
    private readonly Dictionary<Node, (Place Wide, Place Narrow)> _changed = [];
    private readonly List<(Node Node, Place Place)> _before = [];

    public void Remember()
    {
        _before.Clear();
        Collect(Node);
    }

    public void Compare()
    {
        foreach (var (node, before) in _before)
        {
            if (node.IsGone) continue;
            var wide = _changed.TryGetValue(node, out var known) ? before.Widened(known.Narrow, known.Wide) : before;
            var now = Place.Of(node);
            if (now == wide) _changed.Remove(node);
            else _changed[node] = (wide, now);
        }
        _before.Clear();
    }

    public void PutBack()
    {
        foreach (var (node, (wide, narrow)) in _changed)
        {
            if (!node.IsGone) Place.Of(node).Widened(narrow, wide).Apply(node);
        }
        _changed.Clear();
    }

    private void Collect(Node node)
    {
        if (node.IsGone) return;
        _before.Add((node, Place.Of(node)));
        foreach (var child in node.Children) Collect(child);
    }

    private readonly record struct Place(bool Active, Vector2 Scale, Vector3 Position, Vector2 Size, Anchors Anchors, Writing? Text, bool Arranges)
    {
        public static Place Of(Node node) => node.Rect is { } rect
            ? new(node.Active, node.LocalScale, new Vector3(rect.AnchoredPosition, 0), rect.SizeDelta, Anchors.Of(rect), Writing.Of(node), node.Get<LayoutGroup>()?.Enabled ?? false)
            : new(node.Active, node.LocalScale, node.LocalPosition, default, default, Writing.Of(node), false);

        /// <summary>
        /// Whatever is still as the narrow form has left it becomes wide again. The rest has changed since for a reason of its own: somebody
        /// has hidden it, it moves all the time, or it grows with its words.
        /// </summary>
        public Place Widened(in Place narrow, in Place wide) => new(
            Widened(Active, narrow.Active, wide.Active),
            new(Widened(Scale.X, narrow.Scale.X, wide.Scale.X), Widened(Scale.Y, narrow.Scale.Y, wide.Scale.Y)),
            new(Widened(Position.X, narrow.Position.X, wide.Position.X), Widened(Position.Y, narrow.Position.Y, wide.Position.Y), Widened(Position.Z, narrow.Position.Z, wide.Position.Z)),
            new(Widened(Size.X, narrow.Size.X, wide.Size.X), Widened(Size.Y, narrow.Size.Y, wide.Size.Y)),
            Widened(Anchors, narrow.Anchors, wide.Anchors),
            Widened(Text, narrow.Text, wide.Text),
            Widened(Arranges, narrow.Arranges, wide.Arranges));

        private static T Widened<T>(T now, T narrow, T wide) => EqualityComparer<T>.Default.Equals(now, narrow) ? wide : now;

        public void Apply(Node node)
        {
            var now = Of(node);
            if (now == this) return;
            (node.Active, node.LocalScale) = (Active, Scale);
            if (node.Rect is { } rect)
            {
                (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = Anchors;
                (rect.SizeDelta, rect.AnchoredPosition) = (Size, new Vector2(Position.X, Position.Y));
            }
            else
            {
                node.LocalPosition = Position;
            }
            if (now.Text != Text) Text?.Apply(node);
            if (now.Arranges != Arranges) node.Get<LayoutGroup>()!.Enabled = Arranges;
        }
    }

    private readonly record struct Anchors(Vector2 Min, Vector2 Max, Vector2 Pivot)
    {
        public static Anchors Of(Rect rect) => new(rect.AnchorMin, rect.AnchorMax, rect.Pivot);
    }

    private readonly record struct Writing(Font Font, float Size, float? Minimum, Edges Margins, Alignment Alignment, bool Wraps, float LineSpacing, Overflow Overflow)
    {
        public static Writing? Of(Node node) => node.Get<IText>() is { } text
            ? new Writing(text.Font, text.FontSize, text.MinimumSize, text.Margins, text.Alignment, text.Wraps, text.LineSpacing, text.Overflow)
            : null;

        public void Apply(Node node)
        {
            var text = node.Get<IText>()!;
            (text.Font, text.FontSize, text.MinimumSize, text.Margins) = (Font, Size, Minimum, Margins);
            (text.Alignment, text.Wraps, text.LineSpacing, text.Overflow) = (Alignment, Wraps, LineSpacing, Overflow);
        }
    }
}
