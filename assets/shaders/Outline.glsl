// The sprite with a rim of one art pixel around it. Give its material a margin of 1.
#include "pixels"
uniform vec4 _OutlineColor = vec4(1, 0.86, 0.45, 1);

vec4 paint()
{
    vec2 at = pixel();
    vec4 color = spriteAtPixel(at) * tint;
    return mix(color, _OutlineColor, rimOutside(at) * _OutlineColor.a);
}
