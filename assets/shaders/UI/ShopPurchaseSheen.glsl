// A band of light that runs over a thing once, from the upper left.
#include "pixels"
uniform float _Progress;

vec4 paint()
{
    vec2 at = pixel();
    float along = (at.x + at.y * 0.5) / (_NativeSize.x + _NativeSize.y * 0.5);
    float away = abs(along - mix(-0.2, 1.2, _Progress));
    float light = away < 0.035 ? 0.75 : away < 0.09 ? 0.35 : 0.0;
    return vec4(1.0, 0.96, 0.82, texture(_MainTex, uv).a * light * tint.a);
}
