// A card that is fed to the altar: a seal is branded into it, then fire eats it from below. Flames reach beyond the card.
#include "noise"
uniform float _Burn = 0.0;
uniform float _Clock = 0.0;
uniform float _Brand = 0.0;
// The card's place in the drawing as shares from its upper left, and its size in art pixels.
uniform vec4 _CardRect = vec4(0, 0, 1, 1);
uniform vec4 _CardSize = vec4(73, 96, 0, 0);
uniform sampler2D _SealTex;

vec3 fire(float heat)
{
    if (heat > 0.75) return vec3(1.0, 0.99, 0.91);
    if (heat > 0.5) return vec3(1.0, 0.86, 0.45);
    if (heat > 0.25) return vec3(0.95, 0.57, 0.24);
    return vec3(0.72, 0.23, 0.2);
}

vec4 paint()
{
    vec2 at = floor((uv - _CardRect.xy) / _CardRect.zw * _CardSize.xy);
    vec2 share = (at + 0.5) / _CardSize.xy;
    vec2 inside = step(vec2(0), share) * step(share, vec2(1));
    vec4 color = texture(_MainTex, clamp(share, 0.0, 1.0)) * inside.x * inside.y;

    vec2 onSeal = (at - _CardSize.xy * 0.5 + 18.5) / 37.0;
    if (onSeal.x > 0.0 && onSeal.y > 0.0 && onSeal.x < 1.0 && onSeal.y < 1.0)
    {
        vec4 seal = texture(_SealTex, onSeal);
        color.rgb = mix(color.rgb, seal.rgb * (1.0 + _Brand), seal.a * max(_Brand, step(0.2, _Clock)));
    }
    if (_Burn <= 0.0) return color * tint;

    // How far the fire still is from here, in card heights.
    float left = 1.0 - share.y + (clouds(at / 12.0) - 0.5) * 0.5 - (_Burn * 1.6 - 0.3);
    if (left < 0.0) color = vec4(0);
    else if (left < 0.16) color.rgb *= mix(0.15, 0.7, left / 0.16);

    float tongue = noise(vec2(at.x / 4.0, at.y / 7.0 + _Clock * 9.0)) * 0.7 + noise(vec2(at.x / 2.0, at.y / 3.0 + _Clock * 14.0)) * 0.3;
    float reach = 0.3 * tongue * tongue * smoothstep(0.0, 0.1, _Burn) * smoothstep(1.0, 0.8, _Burn);
    float beside = max(abs(share.x - 0.5) - 0.5, 0.0) * 3.0;
    float heat = 1.0 - (abs(left - 0.03) + beside) / max(reach, 0.001);
    if (heat > 0.0) color = vec4(fire(heat), 1);
    return color * tint;
}
