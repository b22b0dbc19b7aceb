// Polished plates up to the neck, with a brass collar and a gleam that crosses them now and then. The head stays as it is and tells whose piece it is.
#include "piece"
#include "tones"
#include "perk"

uniform float _Flash;
// In the piece's middle. A horse's neck leans.
uniform float _Neck = 20;
uniform float _Lean;
uniform float _DissolveAmount;

const vec3 Brass = vec3(0.965, 0.851, 0.522), DarkBrass = vec3(0.663, 0.463, 0.235);

vec4 paint()
{
    vec2 pixel = artPixel();
    vec4 color = artAt(pixel);
    if (color.a < 0.5) return vec4(0);
    float below = floor(_Neck + _Lean * (pixel.x - _NativeSize.x / 2.0)) - pixel.y;
    bool outline = artAt(pixel + vec2(1, 0)).a < 0.5 || artAt(pixel - vec2(1, 0)).a < 0.5 || artAt(pixel - vec2(0, 1)).a < 0.5;
    bool bare = below < 0.0 || hash(floor(pixel / vec2(8.0, 6.0))) < _DissolveAmount;
    if (bare || outline || ofPerk(pixel)) return vec4(mix(color.rgb, vec3(1), _Flash), color.a) * tint;
    if (below < 2.0) return vec4(mix(below < 1.0 ? Brass : DarkBrass, vec3(1), _Flash), color.a) * tint;

    // Ivory is lighter than steel, and obsidian darker.
    int shade = toneOf(color.rgb);
    shade = clamp(color.r > color.b ? shade - 1 : shade + 1, 1, 5);
    float row = mod(_Neck - pixel.y, 7.0);
    if (row == 1.0) shade = 1;
    if (row == 2.0) shade = min(shade + 1, 5);
    float gleam = pixel.x - mod(_Time * 40.0, 200.0);
    if (gleam > 0.0 && gleam < 3.0) shade = min(shade + 1, 5);
    return vec4(mix(tone(shade).rgb, vec3(1), _Flash), color.a) * tint;
}
