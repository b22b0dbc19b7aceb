// Recolours by luminance into a ramp of six tones, dark to light, so that a sign fits every piece.
uniform vec4 _Tone0;
uniform vec4 _Tone1;
uniform vec4 _Tone2;
uniform vec4 _Tone3;
uniform vec4 _Tone4;
uniform vec4 _Tone5;

vec4 tone(int index)
{
    if (index <= 0) return _Tone0;
    if (index == 1) return _Tone1;
    if (index == 2) return _Tone2;
    if (index == 3) return _Tone3;
    return index == 4 ? _Tone4 : _Tone5;
}

int toneOf(vec3 color)
{
    float light = dot(color, vec3(0.3, 0.59, 0.11));
    return int(pow(light, 0.7) * 5.99);
}
