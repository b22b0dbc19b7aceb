uniform float _Saturation;
uniform float _Brightness;
uniform float _Contrast;
uniform float _WarmthAmount;
uniform float _VignetteIntensity;
uniform float _VignetteSoftness;
uniform float _ColorBoostThreshold;

vec4 paint()
{
    vec3 color = texture(_MainTex, uv).rgb;
    float light = dot(color, vec3(0.3, 0.59, 0.11));
    // Greys stay grey: only what has a colour gets more of it.
    float colourful = smoothstep(0.0, _ColorBoostThreshold, max(max(color.r, color.g), color.b) - min(min(color.r, color.g), color.b));
    color = mix(vec3(light), color, mix(1.0, _Saturation, colourful));
    color = (color * _Brightness - 0.5) * _Contrast + 0.5;
    color *= vec3(1.0 + 0.12 * _WarmthAmount, 1.0, 1.0 - 0.12 * _WarmthAmount);
    float far = length(uv - 0.5) * 1.4142;
    // In steps, so that no haze lies over the pixels.
    float shade = floor(smoothstep(1.0 - _VignetteSoftness, 1.0, far) * 8.0) / 8.0;
    return vec4(clamp(color * (1.0 - _VignetteIntensity * shade), 0.0, 1.0), 1.0);
}
