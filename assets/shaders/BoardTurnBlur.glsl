// The board's centre (from the bottom left) and the picture's aspect; its rotation and half its width in shares of the height; the arc.
uniform vec4 _TurnCenter;
uniform vec4 _TurnBox;
uniform float _TurnAngle;

vec2 turned(vec2 point, float angle)
{
    float s = sin(angle), c = cos(angle);
    return vec2(c * point.x - s * point.y, s * point.x + c * point.y);
}

vec4 paint()
{
    vec4 sharp = texture(_MainTex, uv);
    vec2 from = (place - _TurnCenter.xy) * vec2(_TurnCenter.z, 1.0);
    if (length(from) > 1.45 * _TurnBox.y) return sharp;
    vec3 sum = vec3(0.0);
    for (int i = 0; i < 9; i++)
    {
        vec2 at = turned(from, (float(i) / 8.0 - 0.5) * _TurnAngle);
        vec2 inside = abs(turned(at, -_TurnBox.x));
        vec2 way = (at - from) / vec2(_TurnCenter.z, 1.0);
        // Whatever lies beside the board does not turn with it.
        sum += max(inside.x, inside.y) > _TurnBox.y ? sharp.rgb : texture(_MainTex, uv + vec2(way.x, -way.y)).rgb;
    }
    return vec4(sum / 9.0, 1.0);
}
