// The picture of the other side, through which a gleam wanders from time to time.
#include "piece"

uniform float _PhaseOffset;
uniform float _Reveal = 1;

vec4 paint()
{
    vec2 pixel = artPixel();
    vec4 color = artAt(pixel);
    float gleam = mod(_Time + _PhaseOffset, 3.0) * 60.0 - pixel.x - pixel.y;
    if (hash(floor(pixel / 2.0)) > _Reveal) return vec4(0);
    if (color.a < 0.5 || gleam > 0.0 && gleam < 14.0 && (gleam > 3.0 && gleam < 11.0 || mod(pixel.x + pixel.y, 2.0) < 1.0)) return vec4(0);
    return color * tint;
}
