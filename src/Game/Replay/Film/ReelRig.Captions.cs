/*
 * Builds the words and the line of turns of the film's picture, and changes them while it plays.
 * The Build methods run once and make the nodes; SetTimeline then replaces the marks for each
 * battle, and TimelineMove colours them and stretches the gold line as the film goes from turn to
 * turn. Both work on the same list of marks, so positions are computed once and read back on each
 * move. Caption is the piece that the whole rig uses for text, with one opacity and one scale for
 * the words and what lies behind them.
 */
using System.Numerics;
using Engine;

namespace Game.Replay;

public sealed partial class ReelRig
{
    /// <summary>
    /// In pixels of the picture, which is 720 wide: the line is 480 long with 120 free on either
    /// side.
    /// </summary>
    private const float TimelineLeft = 120;
    private const float TimelineRight = 600;
    private const float TimelineY = 1172;
    /// <summary>
    /// The least distance between the middles of two neighbouring marks, so that close turns stay
    /// apart.
    /// </summary>
    private const float MarkGap = 62;

    /// <summary>Twice the large typeface's own pixels: what can be read on a phone.</summary>
    private const float Large = 68;

    /// <summary>
    /// In the order of the turns. X is the middle of the mark, kept here so that TimelineMove need
    /// not work it out again.
    /// </summary>
    private readonly List<(Image Fill, Node Mark, Caption Turn, float X)> _timelineNodes = [];
    private Node _timelineRow = null!;
    private Image _timelineFill = null!;

    /// <summary>
    /// The hook and the headline lie at the same two heights, so only one pair should be visible at
    /// a time.
    /// </summary>
    public Caption Hook1 { get; private set; } = null!;
    public Caption Hook2 { get; private set; } = null!;
    public Caption Headline1 { get; private set; } = null!;
    public Caption Headline2 { get; private set; } = null!;
    public Caption Title { get; private set; } = null!;
    public Group Timeline { get; private set; } = null!;
    public int TimelineMarks => _timelineNodes.Count;

    /// <summary>Two lines above the board.</summary>
    public void SetHook(string lines)
    {
        // A missing second line becomes empty, which also wipes the one from the battle before; a
        // third line is dropped.
        var parts = lines.Split('\n');
        Hook1.Text = Localization.ToUpper(parts[0]);
        Hook2.Text = Localization.ToUpper(parts.ElementAtOrDefault(1) ?? "");
    }

    /// <summary>Where a headline breaks in two: at the space nearest to its middle; −1 keeps it whole.</summary>
    public static int SplitAt(string text)
    {
        if (text.Length < 10) return -1;
        var best = -1;
        for (var at = text.IndexOf(' '); at >= 0; at = text.IndexOf(' ', at + 1))
        {
            // Of two spaces equally near, the earlier stays. "VICTORY AT DAWN" has 15 letters and
            // the middle 7; its spaces are at 7 and 10, so it breaks at 7.
            if (best < 0 || Math.Abs(at - text.Length / 2) < Math.Abs(best - text.Length / 2)) best = at;
        }
        return best;
    }

    /// <summary>Marks the turns that the film visits, those far apart in the battle farther apart on the line.</summary>
    public void SetTimeline(IReadOnlyList<int> turns)
    {
        // The number under a mark is a child of the row and not of the mark, so both have to be
        // destroyed.
        foreach (var (_, mark, turn, _) in _timelineNodes)
        {
            mark.Destroy();
            turn.Rect.Node.Destroy();
        }
        _timelineNodes.Clear();
        Timeline.Opacity = 0;
        // One turn gives no line to travel. The list is then empty, which TimelineMove accepts,
        // and the row stays invisible.
        if (turns.Count < 2) return;
        var places = TimelinePlaces(turns);
        for (var i = 0; i < places.Length; i++)
        {
            var mark = _timelineRow.AddImage($"Mark {i}", color: Gold);
            // Its middle goes 2 below the top of the line, which is 4 high, so the mark sits
            // centred on it.
            mark.Rect.Pin(Alignment.TopLeft, size: new Vector2(18));
            (mark.Rect.Pivot, mark.Rect.AnchoredPosition) = (new Vector2(0.5f), new Vector2(places[i], -TimelineY - 2));
            var fill = mark.Node.AddImage("Fill", color: Ink);
            // The inset leaves a gold rim of 3 around the fill, so a mark ahead still shows as a
            // ring while its inside is dark.
            fill.Rect.Fill(new Edges(3));
            var turn = new Caption($"Turn {i}", _timelineRow, 28, Cream, Alignment.Center, heading: true) { Text = $"{turns[i]}" };
            turn.Rect.Top(places[i] - 40, TimelineY + 18, 80, 36);
            _timelineNodes.Add((fill, mark.Node, turn, places[i]));
        }
        TimelineMove(0, 0, 1);
    }

