// Light through a prism: bands of colour wander up the piece and keep its shading.
#include "piece"

uniform float _Flash;

vec3 hue(float turn)
{
    return clamp(abs(mod(turn * 6.0 + vec3(0, 4, 2), 6.0) - 3.0) - 1.0, 0.0, 1.0);
}

vec4 paint()
{
    vec2 pixel = artPixel();
    float wave = floor(sin(pixel.y * 0.35 + _Time * 2.4) * 0.75 + 0.5);
    vec4 color = artAt(pixel + vec2(wave, 0));
    if (color.a < 0.5) return vec4(0);
    float light = dot(color.rgb, vec3(0.3, 0.59, 0.11));
    float band = floor((pixel.y + pixel.x * 0.5 - _Time * 9.0) / 6.0) / 9.0;
    vec3 prism = mix(vec3(1), hue(band), 0.55) * (0.25 + light * 1.0);
    vec3 result = light < 0.14 ? color.rgb : mix(color.rgb, prism, 0.75);
    return vec4(mix(result, vec3(1), _Flash), color.a) * tint;
}
