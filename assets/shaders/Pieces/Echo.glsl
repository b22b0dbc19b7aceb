// The bare shape in one colour, thinned out on a grid instead of faded.
#include "piece"

vec4 paint()
{
    vec2 pixel = artPixel();
    if (artAt(pixel).a < 0.5 || mod(pixel.x + pixel.y, 2.0) > 0.5) return vec4(0);
    return tint;
}
