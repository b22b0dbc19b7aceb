// Pixels let go one after the other and rise.
uniform float _EvaporateAmount;
uniform float _FloatHeight;
uniform float _RandomSeed;

float chance(vec2 at)
{
    return fract(sin(dot(at + _RandomSeed, vec2(127.1, 311.7))) * 43758.5453);
}

vec4 paint()
{
    vec2 pixel = floor((uv - _SpriteRect.xy) / _SpriteRect.zw * _NativeSize);
    float height = _FloatHeight > 0.0 ? _FloatHeight : 12.0;
    vec2 from = pixel + vec2(0.0, floor(_EvaporateAmount * height * (0.4 + 0.6 * chance(vec2(pixel.x, 3.0)))));
    if (from.x < 0.0 || from.y < 0.0 || from.x >= _NativeSize.x || from.y >= _NativeSize.y) return vec4(0.0);
    if (chance(from) < _EvaporateAmount * 1.05) return vec4(0.0);
    return texture(_MainTex, _SpriteRect.xy + (from + 0.5) / _NativeSize * _SpriteRect.zw) * tint;
}
