// A piece in another material, from its foot up to _Reveal of its height.
#include "piece"
#include "tones"

uniform float _Reveal = 1;
uniform float _Flash;

vec4 paint()
{
    vec2 pixel = artPixel();
    vec4 color = artAt(pixel);
    float ragged = hash(vec2(floor(pixel.x / 2.0), 5.0)) * 0.12;
    if (color.a < 0.5 || pixel.y / _NativeSize.y > _Reveal * 1.13 - ragged) return vec4(0);
    return vec4(mix(tone(toneOf(color.rgb)).rgb, vec3(1), _Flash), color.a) * tint;
}
