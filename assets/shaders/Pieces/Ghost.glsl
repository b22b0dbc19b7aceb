// A piece of cold mist: it hovers, and its foot hangs down in wisps.
#include "piece"
#include "tones"

uniform float _Flash;
uniform float _Reveal = 1;

vec4 paint()
{
    float time = _Time * 1.6;
    vec2 pixel = artPixel();
    pixel.y -= 2.0 + floor(sin(time) + 0.5);
    vec4 color = artAt(pixel);
    if (color.a < 0.5) return vec4(0);

    // Below the knees only some columns reach down, each as far as its own wave lets it.
    float column = floor(pixel.x / 2.0);
    float length = 5.0 + 3.0 * sin(column * 2.1 + time * 1.7) + 4.0 * hash(vec2(column, 3.0));
    if (pixel.y < length - 1.0) return vec4(0);
    int shade = toneOf(color.rgb);
    if (pixel.y < length + 1.0) shade = 1;
    if (hash(pixel) > _Reveal) return vec4(0);
    vec3 light = mix(tone(shade).rgb, vec3(1), _Flash);
    return vec4(light, color.a * 0.9) * tint;
}
