/*
 * Darkens the screen and moves pools of light over it through a screen pass. While the component
 * is enabled its pass is registered in ScreenPass.All, and every late update turns the current
 * Preset into material inputs. PlaceOf computes where a light stands from its index and the scaled
 * time, with Wander and Noise serving the random pattern. As Preset is read anew each frame,
 * replacing it takes effect without a restart.
 */
using System.Numerics;
using Engine;

namespace Game.Fx;

public enum AnimationPattern
{
    Circular = 0,
    FigureEight = 1,
    Random = 2,
    Oscillating = 3,
    Spiral = 4,
}

/// <summary>How many pools of light there are, how they look and how they move.</summary>
public sealed record SpotlightPreset(string Name, int SpotlightCount, float SpotlightSize, float SpotlightIntensity, float DarknessOverlay, float AnimationSpeed, float MovementRadius, Color SpotlightColor, Color OverlayColor, AnimationPattern Pattern)
{
    public static readonly SpotlightPreset[] All =
    [
        new("Classic Dance", 4, 0.8f, 0.9f, 0.7f, 1, 1.5f, Color.White, Color.Black, AnimationPattern.Circular),
        new("Disco Fever", 6, 0.6f, 1, 0.8f, 2, 2, new Color(1, 0.8f, 0.2f), new Color(0.1f, 0, 0.2f), AnimationPattern.Random),
        new("Gentle Waltz", 2, 1.2f, 0.7f, 0.5f, 0.5f, 1, new Color(0.9f, 0.9f, 1), new Color(0, 0, 0.1f), AnimationPattern.FigureEight),
        new("Spotlight Storm", 8, 0.4f, 0.8f, 0.9f, 3, 2.5f, new Color(0, 1, 1), Color.Black, AnimationPattern.Spiral),
    ];
}

/// <summary>A dark hall in which pools of light dance over the floor.</summary>
public sealed class DancingSpotlights : Component
{
    public const int MostSpotlights = 8;

    /// <summary>
    /// Built once, so that no names have to be put together each frame.
    /// </summary>
    private static readonly string[] Inputs = [.. Enumerable.Range(0, MostSpotlights).Select(i => $"_Spot{i}")];

    private readonly ScreenPass _pass = new("DancingSpotlightsPass", new Material("Spotlights"), order: 0) { Essential = true };

    public SpotlightPreset Preset { get; set; } = SpotlightPreset.All[0];

    protected override void OnEnabled()
    {
        ScreenPass.All.Add(_pass);
        _pass.Enabled = true;
    }

    protected override void OnDisabled() => ScreenPass.All.Remove(_pass);

    protected override void OnLateUpdate()
    {
        var values = _pass.Material.Values;
        // At least 1, because PlaceOf divides by the count, and at most the number of inputs.
        var count = Math.Clamp(Preset.SpotlightCount, 1, MostSpotlights);
        for (var i = 0; i < MostSpotlights; i++)
        {
            var at = i < count ? PlaceOf(i, count, (float)Clocks.Game.Seconds * Preset.AnimationSpeed) : Vector2.Zero;
            // Unused inputs are zeroed, otherwise lights of an earlier, larger preset would
            // remain.
            values.Set(Inputs[i], i < count ? new Vector4(at, Preset.SpotlightSize, Preset.SpotlightIntensity) : Vector4.Zero);
        }
        values.Set("_SpotlightColor", Preset.SpotlightColor);
        values.Set("_OverlayColor", Preset.OverlayColor);
        values.Set("_DarknessOverlay", Preset.DarknessOverlay);
    }

    /// <summary>As shares of the screen.</summary>
    public Vector2 PlaceOf(int index, int count, float time)
    {
        // Spreads the lights evenly over one turn: with four, they start a quarter turn apart.
        var phase = index / (float)count * MathF.Tau;
        var (angle, radius) = (time + phase, Preset.MovementRadius);
        var offset = Preset.Pattern switch
        {
            AnimationPattern.Circular => new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * radius,
            AnimationPattern.FigureEight => new Vector2(MathF.Sin(angle), 0.5f * MathF.Sin(2 * angle)) * radius,
            AnimationPattern.Random => Wander(index, time) * radius,
            AnimationPattern.Oscillating => new Vector2(MathF.Sin(angle), 0.6f * MathF.Cos(0.7f * time + phase)) * radius,
            AnimationPattern.Spiral => new Vector2(MathF.Cos(2 * time + phase), MathF.Sin(2 * time + phase)) * (0.5f * radius * (MathF.Sin(0.5f * time + phase) + 1)),
            _ => Vector2.Zero,
        };
        // Centres the dance on the screen. A circle of radius 1.5 spans 0.2 to 0.8 of it, and
        // radius 2.5 reaches the edges.
        return new Vector2(0.5f) + 0.2f * offset;
    }

    /// <summary>Smooth, and elsewhere every two seconds.</summary>
    private static Vector2 Wander(int index, float time)
    {
        // The row changes whenever the scaled time passes a multiple of 2, and the light jumps to
        // another place. At an animation speed of 2 that is once a second. The index term gives
        // the lights different rows.
        var row = 17 * index + 23 * MathF.Floor(0.5f * time);
        return new Vector2(Noise(row, 0.3f * time), Noise(row + 100, 0.3f * time)) * 2 - Vector2.One;
    }

    private static float Noise(float row, float along)
    {
        var step = MathF.Floor(along);
        // Blends the hashes of two neighbouring whole steps. At 4.5 it is halfway between those of
        // 4 and 5, and since adjoining spans share a hash, the value does not jump within a row.
        return float.Lerp(PixelGrid.Hash((int)(row * 57 + step)), PixelGrid.Hash((int)(row * 57 + step + 1)), Ease.SmoothStep(along - step));
    }
}
