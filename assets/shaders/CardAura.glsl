// A cold fire that licks around a card's edge: hard steps, no haze.
uniform vec4 _GlowColor;
uniform vec2 _Size;
uniform vec2 _Card;

vec4 paint()
{
    vec2 pixel = floor(uv * _Size) + 0.5 - _Size / 2.0;
    vec2 beyond = max(abs(pixel) - _Card / 2.0, 0.0);
    float far = max(beyond.x, beyond.y) + 0.4 * min(beyond.x, beyond.y);
    float along = pixel.x * 0.45 + pixel.y * 0.31;
    float flame = 4.0 + 2.0 * sin(along + _Time * 5.0) + 1.5 * sin(along * 1.7 - _Time * 7.0 + pixel.y * 0.2);
    float reach = max(1.0, flame * _GlowColor.a * 1.2);
    if (far <= 0.0 || far > reach) return vec4(0.0);
    if (far <= 1.0) return vec4(min(_GlowColor.rgb * 0.5 + vec3(0.5, 0.55, 0.5), 1.0), 1.0);
    if (far <= reach * 0.55) return vec4(min(_GlowColor.rgb, 1.0), 1.0);
    return vec4(_GlowColor.rgb * 0.55, 1.0);
}
