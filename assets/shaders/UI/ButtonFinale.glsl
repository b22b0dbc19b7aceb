// Gold that glows, with a light wandering over it.
vec4 paint()
{
    vec4 color = texture(_MainTex, uv) * tint;
    vec2 pixel = floor(place / 2.0);
    float light = smoothstep(0.9, 1.0, sin((pixel.x + pixel.y) * 0.02 - _Time * 1.2));
    color.rgb += vec3(0.9, 0.62, 0.22) * (0.16 + 0.24 * light) * step(0.95, color.a);
    return color;
}
