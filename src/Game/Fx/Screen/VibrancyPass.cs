/*
 * Holds the settings of a colour grade and hands them to a screen pass. The fields are plain
 * values: a change reaches the material when Apply is called or Enabled is set to true.
 */
using Engine;

namespace Game.Fx;

/// <summary>A grade over the finished world: saturation, light, contrast, warmth and a vignette.</summary>
public sealed class VibrancyPass
{
    private readonly ScreenPass _pass = new("VibrancyEffect", new Material("Vibrancy"), order: 10);

    public float saturation = 1.3f;
    public float brightness = 1.1f;
    public float contrast = 1.1f;
    public float warmth = 0.1f;
    public float vignetteIntensity = 0.3f;
    public float vignetteSoftness = 0.8f;

    public bool Enabled
    {
        get => _pass.Enabled;
        set
        {
            // Registers the pass on the first assignment, even of false, and the check prevents a
            // second entry. Switching off leaves it in the list, merely disabled.
            if (!ScreenPass.All.Contains(_pass)) ScreenPass.All.Add(_pass);
            _pass.Enabled = value;
            if (value) Apply();
        }
    }

    /// <summary>After a change of the values.</summary>
    public void Apply()
    {
        var values = _pass.Material.Values;
        values.Set("_Saturation", saturation);
        values.Set("_Brightness", brightness);
        values.Set("_Contrast", contrast);
        values.Set("_WarmthAmount", warmth);
        values.Set("_VignetteIntensity", vignetteIntensity);
        values.Set("_VignetteSoftness", vignetteSoftness);
        values.Set("_ColorBoostThreshold", 0.3f);
    }
}
