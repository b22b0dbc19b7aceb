/*
 * Floats and tints the letters of the WorldText on its own node by lending the text's block a
 * Shape callback while the component is enabled. OnLateUpdate turns game time into whole steps and
 * marks the text dirty when the step changes. Shape reads that step and not the clock, so a
 * rebuild within the same step puts the letters at the same heights.
 */
using Engine;

namespace Game.Fx;

/// <summary>Lets the letters of a text in the world float and shimmer, each in a time of its own.</summary>
public sealed class MagicalTextAnimator : Component
{
    /// <summary>How often the letters may change; between two whole pixels there is nothing to see.</summary>
    private const float StepsPerSecond = 12;

    public float bobHeight = 1.5f / Sprite.ArtPixelsPerUnit;
    public float bobSpeed = 3;
    public float speedVariation = 0.1f;
    public float phaseOffset = 0.9f;

    public bool enableColorShimmer = true;
    public float shimmerSpeed = 1;
    public float shimmerIntensity = 0.3f;

    public bool enableWave;
    public float waveAmplitude = 0.05f;
    public float waveFrequency = 2;

    private WorldText _text = null!;
    /// <summary>
    /// No step of a clock that runs from zero equals -1, so the first visible frame marks the text.
    /// </summary>
    private long _step = -1;

    protected override void OnCreated() => _text = Get<WorldText>() ?? throw new InvalidOperationException("There is no text to float.");

    protected override void OnEnabled() => _text.Block.Shaping = Shape;

    protected override void OnDisabled() => _text.Block.Shaping = null;

    protected override void OnLateUpdate()
    {
        var step = (long)(Clocks.Game.Seconds * StepsPerSecond);
        // An invisible text leaves _step as it was, so the next step after it shows again still
        // counts as new.
        if (step == _step || _text.Color.A <= 0) return;
        _step = step;
        _text.MarkDirty();
    }

    private void Shape(Mesh mesh, IReadOnlyList<Letter> letters)
    {
        var now = _step / StepsPerSecond;
        for (var i = 0; i < letters.Count; i++)
        {
            var speed = bobSpeed * (1 + speedVariation * (2 * PixelGrid.Hash(i) - 1));
            var height = bobHeight * MathF.Sin(now * speed - i * phaseOffset);
            if (enableWave) height += waveAmplitude * MathF.Sin(now * waveFrequency - 0.5f * i);
            // Letters move by whole art pixels: a height of 0.75 pixels becomes 1, one of 0.4
            // becomes 0.
            height = MathF.Round(height * Sprite.ArtPixelsPerUnit) / Sprite.ArtPixelsPerUnit;
            var light = enableColorShimmer ? 1 + shimmerIntensity * (0.5f + 0.5f * MathF.Sin(0.7f * i + now * shimmerSpeed)) : 1;
            foreach (ref var vertex in mesh.Vertices.Slice(letters[i].FirstVertex, letters[i].VertexCount))
            {
                vertex.Position.Y += height;
                vertex.Color = Lighten(vertex.Color, light);
            }
        }
    }

    private static Color32 Lighten(Color32 color, float by)
    {
        // The cap must come before the cast: 200 * 1.3 is 260, which does not fit a byte and
        // becomes 255.
        byte Part(byte part) => (byte)MathF.Min(part * by, 255);
        return new Color32(Part(color.R), Part(color.G), Part(color.B), color.A);
    }
}
