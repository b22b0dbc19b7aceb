// Fills like a clock, from the top.
uniform float _RevealAmount;

vec4 paint()
{
    vec2 at = (uv - _SpriteRect.xy) / _SpriteRect.zw - 0.5;
    float way = fract(atan(at.x, -at.y) / 6.2831853 + 1.0);
    vec4 color = texture(_MainTex, uv) * tint;
    return way <= _RevealAmount ? color : vec4(color.rgb * 0.3, color.a * 0.6);
}
