// A wanted mark of two crossed strokes (0), a band of metal around the waist (1), or gold with garnets around the foot (2).
#include "piece"

uniform float _Kind;
uniform float _Flash;

vec4 paint()
{
    vec2 pixel = artPixel();
    vec4 color = artAt(pixel);
    if (color.a < 0.5 || rimInside(vec2(pixel.x, _NativeSize.y - 1.0 - pixel.y)) > 0.5) return vec4(0);
    float value = dot(color.rgb, vec3(0.3, 0.59, 0.11));
    vec2 at = pixel - floor(vec2(_NativeSize.x * 0.5, _NativeSize.y * 0.34));
    if (_Kind < 0.5)
    {
        float cross = min(abs(at.x - at.y), abs(at.x + at.y));
        if (max(abs(at.x), abs(at.y)) > 6.0 || cross > 1.0) return vec4(0);
        return vec4(mix(cross < 0.5 ? vec3(0.86, 0.33, 0.28) : vec3(0.41, 0.08, 0.16), vec3(1), _Flash), 1) * tint;
    }
    if (_Kind > 1.5) at.y = pixel.y - 5.0;
    float height = at.y + floor(2.0 * (1.0 - pow(at.x / _NativeSize.x * 2.0, 2.0)));
    if (height < 0.0 || height > 3.0) return vec4(0);
    vec3 gold = height > 2.5 ? vec3(0.96, 0.85, 0.52) : height > 0.5 ? vec3(0.85, 0.6, 0.33) : vec3(0.44, 0.27, 0.18);
    if (_Kind > 1.5 && (height == 1.0 || height == 2.0) && mod(abs(at.x), 6.0) < 2.0) gold = height == 2.0 ? vec3(0.92, 0.36, 0.42) : vec3(0.6, 0.12, 0.24);
    return vec4(mix(gold * (value < 0.25 ? 0.75 : 1.0), vec3(1), _Flash), 1) * tint;
}
