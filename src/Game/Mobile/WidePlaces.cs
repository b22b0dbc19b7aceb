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
            var wide = _changed.TryGetValue(node, out var known) ? before.OrAsWide(known.Wide, known.Narrow) : before;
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
            if (!node.IsGone) wide.Return(node, narrow);
        }
        _changed.Clear();
    }

    private void Collect(Node node)
    {
        if (node.IsGone) return;
        _before.Add((node, Place.Of(node)));
        foreach (var child in node.Children) Collect(child);
    }

    private readonly record struct Place(bool Active, Vector2 Scale, Vector3 Position, Frame? Frame, Writing? Text, bool Arranges)
    {
        public static Place Of(Node node) => new(node.Active, node.LocalScale, PositionOf(node), WidePlaces.Frame.Of(node), Writing.Of(node), node.Get<LayoutGroup>()?.Enabled ?? false);

        /// <summary>Somebody may have shown or hidden it since, which says nothing about its place.</summary>
        public Place OrAsWide(in Place wide, in Place narrow) => new(
            Active == narrow.Active ? wide.Active : Active, Scale == narrow.Scale ? wide.Scale : Scale, Position == narrow.Position ? wide.Position : Position,
            Frame == narrow.Frame ? wide.Frame : Frame, Text == narrow.Text ? wide.Text : Text, Arranges == narrow.Arranges ? wide.Arranges : Arranges);

        private static Vector3 PositionOf(Node node) => node.Rect is { } rect ? new Vector3(rect.AnchoredPosition, 0) : node.LocalPosition;

        private void Move(Node node)
        {
            if (node.Rect is { } rect) rect.AnchoredPosition = new Vector2(Position.X, Position.Y);
            else node.LocalPosition = Position;
        }

        public void Return(Node node, in Place narrow)
        {
            var now = Of(node);
            if (Active != narrow.Active && now.Active == narrow.Active) node.Active = Active;
            if (Scale != narrow.Scale && now.Scale == narrow.Scale) node.LocalScale = Scale;
            if (Frame != narrow.Frame && now.Frame == narrow.Frame) Frame?.Apply(node.Rect!);
            // Who moves all the time keeps its own place, but not the narrow size.
            if (Position != narrow.Position && now.Position == narrow.Position) Move(node);
            if (Text != narrow.Text && now.Text == narrow.Text) Text?.Apply(node);
            if (Arranges != narrow.Arranges && now.Arranges == narrow.Arranges) node.Get<LayoutGroup>()!.Enabled = Arranges;
        }
    }

    /// <summary>What a rectangle covers, wherever it stands.</summary>
    private readonly record struct Frame(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Size)
    {
        public static Frame? Of(Node node) => node.Rect is { } rect ? new Frame(rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta) : null;

        public void Apply(Rect rect)
        {
            // The place on its anchors stays, whatever they are.
            var position = rect.AnchoredPosition;
            (rect.AnchorMin, rect.AnchorMax, rect.Pivot, rect.SizeDelta, rect.AnchoredPosition) = (AnchorMin, AnchorMax, Pivot, Size, position);
        }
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
