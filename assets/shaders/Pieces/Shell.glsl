// Grows from the ground with a ragged rim.
uniform float _Reveal = 1;

vec4 paint()
{
    float height = 1.0 - (uv.y - _SpriteRect.y) / _SpriteRect.w;
    float ragged = fract(sin(floor(place.x * 20.0) * 12.9898) * 43758.5453) * 0.12;
    if (height > _Reveal * 1.13 - ragged) return vec4(0);
    return texture(_MainTex, uv) * tint;
}
