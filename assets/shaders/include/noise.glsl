// Chance and texture that repeat exactly for the same place.

float hash(vec2 at)
{
    vec3 p = fract(vec3(at.xyx) * 0.1031);
    p += dot(p, p.yzx + 33.33);
    return fract((p.x + p.y) * p.z);
}

vec2 hash2(vec2 at)
{
    return vec2(hash(at), hash(at + 57.31));
}

// Smooth, 0 to 1, one bump to a unit.
float noise(vec2 at)
{
    vec2 cell = floor(at);
    vec2 t = fract(at);
    t = t * t * (3.0 - 2.0 * t);
    return mix(mix(hash(cell), hash(cell + vec2(1, 0)), t.x), mix(hash(cell + vec2(0, 1)), hash(cell + vec2(1, 1)), t.x), t.y);
}

// Three octaves of it.
float clouds(vec2 at)
{
    return noise(at) * 0.57 + noise(at * 2.03 + 17.0) * 0.29 + noise(at * 4.01 + 41.0) * 0.14;
}

// The threshold of a 4×4 ordered pattern at a pixel, above 0 and below 1.
float dither(vec2 pixel)
{
    vec2 p = mod(floor(pixel), 4.0);
    vec2 fine = mod(p, 2.0);
    vec2 coarse = floor(p / 2.0);
    float of2 = abs(fine.x - fine.y) * 2.0 + fine.y;
    float of4 = abs(coarse.x - coarse.y) * 2.0 + coarse.y;
    return (of2 * 4.0 + of4 + 0.5) / 16.0;
}
