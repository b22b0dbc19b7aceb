// Chips of a broken piece. Red of the vertices is a chip's chance, green its height on the piece. They flash when struck and are eaten
// away pixel by pixel over the last share of their life.
#include "noise"

uniform float _Age;
uniform vec2 _Life = vec2(1);

// A colour that soaks in during the first third of a second; alpha is its strength.
uniform vec4 _Stain = vec4(0);

vec4 paint()
{
    vec4 color = texture(_MainTex, uv);
    if (color.a < 0.5) return vec4(0);
    vec2 texel = floor(uv * vec2(textureSize(_MainTex, 0)));
    float erosion = (_Age / _Life.x - 1.0 + _Life.y) / max(_Life.y, 0.001);
    if (_Life.y > 0.0 && hash(texel) * 0.7 + tint.r * 0.3 < erosion) return vec4(0);
    float light = dot(color.rgb, vec3(0.3, 0.59, 0.11));
    color.rgb = mix(color.rgb, _Stain.rgb * (0.35 + light), _Stain.a * min(_Age * 3.0, 1.0));
    if (_Life.y > 0.0 && _Age > 0.0 && _Age < 0.05) color.rgb = mix(color.rgb, vec3(1, 0.97, 0.84), 0.8);
    return vec4(color.rgb, color.a * tint.a);
}
