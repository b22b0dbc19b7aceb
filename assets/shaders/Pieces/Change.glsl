// A new look rises from the foot and eats the old one, with a bright seam between them. Both stand on the same ground.
#include "piece"
#include "prism"

uniform sampler2D _FromTex;
uniform vec4 _FromRect;
uniform vec2 _FromSize;
uniform float _Progress;
uniform float _Flash;
uniform vec4 _Accent = vec4(1);

// 1 for a shape-shifter: it keeps its colours meanwhile, and wavers.
uniform float _Prism;

vec4 oldAt(vec2 pixel)
{
    vec2 share = (pixel + vec2(floor((_FromSize.x - _NativeSize.x) * 0.5), 0) + 0.5) / _FromSize;
    if (share.x < 0.0 || share.y < 0.0 || share.x > 1.0 || share.y > 1.0) return vec4(0);
    return texture(_FromTex, _FromRect.xy + vec2(share.x, 1.0 - share.y) * _FromRect.zw);
}

vec4 paint()
{
    vec2 pixel = artPixel();
    pixel.x += floor(_Prism * sin(pixel.y * 0.35 + _Time * 9.0) * 4.0 * _Progress * (1.0 - _Progress) * 4.0 + 0.5);
    float height = max(_FromSize.y, _NativeSize.y) + 8.0;
    float line = _Progress * height - 4.0 + floor(hash(vec2(floor(pixel.x / 2.0), 7.0)) * 5.0);
    vec4 color = pixel.y < line ? artAt(pixel) : oldAt(pixel);
    if (color.a < 0.5) return vec4(0);
    if (_Prism > 0.5) color.rgb = throughPrism(color.rgb, pixel);
    if (_Progress > 0.0 && _Progress < 1.0 && abs(pixel.y - line) < 1.5) color.rgb = _Accent.rgb;
    return vec4(mix(color.rgb, vec3(1), _Flash), color.a) * tint;
}
