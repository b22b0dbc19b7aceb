#include "pixels"
#include "noise"
// A cell rots from spots that grow together, each with a burning edge; before that it glows as a warning.
uniform float _CorruptionProgress = 0.0;
uniform float _WarningIntensity = 0.0;

vec4 paint()
{
    vec2 at = pixel();
    // Counted over the whole board, so that no two cells rot alike.
    vec2 ground = floor(place * 40.0);
    float spot = clamp((clouds(ground / 9.0) - 0.2) / 0.6, 0.0, 1.0) * 0.85 + 0.15 * hash(ground);
    float eaten = _CorruptionProgress * 1.05 - spot;
    if (_CorruptionProgress > 0.0 && eaten > 0.0)
    {
        if (eaten < 0.08 && _CorruptionProgress < 1.0) return vec4(0.84, 0.36, 0.51, 1.0);
        vec4 dead = spriteAtPixel(at);
        return vec4(dead.rgb, 0.96);
    }
    vec2 rim = min(at, _NativeSize - 1.0 - at);
    float edge = min(rim.x, rim.y) < 2.0 ? 1.0 : mod(at.x + at.y, 8.0) < 2.0 ? 0.5 : 0.18;
    return vec4(0.86, 0.33, 0.28, floor(edge * _WarningIntensity * 6.0 + 0.5) / 6.0 * 0.8);
}
