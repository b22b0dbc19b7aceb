// Striped wool from the foot to the neck, knitted up to _Reveal of that.
#include "piece"

const vec3 dark[2] = vec3[](vec3(0.12, 0.35, 0.34), vec3(0.66, 0.46, 0.24));
const vec3 middle[2] = vec3[](vec3(0.23, 0.56, 0.49), vec3(0.94, 0.78, 0.38));
const vec3 light[2] = vec3[](vec3(0.45, 0.75, 0.62), vec3(0.98, 0.91, 0.69));

uniform float _Reveal = 1;

vec4 paint()
{
    vec2 pixel = artPixel();
    vec4 color = artAt(pixel);
    if (color.a < 0.5 || pixel.y < 2.0 || pixel.y > _NativeSize.y * 0.56 * _Reveal || rimInside(vec2(pixel.x, _NativeSize.y - 1.0 - pixel.y)) > 0.5) return vec4(0);
    float value = dot(color.rgb, vec3(0.3, 0.59, 0.11));
    // Bands sag towards the viewer.
    float sag = floor(2.5 * (1.0 - pow((pixel.x + 0.5) / _NativeSize.x * 2.0 - 1.0, 2.0)));
    int stripe = int(mod(floor((pixel.y + sag) / 3.0), 2.0));
    return vec4(value < 0.3 ? dark[stripe] : value < 0.75 ? middle[stripe] : light[stripe], color.a) * tint;
}
