// Turns white for a moment.
uniform float _Flash;

vec4 paint()
{
    vec4 color = texture(_MainTex, uv) * tint;
    return vec4(mix(color.rgb, vec3(1.0, 0.98, 0.9), _Flash), color.a);
}
