using System.Numerics;
using Engine;

namespace Game.Fx;

/// <summary>How somebody comes down by parachute: slowly, until the silk lets go, and the rest in a short drop.</summary>
public static class ParachuteFall
{
    public const float Release = 0.68f, Landing = 0.9f, Seconds = 1.65f;

    /// <summary>Above the resting place; the height and the sway in one, the squash around the foot, and the lean in degrees.</summary>
    public static (Vector2 Offset, float Stretch, float Lean) At(float age, float drop, float cell)
    {
        var (fallen, swing) = (Math.Clamp(age / Landing, 0, 1), MathF.Sin(1.6f * MathF.PI * Math.Clamp(age / Landing, 0, 1)));
        var aside = (1 - fallen) * 0.12f * swing * cell;
        var landed = age - Landing;
        var squash = landed < 0 ? 0 : 0.15f * (landed < 0.045f ? Ease.SmoothStep(landed / 0.045f) : 1 - Ease.SmoothStep((landed - 0.08f) / 0.17f));
        var pull = 0.065f * MathF.Sin(MathF.PI * Math.Clamp((age - 0.07f) / 0.18f, 0, 1));
        return (new Vector2(aside, Height(age) * drop), pull - squash, -7 * swing * (1 - fallen));
    }

    /// <summary>How much there is to see of the silk, which sinks and fades after it has let go.</summary>
    public static float Silk(float age) => Ease.SmoothStep(age / 0.055f) * (1 - Ease.SmoothStep((age - 1.22f) / 0.3f));

    /// <summary>The share of the fall that is left.</summary>
    private static float Height(float age) => age switch
    {
        < 0.14f => 1 - 0.24f * (age / 0.14f) * (age / 0.14f),
        < 0.24f => 0.76f - 0.03f * (age - 0.14f) / 0.1f,
        < Release => 0.73f - 0.59f * (age - 0.24f) / 0.44f,
        _ => 0.14f * (1 - MathF.Pow(Math.Clamp((age - Release) / (Landing - Release), 0, 1), 2.6f)),
    };
}
