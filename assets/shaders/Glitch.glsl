// Bands that slip aside, and colours that come apart.
float chance(vec2 at)
{
    return fract(sin(dot(at, vec2(127.1, 311.7))) * 43758.5453);
}

vec4 paint()
{
    float tick = floor(_Time * 14.0);
    float band = floor(uv.y * 45.0);
    float slip = step(0.9, chance(vec2(band, tick))) * (chance(vec2(tick, band)) - 0.5) * 0.09;
    vec2 at = vec2(fract(uv.x + slip), uv.y);
    float apart = (1.0 + 4.0 * step(0.94, chance(vec2(tick, 7.0)))) / 640.0;
    return vec4(texture(_MainTex, at + vec2(apart, 0.0)).r, texture(_MainTex, at).g, texture(_MainTex, at - vec2(apart, 0.0)).b, 1.0);
}
