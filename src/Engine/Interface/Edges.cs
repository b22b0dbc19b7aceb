namespace Engine;

/// <summary>Distances from the four edges of a rectangle, inwards: paddings and margins.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all) { }

    public Edges(float sides, float topAndBottom) : this(sides, topAndBottom, sides, topAndBottom) { }

    public float Width => Left + Right;
    public float Height => Top + Bottom;

    public Area Inside(Area area) => new(area.X + Left, area.Y + Bottom, area.Width - Width, area.Height - Height);
}

/// <summary>The nine places where something smaller can stand in something larger.</summary>
public enum Alignment
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

public static class Alignments
{
    extension(Alignment alignment)
    {
        /// <summary>0 at the left, 0.5 in the middle, 1 at the right.</summary>
        public float Across => (int)alignment % 3 / 2f;

        /// <summary>0 at the bottom, 0.5 in the middle, 1 at the top.</summary>
        public float Up => 1 - (int)alignment / 3 / 2f;

        /// <summary>The same place as shares of width and height, as anchors and pivots count it.</summary>
        public System.Numerics.Vector2 Share => new(alignment.Across, alignment.Up);
    }
}
