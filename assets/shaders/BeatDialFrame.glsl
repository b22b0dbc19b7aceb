// The brass takes the colour of the beat while a move would be in time, and flashes as the best moment opens.
uniform vec4 _BeatColor = vec4(1.0);
uniform float _Ready = 0.0;
uniform float _Pulse = 0.0;

vec4 paint()
{
    vec4 color = texture(_MainTex, uv) * tint;
    float light = max(color.r, max(color.g, color.b));
    vec3 lit = mix(_BeatColor.rgb * light, vec3(1.0), 0.5 * _Pulse * step(0.7, light));
    color.rgb = mix(color.rgb, lit, _Ready * step(0.35, light));
    return color;
}
