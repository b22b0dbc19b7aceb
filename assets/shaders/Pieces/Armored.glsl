// Riveted plates over the piece, with a gleam that crosses them now and then.
#include "piece"
#include "tones"
#include "perk"

uniform float _Flash;
uniform float _DissolveAmount;

vec4 paint()
{
    vec2 pixel = artPixel();
    vec4 color = artAt(pixel);
    if (color.a < 0.5) return vec4(0);
    vec2 plate = floor(pixel / vec2(8.0, 6.0));
    if (hash(plate) < _DissolveAmount || ofPerk(pixel)) return color * tint;

    // The outline stays; what is inside becomes metal as light as the piece was, so that sides stay apart.
    int shade = toneOf(color.rgb);
    bool outline = artAt(pixel + vec2(1, 0)).a < 0.5 || artAt(pixel - vec2(1, 0)).a < 0.5 || artAt(pixel + vec2(0, 1)).a < 0.5 || artAt(pixel - vec2(0, 1)).a < 0.5;
    if (outline) return vec4(tone(0).rgb, color.a) * tint;
    shade = min(shade, 4);
    float row = mod(pixel.y, 8.0);
    if (row == 0.0) shade = max(shade - 2, 1);
    if (row == 1.0) shade = min(shade + 1, 5);
    if (row == 3.0 && mod(pixel.x + 2.0, 7.0) == 0.0) shade = max(shade - 1, 1);
    float gleam = pixel.x + pixel.y - mod(_Time * 46.0, 190.0) + 20.0;
    if (gleam > 0.0 && gleam < 4.0) shade = min(shade + 2, 5);
    return vec4(mix(tone(shade).rgb, vec3(1), _Flash), color.a) * tint;
}
