using System.Numerics;

namespace Engine;

/// <summary>Something that shows text.</summary>
public interface IText
{
    TextBlock Block { get; }
}

/// <summary>
/// The properties of text, for everything that shows some. Unless told otherwise it is body text of 20 units at the top left, wraps, and
/// reads tags: <c>&lt;b&gt; &lt;size=12&gt; &lt;size=85%&gt; &lt;color=#FFCC00&gt; &lt;mark=#00000080&gt; &lt;space=3&gt;
/// &lt;sprite=0&gt; &lt;br&gt;</c>.
/// </summary>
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

        /// <summary>On unless switched off: breaks lines at the rectangle's width.</summary>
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
