/*
 * Turns a block's text and tags into a flat array of signs with their glyphs and measures, which
 * TextLayout then breaks into lines. Read empties everything and goes through the text once; Tag
 * either applies a tag or leaves it to be read as plain characters. Sizes, colours and marks of
 * open tags lie on stacks, and new signs take theirs from the top. AddEllipsis may append signs
 * after Read. Only signs below Count are valid, because the array is kept from one reading to the
 * next.
 */
using System.Globalization;

namespace Engine;

/// <summary>One thing in a line of text: a letter, a blank, a picture, or the end of a paragraph.</summary>
internal struct Sign
{
    public char Character;

    /// <summary>Its number among the characters that are counted; −1 for blanks that tags make.</summary>
    public int Index;

    public Glyph? Glyph;
    public Sprite? Sprite;

    /// <summary>Units that one pixel of the letter takes.</summary>
    public float Pixel;

    public float Advance;

    /// <summary>The part of <see cref="Advance"/> that does not count at the end of a line.</summary>
    public float Gap;

    /// <summary>From the line up to the top of the letter.</summary>
    public float Top;

    /// <summary>How far capitals of this size reach up.</summary>
    public float Capitals;

    public Color32? Color;
    public Color32? Mark;
    public bool Bold;
    /// <summary>
    /// False for glyphs from SystemGlyphs, which raise a first line's Ascent as soon as they reach
    /// above it; other signs must do so by more than three pixels.
    /// </summary>
    public bool Latin;

    public readonly bool IsBlank => Glyph == null && Sprite == null;
}

/// <summary>Reads text with its tags into signs.</summary>
internal sealed class TextSigns
{
    private readonly List<float> _sizes = [];
    private readonly List<Color32?> _colors = [];
    private readonly List<Color32?> _marks = [];
    private Sign[] _signs = new Sign[16];
    /// <summary>
    /// Counts open b tags, so nested ones need as many closings.
    /// </summary>
    private int _bold;

    public int Count { get; private set; }

    /// <summary>Characters without tags.</summary>
    public int Characters { get; private set; }

    /// <summary>Units above and below the line that the typeface itself asks for.</summary>
    public float Ascent { get; private set; }

    public float Descent { get; private set; }

    public float CapitalHeight { get; private set; }

    /// <summary>
    /// Do not hold the reference while signs are added: a full array is replaced by a larger one,
    /// and the reference would still point into the old.
    /// </summary>
    public ref Sign this[int index] => ref _signs[index];

    /// <param name="finest">Units that a pixel of the window takes; the signs of all scripts are drawn in whole ones.</param>
    public void Read(TextBlock block, float fontSize, float finest)
    {
        Count = Characters = _bold = 0;
        _sizes.Clear();
        _colors.Clear();
        _marks.Clear();
        var (strike, multiple) = block.Font.Pick(fontSize);
        var pixel = multiple * Image.UnitsPerTexel;
        Ascent = (strike.Capitals + strike.Above) * pixel;
        Descent = strike.Below * pixel;
        CapitalHeight = strike.Capitals * pixel;

        var text = block.Text;
        for (var i = 0; i < text.Length; i++)
        {
            // A real tag ends after its start, so 0 can stand for none; the '<' is then read as a
            // character.
            if (block.ReadsTags && text[i] == '<' && Tag(block, text, i, fontSize) is var end and > 0)
            {
                i = end;
                continue;
            }
            // Of a line end written as \r\n only the \n becomes a sign, so it counts once.
            if (text[i] == '\r') continue;
            ref var sign = ref Add();
            sign.Character = text[i];
            sign.Index = Characters++;
            Draw(ref sign, block, _sizes.Count > 0 ? _sizes[^1] : fontSize, finest);
        }
    }

    /// <summary>What ends a text that is cut.</summary>
    public int AddEllipsis(TextBlock block, float fontSize, float finest)
    {
        // Stands after all signs of the text, outside the range of its line. It has the size
        // passed in, but takes boldness and colours from tags that the text left open.
        ref var sign = ref Add();
        (sign.Character, sign.Index) = ('…', -1);
        Draw(ref sign, block, fontSize, finest);
        return Count - 1;
    }

    private ref Sign Add()
    {
        if (Count == _signs.Length) Array.Resize(ref _signs, Count * 2);
        ref var sign = ref _signs[Count++];
        // Writes the whole sign, so that nothing of an earlier reading stays. Index −1 holds until
        // the caller counts the sign.
        sign = new Sign
        {
            Index = -1,
            Color = _colors.Count > 0 ? _colors[^1] : null,
            Mark = _marks.Count > 0 ? _marks[^1] : null,
        };
        return ref sign;
    }

