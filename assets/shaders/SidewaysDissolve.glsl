// Eats the sprite away from its right edge to its left, from 0 (whole) to 1 (gone); the edge is ragged and glows.
#include "pixels"
#include "noise"
uniform float _RevealAmount = 0.0;
uniform vec4 _EdgeColor = vec4(1, 0.92, 0.6, 1);

vec4 paint()
{
    vec4 color = texture(_MainTex, uv) * tint;
    vec2 at = pixel();
    float ragged = (hash(at) * 0.4 + noise(at / 4.0) * 0.6) * 9.0;
    // How many art pixels it still has before it goes.
    float left = (1.0 - _RevealAmount) * (_NativeSize.x + 9.0) - at.x - ragged;
    if (left <= 0.0) return vec4(0);
    if (_RevealAmount > 0.0 && left < 2.0) color.rgb = _EdgeColor.rgb;
    return color;
}
