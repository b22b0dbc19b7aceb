using System.Numerics;

namespace Engine;

internal struct Line
{
    public int Start;

    /// <summary>After the last sign that is drawn; blanks at the end of a line are not.</summary>
    public int End;

    /// <summary>A sign that stands after <see cref="End"/>, or −1.</summary>
    public int Ellipsis;

    public float Width;
    public float Ascent;
    public float Descent;
    public bool EndsParagraph;
}

/// <summary>Breaks signs into lines and puts them in their places.</summary>
internal sealed class TextLayout
{
    /// <summary>The part of the widest line that a paragraph's last one fills if it can.</summary>
    private const float ShortestEnd = 0.3f;

    private Line[] _lines = new Line[4];

    public TextSigns Signs { get; } = new();

    public int LineCount { get; private set; }

    public ref Line this[int index] => ref _lines[index];

    public Vector2 Size { get; private set; }

    public float FontSize { get; private set; }

    /// <summary>Lays the text out in a box; where it may shrink, in the largest size that fits.</summary>
    public void Arrange(TextBlock block, Vector2 box, float finest)
    {
        var smallest = MathF.Min(block.MinimumSize ?? block.FontSize, block.FontSize);
        (Strike, int) last = default;
        for (var size = block.FontSize; ; size = MathF.Max(size - 1, smallest))
        {
            var look = block.Font.Pick(size);
            if (look != last || size <= smallest)
            {
                last = look;
                Signs.Read(block, size, finest);
                FontSize = size;
                Break(block, block.Wraps ? box.X : float.PositiveInfinity);
                if (size <= smallest || Size.X <= box.X + 0.01f && Size.Y <= box.Y + 0.01f) break;
            }
        }
        if (block.Overflow != Overflow.Shows) Cut(block, box, finest);
    }

    public void Measure(TextBlock block, float width, float finest)
    {
        FontSize = block.FontSize;
        Signs.Read(block, FontSize, finest);
        Break(block, block.Wraps ? width : float.PositiveInfinity);
    }

    private void Break(TextBlock block, float width)
    {
        LineCount = 0;
        for (var start = 0; start <= Signs.Count;)
        {
            var first = LineCount;
            start = BreakParagraph(start, width, out _);
            if (LineCount - first > 1) start = EvenOut(first, start, block.Alignment.Across == 0.5f);
        }
        var size = Vector2.Zero;
        for (var i = 0; i < LineCount; i++)
        {
            size.X = MathF.Max(size.X, _lines[i].Width);
            size.Y += _lines[i].Ascent + _lines[i].Descent + (i > 0 ? Lead(block, i) : 0);
        }
        Size = size;
    }

    /// <summary>Returns where the next paragraph begins.</summary>
    /// <param name="torn">Whether a word had to be broken.</param>
    private int BreakParagraph(int start, float width, out bool torn)
    {
        torn = false;
        while (true)
        {
            var (end, next) = FindEnd(start, width);
            var endsParagraph = next > Signs.Count || Signs[next - 1].Character == '\n';
            torn |= !endsParagraph && !CanBreakAfter(next - 1);
            AddLine(start, end, endsParagraph);
            start = next;
            if (endsParagraph) return start;
        }
    }

    /// <summary>
    /// Breaks the last paragraph anew into as many lines, but narrower: centred ones until they are about equally long, others until no short
    /// word stands alone at the end.
    /// </summary>
    private int EvenOut(int first, int next, bool centred)
    {
        var (start, count) = (_lines[first].Start, LineCount - first);
        for (var width = Widest(first); centred || _lines[LineCount - 1].Width < width * ShortestEnd; width = Widest(first))
        {
            LineCount = first;
            BreakParagraph(start, width - 0.02f, out var torn);
            if (LineCount - first == count && !torn) continue;
            LineCount = first;
            BreakParagraph(start, width, out _);
            break;
        }
        return next;
    }

    private float Widest(int first)
    {
        var width = 0f;
        for (var i = first; i < LineCount; i++) width = MathF.Max(width, _lines[i].Width);
        return width;
    }

    /// <summary>What is added between a line and the one above it.</summary>
    private float Lead(TextBlock block, int line) => block.LineSpacing + (_lines[line - 1].EndsParagraph ? block.ParagraphSpacing : 0);

    /// <summary>Where the line's last drawn sign ends, and where the next line begins; past the end when there is none.</summary>
    private (int End, int Next) FindEnd(int start, float width)
    {
        var (used, end, next) = (0f, -1, -1);
        for (var i = start; i < Signs.Count; i++)
        {
            ref var sign = ref Signs[i];
            if (sign.Character == '\n') return (i, i + 1);
            if (used + sign.Advance - sign.Gap > width + 0.01f && i > start && !(sign.IsBlank && sign.Index >= 0))
            {
                return next >= 0 ? (end, next) : (i, i);
            }
            used += sign.Advance;
            if (CanBreakAfter(i)) (end, next) = (i + 1, i + 1);
        }
        return (Signs.Count, Signs.Count + 1);
    }

