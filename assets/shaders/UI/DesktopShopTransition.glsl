// Smoke of burnt-out candles: it rolls in from below until nothing shows, and parts from the middle.
#include "smoke"
uniform float _Progress;
uniform float _Reveal;
uniform float _Clock;
uniform vec4 _ViewPixels = vec4(1280, 720, 2, 0);

vec4 paint()
{
    vec2 size = floor(_ViewPixels.xy / _ViewPixels.z);
    vec2 at = floor(place / _ViewPixels.z);
    float billow = billowOf(at, _Clock);

    // How late the smoke comes to this place, or leaves it, from 0 to 1.
    vec2 out_ = (at - size * 0.5) / size.y;
    float late = _Reveal > 0.5 ? length(out_ * vec2(0.75, 1.0)) * 0.85 : at.y / size.y;
    float front = _Progress * 1.5 - late * 0.9 - billow * 0.5;
    float depth = _Reveal > 0.5 ? -front : front;
    if (_Reveal > 0.5 ? _Progress >= 1.0 || depth <= 0.0 : _Progress < 1.0 && depth <= 0.0) return vec4(0.0);
    return vec4(smokeTone(depth, billow), 1.0);
}