    private void Draw(ref Sign sign, TextBlock block, float size, float finest)
    {
        var (strike, multiple) = block.Font.Pick(size);
        var pixel = multiple * Image.UnitsPerTexel;
        sign.Pixel = pixel;
        sign.Capitals = strike.Capitals * pixel;
        sign.Bold = block.Bold || _bold > 0;
        sign.Latin = true;
        sign.Gap = strike.Gap * pixel + block.CharacterSpacing;
        switch (sign.Character)
        {
            case '\n':
                return;
            case ' ' or '\u00A0' or '\t':
                sign.Advance = (strike.Space + strike.Gap) * pixel + block.CharacterSpacing;
                return;
            case '\u3000':
                sign.Advance = SystemGlyphs.Rows * WholePixels(size, finest);
                return;
            case '\u200B' or '\u00AD' or '\uFEFF':
                return;
        }

        sign.Glyph = Font.Find(strike, sign.Character);
        // Other fonts borrow missing letters from Body. The pixel stays that of the font asked
        // for, but strike must change along, since Top is reckoned from the capitals of the strike
        // that holds the glyph.
        if (sign.Glyph == null && strike.Name != "Body" && Font.Body.Pick(Math.Max(size, Font.Body.Pick(100).Strike.From)).Strike is var body && body.Find(sign.Character) is { } other)
        {
            (sign.Glyph, strike) = (other, body);
        }
        if (sign.Glyph != null)
        {
            // Glyph.Top counts pixels down from the capitals: with capitals 7, Top −2 and pixel 2
            // an accent reaches 18 units up.
            sign.Top = (strike.Capitals - sign.Glyph.Top) * pixel;
            sign.Advance = (sign.Glyph.Advance + (sign.Bold ? 1 : 0)) * pixel + sign.Gap;
            return;
        }
        sign.Latin = false;
        sign.Glyph = SystemGlyphs.Find(sign.Character);
        sign.Pixel = WholePixels(size, finest);
        sign.Gap = block.CharacterSpacing;
        sign.Top = SystemGlyphs.Ascent * sign.Pixel;
        sign.Advance = sign.Glyph.Width * sign.Pixel + sign.Gap;
    }

    /// <summary>
    /// At least one pixel of the window, otherwise a whole number of them, rounded up only from
    /// about 0.55: a ratio of 1.5 gives 1, 1.6 gives 2, and 0.3 is raised to 1.
    /// </summary>
    private static float WholePixels(float size, float finest) =>
        MathF.Max(1, MathF.Floor(size / SystemGlyphs.Rows / finest + 0.45f)) * finest;

    /// <summary>Returns where the tag ends, or 0 when this is none.</summary>
    private int Tag(TextBlock block, string text, int start, float fontSize)
    {
        var end = text.IndexOf('>', start);
        if (end < 0 || end - start > 60) return 0;
        var tag = text.AsSpan(start + 1, end - start - 1);
        var equals = tag.IndexOf('=');
        var name = equals < 0 ? tag : tag[..equals];
        var value = equals < 0 ? default : tag[(equals + 1)..].Trim('"');
        var known = true;
        // Names must match in case, and a value that cannot be read falls through to default
        // before anything has changed; the tag then shows as written.
        switch (name)
        {
            case "b": _bold++; break;
            case "/b": _bold = Math.Max(0, _bold - 1); break;
            case "br": Add().Character = '\n'; break;
            case "size" when Size(value, fontSize) is { } size: _sizes.Add(size); break;
            case "/size": Pop(_sizes); break;
            case "color" when Hex(value) is { } color: _colors.Add(color); break;
            case "/color": Pop(_colors); break;
            // The colour ends at the first space or quote, so further attributes after it are
            // ignored.
            case "mark" when Hex(value[..Math.Max(0, value.IndexOfAny(' ', '"') is var stop and >= 0 ? stop : value.Length)]) is { } mark: _marks.Add(mark); break;
            case "/mark": Pop(_marks); break;
            // Index −1 keeps this gap at a line's end, where AddLine drops counted blanks.
            case "space" when float.TryParse(value, CultureInfo.InvariantCulture, out var space): Add().Advance = space; break;
            case "sprite" when int.TryParse(value, CultureInfo.InvariantCulture, out var number) && (uint)number < (uint)block.Sprites.Length:
                ref var sign = ref Add();
                (sign.Character, sign.Index, sign.Sprite) = ('\uFFFC', Characters++, block.Sprites[number]);
                sign.Pixel = block.Font.Pick(_sizes.Count > 0 ? _sizes[^1] : fontSize).Multiple * Image.UnitsPerTexel;
                sign.Gap = sign.Pixel + block.CharacterSpacing;
                sign.Advance = sign.Sprite.Width * sign.Pixel + sign.Gap;
                // Pictures stand in the middle of the capitals.
                sign.Top = MathF.Round((CapitalHeight / sign.Pixel + sign.Sprite.Height) / 2) * sign.Pixel;
                sign.Latin = true;
                break;
            default: known = false; break;
        }
        return known ? end : 0;
    }

    private static void Pop<T>(List<T> list)
    {
        if (list.Count > 0) list.RemoveAt(list.Count - 1);
    }

    private static float? Size(ReadOnlySpan<char> value, float fontSize)
    {
        var share = value.EndsWith("%");
        if (!float.TryParse(share ? value[..^1] : value, CultureInfo.InvariantCulture, out var size)) return null;
        // Shares refer to the size of the whole text, not to an enclosing tag: at 20, 85% is 17,
        // and 50% inside it is 10.
        return share ? fontSize * size / 100 : size;
    }

    private static Color32? Hex(ReadOnlySpan<char> value)
    {
        value = value.TrimStart('#');
        if (value.Length is not (6 or 8) || !uint.TryParse(value, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var bits)) return null;
        // Six digits are opaque: FFCC00 becomes FFCC00FF.
        if (value.Length == 6) bits = bits << 8 | 255;
        return new Color32((byte)(bits >> 24), (byte)(bits >> 16), (byte)(bits >> 8), (byte)bits);
    }
}
