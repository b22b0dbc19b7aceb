/*
 * Moves the letters of the WorldText on its own node by reshaping their mesh. While enabled, Shape
 * is hooked into the text block; OnLateUpdate advances _age, sets the opacity and marks the text
 * dirty, so that Shape works with the new age. Enter, hold and exit follow one another on that
 * age, and after the last the node is destroyed.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>Fans the letters of a text in the world out along an arc, holds them there, draws them in again and removes the text.</summary>
public sealed class CelebratoryTextAnimator : Component
{
    /// <summary>In world units; the arc's angle in degrees.</summary>
    public float baseRadius = 2, arcAngle = 180;
    public Vector2 arcCenter;

    /// <summary>
    /// In seconds; together they give the text's life, 1.8 with these values.
    /// </summary>
    public float enterDuration = 0.3f, holdDuration = 1, exitDuration = 0.5f;

    public bool enableBobbing = true;
    public float bobHeight = 0.05f, bobSpeed = 3, phaseOffset = 0.5f;

    public bool enablePop;
    public float popDuration = 0.22f, popOvershoot = 0.18f, liftDistance = 0.12f;

    public bool enableOutline = true;
    public Color outlineColor = Color.Black;

    private WorldText _text = null!;
    private float _age;

    protected override void OnCreated()
    {
        // The text must be on the node before this component is added.
        _text = Get<WorldText>() ?? throw new InvalidOperationException("There is no text to celebrate with.");
        _text.Wraps = false;
    }

    protected override void OnStarted()
    {
        // Read only once, so later changes to the outline fields have no effect.
        if (enableOutline) _text.Outline = outlineColor;
    }

    protected override void OnEnabled() => _text.Block.Shaping = Shape;

    protected override void OnDisabled()
    {
        // Without this the letters would stay spread, and the text as faint as the fade had left
        // it.
        _text.Block.Shaping = null;
        _text.Color = _text.Color.WithAlpha(1);
    }

    /// <summary>Begins again with other words.</summary>
    public void SetText(string text) => (_text.Text, _age) = (text, 0);

    protected override void OnLateUpdate()
    {
        _age += Clocks.Game.Step;
        if (_age >= enterDuration + holdDuration + exitDuration)
        {
            Node.Destroy();
            return;
        }
        _text.Color = _text.Color.WithAlpha(Ease.SmoothStep(_age / enterDuration) * (1 - Leaving));
        _text.MarkDirty();
    }

    /// <summary>
    /// Stays 0 through enter and hold, where the argument is negative, so SmoothStep must hold at 0
    /// there. Halfway through the exit it is 0.5, which halves both opacity and radius.
    /// </summary>
    private float Leaving => Ease.SmoothStep((_age - enterDuration - holdDuration) / exitDuration);

    private void Shape(Mesh mesh, IReadOnlyList<Letter> letters)
    {
        // Opens from half the radius to the whole, then closes to nothing.
        var radius = baseRadius * (0.5f + 0.5f * Ease.SmoothStep(_age / enterDuration)) * (1 - Leaving);
        var scale = enablePop ? PopScale(_age) : 1;
        var lift = enablePop ? liftDistance * Ease.SmoothStep(_age / (enterDuration + holdDuration + exitDuration)) : 0;
        for (var i = 0; i < letters.Count; i++)
        {
            var vertices = mesh.Vertices.Slice(letters[i].FirstVertex, letters[i].VertexCount);
            // A letter without vertices is passed over but keeps its place on the arc.
            if (vertices.IsEmpty) continue;
            // Each letter is phaseOffset radians ahead of the one before, so the bobbing runs
            // along the text as a wave.
            var bob = enableBobbing ? bobHeight * MathF.Sin((float)Clocks.Game.Seconds * bobSpeed + phaseOffset * i) : 0;
            var shift = PixelGrid.Snap(PlaceOf(i, letters.Count, radius) * scale + new Vector2(0, bob + lift), 1f / Sprite.ArtPixelsPerUnit);
            // The ref writes into the mesh itself; a plain copy would change nothing.
            foreach (ref var vertex in vertices) vertex.Position = vertex.Position * scale + shift;
        }
    }

    /// <summary>How far a letter stands from where it is written.</summary>
    public Vector2 PlaceOf(int letter, int count, float radius)
    {
        // One letter has no spread, and count - 1 would divide by zero.
        if (count < 2) return arcCenter;
        // The angle is measured from straight up. Five letters on 180 degrees with radius 2 put
        // the first at (-2, 0), the third at (0, 2) and the last at (2, 0).
        var (sin, cos) = MathF.SinCos((letter / (count - 1f) - 0.5f) * arcAngle * MathF.PI / 180);
        return arcCenter + new Vector2(sin, cos) * radius;
    }

    /// <summary>Springs up beyond its size, sinks a little below it, and settles.</summary>
    public float PopScale(float age)
    {
        var share = Math.Clamp(age / MathF.Max(popDuration, 0.01f), 0, 1);
        var peak = 1 + popOvershoot;
        // With the default values it grows from 0.72 to 1.18 by 0.088 seconds, falls to 0.97 by
        // 0.158, and is 1 from 0.22 on.
        return share switch
        {
            < 0.4f => float.Lerp(0.72f, peak, Ease.OutCubic(share / 0.4f)),
            < 0.72f => float.Lerp(peak, 0.97f, Ease.SmoothStep((share - 0.4f) / 0.32f)),
            _ => float.Lerp(0.97f, 1, Ease.SmoothStep((share - 0.72f) / 0.28f)),
        };
    }
}