    /// <summary>
    /// Needs at least one turn, in rising order. Turns 1, 9 and 10 start at 120, 546.7 and 600. The
    /// way forward pushes the last to 608.7, it is set back to 600, and the way back moves the
    /// middle one to 538. Up to eight marks fit between the ends, as seven gaps take 434 of 480.
    /// </summary>
    public static float[] TimelinePlaces(IReadOnlyList<int> turns)
    {
        var last = turns.Count - 1;
        // The divisor is at least 1, so equal turns do not divide by zero.
        var places = turns.Select(turn => TimelineLeft + (TimelineRight - TimelineLeft) * Math.Clamp((turn - turns[0]) / MathF.Max(1, turns[last] - turns[0]), 0, 1)).ToArray();
        for (var i = 1; i <= last; i++) places[i] = MathF.Max(places[i], places[i - 1] + MarkGap);
        places[last] = TimelineRight;
        for (var i = last - 1; i >= 0; i--) places[i] = MathF.Min(places[i], places[i + 1] - MarkGap);
        return places;
    }

    /// <summary>On the way between two marks.</summary>
    public void TimelineMove(int from, int to, float progress)
    {
        if (_timelineNodes.Count == 0) return;
        (from, to) = (Math.Clamp(from, 0, _timelineNodes.Count - 1), Math.Clamp(to, 0, _timelineNodes.Count - 1));
        var (start, end) = (_timelineNodes[from].X, _timelineNodes[to].X);
        // With marks at 120, 182 and 600, halfway from the second to the third is 391, which makes
        // the gold part 271 wide.
        _timelineFill.Rect.Width = start + (end - start) * Math.Clamp(progress, 0, 1) - TimelineLeft;
        // The mark that is left stays the current one until the move is complete.
        var current = progress >= 1 ? to : from;
        for (var i = 0; i < _timelineNodes.Count; i++)
        {
            var (fill, mark, turn, _) = _timelineNodes[i];
            fill.Color = i == current ? Crimson : i < current ? Gold : Ink;
            mark.LocalScale = new Vector2(i == current ? 1.3f : 1);
            turn.Alpha = i > current ? 0.45f : 1;
        }
    }

    private void BuildCaptions()
    {
        Hook1 = AddHeadline("Hook", 180, Ivory);
        Hook2 = AddHeadline("Hook detail", 264, Crimson);
        Headline1 = AddHeadline("Headline", 180, Ivory);
        Headline2 = AddHeadline("Headline detail", 264, Crimson);
        Title = AddHeadline("Title", 1064, Cream);
        // A long name takes two lines rather than letters that no phone shows.
        (Title.Label.Wraps, Title.Rect.Height) = (true, 112);
    }

    private void BuildTimeline()
    {
        _timelineRow = _root.AddRect("Timeline").Node;
        Timeline = _timelineRow.Add<Group>();
        _timelineRow.AddImage("Line", color: Cream with { A = 0.28f }).Rect.Top(TimelineLeft, TimelineY, TimelineRight - TimelineLeft, 4);
        _timelineFill = _timelineRow.AddImage("Passed", color: Gold);
        // Starts with no width; TimelineMove sets it.
        _timelineFill.Rect.Top(TimelineLeft, TimelineY, 0, 4);
    }

    private Caption AddHeadline(string name, float top, Color color)
    {
        var caption = new Caption(name, _root, Large, color, Alignment.Center, heading: true);
        const float height = 96;
        caption.Rect.Top(12, top, Width - 24, height);
        caption.Rect.Pivot = new Vector2(0.5f);
        // Moving the pivot to the middle needs a new position, or the box would shift. From the
        // middle, Scale lets the words grow evenly to all sides.
        caption.Rect.AnchoredPosition = new Vector2(Width / 2f, -top - height / 2);
        caption.Fit(Large / 2);
        return caption;
    }

    /// <summary>Some words that appear and grow as one.</summary>
    public sealed class Caption
    {
        private readonly Group _group;
        private readonly bool _heading;

        public Caption(string name, Node parent, float size, Color color, Alignment alignment, bool heading, bool shadow = true, Color? ground = null)
        {
            Rect = parent.AddRect(name);
            (_group, _heading) = (Rect.Node.Add<Group>(), heading);
            // Added before the label, so that it lies behind the words.
            if (ground != null) Rect.Node.AddImage("Ground", color: ground);
            Label = Rect.Node.AddLabel("Text", "", size, heading, alignment);
            (Label.Color, Label.Wraps, Label.ReadsTags) = (color, false, false);
            if (shadow) Label.Shadow = Color.Black with { A = 0.85f };
        }

        public Rect Rect { get; }
        public Label Label { get; }

        public string Text
        {
            get => Label.Text;
            set
            {
                Label.Text = value;
                // A heading is fitted anew for each text, but only once Fit has given it a
                // smallest size.
                if (_heading && Label.MinimumSize != null) Label.FitHeading();
            }
        }

        /// <summary>
        /// Acts on the group, so words, shadow and ground fade together.
        /// </summary>
        public float Alpha { get => _group.Opacity; set => _group.Opacity = value; }

        /// <summary>About its pivot.</summary>
        public float Scale { set => Rect.Node.LocalScale = new Vector2(value); }

        /// <summary>Lets long words take narrower letters, and then smaller ones.</summary>
        public void Fit(float min) => Label.MinimumSize = min;
    }
}
