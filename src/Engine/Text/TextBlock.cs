using System.Numerics;

namespace Engine;

/// <summary>What happens to text that has no room.</summary>
public enum Overflow
{
    Shows,

    /// <summary>Ends in "…".</summary>
    Ellipsis,

    /// <summary>Lines that do not fit are left out.</summary>
    Cut,
}

/// <summary>One drawn letter: where it stands, and its first of four vertices in the text's mesh.</summary>
public readonly record struct Letter(char Character, int Line, int FirstVertex, Area Area);

/// <summary>
/// Text broken into lines and letters. <see cref="Label"/> and <see cref="WorldText"/> show one; its properties can be used on them
/// directly. Tags: <c>&lt;b&gt; &lt;size=12&gt; &lt;size=85%&gt; &lt;color=#FFCC00&gt; &lt;mark=#00000080&gt; &lt;space=3&gt; &lt;sprite=0&gt;</c>.
/// </summary>
public sealed class TextBlock
{
    internal TextBlock(Action changed) => Changed = changed;

    internal Action Changed { get; }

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
    public Color? Outline { get; set => Change(ref field, value); }
    public Color? Shadow { get; set => Change(ref field, value); }
    public int VisibleCharacters { get; set => Change(ref field, value); } = int.MaxValue;
    public Sprite[] Sprites { get; set => Change(ref field, value); } = [];
    public Action<Mesh, IReadOnlyList<Letter>>? Shaping { get; set => Change(ref field, value); }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Changed();
    }

    public Vector2 Measure(float width) => default;
    public int CharacterCount => 0;
    public int LineCount => 0;
    public float FirstBaseline => 0;
    public float DrawnSize => FontSize;
    public IReadOnlyList<Letter> Letters => [];
}

/// <summary>Something that shows text.</summary>
public interface IText
{
    TextBlock Block { get; }
}

/// <summary>The properties of text, for everything that shows some.</summary>
public static class Texts
{
    extension(IText shown)
    {
        public string Text { get => shown.Block.Text; set => shown.Block.Text = value; }

        public Font Font { get => shown.Block.Font; set => shown.Block.Font = value; }

        /// <summary>In canvas units, also in the world: 20 draws the body typeface at the size of the art's pixels.</summary>
        public float FontSize { get => shown.Block.FontSize; set => shown.Block.FontSize = value; }

        /// <summary>Where set, text that has no room may shrink down to this.</summary>
        public float? MinimumSize { get => shown.Block.MinimumSize; set => shown.Block.MinimumSize = value; }

        public bool Bold { get => shown.Block.Bold; set => shown.Block.Bold = value; }

        /// <summary>Off shows tags as they are written: for names that players typed.</summary>
        public bool ReadsTags { get => shown.Block.ReadsTags; set => shown.Block.ReadsTags = value; }

        /// <summary>Breaks lines at the rectangle's width.</summary>
        public bool Wraps { get => shown.Block.Wraps; set => shown.Block.Wraps = value; }

        public Overflow Overflow { get => shown.Block.Overflow; set => shown.Block.Overflow = value; }

        public Alignment Alignment { get => shown.Block.Alignment; set => shown.Block.Alignment = value; }

        public Edges Margins { get => shown.Block.Margins; set => shown.Block.Margins = value; }

        /// <summary>Added between letters, lines and paragraphs, in units.</summary>
        public float CharacterSpacing { get => shown.Block.CharacterSpacing; set => shown.Block.CharacterSpacing = value; }

        public float LineSpacing { get => shown.Block.LineSpacing; set => shown.Block.LineSpacing = value; }

        public float ParagraphSpacing { get => shown.Block.ParagraphSpacing; set => shown.Block.ParagraphSpacing = value; }

        /// <summary>One pixel all around the letters.</summary>
        public Color? Outline { get => shown.Block.Outline; set => shown.Block.Outline = value; }

        /// <summary>One pixel below the letters.</summary>
        public Color? Shadow { get => shown.Block.Shadow; set => shown.Block.Shadow = value; }

        /// <summary>Letters after these are laid out but not shown, as a typewriter needs it.</summary>
        public int VisibleCharacters { get => shown.Block.VisibleCharacters; set => shown.Block.VisibleCharacters = value; }

        /// <summary>What the tag <c>&lt;sprite=0&gt;</c> draws.</summary>
        public Sprite[] Sprites { get => shown.Block.Sprites; set => shown.Block.Sprites = value; }

        /// <summary>Called whenever the mesh has been filled: moves and colours single letters. Ask for another filling with <c>MarkDirty</c>.</summary>
        public Action<Mesh, IReadOnlyList<Letter>>? Shaping { get => shown.Block.Shaping; set => shown.Block.Shaping = value; }

        /// <summary>The size that the text takes when its lines may be this long.</summary>
        public Vector2 Measure(float width = float.PositiveInfinity) => shown.Block.Measure(width);

        /// <summary>Without tags.</summary>
        public int CharacterCount => shown.Block.CharacterCount;

        public int LineCount => shown.Block.LineCount;

        /// <summary>From the rectangle's top down to the line that the first letters stand on.</summary>
        public float FirstBaseline => shown.Block.FirstBaseline;

        /// <summary>The size in use after shrinking.</summary>
        public float DrawnSize => shown.Block.DrawnSize;

        public IReadOnlyList<Letter> Letters => shown.Block.Letters;
    }
}