    private bool CanBreakAfter(int index)
    {
        var character = Signs[index].Character;
        var next = index + 1 < Signs.Count ? Signs[index + 1].Character : '\0';
        // A dash between words stays with the first one, and "9-й" or "3/5" stay whole.
        if (character is ' ') return next is not ('–' or '—');
        if (character is '-' or '–' or '—' or '/') return !char.IsDigit(next) && (index == 0 || !char.IsDigit(Signs[index - 1].Character));
        if (character is '\t' or '\u200B' or '\u3000') return true;
        if (index + 1 >= Signs.Count) return false;
        // Japanese and Chinese break anywhere, but no line begins with a closing sign or ends with an opening one.
        return (IsIdeographic(character) || IsIdeographic(next) && next != ' ')
            && !"、。，．：；！？」』）】〉》〕ー…・ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮ々,.!?:;)%".Contains(next)
            && !"「『（【〈《〔(".Contains(character);
    }

    private static bool IsIdeographic(char character) => character is >= '\u2E80' and <= '\u9FFF' or >= '\uF900' and <= '\uFAFF' or >= '\uFF00' and <= '\uFFEF';

    private void AddLine(int start, int end, bool endsParagraph)
    {
        while (end > start && Signs[end - 1] is { IsBlank: true, Index: >= 0 }) end--;
        if (LineCount == _lines.Length) Array.Resize(ref _lines, LineCount * 2);
        ref var line = ref _lines[LineCount++];
        line = new Line { Start = start, End = end, Ellipsis = -1, EndsParagraph = endsParagraph, Ascent = Signs.Ascent, Descent = Signs.Descent };
        for (var i = start; i < end; i++)
        {
            ref var sign = ref Signs[i];
            line.Width += sign.Advance;
            if (sign.IsBlank) continue;
            var height = (sign.Glyph?.Height ?? sign.Sprite!.Height) * sign.Pixel;
            // Double accents on capitals push the line above away, but not a first line down.
            if (sign.Top > line.Ascent && (LineCount > 1 || !sign.Latin || sign.Top > line.Ascent + 3 * sign.Pixel)) line.Ascent = sign.Top + sign.Pixel;
            // A picture that reaches a little deeper than letters leaves the lines evenly spaced.
            if (height - sign.Top > line.Descent + (sign.Sprite != null ? 3 : 1) * sign.Pixel) line.Descent = height - sign.Top;
        }
        if (end > start) line.Width -= Signs[end - 1].Gap;
    }

    private void Cut(TextBlock block, Vector2 box, float finest)
    {
        var (height, fitting) = (0f, 0);
        while (fitting < LineCount)
        {
            height += _lines[fitting].Ascent + _lines[fitting].Descent + (fitting > 0 ? Lead(block, fitting) : 0);
            if (height > box.Y + 0.01f && fitting > 0) break;
            fitting++;
        }
        var isCut = fitting < LineCount;
        LineCount = fitting;
        if (block.Overflow != Overflow.Ellipsis) return;
        for (var i = 0; i < LineCount; i++)
        {
            if (_lines[i].Width > box.X + 0.01f || isCut && i == LineCount - 1) Shorten(ref _lines[i], block, box.X, finest);
        }
    }

    private void Shorten(ref Line line, TextBlock block, float width, float finest)
    {
        line.Ellipsis = Signs.AddEllipsis(block, FontSize, finest);
        var dots = Signs[line.Ellipsis].Advance - Signs[line.Ellipsis].Gap;
        var used = 0f;
        for (var i = line.Start; i < line.End; i++) used += Signs[i].Advance;
        while (line.End > line.Start && (used + dots > width || Signs[line.End - 1].IsBlank)) used -= Signs[--line.End].Advance;
        line.Width = used + dots;
    }

    /// <summary>From the box's top to the first line that letters stand on.</summary>
    public float FirstBaseline(TextBlock block, float height) => Above(block, height) + (LineCount > 0 ? _lines[0].Ascent : 0);

    private float Above(TextBlock block, float height) => (height - Height(block)) * (1 - block.Alignment.Up);

    private float Height(TextBlock block)
    {
        var height = 0f;
        for (var i = 0; i < LineCount; i++) height += _lines[i].Ascent + _lines[i].Descent + (i > 0 ? Lead(block, i) : 0);
        return height;
    }

    /// <summary>Where each line begins: its left end, on the line that letters stand on.</summary>
    public Vector2 PlaceOf(TextBlock block, int index, Area box, float step)
    {
        var y = box.Max.Y - Above(block, box.Height);
        for (var i = 0; i <= index; i++) y -= (i > 0 ? _lines[i - 1].Descent + Lead(block, i) : 0) + _lines[i].Ascent;
        var x = box.X + (box.Width - _lines[index].Width) * block.Alignment.Across;
        return new Vector2(MathF.Floor(x / step + 0.5f), MathF.Floor(y / step + 0.5f)) * step;
    }
}
