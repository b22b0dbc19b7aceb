// Rows that forget their colour for a moment.
float chance(vec2 at)
{
    return fract(sin(dot(at, vec2(127.1, 311.7))) * 43758.5453);
}

vec4 paint()
{
    vec4 color = texture(_MainTex, uv) * tint;
    float band = floor(place.y / 4.0);
    float slips = step(0.86, chance(vec2(band, floor(_Time * 6.0))));
    color.rgb = mix(color.rgb, color.brg * vec3(1.5, 0.8, 1.7) + vec3(0.1, 0.0, 0.14), slips * step(0.95, color.a));
    return color;
}
