// Corruption breathes in the flesh of its pieces; melancholy (_Mode 0) lays a cold blue over them that runs down in tears.
#include "piece"
#include "tones"

uniform float _Mode;
uniform float _Restless = 1;
uniform float _PhaseOffset;

vec4 paint()
{
    vec2 pixel = artPixel();
    float time = _Time + _PhaseOffset;
    if (_Mode > 0.5)
    {
        vec2 sway = vec2(_Restless * floor(sin(time * 1.3 + pixel.y * 0.06) * 0.7 * pixel.y / _NativeSize.y + 0.5), 0);
        vec4 flesh = artAt(pixel + sway);
        // Only the flesh is red over green; it swells and pales.
        if (flesh.r > flesh.g * 1.25 && flesh.r > 0.2) flesh.rgb *= 1.0 + 0.16 * floor(sin(time * 2.6) * 1.49 + 0.5) * _Restless;
        return flesh * tint;
    }
    vec4 color = artAt(pixel);
    if (color.a < 0.5) return vec4(0);
    int shade = toneOf(color.rgb);
    float column = floor(pixel.x / 3.0);
    float tear = mod(pixel.y + time * 7.0 * _Restless + hash(vec2(column, 1.0)) * 40.0, 40.0);
    if (tear < 4.0 && shade > 0 && hash(vec2(column, 2.0)) > 0.55) shade = min(shade + 1, 5);
    return vec4(tone(shade).rgb, color.a) * tint;
}
