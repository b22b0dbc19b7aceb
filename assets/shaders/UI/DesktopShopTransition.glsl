// Smoke of burnt-out candles: it rolls in from below until nothing shows, and parts from the middle.
#include "noise"
uniform float _Progress;
uniform float _Reveal;
uniform float _Clock;
uniform vec4 _ViewPixels = vec4(1280, 720, 2, 0);

vec4 paint()
{
    vec2 size = floor(_ViewPixels.xy / _ViewPixels.z);
    vec2 at = floor(place / _ViewPixels.z);
    float billow = noise(at / 46.0 + vec2(0.0, -_Clock * 0.5)) * 0.6 + noise(at / 17.0 + vec2(_Clock * 0.4, -_Clock)) * 0.4;

    // How late the smoke comes to this place, or leaves it, from 0 to 1.
    vec2 out_ = (at - size * 0.5) / size.y;
    float late = _Reveal > 0.5 ? length(out_ * vec2(0.75, 1.0)) * 0.85 : at.y / size.y;
    float front = _Progress * 1.5 - late * 0.9 - billow * 0.5;
    float depth = _Reveal > 0.5 ? -front : front;
    if (_Reveal > 0.5 ? _Progress >= 1.0 || depth <= 0.0 : _Progress < 1.0 && depth <= 0.0) return vec4(0.0);

    // A lit rim, then ever darker rolls.
    vec3 colour = depth < 0.02 ? vec3(0.36, 0.28, 0.35) : depth < 0.06 ? vec3(0.21, 0.16, 0.23) : depth < 0.14 ? vec3(0.13, 0.10, 0.15) : vec3(0.075, 0.058, 0.09);
    if (depth > 0.14 && billow > 0.62) colour = vec3(0.10, 0.078, 0.115);
    return vec4(colour, 1.0);
}
