// Tiles of coloured glass that light up row by row.
uniform vec4 _LowerRows;
uniform vec4 _UpperRows;

vec4 paint()
{
    vec2 cell = floor(vec2(uv.x, 1.0 - uv.y) * 8.0);
    vec2 inside = fract(vec2(uv.x, 1.0 - uv.y) * 8.0) * 40.0;
    vec4 rows = cell.y < 4.0 ? _LowerRows : _UpperRows;
    int row = int(mod(cell.y, 4.0));
    float glow = row == 0 ? rows.x : row == 1 ? rows.y : row == 2 ? rows.z : rows.w;
    glow = floor(glow * 5.0 + 0.4) / 5.0;

    float hue = mod(cell.x * 3.0 + cell.y * 5.0 + floor(_Time * 0.5), 6.0);
    vec3 glass = hue < 1.0 ? vec3(0.94, 0.34, 0.54) : hue < 2.0 ? vec3(0.33, 0.65, 0.86) : hue < 3.0 ? vec3(0.96, 0.85, 0.52)
        : hue < 4.0 ? vec3(0.31, 0.79, 0.74) : hue < 5.0 ? vec3(0.72, 0.40, 0.86) : vec3(0.95, 0.57, 0.24);
    bool rim = min(inside.x, inside.y) < 2.0 || max(inside.x, inside.y) >= 38.0;
    float strength = rim ? 0.25 + 0.45 * glow : 0.12 + 0.62 * glow;
    return vec4(mix(glass * 0.55, glass, glow), strength);
}
