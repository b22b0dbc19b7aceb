// A rim of light around the inside of the shape; it runs upwards.
#include "piece"

vec4 paint()
{
    vec2 pixel = artPixel();
    if (rimInside(vec2(pixel.x, _NativeSize.y - 1.0 - pixel.y)) < 0.5) return vec4(0);
    float light = mod(pixel.y - floor(_Time * 12.0), 16.0);
    return vec4(light < 3.0 ? vec3(0.89, 1.0, 0.94) : light < 7.0 ? vec3(0.36, 0.78, 0.78) : vec3(0.15, 0.4, 0.49), 1) * tint;
}
