// Smoke that rises from the window's foot until nothing shows, and drifts off at the top.
#include "smoke"
uniform float _Fill;
uniform float _Clear;
uniform float _Clock;
uniform vec4 _ViewPixels = vec4(390, 844, 2, 0);

vec4 paint()
{
    float high = floor(place.y / _ViewPixels.z) * _ViewPixels.z / _ViewPixels.y;
    float billow = billowOf(floor(place / _ViewPixels.z), _Clock);
    // Rolls as high as a third of the window; neither end of the way passes without anything to see.
    float late = high + clamp((billow - 0.2) / 0.6, 0.0, 1.0) * 0.35;
    float below = _Fill < 1.0 ? _Fill * 1.35 - late : 1.0;
    float above = _Clear > 0.0 ? late - _Clear * 1.35 : 1.0;
    float depth = min(below, above);
    return depth > 0.0 ? vec4(smokeTone(depth, billow), 1.0) : vec4(0.0);
}
