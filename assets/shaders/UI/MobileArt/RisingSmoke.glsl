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
    float below = _Fill < 1.0 ? _Fill * 1.5 - high - billow * 0.4 : 1.0;
    float above = _Clear > 0.0 ? high + billow * 0.4 - _Clear * 1.5 : 1.0;
    float depth = min(below, above);
    return depth > 0.0 ? vec4(smokeTone(depth, billow), 1.0) : vec4(0.0);
}
