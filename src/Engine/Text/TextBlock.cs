/*
 * Keeps a text with its settings, lays it out only when somebody asks, and turns the result into
 * quads of a mesh. Setters go through Change, which drops what was arranged and measured, or
 * through ChangeLook, which leaves both standing; either then tells the host. Arranged lays out
 * anew when nothing is kept or when the room or the finest pixel differs, and the counts and Fill
 * start from it. Fill puts in marks, then letters, and hands the result to Shaping. Measure works
 * on a layout of its own, so it leaves the arranged lines alone.
 */
using System.Numerics;

namespace Engine;

/// <summary>What happens to text that has no room.</summary>
public enum Overflow
{
    /// <summary>
    /// Lines run on past the box. As the enum's zero value it also holds for a block that was told
    /// nothing.
    /// </summary>
    Shows,

    /// <summary>Ends in "…".</summary>
    Ellipsis,

    /// <summary>Lines that do not fit are left out.</summary>
    Cut,
}

/// <summary>One letter and where its corners stand in the text's mesh; letters that are not shown have none.</summary>
public readonly record struct Letter(char Character, int Line, Area Area, int FirstVertex, int VertexCount);

/// <summary>What shows a text: gives it room and hears of its changes.</summary>
internal interface ITextHost
{
    /// <summary>In units of text.</summary>
    Area Box { get; }

    /// <summary>Units of text that the smallest pixel takes.</summary>
    float FinestPixel { get; }

    /// <summary>Lines begin at whole multiples of it, so that their letters stand on whole pixels.</summary>
    float Step => FinestPixel;

    void TextChanged(bool sizeToo);
}

/// <summary>
/// Text in lines and letters. <see cref="Label"/> and <see cref="WorldText"/> show one; <see cref="Texts"/> tells its properties,
/// which can be used on them directly.
/// </summary>
public sealed class TextBlock
{
    private readonly ITextHost _host;
    private readonly TextLayout _layout = new();
    private readonly TextLayout _measure = new();
    private readonly List<Letter> _letters = [];
    private (Vector2 Box, float Finest)? _arrangedFor;
    private (float Width, float Finest, Vector2 Size)? _measured;
    /// <summary>
    /// Together with _measured it remembers two widths: a host that asks for 200 and 300 by turns
    /// is answered from memory, and a third width pushes out the one measured first.
    /// </summary>
    private (float Width, float Finest, Vector2 Size)? _measuredBefore;

    internal TextBlock(ITextHost host) => _host = host;

    public string Text { get; set => Change(ref field, value ?? ""); } = "";
    public Font Font { get; set => Change(ref field, value); } = Font.Body;
    public float FontSize { get; set => Change(ref field, value); } = 20;
    public float? MinimumSize { get; set => Change(ref field, value); }
    public bool Bold { get; set => Change(ref field, value); }
    public bool ReadsTags { get; set => Change(ref field, value); } = true;
    public bool Wraps { get; set => Change(ref field, value); } = true;
    public Overflow Overflow { get; set => Change(ref field, value); }
    public Alignment Alignment { get; set => Change(ref field, value); }
    public Edges Margins { get; set => Change(ref field, value); }
    public float CharacterSpacing { get; set => Change(ref field, value); }
    public float LineSpacing { get; set => Change(ref field, value); }
    public float ParagraphSpacing { get; set => Change(ref field, value); }
    /// <summary>
    /// Compared by reference, as arrays are: a sprite exchanged inside the same array is not
    /// noticed, a new array is.
    /// </summary>
    public Sprite[] Sprites { get; set => Change(ref field, value); } = [];
    public Color? Outline { get; set => ChangeLook(ref field, value); }
    public Color? Shadow { get; set => ChangeLook(ref field, value); }
    /// <summary>
    /// Compared with a sign's Index, so 3 shows the signs 0, 1 and 2. Lines do not move, as hidden
    /// signs keep their width.
    /// </summary>
    public int VisibleCharacters { get; set => ChangeLook(ref field, value); } = int.MaxValue;
    public Action<Mesh, IReadOnlyList<Letter>>? Shaping { get; set => ChangeLook(ref field, value); }

    public int CharacterCount => Arranged().Signs.Characters;

    public int LineCount => Arranged().LineCount;

    public float FirstBaseline => Margins.Top + Arranged().FirstBaseline(this, Margins.Inside(_host.Box).Height);

    public float DrawnSize => Arranged().FontSize;

    /// <summary>
    /// The block's own list, which the next filling rewrites, with areas in the units of the last
    /// mesh. When it is filled here, that goes through a mesh that is thrown away, at scale 1, and
    /// Shaping runs for that one too.
    /// </summary>
    public IReadOnlyList<Letter> Letters
    {
        get
        {
            // Its box may have changed since it was drawn.
            if ((_letters.Count == 0 || _arrangedFor != Wanted) && Text.Length > 0) Fill(new Mesh(), Color.White, 1);
            return _letters;
        }
    }

    /// <summary>
    /// Margins are neither taken off the width nor added to the result, and FontSize counts even
    /// where the text would shrink to MinimumSize. Empty text still has the height of one line.
    /// </summary>
    public Vector2 Measure(float width)
    {
        var finest = _host.FinestPixel;
        if (_measured is { } known && known.Width == width && known.Finest == finest) return known.Size;
        if (_measuredBefore is { } other && other.Width == width && other.Finest == finest) return other.Size;
        _measure.Measure(this, width, finest);
        _measuredBefore = _measured;
        _measured = (width, finest, _measure.Size);
        return _measure.Size;
    }

