// Lets the picture crumble pixel by pixel, from 0 (whole) to 1 (gone), with an edge that glows on its way.
#include "pixels"
#include "noise"
uniform float _DissolveAmount = 0.0;
uniform vec4 _EdgeColor = vec4(1, 0.75, 0.3, 1);

vec4 paint()
{
    vec4 color = texture(_MainTex, uv) * tint;
    vec2 at = pixel();
    // Noise keeps to the middle of its range; spread it, so that the picture goes evenly.
    float strength = smoothstep(0.2, 0.8, clouds(at / 9.0) * 0.85 + hash(at) * 0.15);
    float left = mix(0.01, 1.0, strength) - _DissolveAmount * 1.01;
    if (left <= 0.0) return vec4(0);
    float edge = step(left, 0.07) * step(0.001, _DissolveAmount);
    color.rgb = mix(color.rgb, _EdgeColor.rgb, edge * _EdgeColor.a);
    return color;
}
