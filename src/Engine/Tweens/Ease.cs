/*
 * Pure functions that turn a tween's share of time into a share of the way; Tween.Advance calls
 * the one set as its Curve. Only InOutExpo and SmoothStep clamp t themselves.
 */
namespace Engine;

/// <summary>The curves of motion, each from 0 to 1 over 0 to 1.</summary>
public static class Ease
{
    public static float Linear(float t) => t;
    public static float InQuad(float t) => t * t;
    public static float OutQuad(float t) => t * (2 - t);
    public static float InOutQuad(float t) => t < 0.5f ? 2 * t * t : 1 - 2 * (1 - t) * (1 - t);
    public static float InCubic(float t) => t * t * t;
    public static float OutCubic(float t) => 1 - (1 - t) * (1 - t) * (1 - t);
    public static float InOutCubic(float t) => t < 0.5f ? 4 * t * t * t : 1 - 4 * (1 - t) * (1 - t) * (1 - t);
    public static float InOutSine(float t) => (1 - MathF.Cos(t * MathF.PI)) / 2;
    public static float InOutExpo(float t) =>
        t is <= 0 or >= 1 ? Math.Clamp(t, 0, 1) : t < 0.5f ? MathF.Pow(2, 20 * t - 10) / 2 : 1 - MathF.Pow(2, 10 - 20 * t) / 2;
    public static float InBack(float t) => Back(t, 1.70158f);
    public static float OutBack(float t) => 1 - Back(1 - t, 1.70158f);
    public static float SmoothStep(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>
    /// Dips below 0 until t reaches overshoot / (overshoot + 1), about 0.63 for 1.70158, then
    /// climbs to 1. OutBack mirrors this, so it passes 1 before it settles.
    /// </summary>
    private static float Back(float t, float overshoot) => t * t * ((overshoot + 1) * t - overshoot);
}
