// A board filmed at its own pixels, enlarged by any factor: texels stay flat, only their edges are blended.
uniform float _Flash = 0.0;
// The last blow, frozen: printed in ink, wax and parchment.
uniform float _Decree = 0.0;

const vec3 Ink = vec3(0.075, 0.03, 0.06);
const vec3 Wax = vec3(0.66, 0.1, 0.17);
const vec3 Paper = vec3(0.98, 0.9, 0.74);

vec4 paint()
{
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 at = uv * size;
    vec2 zoom = 1.0 / max(fwidth(at), vec2(1e-4));
    vec2 edge = floor(at - 0.5) + 0.5;
    vec2 part = clamp((at - edge - 0.5) * zoom + 0.5, 0.0, 1.0);
    vec3 color = texture(_MainTex, (edge + part) / size).rgb;

    float light = dot(color, vec3(0.3, 0.59, 0.11));
    vec3 print = light < 0.22 ? Ink : light < 0.4 ? mix(Ink, Wax, 0.55) : light < 0.68 ? Wax : Paper;
    color = mix(color, print, _Decree);
    return vec4(mix(color, vec3(1), _Flash), 1) * tint;
}
