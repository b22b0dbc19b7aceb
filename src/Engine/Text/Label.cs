using System.Numerics;

namespace Engine;

/// <summary>Text on a canvas. See <see cref="Texts"/> for its properties.</summary>
public sealed class Label : Graphic, IText, IMeasured
{
    public Label()
    {
        Block = new TextBlock(MarkDirty);
        TakesHits = false;
    }

    public TextBlock Block { get; }

    public override Vector2 PreferredSize => Block.Measure(float.PositiveInfinity);

    public Room MeasureWidth() => new(0, PreferredSize.X, 0);

    public Room MeasureHeight() => new(0, Block.Measure(Rect.Width).Y, 0);
}
