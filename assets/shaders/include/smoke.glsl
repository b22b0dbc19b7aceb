// Smoke of burnt-out candles, in flat tones.
#include "noise"

// How far the rolls reach at a place, from 0 to 1; they drift with the seconds.
float billowOf(vec2 at, float seconds)
{
    return noise(at / 46.0 + vec2(0.0, -seconds * 0.5)) * 0.6 + noise(at / 17.0 + vec2(seconds * 0.4, -seconds)) * 0.4;
}

// A lit rim, then ever darker rolls.
vec3 smokeTone(float depth, float billow)
{
    if (depth > 0.14 && billow > 0.62) return vec3(0.10, 0.078, 0.115);
    return depth < 0.02 ? vec3(0.36, 0.28, 0.35) : depth < 0.06 ? vec3(0.21, 0.16, 0.23) : depth < 0.14 ? vec3(0.13, 0.10, 0.15) : vec3(0.075, 0.058, 0.09);
}
