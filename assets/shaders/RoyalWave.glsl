// A ring of broken gold that reaches a distance of d cells after d / 10 + 0.12 seconds. _Origin is its middle and a cell's size.
#include "noise"
uniform vec4 _Origin;
uniform float _Age;

vec4 paint()
{
    vec2 pixel = floor(place * 40.0 + 0.001);
    float way = distance((pixel + 0.5) / 40.0, _Origin.xy) / _Origin.z;
    float behind = floor(((_Age - 0.12) * 10.0 - way) * 40.0);
    if (behind < 0.0 || behind > 26.0) return vec4(0);
    if (behind < 2.0) return vec4(1.0, 0.973, 0.81, 1);
    if (behind < 5.0) return vec4(0.965, 0.851, 0.522, 1);
    // The wake crumbles.
    if (hash(floor(pixel / 2.0)) < behind / 22.0) return vec4(0);
    return behind < 12.0 ? vec4(0.851, 0.6, 0.329, 1) : vec4(0.44, 0.267, 0.184, 1);
}
