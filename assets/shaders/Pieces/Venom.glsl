// Poison has soaked the piece from its foot to about half its height, with a surface that laps.
#include "piece"
#include "tones"
#include "perk"

uniform float _Level = 0.5;
uniform float _Flash;

vec4 paint()
{
    vec2 pixel = artPixel();
    vec4 color = artAt(pixel);
    float surface = _NativeSize.y * _Level + floor(sin(pixel.x * 0.4 + _Time * 2.5) * 1.4 + 0.5);
    if (color.a < 0.5 || pixel.y > surface || ofPerk(pixel)) return vec4(0);
    int shade = toneOf(color.rgb);
    if (pixel.y > surface - 1.0 && shade > 0) shade = 5;
    return vec4(mix(tone(shade).rgb, vec3(1), _Flash), color.a) * tint;
}
