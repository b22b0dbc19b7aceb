// A mark that is seen through drifting clouds: where they are thin it shines, and nowhere does it vanish for long.
#include "pixels"
#include "noise"

vec4 paint()
{
    vec4 color = texture(_MainTex, uv) * tint;
    vec2 at = floor(place * 40.0);
    float thin = clouds(vec2(at.x + floor(_Time * 9.0), at.y - floor(_Time * 3.0)) / 11.0);
    float seen = smoothstep(0.3, 0.62, thin) * 0.75 + 0.3;
    if (seen < dither(at)) return vec4(0);
    return vec4(mix(color.rgb, vec3(1.0, 0.96, 0.81), smoothstep(0.55, 0.8, thin) * 0.6), color.a);
}
