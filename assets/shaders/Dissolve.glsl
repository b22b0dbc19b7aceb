// Eats the sprite away in crumbs; a glowing rim runs ahead of the holes.
uniform float _DissolveAmount;

float chance(vec2 at)
{
    return fract(sin(dot(at, vec2(127.1, 311.7))) * 43758.5453);
}

vec4 paint()
{
    vec4 color = texture(_MainTex, uv) * tint;
    if (_DissolveAmount <= 0.0) return color;
    vec2 pixel = floor((uv - _SpriteRect.xy) / _SpriteRect.zw * _NativeSize);
    float crumb = 0.6 * chance(floor(pixel / 4.0)) + 0.25 * chance(floor(pixel / 2.0) + 9.0) + 0.15 * chance(pixel + 31.0);
    float left = crumb - _DissolveAmount * 1.12 + 0.06;
    if (left < 0.0) return vec4(0.0);
    if (left < 0.03) return vec4(1.0, 0.96, 0.81, color.a);
    if (left < 0.07) return vec4(0.85, 0.66, 0.33, color.a);
    return color;
}
