// A line of runes that walks round the foot, as if it were written on a ring; gold runs through it now and then.
#include "piece"

uniform float _Flash;

vec4 paint()
{
    vec2 pixel = artPixel();
    vec4 color = artAt(pixel);
    if (color.a < 0.5 || rimInside(vec2(pixel.x, _NativeSize.y - 1.0 - pixel.y)) > 0.5) return vec4(0);

    // The ring sags towards the viewer.
    float aside = (pixel.x + 0.5) / _NativeSize.x * 2.0 - 1.0;
    float line = pixel.y - 4.0 + floor(2.0 * (1.0 - aside * aside));
    float column = pixel.x + floor(_Time * 7.0);
    float stroke = mod(column, 4.0);
    if (line < 0.0 || line > 3.0 || stroke > 2.5) return vec4(0);

    // Each rune has a stem and strokes of its own.
    float rune = mod(floor(column / 4.0), 16.0);
    if (stroke > 0.5 && hash(vec2(rune * 3.0 + stroke, line + 2.0)) < 0.52) return vec4(0);
    vec3 ink = dot(color.rgb, vec3(0.3, 0.59, 0.11)) > 0.42 ? vec3(0.07, 0.39, 0.42) : vec3(0.31, 0.79, 0.74);
    float shine = mod(pixel.x - _Time * 24.0, 72.0);
    if (shine < 5.0) ink = vec3(0.96, 0.85, 0.52);
    return vec4(mix(ink, vec3(1), _Flash), 1) * tint;
}
