// A bank of fog that tears open from the middle, cloud by cloud.
uniform float _RevealAmount;

vec4 paint()
{
    vec2 pixel = floor(place * 40.0);
    vec2 drift = vec2(floor(_Time * 5.0), 0.0) / 160.0;
    vec4 cloud = texture(_MainTex, uv + drift);
    float bright = dot(cloud.rgb, vec3(0.4, 0.4, 0.2));
    float far = length(pixel / 40.0) / 6.6;
    float billow = 0.06 * sin(pixel.x * 0.11 + _Time) * sin(pixel.y * 0.09 - _Time * 0.7);

    // The bank ends in rolls beyond the frame.
    vec2 rim = abs(pixel / 40.0) - 4.36 - 0.10 * sin(pixel.yx * 0.16 + _Time * 0.6);
    if (max(rim.x, rim.y) > 0.0) return vec4(0.0);

    float left = far * 0.8 + bright * 0.35 + billow + 0.03 - _RevealAmount * 1.32;
    if (_RevealAmount > 0.0 && left < 0.0) return vec4(0.0);
    if (_RevealAmount > 0.0 && left < 0.03) return vec4(0.78, 0.69, 0.73, 1.0);
    return vec4(cloud.rgb, 1.0);
}
