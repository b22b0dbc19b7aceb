// Rose and gloss.
#include "piece"
#include "tones"
#include "perk"

uniform float _Flash;

vec4 paint()
{
    vec2 pixel = artPixel();
    vec4 color = artAt(pixel);
    if (color.a < 0.5) return vec4(0);
    if (ofPerk(pixel)) return color * tint;
    int shade = toneOf(color.rgb);
    float gleam = pixel.x - pixel.y + 60.0 - mod(_Time * 40.0, 160.0);
    if (gleam > 0.0 && gleam < 3.0 && shade > 0) shade = min(shade + 2, 5);
    return vec4(mix(tone(shade).rgb, vec3(1), _Flash), color.a) * tint;
}
