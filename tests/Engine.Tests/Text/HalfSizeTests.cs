using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class HalfSizeTests
{
    /// <summary>Between two pixels a letter would lose whole strokes: "+" would read "−".</summary>
    [Fact]
    public void Labels_at_half_size_keep_every_stroke_wherever_they_stand()
    {
        using var easel = new Easel();
        var canvas = new Node("canvas").Add(new Canvas { Scaling = CanvasScaling.Fixed });
        var label = new Node("label", canvas.Node) { LocalScale = new Vector2(0.5f) }.Add(new Label { Text = "+\n+i+", Alignment = Alignment.Center });
        var strokes = new HashSet<int>();
        for (var place = 0; place < 16; place++)
        {
            label.Rect.Pin(Alignment.Center, new Vector2(place % 4 / 2f, place % 3 / 2f), new Vector2(60 + place / 4, 60 + place % 2));
            easel.Step();
            easel.Step();
            strokes.Add(Graphics.Screenshot().Pixels.Count(pixel => pixel.R > 0));
        }
        Assert.True(strokes is { Count: 1 } && strokes.Single() > 20, string.Join(", ", strokes));
    }
}
