using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Lets the letters of a text in the world float, each in a time of its own.</summary>
public sealed class MagicalTextAnimator : Component
{
    /// <summary>How often the letters may change their place; between two whole pixels there is nothing to see.</summary>
    private const float StepsPerSecond = 12;

    public float bobHeight = 1.5f / Sprite.ArtPixelsPerUnit;
    public float bobSpeed = 3;
    public float phaseOffset = 0.9f;

    private WorldText _text = null!;
    private long _step = -1;

    protected override void OnCreated()
    {
        _text = Get<WorldText>() ?? throw new InvalidOperationException("There is no text to float.");
        _text.Block.Shaping = Shape;
    }

    protected override void OnLateUpdate()
    {
        var step = (long)(Clocks.Game.Seconds * StepsPerSecond);
        if (step == _step || _text.Color.A <= 0) return;
        _step = step;
        _text.MarkDirty();
    }

    private void Shape(Mesh mesh, IReadOnlyList<Letter> letters)
    {
        for (var i = 0; i < letters.Count; i++)
        {
            var height = MathF.Round(bobHeight * Sprite.ArtPixelsPerUnit * MathF.Sin(_step / StepsPerSecond * bobSpeed - i * phaseOffset)) / Sprite.ArtPixelsPerUnit;
            foreach (ref var vertex in mesh.Vertices.Slice(letters[i].FirstVertex, letters[i].VertexCount)) vertex.Position.Y += height;
        }
    }
}
