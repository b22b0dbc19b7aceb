// Light through a prism, which makes the piece waver.
#include "piece"
#include "prism"
#include "perk"

uniform float _Flash;

vec4 paint()
{
    vec2 pixel = artPixel();
    float wave = floor(sin(pixel.y * 0.35 + _Time * 2.4) * 0.75 + 0.5);
    vec4 color = artAt(pixel + vec2(wave, 0));
    if (color.a < 0.5) return vec4(0);
    if (ofPerk(pixel + vec2(wave, 0))) return color * tint;
    return vec4(mix(throughPrism(color.rgb, pixel), vec3(1), _Flash), color.a) * tint;
}
