// A piece stands, so its art pixels are counted from its lower left here.
#include "pixels"
#include "noise"

vec2 artPixel()
{
    vec2 at = pixel();
    return vec2(at.x, _NativeSize.y - 1.0 - at.y);
}

vec4 artAt(vec2 at)
{
    return spriteAtPixel(vec2(at.x, _NativeSize.y - 1.0 - at.y));
}