    private (Vector2 Size, float FinestPixel) Wanted => (Margins.Inside(_host.Box).Size, _host.FinestPixel);

    private TextLayout Arranged()
    {
        var now = Wanted;
        if (_arrangedFor == now) return _layout;
        _layout.Arrange(this, now.Size, now.FinestPixel);
        _letters.Clear();
        _arrangedFor = now;
        return _layout;
    }

    /// <param name="scale">From units of text to those of the mesh.</param>
    internal void Fill(Mesh mesh, Color color, float scale)
    {
        var layout = Arranged();
        var (box, step) = (Margins.Inside(_host.Box), _host.Step);
        _letters.Clear();
        // All marks go in before the first letter, so that none comes after a neighbour's letter;
        // their vertices are in no Letter's range.
        FillMarks(mesh, layout, box, step, scale);
        var ink = (Color32)(color with { A = 1 });
        for (var i = 0; i < layout.LineCount; i++)
        {
            var line = layout[i];
            var place = layout.PlaceOf(this, i, box, step);
            for (var j = line.Start; j < line.End; j++) Draw(mesh, ref layout.Signs[j], i, ref place, ink, scale);
            // By now place stands behind the last sign kept, which is where the dots belong.
            if (line.Ellipsis >= 0) Draw(mesh, ref layout.Signs[line.Ellipsis], i, ref place, ink, scale);
        }
        Shaping?.Invoke(mesh, _letters);
    }

    private void Draw(Mesh mesh, ref Sign sign, int line, ref Vector2 place, Color32 ink, float scale)
    {
        var at = place;
        // Moves on for blanks and hidden signs too, so that what follows stays where the layout
        // put it.
        place.X += sign.Advance;
        var first = mesh.VertexCount;
        var (width, height) = ((sign.Glyph?.Width ?? sign.Sprite?.Width ?? 0) * sign.Pixel, (sign.Glyph?.Height ?? sign.Sprite?.Height ?? 0) * sign.Pixel);
        // Y grows upwards and place lies on the baseline: with Top 14 and height 16 at Y 100 the
        // area reaches from 98 to 114.
        var area = new Area(at.X - (sign.Glyph?.Overhang ?? 0) * sign.Pixel, at.Y + sign.Top - height, width, height);
        if (!sign.IsBlank && sign.Index < VisibleCharacters)
        {
            if (sign.Sprite != null)
            {
                Quad(mesh, area, GlyphAtlas.Adopt(sign.Sprite).TextureCoordinates, Color32.White, scale);
            }
            else
            {
                var pixel = sign.Pixel;
                // Bold is the same glyph once more, one pixel to the right; TextSigns has widened
                // Advance by that pixel.
                var bold = sign.Bold ? pixel : 0;
                if (Outline is { } outline)
                {
                    var rim = new Area(area.X - pixel, area.Y - pixel, width + 2 * pixel, height + 2 * pixel);
                    Quad(mesh, rim, GlyphAtlas.Find(sign.Glyph!, rim: true), (Color32)outline, scale);
                    if (bold > 0) Quad(mesh, rim with { X = rim.X + bold }, GlyphAtlas.Find(sign.Glyph!, rim: true), (Color32)outline, scale);
                }
                var letter = GlyphAtlas.Find(sign.Glyph!, rim: false);
                if (Shadow is { } shadow) Quad(mesh, area with { Y = area.Y - pixel }, letter, (Color32)shadow, scale);
                Quad(mesh, area, letter, sign.Color ?? ink, scale);
                if (bold > 0) Quad(mesh, area with { X = area.X + bold }, letter, sign.Color ?? ink, scale);
            }
        }
        // Blanks and hidden signs get a Letter with no vertices; the ellipsis and the blanks of
        // tags, with Index −1, get none. A letter may own several quads: five when it is bold with
        // outline and shadow.
        if (sign.Index >= 0)
        {
            _letters.Add(new Letter(sign.Character, line, new Area(area.X * scale, area.Y * scale, area.Width * scale, area.Height * scale), first, mesh.VertexCount - first));
        }
    }

    private void FillMarks(Mesh mesh, TextLayout layout, Area box, float step, float scale)
    {
        for (var i = 0; i < layout.LineCount; i++)
        {
            var line = layout[i];
            var place = layout.PlaceOf(this, i, box, step);
            for (var j = line.Start; j < line.End; j++)
            {
                ref var sign = ref layout.Signs[j];
                if (sign.Mark is { } mark && sign.Index < VisibleCharacters)
                {
                    // Spans the full Advance, so that marks of neighbours meet, and reaches from
                    // two pixels below the baseline to two above the capitals: with capitals 14
                    // and pixel 2, from −4 to 18.
                    Quad(mesh, new Area(place.X, place.Y - 2 * sign.Pixel, sign.Advance, sign.Capitals + 4 * sign.Pixel), GlyphAtlas.White, mark, scale);
                }
                place.X += sign.Advance;
            }
        }
    }

    private static void Quad(Mesh mesh, Area area, Vector4 texture, Color32 color, float scale) =>
        mesh.Quad(new Area(area.X * scale, area.Y * scale, area.Width * scale, area.Height * scale), texture, color);

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        (_arrangedFor, _measured, _measuredBefore) = (null, null, null);
        _letters.Clear();
        // Comes last: a host that measures at once must not be given sizes of the old text.
        _host.TextChanged(sizeToo: true);
    }

    private void ChangeLook<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _host.TextChanged(sizeToo: false);
    }
}
