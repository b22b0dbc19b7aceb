// Clouds over cells that nobody has seen. They end in a hard, billowing edge with a lit lip, and drift.
uniform sampler2D _RevealedCells;
uniform vec2 _BoardOrigin;
uniform float _BoardSize;
uniform float _BoardWorldSize;

float clear(vec2 cell)
{
    if (cell.x < 0.0 || cell.y < 0.0 || cell.x >= _BoardSize || cell.y >= _BoardSize) return -1.0;
    return texture(_RevealedCells, (vec2(cell.x, _BoardSize - 1.0 - cell.y) + 0.5) / _BoardSize).r;
}

// Between the middles of four cells; what lies beside the board follows its nearest cell.
float opening(vec2 at)
{
    vec2 from = clamp(at - 0.5, 0.0, _BoardSize - 1.0);
    vec2 low = floor(from);
    vec2 high = min(low + 1.0, _BoardSize - 1.0);
    vec2 share = from - low;
    return mix(mix(clear(low), clear(vec2(high.x, low.y)), share.x), mix(clear(vec2(low.x, high.y)), clear(high), share.x), share.y);
}

vec4 paint()
{
    vec2 pixel = floor(place * 40.0) / 40.0;
    vec2 at = (pixel - _BoardOrigin) / _BoardWorldSize * _BoardSize;
    vec4 cloud = texture(_MainTex, uv + vec2(floor(_Time * 3.0) / 80.0, 0.0));
    float bright = dot(cloud.rgb, vec3(0.4, 0.4, 0.2));
    float billow = 0.10 * sin(at.x * 5.1 + _Time * 0.5) * sin(at.y * 4.3 - _Time * 0.4) + (bright - 0.3) * 0.35;

    // Just past the board's edge the fog rolls off the table.
    vec2 outside = max(max(-at, at - _BoardSize), 0.0);
    float thick = 0.62 - opening(at) + billow - max(outside.x, outside.y) * 2.4;
    if (thick <= 0.0) return vec4(0.0);
    if (thick < 0.035) return vec4(0.69, 0.61, 0.67, 1.0);
    return vec4(cloud.rgb, thick < 0.12 ? 0.86 : 1.0);
}
