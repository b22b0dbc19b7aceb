// Bands of colour that wander up a piece and keep its shading.
vec3 hue(float turn)
{
    return clamp(abs(mod(turn * 6.0 + vec3(0, 4, 2), 6.0) - 3.0) - 1.0, 0.0, 1.0);
}

vec3 throughPrism(vec3 color, vec2 pixel)
{
    float light = dot(color, vec3(0.3, 0.59, 0.11));
    float band = floor((pixel.y + pixel.x * 0.5 - _Time * 9.0) / 6.0) / 9.0;
    vec3 prism = mix(vec3(1), hue(band), 0.55) * (0.25 + light * 1.0);
    return light < 0.14 ? color : mix(color, prism, 0.75);
}
