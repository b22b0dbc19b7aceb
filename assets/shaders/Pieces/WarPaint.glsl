// A red cloth around the brow and a glare below it. _Face is the middle of the face in shares from the lower left.
#include "piece"

uniform vec2 _Face = vec2(0.5, 0.6);

// 1 while it strikes: the whole piece glows from within.
uniform float _Heat;

const vec3 cloth = vec3(0.66, 0.16, 0.22);
const vec3 ink = vec3(0.15, 0.07, 0.12);

vec4 paint()
{
    vec2 pixel = artPixel();
    vec4 color = artAt(pixel);
    if (color.a < 0.5 || dot(color.rgb, vec3(1)) < 0.3 && artAt(pixel + vec2(1, 0)).a * artAt(pixel - vec2(1, 0)).a < 0.5) return vec4(0);
    // Every 1.6 seconds the temper rises, and the eyes burn.
    float fury = pow(max(0.0, sin(_Time * 3.927)), 5.0);
    vec2 face = floor(_Face * _NativeSize);
    float up = pixel.y - face.y;
    float aside = pixel.x - face.x;
    if (up >= 2.0 && up <= 4.0) return vec4(up == 4.0 ? cloth * 1.35 : up == 2.0 ? cloth * 0.65 : cloth, 1) * tint;
    // Brows that slant inwards, and the eyes.
    float across = abs(aside);
    if (up == 1.0 && across == 4.0 || up == 0.0 && (across == 3.0 || across == 4.0) || up == -1.0 && (across == 2.0 || across == 3.0)) return vec4(mix(ink, vec3(1.0, 0.45, 0.2), fury), 1) * tint;
    if (_Heat < 0.05) return vec4(0);
    float value = dot(color.rgb, vec3(0.3, 0.59, 0.11));
    vec3 glow = value < 0.2 ? vec3(0.35, 0.1, 0.16) : value < 0.5 ? vec3(0.72, 0.23, 0.2) : value < 0.8 ? vec3(0.95, 0.57, 0.24) : vec3(1.0, 0.86, 0.45);
    return vec4(mix(color.rgb, glow, floor(_Heat * 4.0 + 0.5) / 4.0 * 0.85), 1) * tint;
}
