// Clouds that race around the board, from its edges in to the front, and hatching where they will stand next.
uniform vec4 _BoardRect;
uniform float _StormFront;
uniform float _AnticipationFront;
uniform float _AnticipationOpacity;

vec4 paint()
{
    vec2 size = _BoardRect.zw - _BoardRect.xy;
    vec2 pixel = floor((place - _BoardRect.xy) * 40.0);
    vec2 at = (pixel + 0.5) / (size * 40.0);
    vec2 edge = min(at, 1.0 - at);
    float depth = min(edge.x, edge.y);
    float along = edge.x < edge.y ? at.y : at.x;

    float billow = 0.010 * sin(along * 41.0 + _Time * 3.0) + 0.007 * sin(along * 67.0 - _Time * 4.1);
    float inside = _StormFront - depth + billow * step(0.001, _StormFront);
    if (_StormFront > 0.0 && inside > 0.0)
    {
        vec4 cloud = texture(_MainTex, uv + floor(vec2(_Time * 46.0, -_Time * 9.0)) / 160.0);
        if (inside < 0.0035) return vec4(0.94, 0.97, 1.0, 1.0);
        if (inside < 0.009) return vec4(0.55, 0.66, 0.82, 1.0);
        float flash = step(0.985, fract(sin(floor(_Time * 9.0) * 12.9898) * 43758.5453));
        return vec4(cloud.rgb + flash * 0.22, inside < 0.03 ? 0.9 : 0.97);
    }

    if (_AnticipationOpacity > 0.0 && depth < _AnticipationFront)
    {
        float stripe = mod(pixel.x + pixel.y + floor(_Time * 8.0), 8.0);
        float rim = step(_AnticipationFront - depth, 0.0035);
        float strength = max(rim * 0.9, stripe < 2.0 ? 0.42 : 0.16);
        return vec4(0.51, 0.58, 0.80, strength * _AnticipationOpacity);
    }
    return vec4(0.0);
}
